/*
 * Adds an icon beside or above the label of a text button. It overrides the measuring steps,
 * labelRoom() and contentSize(), so that the inherited sizing counts the icon too, and validate(),
 * which places both as one block.
 */
#include "configurator/air/component/buttons/AirButtonIcon.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"

namespace air {

AirButtonIcon::AirButtonIcon()
    : m_iconMargin(toInt(byDensity(10))) {}

void AirButtonIcon::init(const QString &type, const QString &label, QRgb color, const Callback<> &callback,
                         int paddingX, int paddingY, const QString &style, QRgb textColor) {
    // Creates the label that the steps below measure. It already calls the overrides here, but
    // skips updateSize() without a label, so a button with only an icon gets its size from the
    // call below.
    AirButtonText::init(type, label, color, callback, paddingX, paddingY, style, textColor);
    addChild(m_icon);
    updateSize();
    validate();
}

double AirButtonIcon::labelRoom(double width) const {
    const double room = AirButtonText::labelRoom(width);
    // Beside the label the icon takes its share: a width of 300 with paddings of 30 leaves 240,
    // and an icon of 40 with a margin of 10 leaves 190.
    return m_positionIcon == TOP ? room : room - m_icon->width() - m_iconMargin;
}

QSizeF AirButtonIcon::contentSize() const {
    const QSizeF icon(m_icon->width(), m_icon->height()), text = AirButtonText::contentSize();
    // No margin without a label, or the icon would stand off centre.
    if (label().isEmpty()) return icon;
    if (m_positionIcon == TOP)
        return {std::max(icon.width(), text.width()), icon.height() + m_iconMargin + text.height()};
    return {icon.width() + m_iconMargin + text.width(), std::max(icon.height(), text.height())};
}

void AirButtonIcon::updateSize() {
    // A forced width wins over the content and the minimum width. A button without a label also
    // ignores the minimum: an icon of 40 with paddings of 30 makes 100.
    if (m_forceWidth != -1)
        setWidth(m_forceWidth);
    else if (label().isEmpty())
        resize(contentSize().width() + 2 * m_paddingX, contentHeight());
    else
        AirButtonText::updateSize();
}

// Icon and label stand together in the middle.
void AirButtonIcon::validate() {
    // Centres the label on both axes; each branch then replaces only one of its coordinates.
    AirButtonText::validate();
    const QSizeF content = contentSize();
    const double top = (height() - content.height()) / 2;
    if (m_positionIcon == TOP) {
        m_icon->setX(toInt((width() - m_icon->width()) / 2));
        m_icon->setY(toInt(top));
        m_label->setY(m_icon->y() + m_icon->height() + m_iconMargin);
    } else {
        // In a width of 200, an icon of 40, a margin of 10 and a text of 100 make 150: the icon
        // stands at 25 and the label at 75.
        m_icon->setX(toInt((width() - content.width()) / 2));
        m_icon->setY(toInt((height() - m_icon->height()) / 2));
        m_label->setX(m_icon->x() + m_icon->width() + m_iconMargin);
    }
}

} // namespace air
