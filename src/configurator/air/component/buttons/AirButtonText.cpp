/*
 * Draws a text button from three coloured layers under a label and keeps its look in step with its
 * state. init() builds the parts and applies an enabled state set earlier. Size and position are
 * separate steps: updateSize() measures the content and resizes the ground, then validate()
 * centres the label. A press selects the button and follows the pointer until the release, while a
 * click runs the callback and then the signal.
 */
#include "configurator/air/component/buttons/AirButtonText.h"

#include "configurator/air/component/buttons/FollowRelease.h"
#include "configurator/air/core/model/Contrast.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/utils/ColorUtil.h"
#include "mortise/core/utils/StringUtil.h"

namespace air {

void AirButtonText::init(const QString &type, const QString &label, QRgb color, const Callback<> &callback,
                         int paddingX, int paddingY, const QString &style, QRgb textColor) {
    m_type = type;
    m_callback = callback;
    m_paddingX = paddingX;
    m_paddingY = paddingY;
    m_style = style;
    // A grey of our own gives way to its label. The server's colour stays: there the label gives way.
    const bool isGrey =
        color != AirColorConst::WHITE && qRed(color) == qGreen(color) && qGreen(color) == qBlue(color);
    // Black counts as a grey here and white does not. The ground is settled first, because the
    // text colour is then checked against it.
    const QRgb ground = isGrey ? Contrast::readable(color, textColor) : color;
    // A translucent ground mixes with what lies behind it, so its colour alone says nothing about
    // the contrast and the text colour stays as given.
    m_textColor = m_activeColorAlpha == 1 ? Contrast::readable(textColor, ground) : textColor;
    setMouseChildren(false);
    setButtonMode(true);

    m_ground = make<MortiseSprite>();
    // The order of adding is the order of stacking: the selected layer must come last to tint the
    // one below it.
    m_disabledLayer = addLayer(m_disabledColor.value_or(AirColorConst::GREY_LIGHT), m_disabledColorAlpha);
    m_activeLayer = addLayer(ground, m_activeColorAlpha);
    m_selectedLayer = addLayer(m_selectedColor, m_selectedColorAlpha);
    addChild(m_ground);

    m_label = make<AirConfiguratorText>(nullptr, false, AirConfiguratorText::Align::Center);
    // Needs m_label and m_textColor set above; before the label exists setLabel() only stores the
    // text.
    setLabel(label);
    addChild(m_label);

    addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, &AirButtonText::pressed});
    addEventListener(MouseEvent::CLICK, Handler{this, &AirButtonText::clicked});
    setEnabled(m_enabled);
    // Without visible text the button gets no size here.
    if (!this->label().isEmpty()) updateSize();
    validate();
    m_initialized = true;
}

// A layer is a 1 by 1 bitmap that is not sized itself: resize() stretches m_ground, and its layers
// with it.
Ref<Bitmap> AirButtonText::addLayer(QRgb color, double alpha) {
    const auto layer = MortiseAssetsManager::getInstance().getBitmapBackground(color, 1, 1);
    layer->setAlpha(alpha);
    m_ground->addChild(layer);
    return layer;
}

QString AirButtonText::label() const {
    // Text of tags alone, such as "<b></b>", counts as empty; otherwise the tags are returned too.
    return StringUtil::stripHtmlTags(m_text).isEmpty() ? QString() : m_text;
}

void AirButtonText::setLabel(const QString &label) {
    m_text = label;
    if (!m_label) return;
    m_label->changeText(ConfiguratorBundleUtil::getSpanWrapper(label, m_style), false, m_textColor);
    // A room set by setWidth() applies to the new text as well. The button's size and the label's
    // place stay until updateSize() and validate().
    m_label->fitWidth(m_labelRoom);
}

// Needs the layers, so it may only be called after init().
void AirButtonText::select(bool selected) {
    m_selectedLayer->setVisible(selected);
    showLabelColor();
}

