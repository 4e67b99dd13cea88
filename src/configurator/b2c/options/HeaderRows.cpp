/*
 * Builds two kinds of button row: fixed tabs, and a strip that scrolls when its entries are wider
 * than its room. A tap sends the button's id through clickedSignal but does not mark the button,
 * so the owner has to answer with select(). The strip rebuilds its buttons at each update(), then
 * layout() decides whether arrows and fades are needed, and showEnds() keeps these in step with
 * the scroll position.
 */
#include "configurator/b2c/options/HeaderRows.h"

#include <QLinearGradient>

#include "configurator/air/core/model/Contrast.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "platform/display/FrameNotices.h"

namespace b2c {

namespace {

constexpr QRgb STRIP_GROUND = AirColorConst::GREY_LIGHT, STRIP_INK = AirColorConst::GREY_ULTRA_DARK;
constexpr double ARROW_WIDTH = 40, FADE_WIDTH = 40;
constexpr double IDLE_ALPHA = 0.2; // of an arrow that leads nowhere
constexpr double JUMP_TIME = 0.3;  // seconds

const QString LABEL_STYLE = u"globalPopinBtnTitle"_s;

QRgb modelColor() { return ConfiguratorVarsSingleton::getInstance().modelColor; }
int padding(double designPixels) { return toInt(byDensity(designPixels)); }

} // namespace

// An id that no button has leaves the whole row unselected and tappable.
void HeaderRow::select(const QString &id) {
    for (const auto &button : m_buttons) {
        const bool isSelected = button->type() == id;
        button->setEnabled(!isSelected);
        button->setMouseEnabled(!isSelected);
        button->select(isSelected);
    }
}

HeaderTabBar::HeaderTabBar(const QList<HeaderNavigationVO> &tabs) {
    double x = 0;
    for (const auto &tab : tabs) {
        const auto button = MortiseFactory::getInstance().getImplementation<IAirButtonText>();
        button->setSelectedColor(modelColor());
        button->setSelectedColorAlpha(1);
        button->setDisabledColor(modelColor());
        button->setDisabledColorAlpha(1);
        button->setSelectedTextColor(AirColorConst::WHITE);
        button->init(tab.id, tab.label, AirColorConst::WHITE, {}, padding(30), padding(10), LABEL_STYLE,
                     AirColorConst::BLACK);
        // The id is captured by value because the handler outlives the loop's tab.
        button->clickedSignal().add(Handler{this, [this, id = tab.id] { clickedSignal.dispatch(id); }});
        button->setX(x);
        // One unit stays free between tabs: widths of 100 and 80 put the third tab at 182.
        x += button->width() + 1;
        addChild(button);
        m_buttons << button;
    }
}

SubNavArrow::SubNavArrow(QSizeF size, double angle) {
    auto &assets = MortiseAssetsManager::getInstance();
    addChild(assets.getBitmapBackground(STRIP_GROUND, size.width(), size.height()));
    const auto chevron = assets.getAssetById(u"ChevronDesign"_s);
    assets.changeAssetColor(chevron, STRIP_INK);
    chevron->setRotation(angle);
    addChild(chevron);
    // Measured after the rotation and before the chevron is moved, so the middle is the offset to
    // take off: in a width of 40, a middle at 6 gives x = 14.
    const QPointF middle = chevron->getBounds(this).center();
    chevron->setX(std::round(size.width() / 2 - middle.x()));
    chevron->setY(std::round(size.height() / 2 - middle.y()));
    setMouseChildren(false);
    setButtonMode(true);
}

HeaderSubNav::HeaderSubNav(double width)
    : m_width(width) {
    addChild(m_scroll);
    addChild(m_arrows);
    m_arrows->setMouseEnabled(false); // but for the arrows
    // A drag moves the strip without a call to this class, so the ends are brought up to date from
    // the frame notice.
    addEventListener(FrameNotices::FRAME_AFTER_CHANGE, Handler{this, &HeaderSubNav::showEnds});
}

// The buttons are new after this and carry no selection, so select() has to follow.
void HeaderSubNav::update(const QList<HeaderNavigationVO> &entries) {
    fill(entries, padding(10));
    if (m_scroll->width() > m_width) fill(entries, padding(7)); // a little closer, all may fit
    layout();
}

void HeaderSubNav::fill(const QList<HeaderNavigationVO> &entries, int margin) {
    // The list is emptied before new entries come, because addEntry() places a button after the
    // last one in it and the first must start at 0.
    for (const auto &button : std::exchange(m_buttons, {})) {
        m_scroll->removeChild(button);
        button->dispose();
    }
    // A jump still running is stopped first, or it could move the strip away from 0 again.
    m_scroll->stopScroll();
    m_scroll->setScrollValue(0);
    for (const auto &entry : entries) addEntry(entry, margin);
}

void HeaderSubNav::addEntry(const HeaderNavigationVO &entry, int margin) {
    const auto button = MortiseFactory::getInstance().getImplementation<IAirButtonText>();
    button->setMinWidth(0);
    button->setSelectedColor(AirColorConst::GREY_ULTRA_LIGHT); // the darkest that the text below reads on
    button->setSelectedColorAlpha(1);
    button->setDisabledColorAlpha(0);
    button->setSelectedTextColor(Contrast::ofText(modelColor()));
    // The callback hears taps only, not the end of a drag.
    button->init(entry.id, entry.label, STRIP_GROUND,
                 Handler{this, [this, id = entry.id] { clickedSignal.dispatch(id); }}, margin, padding(5),
                 LABEL_STYLE, STRIP_INK);
    if (!m_buttons.isEmpty()) button->setX(m_buttons.last()->x() + m_buttons.last()->width());
    m_scroll->addChild(button);
    m_buttons << button;
}

void HeaderSubNav::layout() {
    graphics().clear();
    graphics().beginFill(STRIP_GROUND);
    graphics().drawRect(0, 0, m_width, m_scroll->height());

    // With a width of 1000 and content of 1300, the window is 920, the arrows stand at 0 and 960,
    // and the right one scrolls to 380.
    const bool isLong = m_scroll->width() > m_width;
    const double window = isLong ? m_width - 2 * ARROW_WIDTH : m_width;
    m_scroll->setX(isLong ? ARROW_WIDTH : 0);
    m_scroll->updateMask(window, m_scroll->height());
    // An empty m_arrows also marks a short strip, which showEnds() goes by.
    m_arrows->removeChildren();
    if (!isLong) return;
    m_left = {addFade(ARROW_WIDTH, 1), addArrow(0, 90, 0)};
    m_right = {addFade(m_width - ARROW_WIDTH, -1),
               addArrow(m_width - ARROW_WIDTH, -90, m_scroll->width() - window)};
    showEnds();
}

// A word that goes on under an arrow fades, or it would look cut off.
Ref<Sprite> HeaderSubNav::addFade(double arrowEdge, int direction) {
    // The left fade runs from 40 to 80. At a width of 1000 the right one runs from 960 back to
    // 920, so its rectangle has to start at the smaller value.
    const double end = arrowEdge + direction * FADE_WIDTH;
    QLinearGradient shade(arrowEdge, 0, end, 0);
    QColor color(STRIP_GROUND);
    shade.setColorAt(0, color);
    color.setAlpha(0);
    shade.setColorAt(1, color);
    const auto fade = make<Sprite>();
    fade->graphics().beginGradientFill(shade);
    fade->graphics().drawRect(std::min(arrowEdge, end), 0, FADE_WIDTH, m_scroll->height());
    // Words under the fade stay tappable.
    fade->setMouseEnabled(false);
    m_arrows->addChild(fade);
    return fade;
}

void HeaderSubNav::End::showHidden(double width) const {
    // With 10 units hidden the fade has alpha 0.25 and the arrow is full; with none the fade is
    // gone and the arrow idle. The clamp also covers a scroll value beyond either end.
    fade->setAlpha(std::clamp(width / FADE_WIDTH, 0.0, 1.0));
    arrow->setAlpha(width < 1 ? IDLE_ALPHA : 1);
}

void HeaderSubNav::showEnds() {
    // The frame notice can come before the first layout(), when the ends hold no sprites yet.
    if (m_arrows->numChildren() == 0) return;
    const double before = m_scroll->scrollValue();
    // Must use the same window as layout(), or the right arrow would not turn idle at the end of
    // its own jump.
    const double after = m_scroll->width() - (m_width - 2 * ARROW_WIDTH) - before;
    m_left.showHidden(before);
    m_right.showHidden(after);
}

Ref<SubNavArrow> HeaderSubNav::addArrow(double x, double angle, double scrollValue) {
    const auto arrow = make<SubNavArrow>(QSizeF(ARROW_WIDTH, m_scroll->height()), angle);
    arrow->setX(x);
    // The target is fixed when the arrow is made, so new content needs new arrows.
    arrow->addEventListener(MouseEvent::CLICK, Handler{this, [this, scrollValue] {
                                                           m_scroll->stopScroll();
                                                           m_scroll->scrollTo(scrollValue, JUMP_TIME);
                                                       }});
    m_arrows->addChild(arrow);
    return arrow;
}

} // namespace b2c
