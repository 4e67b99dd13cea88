#include "configurator/b2cphone/start/HardwareButtonsManager.h"

#include "configurator/air/core/view/IBackKeyTarget.h"

namespace b2cphone {

// From the top down; what a container draws itself lies below its children.
static bool isTakenIn(const Ref<IDisplayObject> &object) {
    if (!object->isVisible()) return false;
    if (const auto container = object.as<DisplayObjectContainer>()) {
        const auto children = container->DisplayObjectContainer::children();
        for (auto child = children.rbegin(); child != children.rend(); ++child)
            if (isTakenIn(*child)) return true;
    }
    const auto target = object.as<IBackKeyTarget>();
    return target && target->takeBackKey();
}

void HardwareButtonsManager::init(const Ref<Stage> &stage) {
    m_stage = stage;
    stage->addEventListener(KeyboardEvent::KEY_DOWN, Handler{this, &HardwareButtonsManager::keyPressed});
}

void HardwareButtonsManager::keyPressed(KeyboardEvent &event) {
    if (event.key != Qt::Key_Back) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    if (!isTakenIn(m_stage)) m_history->goBack();
}

} // namespace b2cphone
