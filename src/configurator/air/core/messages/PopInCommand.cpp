/*
 * Turns label keys and plain functions into pop-in buttons, sends the record to the pop-in module
 * and can later ask for that same record to be closed.
 */
#include "configurator/air/core/messages/PopInCommand.h"

#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace air {

Callback<> PopInCommand::answer(const Action &action) {
    // No action gives an empty callback, so such a button doesn't hold the command.
    if (!action) return {};
    return Handler{this, [held = Ref<PopInCommand>(this), action] { action(); }};
}

Ref<AirPopInControlsVO> PopInCommand::confirmButton(const QString &labelKey, const Action &action) {
    return AirPopInHelper::confirmButton(text(labelKey), answer(action));
}

Ref<AirPopInControlsVO> PopInCommand::greyButton(const QString &labelKey, const Action &action) {
    return AirPopInHelper::greyButton(text(labelKey), answer(action));
}

void PopInCommand::show(const Ref<AirPopInVO> &popIn) {
    // Kept weakly, as the record already holds the command through its buttons and a strong
    // reference would close the circle.
    m_popIn = popIn;
    dispatchToModules<AirPopInEvent>(popIn->viewCustom ? AirPopInEvent::SHOW_CUSTOM : AirPopInEvent::SHOW,
                                     popIn);
}

void PopInCommand::closePopIn() const {
    if (const auto popIn = m_popIn.lock()) dispatchToModules<AirPopInEvent>(AirPopInEvent::CLOSE_ONE, popIn);
}

QString PopInCommand::text(const QString &key) { return ConfiguratorBundleUtil::getString(key); }

} // namespace air