void AirButtonText::showLabelColor() {
    // Selection goes before the disabled grey. The contrast is only adjusted for an opaque layer;
    // with the default alpha of 0.2 the selected text colour is used as it is.
    if (m_selectedLayer->isVisible())
        ColorUtil::setColor(m_label, m_selectedColorAlpha == 1
                                         ? Contrast::readable(m_selectedTextColor, m_selectedColor)
                                         : m_selectedTextColor);
    else if (!m_enabled && !m_disabledColor)
        ColorUtil::setColor(m_label, AirColorConst::GREY_MEDIUM);
    else
        ColorUtil::resetColor(m_label);
}

void AirButtonText::setEnabled(bool enabled) {
    m_enabled = enabled;
    if (!m_ground) return;
    m_activeLayer->setVisible(enabled);
    m_disabledLayer->setVisible(!enabled);
    // Also recolours the label, so m_enabled must be set by now.
    select(false);
    // Disabled in the middle of a press, the button would otherwise be selected again by the
    // pointer coming back.
    if (!enabled) followPress(false);
}

void AirButtonText::setSelectedColor(QRgb color) {
    m_selectedColor = color;
    if (!m_ground) return;
    const bool wasVisible = m_selectedLayer->isVisible();
    m_ground->removeChild(m_selectedLayer);
    // A new layer is visible and lands on top, which is its right place, but its visibility must
    // be restored.
    m_selectedLayer = addLayer(color, m_selectedColorAlpha);
    m_selectedLayer->setVisible(wasVisible);
}

void AirButtonText::setSelectedTextColor(QRgb color) {
    m_selectedTextColor = color;
    if (m_ground) showLabelColor();
}

void AirButtonText::resize(double width, double height) {
    m_width = width;
    m_height = height;
    m_ground->setWidth(width);
    m_ground->setHeight(height);
}

QSizeF AirButtonText::contentSize() const { return {m_label->width(), m_label->height()}; }
double AirButtonText::labelRoom(double width) const { return width - 2 * m_paddingX; }

double AirButtonText::contentHeight() const {
    // Only a positive forced height counts. A label of 20 with paddings of 10 gives 40.
    return m_forceHeight > 0 ? m_forceHeight : contentSize().height() + 2 * m_paddingY;
}

void AirButtonText::updateSize() {
    // With paddings of 30 a label of 100 makes 160 and is raised to the minimum of 180; one of 150
    // makes 210.
    resize(std::max(contentSize().width() + 2 * m_paddingX, m_minWidth), contentHeight());
}

void AirButtonText::validate() {
    m_label->setX((m_width - m_label->width()) / 2);
    m_label->setY((m_height - m_label->height()) / 2);
}

void AirButtonText::setWidth(double width) {
    m_labelRoom = labelRoom(width);
    // Before contentHeight(), since a label that wraps grows taller. A width of 200 with paddings
    // of 30 leaves it 140.
    m_label->fitWidth(m_labelRoom);
    resize(width, contentHeight());
    validate();
}

// Neither centres the label, which takes validate(), nor lasts beyond the next updateSize();
// setForceHeight() does.
void AirButtonText::setHeight(double height) { resize(m_width, height); }

// From a press to the release, wherever that is.
void AirButtonText::followPress(bool on) {
    const auto listen = [&](IEventDispatcher &object, const QString &type, const EventHandler &handler) {
        if (on)
            object.addEventListener(type, handler);
        else
            object.removeEventListener(type, handler);
    };
    // Leaving while pressed takes the selection away and coming back restores it.
    listen(*this, MouseEvent::ROLL_OVER, Handler{this, &AirButtonText::pointerOver});
    listen(*this, MouseEvent::ROLL_OUT, Handler{this, &AirButtonText::pointerOut});
    followRelease(on, Handler{this, &AirButtonText::released});
}

void AirButtonText::pressed() {
    followPress(true);
    select(true);
}

void AirButtonText::released() {
    followPress(false);
    select(false);
}

void AirButtonText::clicked(MouseEvent &event) {
    m_callback();
    m_clicked.dispatch(event);
}

void AirButtonText::dispose() {
    // Ends a press that is still being followed. Before init() there can be none.
    if (m_ground) followPress(false);
    m_clicked.removeAll();
    MortiseSprite::dispose();
}

} // namespace air
