/*
 * Builds a list of equally tall entries on a shadowed ground with an arrow, and slides it in and
 * out with a fade. setItemsVO() makes the entries, derives the list's size from them and calls
 * validate(), which draws the ground anew and stacks the entries. The list's x is its middle, and
 * m_place holds where it rests; show() and hide() move between there and away().
 */
#include "configurator/air/component/bar/AirTooltipList.h"

#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/motion/Tween.h"

namespace air {

namespace {

constexpr double PADDING = 10; // pixels left and right of the entries' content
constexpr double ARROW = 10;   // pixels that it stands out
constexpr double WAY = 100;    // pixels that the list comes from
constexpr double TIME = 0.3;   // seconds

} // namespace

AirTooltipListItem::AirTooltipListItem(const AirTooltipListItemVO &vo, double iconWidth)
    : IconLabelItem(vo.icon, vo.label, vo.labelStyle, 0x373838)
    , m_vo(vo) {
    // The icon is centred in a column of iconWidth: with 40 and an icon of 25 its x is 10 +
    // floor(7.5) = 17. The label begins at 50 with or without an icon, so the labels of a list
    // line up.
    if (m_icon) m_icon->setX(PADDING + std::floor((iconWidth - m_icon->width()) / 2));
    m_label->setX(PADDING + iconWidth);
}

void AirTooltipListItem::setSize(double width, double height) {
    m_ground->setWidth(width);
    m_ground->setHeight(height);
    // Centred: an entry of 200 gets a line of 180 at x 10, on its last row of pixels.
    m_separator->setWidth(std::round(width * 0.9));
    m_separator->setX(std::floor((width - m_separator->width()) / 2));
    m_separator->setY(height - 1);
    m_label->setY((height - m_label->height()) / 2);
    if (m_icon) m_icon->setY(std::floor((height - m_icon->height()) / 2));
}

AirTooltipList::AirTooltipList() {
    setVisible(false);
    setAlpha(0);
}

void AirTooltipList::init(double width, double height, const Items &items, bool up, int iconWidth) {
    m_size = {width, height};
    m_isUp = up;
    m_iconWidth = iconWidth;
    // Items replace the given size with their own, and redrawSignal then comes before
    // initializedSignal.
    if (!items.empty()) setItemsVO(items);
    m_initialized = true;
    m_initializedSignal.dispatch();
}

void AirTooltipList::setItemsVO(const Items &items) {
    m_items = items;
    clear();
    if (items.empty()) return;
    double content = 0;
    for (const auto &item : items) {
        const auto entry = make<AirTooltipListItem>(item, m_iconWidth);
        entry->clickedSignal.add(Handler{this, &AirTooltipList::itemClicked});
        m_entries.push_back(entry);
        addChild(entry);
        content = std::max(content, entry->contentWidth());
    }
    m_entries.back()->setLast(true);

    const double entryHeight = std::round(byHeight(50));
    // Three entries of 50 and the arrow make 160. The arrow counts whichever way the list opens,
    // so setUp() needs no new size.
    m_size = {std::ceil(content + 2 * PADDING), entryHeight * static_cast<double>(items.size()) + ARROW};
    for (const auto &entry : m_entries) entry->setSize(m_size.width(), entryHeight);
    validate();
    m_redrawn.dispatch();
}

void AirTooltipList::validate() {
    drawGround();
    const double left = -std::round(m_size.width() / 2);
    m_ground->setX(left);
    m_ground->setY(0);
    // Opening downwards, the arrow is on top and the entries start under it.
    double y = m_isUp ? 0 : ARROW;
    for (const auto &entry : m_entries) {
        entry->setX(left);
        entry->setY(y);
        y += entry->height();
    }
}

void AirTooltipList::drawGround() {
    if (m_ground) {
        removeChild(m_ground);
        disposeBitmap(m_ground);
    }
    auto &assets = MortiseAssetsManager::getInstance();
    const auto symbol = assets.getAssetById(u"TooltipListBackground"_s);
    const auto body = symbol->part(u"body"_s), arrow = symbol->part(u"arrow"_s);
    body->setWidth(m_size.width());
    body->setHeight(m_size.height() - arrow->height());
    arrow->setX((m_size.width() - arrow->width()) / 2);
    arrow->setY(body->height());
    // The symbol is laid out with the arrow below, so only a downward list is flipped.
    if (!m_isUp) symbol->setScaleY(-1);
    m_ground = assets.applyDropShadowFilter(symbol, true, MortiseAssetsManager::CLEAR);
    addChildAt(m_ground, 0);
}

void AirTooltipList::setUp(bool up) {
    m_isUp = up;
    if (!m_entries.empty()) validate();
}

void AirTooltipList::clear() {
    // m_entries is already empty while the old entries go, and the loop's own vector keeps them
    // alive until then.
    for (const auto &entry : std::exchange(m_entries, {})) {
        removeChild(entry);
        entry->dispose();
    }
}

void AirTooltipList::setPosition(double x, double y) {
    m_place = {x, y};
    setX(x);
    setY(y);
}

// With a place at y 500 an upward list comes from 600 and rises; a downward one comes from 400 and
// sinks.
double AirTooltipList::away() const { return m_place.y() + (m_isUp ? WAY : -WAY); }

void AirTooltipList::show(const Callback<> &complete) {
    // Stops a hide() that is still running, or both tweens would pull at y and alpha.
    Tween::killAll(this);
    setY(away());
    tween(this, TIME).autoAlpha(1).y(m_place.y()).ease(ease::quintOut).onComplete(complete);
    m_shown.dispatch();
}

void AirTooltipList::hide(const Callback<> &complete, bool animated) {
    const Ref<AirTooltipList> self(this); // unanimated, the callback runs at once and may drop the list
    Tween::killAll(this);
    tween(this, animated ? TIME : 0).autoAlpha(0).y(away()).ease(ease::quintOut).onComplete(complete);
    m_hidden.dispatch();
}

void AirTooltipList::dispose() {
    Tween::killAll(this);
    clear();
    m_clicked.removeAll();
    for (const auto &signal : {m_shown, m_hidden, m_initializedSignal, m_redrawn}) signal.removeAll();
    disposeBitmap(m_ground);
    MortiseSprite::dispose();
}

} // namespace air
