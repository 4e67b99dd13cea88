#include "configurator/b2c/garage/GarageCommand.h"

#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/b2c/garage/GarageBundleModel.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

Callback<> GarageCommand::answer(const Action &action) {
    if (!action) return {};
    return Handler{this, [held = Ref<GarageCommand>(this), action] { action(); }};
}

Ref<AirPopInControlsVO> GarageCommand::confirmButton(const QString &labelKey, const Action &action) {
    return make<AirPopInControlsVO>(AirPopInControlsVO::CONFIRM, text(labelKey),
                                    ConfiguratorVarsSingleton::getInstance().modelColor, answer(action));
}

Ref<AirPopInControlsVO> GarageCommand::cancelButton(const Action &action) {
    return make<AirPopInControlsVO>(AirPopInControlsVO::CANCEL, text(GarageBundleModel::POPIN_CANCEL),
                                    AirColorConst::GREY_MEDIUM, answer(action));
}

Ref<AirPopInVO> GarageCommand::popIn(const QString &titleKey, const QString &message, const Buttons &buttons,
                                     const Action &tappedBeside) {
    const auto vo = AirPopInHelper::createPopInVo(text(titleKey), message, buttons);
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

QString GarageCommand::text(const QString &key) { return ConfiguratorBundleUtil::getString(key); }

} // namespace b2c
