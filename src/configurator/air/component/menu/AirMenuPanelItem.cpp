/*
 * Stacks a ground, a plain icon and, once it is needed, an icon in the active colour, and shows
 * selection by swapping the two icons. select() records the state and showSelection() draws it, at
 * once, a frame later or at the end of a blink. created() has to run before either icon is shown
 * or measured, since it builds the plain one. setType() replaces the ground alone, so a panel can
 * restyle a row without touching its selection.
 */
#include "configurator/air/component/menu/AirMenuPanelItem.h"

#include "configurator/air/component/menu/MenuIcon.h"

namespace air {

namespace {

constexpr QRgb WELL_COLOR = 0xFAFAFA;
constexpr double WELL_SHADOW = 10, WELL_SHADOW_ALPHA = 0.2;
constexpr double BLINK_SECONDS = 0.6;
constexpr double NEXT_FRAME = 0.001;

Ref<Bitmap> wellEnd(const QRectF &cell, bool top) {
    const double edge = top ? cell.top() : cell.bottom();
    // The shadow is darkest at the outer edge and fades inwards over 10: in a cell 69 high the
    // lower one runs from 69 up to 59. Past that the gradient stays clear.
    QLinearGradient shadow(0, edge, 0, edge + (top ? WELL_SHADOW : -WELL_SHADOW));
    shadow.setColorAt(0, QColor::fromRgbF(0, 0, 0, WELL_SHADOW_ALPHA));
    shadow.setColorAt(1, QColor(0, 0, 0, 0));
    QImage image(cell.size().toSize(), QImage::Format_RGB32);
    image.fill(QColor(WELL_COLOR));
    QPainter(&image).fillRect(cell, shadow);
    return make<Bitmap>(make<BitmapData>(image));
}

} // namespace

AirMenuPanelItem::AirMenuPanelItem(const QString &id, const QString &iconAssetId, double width, double height,
                                   QRgb activeColor, Type type, QRgb bgColor, QRgb iconColor, int indexInMenu)
    : id(id)
    , iconColor(iconColor)
    , indexInMenu(indexInMenu)
    , m_iconAssetId(iconAssetId)
    , m_cell(0, 0, width, height)
    , m_bgColor(bgColor)
    , m_activeColor(activeColor)
    , m_type(type) {}

void AirMenuPanelItem::created() {
    MortiseSprite::created();
    // A click on the icon then has the item itself as its target, which is the type AirMenuPanel
    // looks for in the event.
    setMouseChildren(false);
    setButtonMode(true);
    setType(m_type);
    m_icon = makeMenuIcon(m_iconAssetId, iconColor, m_cell);
    addChild(m_icon);
}

void AirMenuPanelItem::setType(Type type) {
    m_type = type;
    if (m_area) removeChild(m_area);
    if (type == TYPE_CHILD_FIRST || type == TYPE_CHILD_LAST)
        m_area = wellEnd(m_cell, type == TYPE_CHILD_FIRST);
    else
        m_area = MortiseAssetsManager::getInstance().getBitmapBackground(
            type == TYPE_CHILD ? WELL_COLOR : m_bgColor, m_cell.width(), m_cell.height());
    addChildAt(m_area, 0);
}

void AirMenuPanelItem::select(bool selected, double seconds) {
    if (selected == m_selected) return;
    m_selected = selected;
    // The delayed call carries no state: showSelection() reads m_selected when it runs, so
    // selecting and deselecting within one frame ends deselected.
    if (seconds > 0)
        delayedCall(NEXT_FRAME, Handler{this, &AirMenuPanelItem::showSelection});
    else
        showSelection();
}

void AirMenuPanelItem::showSelection() {
    Tween::killAll(activeIcon()); // a blink would end by hiding it
    m_activeIcon->setAlpha(1);
    setActiveIconScrollRectWidth(m_selected ? m_icon->width() : 0);
    m_icon->setVisible(!m_selected); // its soft edges would show around the other colour
}

void AirMenuPanelItem::startAnimIcon() {
    // A width above zero means the active icon already shows, through selection or a running
    // blink. Otherwise its alpha goes from 0 to 1 and back, 1.2 seconds in all.
    if (activeIconScrollRectWidth() > 0) return;
    setActiveIconScrollRectWidth(m_icon->width());
    m_activeIcon->setAlpha(0);
    tween(m_activeIcon, BLINK_SECONDS)
        .alpha(1)
        .ease(ease::linear)
        .repeat(1, true)
        .onComplete(Handler{this, &AirMenuPanelItem::showSelection});
}

void AirMenuPanelItem::setActiveColor(QRgb color) {
    m_activeColor = color;
    // Swapping the data alone keeps the icon's clip, alpha and any blink; an icon not yet built
    // picks up the new colour in activeIcon().
    if (m_activeIcon) m_activeIcon->setBitmapData(makeMenuIcon(m_iconAssetId, color, m_cell)->bitmapData());
}

const Ref<Bitmap> &AirMenuPanelItem::activeIcon() {
    if (m_activeIcon) return m_activeIcon;
    // Must be stored before setActiveIconScrollRectWidth(), which calls activeIcon() again and
    // would otherwise recurse without end.
    m_activeIcon = makeMenuIcon(m_iconAssetId, m_activeColor, m_cell);
    addChild(m_activeIcon);
    setActiveIconScrollRectWidth(0);
    return m_activeIcon;
}

double AirMenuPanelItem::activeIconScrollRectWidth() const {
    return m_activeIcon ? m_activeIcon->scrollRect()->width() : 0;
}

void AirMenuPanelItem::setActiveIconScrollRectWidth(double width) {
    activeIcon()->setScrollRect(QRectF(0, 0, width, m_icon->height()));
}

bool AirMenuPanelItem::hasChildFromId(const QString &childId) const {
    return std::any_of(childs.begin(), childs.end(), [&](const auto &child) { return child->id == childId; });
}

void AirMenuPanelItem::dispose() {
    if (m_activeIcon) Tween::killAll(m_activeIcon);
    for (const auto &child : std::exchange(childs, {})) child->dispose();
    MortiseSprite::dispose();
}

} // namespace air
