#include "configurator/air/core/messages/PopInCommand.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace air {

Callback<> PopInCommand::answer(const Action &action) {
    if (!action) return {};
    return Handler{this, [held = Ref<PopInCommand>(this), action] { action(); }};
}

Ref<AirPopInControlsVO> PopInCommand::confirmButton(const QString &labelKey, const Action &action) {
    return make<AirPopInControlsVO>(AirPopInControlsVO::CONFIRM, text(labelKey),
                                    ConfiguratorVarsSingleton::getInstance().modelColor, answer(action));
}

Ref<AirPopInControlsVO> PopInCommand::greyButton(const QString &labelKey, const Action &action) {
    return make<AirPopInControlsVO>(AirPopInControlsVO::CANCEL, text(labelKey), AirColorConst::GREY_MEDIUM,
                                    answer(action));
}

void PopInCommand::show(const Ref<AirPopInVO> &popIn) const {
    dispatchToModules<AirPopInEvent>(popIn->viewCustom ? AirPopInEvent::SHOW_CUSTOM : AirPopInEvent::SHOW,
                                     popIn);
}

QString PopInCommand::text(const QString &key) { return ConfiguratorBundleUtil::getString(key); }

} // namespace air
