/*
 * Builds the right column: a switch between outside and inside, and below it the button for the
 * scenery. Both sit in a container that the slide moves in and out, so they are set up while out
 * of view. The column reports taps on the scenery button through clickSignal and changes nothing
 * itself; its owner calls setDecorEnabled() to change the face.
 */
#include "configurator/b2c/toolbox/B2CToolBoxMenuRightView.h"

#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

constexpr QRgb BACKGROUND = 0xDADADA;

B2CToolBoxMenuItemDecor::B2CToolBoxMenuItemDecor(double side, QRgb background, QRgb activeColor,
                                                 QRgb iconColor) {
    addChild(MortiseAssetsManager::getInstance().getBitmapBackgroundWithDropShadow(
        AirColorConst::WHITE, side, side, true, MortiseAssetsManager::CLEAR));
    const auto addFace = [&](const QString &symbol) {
        const auto face = make<AirMenuPanelItem>(symbol, symbol, side, side, activeColor,
                                                 AirMenuPanelItem::TYPE_DEFAULT, background, iconColor);
        addChild(face);
        return face;
    };
    // The two faces lie on top of each other, so setDecorEnabled() must be called after
    // construction to leave one visible.
    m_itemDecor = addFace(u"DecorIconDesign"_s);
    m_itemNoDecor = addFace(u"NoDecorIconDesign"_s);
    // The faces take no mouse events, so a tap counts for the whole button whichever face is
    // showing.
    setMouseChildren(false);
    setButtonMode(true);
    addEventListener(MouseEvent::CLICK, Handler{this, [this] { clickSignal.dispatch(); }});
}

void B2CToolBoxMenuItemDecor::setDecorEnabled(bool enabled) {
    // The visible face is the state itself: decorEnabled() reads it back, and no separate flag has
    // to be kept in step.
    m_itemDecor->setVisible(!enabled);
    m_itemNoDecor->setVisible(enabled);
}

static QRgb modelColor() { return ConfiguratorVarsSingleton::getInstance().modelColor; }

B2CToolBoxMenuRightView::B2CToolBoxMenuRightView(bool isExterior, bool decorEnabled)
    : toggleView(make<AirMenuVisualizationSlider>(isExterior, side(), side(), BACKGROUND,
                                                  int(modelColor() & RGB_MASK), ToolBoxMenuLook::ICON_COLOR))
    , toggleDecor(
          make<B2CToolBoxMenuItemDecor>(side(), BACKGROUND, modelColor(), ToolBoxMenuLook::ICON_COLOR)) {
    // Moved back by the width of the shadow, so that the button's face and not its shadow starts
    // at the column's edge.
    toggleView->setX(-toggleView->background()->shadowLeftWidth());
    toggleView->setY(-toggleView->background()->shadowTopHeight());
    toggleView->open(0);
    m_container->addChild(toggleView);

    // The switch above takes two cells. With a side of 60 and a gap of 10 this is 130, and the
    // middle 160, as middleOfDecor() reckons from top().
    toggleDecor->setY(2 * side() + gap());
    toggleDecor->setDecorEnabled(decorEnabled);
    m_container->addChild(toggleDecor);
}

void B2CToolBoxMenuRightView::dispose() {
    // The slide works on this view and its container, so it goes before they do.
    m_slide->dispose();
    AirConfiguratorView::dispose();
}

} // namespace b2c
