/*
 * Lays out a bar of buttons in three groups, left, default and right, on one card with a shadow.
 * init stores the size, setItemsVO turns the descriptions into buttons and settles their widths,
 * and validate places them and draws the card. Since setItemsVO places nothing itself, a call
 * after init needs a validate to follow. Taps travel from the button to the bar through
 * clickedSignal.
 */
#include "configurator/air/component/bar/AirHorizontalButtonBar.h"

#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/utils/ColorUtil.h"

namespace air {

namespace {

constexpr double ICON_GAP = 15;  // pixels between icon and label
constexpr double GROUP_GAP = 20; // between groups

// Left, default, right; an unknown type belongs to the default group.
int groupOf(const HButtonBarItemVO &item) {
    if (item.type == HButtonBarItemVO::TYPE_EXTERNAL_LEFT) return 0;
    return item.type == HButtonBarItemVO::TYPE_EXTERNAL_RIGHT ? 2 : 1;
}

} // namespace

AirHorizontalButtonBarItem::AirHorizontalButtonBarItem(const HButtonBarItemVO &vo, double width,
                                                       double height)
    : IconLabelItem(vo.icon, vo.label, vo.labelStyle, vo.labelColor, vo.backgroundColor)
    , m_vo(vo) {
    m_ground->setWidth(width);
    m_ground->setHeight(height);
    m_separator->setHeight(std::round(height / 4));
    m_separator->setX(std::floor(width) - 1); // the next item may cover a fraction
    m_separator->setY(std::floor((height - m_separator->height()) / 2));

    // Icon and label stand together in the middle. Half the padding goes before a label takes two lines.
    const double iconWidth = m_icon ? m_icon->width() + ICON_GAP : 0;
    // For a width of 200, padding of 20 and an icon of 25, the label may take 140. If it needs
    // 100, the icon starts at 30 and the label at 70.
    m_label->fitWidth(width - vo.paddingX - iconWidth);
    const double left = std::floor((width - iconWidth - m_label->width()) / 2);
    m_label->setX(left + iconWidth);
    m_label->setY((height - m_label->height()) / 2);
    if (!m_icon) return;
    ColorUtil::setColor(m_icon, vo.iconColor);
    m_icon->setX(left);
    m_icon->setY(std::floor((height - m_icon->height()) / 2));
}

void AirHorizontalButtonBarItem::setDisabled(bool disabled) {
    m_disabled = disabled;
    setButtonMode(!disabled);
    m_label->setAlpha(disabled ? 0.5 : 1);
    if (m_icon) m_icon->setAlpha(disabled ? 0.5 : 1);
}

void AirHorizontalButtonBarItem::tapped() {
    // A disabled item still receives the tap, but swallows it here.
    if (!m_disabled) clickedSignal.dispatch(Ref<IAirHorizontalButtonBarItem>(this));
}

void AirHorizontalButtonBar::init(double width, double height, const Items &items) {
    m_width = width;
    m_height = height;
    if (!items.empty()) setItemsVO(items);
    m_initialized = true;
    // Listeners hear this before the layout, so items they set now are placed by the validate
    // below.
    m_initializedSignal.dispatch();
    validate();
}

void AirHorizontalButtonBar::setItemsVO(const Items &items) {
    clear();
    m_items = items;
    // One gap is added up front because the loop takes one off for each group in use, though gaps
    // only stand between groups. A bar of 1000 with a fixed 200 on the left and the rest in the
    // default group leaves 1020 - 200 - 20 - 20 = 780 to share.
    double left = m_width + GROUP_GAP;
    int sharing = 0;
    bool isUsed[3] = {};
    for (const auto &item : items) {
        left -= item.width.value_or(0) + (std::exchange(isUsed[groupOf(item)], true) ? 0 : GROUP_GAP);
        sharing += item.width ? 0 : 1;
    }
    for (const auto &item : items) {
        // Whole ones, or the card's edge shows between two items.
        const double share = item.width ? 0 : std::round(left / sharing--);
        // Each share is taken from what remains, so rounding evens out: three items on 1000 get
        // 333, 334 and 333.
        left -= share;
        const auto button = make<AirHorizontalButtonBarItem>(item, item.width.value_or(share), m_height);
        button->clickedSignal.add(Handler{this, &AirHorizontalButtonBar::itemClicked});
        m_buttons.push_back(button);
        addChild(button);
    }
}

void AirHorizontalButtonBar::validate() {
    double x = 0;
    // Going group by group puts the left items first wherever they stand in the list; within a
    // group the list's order holds.
    for (int group = 0; group < 3; ++group) {
        Ref<AirHorizontalButtonBarItem> last;
        for (const auto &button : m_buttons) {
            if (groupOf(button->vo()) != group) continue;
            button->setX(std::round(x));
            button->setLast(false);
            x += button->width();
            last = button;
        }
        if (!last) continue;
        last->setLast(true);
        x += GROUP_GAP;
    }
    if (!m_buttons.empty()) drawGround();
    m_redrawn.dispatch();
}

void AirHorizontalButtonBar::drawGround() {
    if (m_ground) {
        removeChild(m_ground);
        disposeBitmap(m_ground);
    }
    m_ground = MortiseAssetsManager::getInstance().getBitmapBackgroundWithDropShadow(
        AirColorConst::WHITE, m_width, m_height, true, MortiseAssetsManager::CLEAR);
    // Index 0 keeps the card beneath the buttons, which were added before it.
    addChildAt(m_ground, 0);
    clipGround();
}

void AirHorizontalButtonBar::setBottomShadowVisible(bool visible) {
    m_bottomShadow = visible;
    if (m_ground) clipGround();
}

void AirHorizontalButtonBar::clipGround() {
    // The clip starts from the full bitmap, not the current window, so switching the shadow
    // repeatedly does not trim the card further.
    const QRectF whole = m_ground->bitmapData()->rect();
    m_ground->setScrollRect(m_bottomShadow ? std::nullopt
                                           : std::optional(whole.adjusted(0, 0, 0, -shadowBottomHeight())));
}

double AirHorizontalButtonBar::height() const {
    return m_height + shadowTopHeight() + (m_bottomShadow ? shadowBottomHeight() : 0);
}

void AirHorizontalButtonBar::clear() {
    for (const auto &button : std::exchange(m_buttons, {})) {
        removeChild(button);
        button->dispose();
    }
}

void AirHorizontalButtonBar::disableItem(const QString &id, bool disabled) {
    // The state lives in the button, so it is lost when setItemsVO builds new ones. An unknown id
    // changes nothing.
    for (const auto &button : m_buttons)
        if (button->vo().id == id) button->setDisabled(disabled);
}

void AirHorizontalButtonBar::dispose() {
    clear();
    m_clicked.removeAll();
    m_initializedSignal.removeAll();
    m_redrawn.removeAll();
    // clear() removes only the buttons, so the card's bitmap has to be released separately.
    disposeBitmap(m_ground);
    MortiseSprite::dispose();
}

} // namespace air
