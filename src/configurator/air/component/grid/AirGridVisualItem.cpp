/*
 * Gives the picture cell a state and the signs that go with it. setState() drives the corner icon,
 * whether that icon takes taps, and the veil of implied cells; a tap on the icon becomes
 * removeClickSignal only while the cell is deletable. setCode() turns a cell with one of the four
 * codes for going on into a single button. fill() runs these in a fixed order, as the later steps
 * build on the earlier ones.
 */
#include "configurator/air/component/grid/AirGridVisualItem.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/motion/Tween.h"

namespace air {

namespace {

Ref<Bitmap> picture(const QString &symbol) {
    auto &assets = MortiseAssetsManager::getInstance();
    const auto pixels =
        assets.getBitmapDataFromDisplayObject(assets.getAssetById(symbol), true, MortiseAssetsManager::CLEAR);
    return make<Bitmap>(pixels, true);
}

// Empty for any code not in the map, CODE_CLEAR included; setCode() then leaves the cell an
// ordinary one.
QString signOf(const QString &code) {
    static const QMap<QString, QString> signs{{AirGridVisualItem::CODE_NEXT, u"NextIconDesign"_s},
                                              {AirGridVisualItem::CODE_PREV, u"PrevIconDesign"_s},
                                              {AirGridVisualItem::CODE_PLUS, u"MoreIconDesign"_s},
                                              {AirGridVisualItem::CODE_MINUS, u"LessIconDesign"_s}};
    return signs.value(code);
}

} // namespace

StateIcon::StateIcon()
    : m_size(byDensity(26)) {
    // Alpha 0: unseen, yet it can be hit. Were byDensity() to leave its numbers alone, the reach
    // would go from -30 to 56 across and from -8 to 56 down, around a square of 26.
    m_reach->graphics().beginFill(0, 0);
    m_reach->graphics().drawRect(-30, -8, byDensity(86), byDensity(86) - 22); // short of the row above
    addChild(m_reach);
    setGround(true);
    // The icon itself is then the target of a tap, so the event's local point is in the square's
    // coordinates, as isMeant() needs.
    setMouseChildren(false);
    setVisible(false);
}

void StateIcon::setGround(bool isWhite) {
    graphics().clear();
    if (!isWhite) return;
    graphics().beginFill(AirColorConst::WHITE);
    graphics().drawRect(0, 0, m_size, m_size);
}

// A mere sign lets a tap through, and has no reach: that lies over the cell's neighbours.
void StateIcon::setTakesTaps(bool takes) {
    setMouseEnabled(takes);
    m_reach->setVisible(takes);
}

bool StateIcon::isMeant(QPointF tap) const {
    const QRectF square(0, 0, m_size, m_size);
    // With a square of 26, a tap at (40, 10) is beside it, so what lies on top at the centre (13,
    // 13) decides: if that is no part of this icon, the square is covered or scrolled away.
    return square.contains(tap) || contains(stage()->objectAt(localToGlobal(square.center())));
}

void StateIcon::setSymbol(const QString &id) {
    if (std::exchange(m_id, id) == id) return;
    if (m_symbol) removeChild(m_symbol);
    disposeBitmap(std::exchange(m_symbol, nullptr));
    setVisible(!id.isEmpty());
    if (id.isEmpty()) return;
    m_symbol = picture(id);
    m_symbol->setX(std::round((m_size - m_symbol->width()) / 2));
    m_symbol->setY(std::round((m_size - m_symbol->height()) / 2));
    addChild(m_symbol);
}

void AirGridVisualItem::created() {
    AirVisualItem::created();
    addChild(m_stateIcon);
    m_stateIcon->addEventListener(MouseEvent::CLICK, Handler{this, &AirGridVisualItem::stateIconClicked});
}

void AirGridVisualItem::setCode(const QString &code) {
    AirVisualItem::setCode(code);
    const QString sign = signOf(code);
    if (sign.isEmpty()) return;
    setState({});
    makeOneButton();
    m_sign = picture(sign);
    m_sign->setX(-std::round(m_sign->width() / 2));
    m_sign->setY(-std::round(m_sign->height() / 2));
    part("navPicto")->addChild(m_sign);
}

void AirGridVisualItem::fill(const GridItemVO &item, QSizeF size, const QString &labelStyle,
                             const QString &priceStyle) {
    setWidth(size.width());
    setHeight(size.height());
    setStyle(labelStyle);
    setPriceStyle(priceStyle);
    setCode(item.code);
    setLabel(item.name.toHtmlEscaped());
    setImageCopy(item.image);
    // After setCode(), which clears the state of a cell for going on.
    setState(item.state);
}

QString AirGridVisualItem::symbolOf(AirGridItemState state) const {
    if (state == AirGridItemState::CHOSEN || state == AirGridItemState::IMPLIED)
        return u"StateIconCheckDesign"_s;
    if (state == AirGridItemState::FORBIDDEN) return u"StateIconWarningDesign"_s;
    return state == AirGridItemState::DELETABLE ? u"StateIconCrossDesign"_s : QString();
}

void AirGridVisualItem::setState(AirGridItemState state) {
    m_state = state;
    m_stateIcon->setSymbol(symbolOf(state));
    m_stateIcon->setTakesTaps(state == AirGridItemState::DELETABLE);
    part("inactiveLayer")->setVisible(state == AirGridItemState::IMPLIED);
}

// Withholds only the look: a DISABLED cell still sends its clicks, as takesTaps() refuses IMPLIED
// alone.
bool AirGridVisualItem::hasPressedLook() const {
    return m_state != AirGridItemState::DELETABLE && m_state != AirGridItemState::DISABLED;
}

void AirGridVisualItem::stateIconClicked(const MouseEvent &event) {
    if (m_state == AirGridItemState::DELETABLE && m_stateIcon->isMeant(event.localPoint))
        removeClickSignal.dispatch(code());
}

void AirGridVisualItem::layout() {
    // First, for imageHeight() needs the band's new height: a cell of 150 with a band of 41 has
    // its sign at 54.
    AirVisualItem::layout();
    m_stateIcon->setX(width() - m_stateIcon->width());
    part("navPicto")->setX(std::floor(width() / 2));
    part("navPicto")->setY(std::floor(imageHeight() / 2));
}

void AirGridVisualItem::show(double delay) {
    ColorTransform bright;
    bright.redOffset = bright.greenOffset = bright.blueOffset = 255;
    // Set at once, so the cell stays white until the delay is over.
    setColorTransform(bright);
    tween(this, 0.6).colorTransform({}).delay(delay).ease(ease::expoOut);
}

void AirGridVisualItem::dispose() {
    disposeBitmap(m_sign);
    AirVisualItem::dispose();
}

} // namespace air
