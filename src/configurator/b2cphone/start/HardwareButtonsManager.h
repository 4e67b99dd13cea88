#pragma once

#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "platform/display/Stage.h"
#include "platform/input/InputEvents.h"

namespace b2cphone {

// The device's back key closes what lies on top, or else walks back through the steps, instead of closing the
// application.
class HardwareButtonsManager : public ConfiguratorActor {
public:
    void init(const Ref<Stage> &stage);

private:
    void keyPressed(KeyboardEvent &event);

    Inject<HistoryNavigationModel> m_history;
    Ref<Stage> m_stage;
};

} // namespace b2cphone
