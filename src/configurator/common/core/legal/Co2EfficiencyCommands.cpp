/*
 * Builds one piece of markup from the event's data and the text bundle, between two hooks: the
 * subclass first sets up its pop-in, then shows the finished text. Either part of the data may be
 * missing, and its lines are then left out.
 */
#include "configurator/common/core/legal/Co2EfficiencyCommands.h"

#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace common {

void AbstractCo2EfficiencyResultCommand::execute() {
    definePopinOptions();

    const auto text = [](const char *key) {
        return ConfiguratorBundleUtil::getString(u"drovix.legalMentions."_s +
                                                 QLatin1String(key));
    };
    const auto &data = event->data;
    contentText = u"<span class='co2Efficiency'>"_s;
    if (data && data->dCo2EfficiencyData)
        contentText += text("efficiency") + u" : "_s +
                       data->dCo2EfficiencyData->co2EfficiencyClass.toHtmlEscaped();
    // Names and figures from the data are escaped because they land inside markup; the bundle's
    // texts go in as they are and may hold tags.
    if (data && data->consumptionData) {
        contentText += u'\n' + text("consumption") + u"<br>"_s;
        for (const auto &figure : data->consumptionData->consumptionTechnicalCriteria)
            contentText += u'\n' + figure->nameBis.toHtmlEscaped() + u" : "_s +
                           figure->name.toHtmlEscaped();
    }
    contentText += u"<br><br>"_s + text("content") + u"</span>"_s;
    showPopin();
}

} // namespace common
