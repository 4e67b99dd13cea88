/*
 * Asks for the figures behind the technical mentions and shows the answer as a pop-in with a
 * single close button. ShowTechMentionPopinCommand passes the configuration of its own event on in
 * a Co2EfficiencyEvent; AirCo2EfficiencyResultCommand sets the title, then shows the text. Between
 * showPopin and closed the result command is detained, because the button's handler points at it.
 */
#include "configurator/b2cphone/application/LegalCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/application/AirPopInHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2cphone {

static QString text(const char *key) { return ConfiguratorBundleUtil::getString(QLatin1String(key)); }

void ShowTechMentionPopinCommand::execute() {
    const auto request = make<Co2EfficiencyEvent>(Co2EfficiencyEvent::REQUEST);
    request->dConfiguration = m_event->dconfiguration;
    dispatchToModules(request);
}

void AirCo2EfficiencyResultCommand::definePopinOptions() {
    title = text(coreModel->isElvo() ? "nexil.legalMentionsElvo.title" : "nexil.legalMentions.title");
}

void AirCo2EfficiencyResultCommand::showPopin() {
    // Replaces contentText only when isElvo() holds; otherwise the pop-in shows what the field
    // already contains.
    if (coreModel->isElvo())
        contentText = ConfiguratorBundleUtil::getBundleSpanWrapper(
            u"nexil.legalMentionsElvo.content"_s, u"co2Efficiency"_s);
    const auto close = make<AirPopInControlsVO>(QString(), text("nexil.application.popin.controls.close"),
                                                ConfiguratorVarsSingleton::getInstance().modelColor,
                                                Handler{this, &AirCo2EfficiencyResultCommand::closed});
    // Paired with the release in closed: without it the command could be gone before the button
    // calls it.
    detain();
    dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW,
                                     AirPopInHelper::createPopInVo(title, contentText, {close}));
    dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE, AirAnalyticsPages::LEGAL_MENTIONS);
}

void AirCo2EfficiencyResultCommand::closed() {
    release();
    dispatchToModules<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
}

} // namespace b2cphone
