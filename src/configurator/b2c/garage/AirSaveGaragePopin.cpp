/*
 * Lays out a pop-in for entering a name: description, input and error line, each placed by the
 * measured height of the one above. Focus or a change in the input hides the error again.
 */
#include "configurator/b2c/garage/AirSaveGaragePopin.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

constexpr double INNER_MARGIN = 25;

AirSaveGaragePopin::AirSaveGaragePopin(const QString &description, const QString &placeholder,
                                       const QString &name) {
    const int width = toInt(byWidth(520)); // of a pop-in
    const auto text = make<AirConfiguratorText>(nullptr, true);
    // The width comes before the text, as the wrapped lines decide the height used for the input's
    // place below.
    text->setWidth(width - 2 * INNER_MARGIN);
    text->changeText(ConfiguratorBundleUtil::getSpanWrapper(description, u"popinPrimaryText"_s));
    // A text field keeps a gutter around its letters; moved left by it, they line up with the
    // input's edge.
    text->setX(-TextField::GUTTER);
    text->setY(toInt(byDensity(15)));

    m_input->setWidth(width);
    m_input->setDefaultValue(placeholder);
    // Without a name the placeholder stays.
    if (!name.isEmpty()) m_input->setValue(name);
    m_input->setY(toInt(text->y() + text->height() + byDensity(10)));
    for (const QString &type : {StageEvent::FOCUS_IN, StageEvent::CHANGE})
        m_input->addEventListener(type, Handler{this, &AirSaveGaragePopin::hideError});

    m_error->setWidth(width);
    m_error->setY(toInt(m_input->y() + m_input->height() + byDensity(2)));
    graphics().beginFill(0, 0); // the error has its room before it comes
    graphics().drawRect(0, 0, width, m_error->y() + byDensity(35));

    addChild(text);
    addChild(m_input);
    addChild(m_error);
}

void AirSaveGaragePopin::displayError(const QString &message) {
    m_input->setFocus(); // first, since that hides the error
    m_error->changeText(u"<p align='right'>%1</p>"_s.arg(
        ConfiguratorBundleUtil::getSpanWrapper(message, u"garageInputNameError"_s)));
}

} // namespace b2c
