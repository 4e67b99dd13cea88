/*
 * A label with an icon after it, coloured as one. It replaces the centred layout of its base, so
 * the label stays at the left edge and the icon moves with the label's width.
 */
#include "configurator/air/component/buttons/AirTechMentionButton.h"

#include "mortise/core/utils/ColorUtil.h"

namespace air {

void AirTechMentionButton::created() {
    AirButtonIcon::created();
    setIcon(MortiseAssetsManager::getInstance().getBitmapDataById(u"B2CTechMentionIconBitmap"_s));
}

void AirTechMentionButton::changeColor(const std::optional<QRgb> &color) {
    if (color)
        ColorUtil::setColor(Ref<IDisplayObject>(this), *color);
    else
        ColorUtil::resetColor(Ref<IDisplayObject>(this));
}

void AirTechMentionButton::setLabel(const QString &label) {
    AirButtonIcon::setLabel(label);
    // init() sets the label through here too, but an earlier call finds no label to lay out.
    if (m_label) validate();
}

// The label first, the icon after it.
void AirTechMentionButton::validate() {
    // A label of 80 and a margin of 10 put the icon at 90.
    m_icon->setX(m_label->width() + m_iconMargin);
    m_icon->setY(half(m_label->height() - m_icon->height()));
}

double AirTechMentionButton::width() const {
    // Before init() there is no label, and only the icon and the margin count.
    return m_icon->width() + m_iconMargin + (m_label ? m_label->textWidth() : 0);
}

void AirTechMentionButton::dispose() {
    disposeSignal(m_update);
    AirButtonIcon::dispose();
}

} // namespace air
