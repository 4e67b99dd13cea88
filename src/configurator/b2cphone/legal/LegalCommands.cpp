/*
 * Takes a tap on the technical mentions to the server and shows the answer as one block of markup.
 * ShowTechMentionPopinCommand notes in the shared TechMentionWish the step, the car and what is
 * open, then sends the request. AirCo2EfficiencyResultCommand compares the wish with the present
 * screen before it shows anything, so a late answer doesn't disturb a visitor who has moved on.
 */
#include "configurator/b2cphone/legal/LegalCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2cphone {

static QString text(const char *key) { return ConfiguratorBundleUtil::getString(QLatin1String(key)); }

void ShowTechMentionPopinCommand::execute() {
    const AirModuleOrigin step = m_browseModel->currentModuleOrigin();
    const auto asked = m_event->dconfiguration ? m_event->dconfiguration : m_coreModel->currentConfiguration;
    QStringList car;
    for (const QString &code : asked->selectedCriteria) car << code;
    // The same request is still under way. The result and a failure both empty the step, so a
    // later tap asks again. The codes are compared in order.
    if (m_wish->step == step && m_wish->car == car) return;
    m_wish->step = step;
    m_wish->car = car;
    // Taken before the loader is shown, as the state that the result compares with.
    m_wish->openBefore = OpenTargets();
    dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
    const auto request = make<Co2EfficiencyEvent>(Co2EfficiencyEvent::REQUEST);
    request->dConfiguration = asked;
    dispatchToModules(request);
}

QString AirCo2EfficiencyResultCommand::legalText(const Ref<DConsumptionAndCo2EfficiencyData> &data,
                                                 bool isElectric) {
    QStringList paragraphs;
    // The class comes from the server and is escaped, because the paragraphs are joined as markup.
    if (!isElectric && data && data->dCo2EfficiencyData &&
        !data->dCo2EfficiencyData->co2EfficiencyClass.isEmpty())
        paragraphs << ConfiguratorBundleUtil::labelled(
            text("drovix.legalMentions.efficiency"),
            data->dCo2EfficiencyData->co2EfficiencyClass.toHtmlEscaped());
    if (data && data->consumptionData) {
        QStringList lines{text("drovix.legalMentions.consumption")};
        for (const auto &figure : data->consumptionData->consumptionTechnicalCriteria)
            if (!figure->name.isEmpty())
                lines << ConfiguratorBundleUtil::labelled(figure->nameBis.toHtmlEscaped(),
                                                          figure->name.toHtmlEscaped());
        // The heading is the first line, so a size of 1 means that no figure had a name, and the
        // heading is not shown alone.
        if (lines.size() > 1) paragraphs << lines.join(u"<br>");
    }
    paragraphs << text(isElectric ? "nexil.legalMentionsElvo.content" : "drovix.legalMentions.content");
    return u"<span class='co2Efficiency'>%1</span>"_s.arg(paragraphs.join(u"<br><br>"));
}

void AirCo2EfficiencyResultCommand::execute() {
    // The wish is used up even when the answer comes too late for its step.
    if (std::exchange(m_wish->step, {}) != m_browseModel->currentModuleOrigin()) return;
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    // Something has opened since the tap. The loader is already hidden by then, so it doesn't stay
    // behind when no pop-in follows.
    if (m_wish->openBefore.haveGrown()) return;
    const bool isElvo = m_coreModel->isElvo();
    const QString title = text(isElvo ? "nexil.legalMentionsElvo.title" : "nexil.legalMentions.title");
    dispatchToModules<AirPopInEvent>(
        AirPopInEvent::SHOW, AirPopInHelper::createPopInMessageVo(title, legalText(m_event->data, isElvo)));
    dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE, AirAnalyticsPages::LEGAL_MENTIONS);
}

} // namespace b2cphone
