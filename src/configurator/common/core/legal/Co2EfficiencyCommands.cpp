#include "configurator/common/core/legal/Co2EfficiencyCommands.h"

#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace common {

void AbstractCo2EfficiencyResultCommand::execute() {
    definePopinOptions();

    const auto text = [](const char *key) {
        return ConfiguratorBundleUtil::getString(QStringLiteral("drovix.legalMentions.") +
                                                 QLatin1String(key));
    };
    const auto &data = event->data;
    contentText = QStringLiteral("<span class='co2Efficiency'>");
    if (data && data->dCo2EfficiencyData)
        contentText += text("efficiency") + QStringLiteral(" : ") +
                       data->dCo2EfficiencyData->co2EfficiencyClass.toHtmlEscaped();
    if (data && data->consumptionData) {
        contentText += u'\n' + text("consumption") + QStringLiteral("<br>");
        for (const auto &figure : data->consumptionData->consumptionTechnicalCriteria)
            contentText += u'\n' + figure->nameBis.toHtmlEscaped() + QStringLiteral(" : ") +
                           figure->name.toHtmlEscaped();
    }
    contentText += QStringLiteral("<br><br>") + text("content") + QStringLiteral("</span>");
    showPopin();
}

} // namespace common
