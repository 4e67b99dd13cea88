#pragma once

#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "platform/display/Stage.h"
#include "platform/input/InputEvents.h"

namespace b2cphone {

// The device's back key walks back through the application instead of closing it.
class HardwareButtonsManager : public ConfiguratorActor {
public:
    void init(const Ref<Stage> &stage) {
        stage->addEventListener(KeyboardEvent::KEY_DOWN, Handler{this, &HardwareButtonsManager::keyPressed});
    }

private:
    void keyPressed(KeyboardEvent &event) {
        if (event.key != Qt::Key_Back) return;
        event.preventDefault();
        event.stopImmediatePropagation();
        m_history->goBack();
    }

    Inject<HistoryNavigationModel> m_history;
};

} // namespace b2cphone
