#include "configurator/b2cphone/legal/LegalCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2cphone {

static QString text(const char *key) { return ConfiguratorBundleUtil::getString(QLatin1String(key)); }

void ShowTechMentionPopinCommand::execute() {
    const AirModuleOrigin step = m_browseModel->currentModuleOrigin();
    if (std::exchange(m_wish->step, step) == step && m_wish->calls > 0) return;
    dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    const auto request = make<Co2EfficiencyEvent>(Co2EfficiencyEvent::REQUEST);
    request->dConfiguration = m_event->dconfiguration;
    dispatchToModules(request);
}

QString AirCo2EfficiencyResultCommand::legalText(const Ref<DConsumptionAndCo2EfficiencyData> &data) {
    const auto text = [](const char *key) {
        return ConfiguratorBundleUtil::getString(u"drovix.legalMentions."_s + QLatin1String(key));
    };
    QString markup = u"<span class='co2Efficiency'>"_s;
    if (data && data->dCo2EfficiencyData)
        markup +=
            text("efficiency") + u" : "_s + data->dCo2EfficiencyData->co2EfficiencyClass.toHtmlEscaped();
    if (data && data->consumptionData) {
        markup += u'\n' + text("consumption") + u"<br>"_s;
        for (const auto &figure : data->consumptionData->consumptionTechnicalCriteria)
            markup += u'\n' + figure->nameBis.toHtmlEscaped() + u" : "_s + figure->name.toHtmlEscaped();
    }
    markup += u"<br><br>"_s + text("content") + u"</span>"_s;
    return markup;
}

void AirCo2EfficiencyResultCommand::execute() {
    if (--m_wish->calls > 0 || m_wish->step != m_browseModel->currentModuleOrigin()) return;
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    const bool isElvo = m_coreModel->isElvo();
    const QString title = text(isElvo ? "nexil.legalMentionsElvo.title" : "nexil.legalMentions.title");
    const QString contentText = isElvo ? ConfiguratorBundleUtil::getBundleSpanWrapper(
                                             u"nexil.legalMentionsElvo.content"_s, u"co2Efficiency"_s)
                                       : legalText(m_event->data);
    dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW,
                                     AirPopInHelper::createPopInMessageVo(title, contentText));
    dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE, AirAnalyticsPages::LEGAL_MENTIONS);
}

} // namespace b2cphone
