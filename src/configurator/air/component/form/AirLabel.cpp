/*
 * Keeps the markup as it was given, and shows it wrapped in a span of the present style, in the
 * present colour.
 */
#include "configurator/air/component/form/AirLabel.h"

#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace air {

AirLabel::AirLabel(const QString &id, const QString &value)
    : AirInputAbstract(id) {
    addChild(m_caption);
    setValue(value);
}

void AirLabel::setValue(const QString &markup) {
    AirInputAbstract::setValue(markup);
    m_caption->changeText(ConfiguratorBundleUtil::getSpanWrapper(markup, m_style), false, m_color);
}

} // namespace air
