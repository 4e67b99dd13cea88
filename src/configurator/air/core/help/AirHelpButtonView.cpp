/*
 * Draws the help button, turns its taps into help events and follows the state of the help back
 * from the module bus. A tap flips the view's own state first and then sends the new one through
 * its signal; the mediator passes that on as DISPLAY_ALL or HIDE_ALL and tracks it. DISPLAY_ALL
 * also reaches the mediator's own listener, where setEnabled finds nothing changed and returns.
 * Help that is shown or hidden from elsewhere moves the button through the same listeners, without
 * a click signal.
 */
#include "configurator/air/core/help/AirHelpButtonView.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/help/HelpEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "platform/input/InputEvents.h"
#include "platform/motion/Tween.h"

namespace air {

constexpr double REACH = 20; // pixels around the picture

bool isCarOnDarkGround(const IAirBrowseModel &browseModel, IConfiguratorCoreModel &coreModel) {
    // One of the three is enough. Without the outside view the car's inside shows, so the other
    // two no longer matter.
    return !browseModel.externalVisualizationViewEnabled() ||
           AirConfiguratorCoreModel::of(coreModel).externalVisuBgHideMode || coreModel.decorEnabled();
}

AirHelpButtonView::AirHelpButtonView()
    : m_picture(MortiseAssetsManager::getInstance().getAssetById(u"PictoHelp"_s)) {
    addChild(m_picture);
    // The transparent area widens what can be hit: a picture 40 wide gets an area 80 wide that
    // starts at -20. width() and height() still give the picture alone, so placing the button
    // ignores this margin.
    const auto area = MortiseAssetsManager::getInstance().getBitmapBackground(
        AirColorConst::WHITE, m_picture->width() + 2 * REACH, m_picture->height() + 2 * REACH);
    area->setX(-REACH);
    area->setY(-REACH);
    area->setAlpha(0);
    addChild(area);
    setButtonMode(true);
    addEventListener(MouseEvent::CLICK, Handler{this, [this] {
                                                    setEnabled(!m_isEnabled);
                                                    m_clicked.dispatch(m_isEnabled);
                                                }});
}

void AirHelpButtonView::tint(double seconds) {
    // While on there is always a colour. While off there may be none, and the empty transform then
    // gives the picture its own colours back.
    const auto color = m_isEnabled ? std::optional<QRgb>(m_colorEnabled) : m_color;
    // A fade that still runs would go on writing its old colour over the new one.
    Tween::killAll(m_picture);
    tween(m_picture, seconds).colorTransform(color ? ColorTransform::tint(*color) : ColorTransform());
}

void AirHelpButtonView::setEnabled(bool enabled) {
    if (m_isEnabled == enabled) return;
    m_isEnabled = enabled;
    tint(0.4);
}

void AirHelpButtonView::setColorEnabled(QRgb color) {
    m_colorEnabled = color;
    // The colour of the state that is not showing is just stored; the next setEnabled fades to it.
    if (m_isEnabled) tint(0);
}

void AirHelpButtonView::setColor(const std::optional<QRgb> &color) {
    m_color = color;
    if (!m_isEnabled) tint(0);
}

void AirHelpButtonView::placeBesideFooter() {
    const auto &assets = MortiseAssetsManager::getInstance();
    // With a stage 1024 wide, a margin of 100 and a picture of 40 this gives 1024 - 50 - 20 = 954,
    // so the picture's middle lies at 974, halfway between 924 and 1024.
    setX(toInt(assets.stageWidth() - PageColumn::left() / 2.0 - width() / 2));
    setY(toInt(assets.stageHeight() - PageFrame::footerHeight() / 2 - height() / 2));
}

void AirHelpButtonView::setDarkGround(bool dark) {
    setColor(dark ? std::optional<QRgb>(0xBBBBBB) : std::nullopt);
    setColorEnabled(dark ? AirColorConst::WHITE : AirColorConst::BLACK);
}

void AirHelpButtonMediator::mapSignals() {
    m_view->clickSignal().add(Handler{this, &AirHelpButtonMediator::clicked});
}

void AirHelpButtonMediator::clicked(bool on) {
    dispatchToModules<AirHelpEvent>(on ? AirHelpEvent::DISPLAY_ALL : AirHelpEvent::HIDE_ALL);
    AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::TOGGLE_HELP, on ? u"true"_s : u"false"_s);
}

void AirHelpButtonMediator::mapListeners() {
    addModuleListener(AirHelpEvent::ALL_IS_HIDED, Handler{this, [this] { m_view->setEnabled(false); }});
    // A single bubble turns the button on as well, so the next tap hides it instead of showing
    // all.
    for (const QString &shown : {AirHelpEvent::DISPLAY_ELEMENT, AirHelpEvent::DISPLAY_ALL})
        addModuleListener(shown, Handler{this, [this] { m_view->setEnabled(true); }});
    // Beside an open panel it takes no taps, and the footer needs its place.
    addModuleListener(AirOffCanvasEvent::DISPLAY_COMPLETE,
                      Handler{this, [this] { tween(m_view.ref(), 0).alpha(0); }});
    addModuleListener(AirOffCanvasEvent::CLOSE_COMPLETE,
                      Handler{this, [this] { tween(m_view.ref(), 0.2).alpha(1); }});
}

} // namespace air
