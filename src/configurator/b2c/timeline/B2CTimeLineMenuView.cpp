/*
 * Draws the tab and its counter, and moves them. The face slides between x = 0, in sight, and x =
 * side(), out of it; a click flips the selection and then signals. The counter holds two texts on
 * one drum behind a clipping window, and a roll moves the drum alone. Each new movement first
 * kills the one under way, so a movement that is cut short sends no completion signal.
 */
#include "configurator/b2c/timeline/B2CTimeLineMenuView.h"

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/b2c/timeline/TimeLineConstants.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

constexpr QRgb ICON_COLOR = 0x666666;
constexpr double ROLL_TIME = 0.6, SLIDE_TIME = 0.35;

static QRgb modelColor() { return ConfiguratorVarsSingleton::getInstance().modelColor; }

// The counter

TimeLineCounter::TimeLineCounter() {
    for (const auto &text : {m_text, m_formerText}) {
        text->setWidth(byDensity(40));
        m_drum->addChild(text);
    }
    addChild(m_drum);
    // The window is as large as one number, which hides the other text while it is above or below.
    setScrollRect(QRectF(0, 0, byDensity(40), byDensity(20)));
}

void TimeLineCounter::write(const Ref<AirConfiguratorText> &text, int number) const {
    const QString digits =
        ConfiguratorBundleUtil::getSpanWrapper(QString::number(number), B2CTimeLineCssModel::NB_MENU_ITEM);
    text->changeText(centredParagraph(inColor(digits, m_color)));
}

void TimeLineCounter::setNumber(int number) {
    // Killed before the drum is put back, or a running roll would go on moving it.
    Tween::killAll(m_drum);
    m_drum->setY(0);
    m_formerText->setVisible(false);
    write(m_text, m_number = number);
}

void TimeLineCounter::rollTo(int number, const Callback<> &complete) {
    // Kept before setNumber overwrites it.
    const int former = m_number;
    setNumber(number);
    write(m_formerText, former);
    // From 3 to 4, with a text 20 high, way is 25: the 3 is at -25 in a drum at 25, so it shows at
    // 0 with the 4 below it at 25. When the drum reaches 0 the 4 is in the window. From 4 to 3 way
    // is -25 and all goes downwards. An equal number rolls upwards.
    const double way = (number >= former ? 1 : -1) * (m_text->height() + 5);
    m_formerText->setVisible(true);
    m_formerText->setY(-way);
    m_drum->setY(way);
    tween(m_drum, ROLL_TIME).y(0).onComplete(complete);
}

void TimeLineCounter::setColor(QRgb color) {
    m_color = color;
    write(m_text, m_number);
}

// The tab

double B2CTimeLineMenuView::side() { return PageFrame::menuSide(); }

B2CTimeLineMenuView::B2CTimeLineMenuView()
    : m_icon(make<AirMenuPanelItem>(u"timeline"_s, u"TimeLineIconDesign"_s, side(), side(), modelColor(),
                                    AirMenuPanelItem::TYPE_DEFAULT, AirColorConst::WHITE, ICON_COLOR)) {
    m_face->addChild(MortiseAssetsManager::getInstance().getBitmapBackgroundWithDropShadow(
        AirColorConst::WHITE, side(), side(), true, MortiseAssetsManager::CLEAR));
    m_face->addChild(m_icon);
    // The text is 40 wide, which leaves 9.7 between it and the tab's right side, both before
    // density.
    m_counter->setX(toInt(side() - byDensity(40 + 9.7)));
    m_counter->setY(toInt(byDensity(30)));
    m_face->addChild(m_counter);
    m_face->setX(side());
    m_face->setMouseChildren(false);
    m_face->setButtonMode(true);
    // The selection has changed by the time of the signal, so a listener reads the new state.
    m_face->addEventListener(MouseEvent::CLICK, Handler{this, [this] {
                                                            setSelected(!selected());
                                                            clickSignal.dispatch();
                                                        }});
    addChild(m_face);
    updateColorUniverse();
}

// Opening during a close kills that slide, and closeCompleteSignal isn't sent for it.
void B2CTimeLineMenuView::open() {
    m_face->setMouseEnabled(true);
    Tween::killAll(m_face);
    tween(m_face, SLIDE_TIME).x(0);
}

// A tap on its way out would open the list over a step that has none.
void B2CTimeLineMenuView::close() {
    m_face->setMouseEnabled(false);
    Tween::killAll(m_face);
    tween(m_face, SLIDE_TIME).x(side()).onComplete(Handler{this, [this] { closeCompleteSignal.dispatch(); }});
}

void B2CTimeLineMenuView::setSelected(bool selected) {
    m_icon->select(selected, 0);
    m_counter->setColor(selected ? m_icon->activeColor() : ICON_COLOR);
}

void B2CTimeLineMenuView::updateColorUniverse() {
    m_icon->setActiveColor(modelColor());
    // Selecting the same state again makes the counter take the icon's new active colour.
    setSelected(selected());
}

void B2CTimeLineMenuView::rollTo(int number) {
    m_counter->rollTo(number, Handler{this, [this] { transitionCompleteSignal.dispatch(); }});
    m_icon->startAnimIcon();
}

void B2CTimeLineMenuView::dispose() {
    // Ends a running roll, so that its completion isn't signalled after the disposal.
    m_counter->setNumber(0);
    AirConfiguratorView::dispose();
}

} // namespace b2c
