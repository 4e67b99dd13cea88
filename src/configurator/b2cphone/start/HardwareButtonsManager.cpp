/*
 * Listens for keys on the stage and offers the back key to passBackKey() first; the history steps
 * back when that returns false.
 */
#include "configurator/b2cphone/start/HardwareButtonsManager.h"

#include "configurator/air/core/view/IBackKeyTarget.h"

namespace b2cphone {

void HardwareButtonsManager::init(const Ref<Stage> &stage) {
    m_stage = stage;
    stage->addEventListener(KeyboardEvent::KEY_DOWN, Handler{this, &HardwareButtonsManager::keyPressed});
}

void HardwareButtonsManager::keyPressed(KeyboardEvent &event) {
    if (event.key != Qt::Key_Back) return;
    // Stops the default action and later listeners; other keys have already passed untouched.
    event.preventDefault();
    event.stopImmediatePropagation();
    if (!passBackKey(m_stage)) m_history->goBack();
}

} // namespace b2cphone
