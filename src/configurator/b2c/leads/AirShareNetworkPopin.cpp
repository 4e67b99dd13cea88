/*
 * Lays out the pop-in's content from the top down: the description, then for each field an input
 * with its error line beneath. addField returns the bottom of what it has placed, and the next
 * field starts from there.
 */
#include "configurator/b2c/leads/AirShareNetworkPopin.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

AirShareNetworkPopin::AirShareNetworkPopin(const QString &description, const QString &namePlaceholder,
                                           const QString &emailPlaceholder) {
    const auto text = make<AirConfiguratorText>(nullptr, true);
    // Wider by two gutters and moved left by one, so that the letters line up with the inputs:
    // with a width of 520 and a gutter of 2, the box runs from -2 to 522 and its text from 0 to
    // 520.
    text->setWidth(m_width + 2 * TextField::GUTTER);
    text->changeText(ConfiguratorBundleUtil::getSpanWrapper(description, u"popinPrimaryText"_s));
    text->setX(-TextField::GUTTER);
    text->setY(toInt(byDensity(15)));
    addChild(text);

    m_email.input->setSoftKeyboardType(SoftKeyboardType::Email);
    double bottom = addField(m_name, namePlaceholder, text->y() + text->height());
    bottom = addField(m_email, emailPlaceholder, bottom);
    // Alpha 0 keeps the rectangle unseen, yet it counts in the sprite's bounds.
    graphics().beginFill(0, 0); // the errors have their room before they come
    graphics().drawRect(0, 0, m_width, bottom);
}

double AirShareNetworkPopin::addField(const Field &field, const QString &placeholder, double top) {
    field.input->setWidth(m_width);
    field.input->setDefaultValue(placeholder);
    field.input->setY(toInt(top + byDensity(10)));
    // The handlers keep a reference to the field, so it must live as long as its input: pass
    // members, not a temporary.
    for (const QString &type : {StageEvent::FOCUS_IN, StageEvent::CHANGE})
        field.input->addEventListener(type, Handler{this, [&field] { field.showError({}); }});
    field.error->setWidth(m_width);
    field.error->setX(-TextField::GUTTER);
    field.error->setY(toInt(field.input->y() + field.input->height() + byDensity(2)));
    addChild(field.input);
    addChild(field.error);
    // A fixed room, because the error is still empty here and its own height says nothing of a
    // later message.
    return field.error->y() + byDensity(35);
}

void AirShareNetworkPopin::Field::showError(const QString &message) const {
    // An empty message blanks the line, which is how errors are cleared.
    error->changeText(ConfiguratorBundleUtil::getSpanWrapper(message, u"garageInputNameError"_s));
}

void AirShareNetworkPopin::hideErrors() {
    m_name.showError({});
    m_email.showError({});
}

void AirShareNetworkPopin::display() {
    m_name.input->refreshStageText();
    m_email.input->refreshStageText();
}

void AirShareNetworkPopin::close() {
    m_name.input->freeze();
    m_email.input->freeze();
}

} // namespace b2c
