/*
 * Builds the pop-ins of the garage's commands from text keys and optional actions. The error box
 * is an ordinary pop-in with a single close button.
 */
#include "configurator/b2c/garage/GarageCommand.h"

#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/b2c/garage/GarageBundleModel.h"

namespace b2c {

Ref<AirPopInControlsVO> GarageCommand::cancelButton(const Action &action) {
    return greyButton(GarageBundleModel::POPIN_CANCEL, action);
}

// The title comes as a key but the message as finished text, so a caller can fill values into it
// first; showError looks its message up itself.
Ref<AirPopInVO> GarageCommand::popIn(const QString &titleKey, const QString &message, const Buttons &buttons,
                                     const Action &tappedBeside) {
    const auto vo = AirPopInHelper::createPopInVo(text(titleKey), message, buttons);
    // An action that is not set converts to false.
    vo->backgroundCancelEnabled = static_cast<bool>(tappedBeside);
    vo->callbackBackgroundClick = answer(tappedBeside);
    return vo;
}

void GarageCommand::showError(const QString &titleKey, const QString &messageKey, const Action &closed) {
    show(popIn(titleKey, text(messageKey), {confirmButton(GarageBundleModel::POPIN_CLOSE, closed)}));
}

void GarageCommand::hideLoader() const {
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
}

} // namespace b2c
