/*
 * Opens and closes the two side panels while a picture of the application slides in its place. For
 * each movement the application is drawn, hidden and replaced by the picture, which follows the
 * panel's progress; at the end the application takes over the picture's place and shows again. One
 * panel is open at a time: asking for the other first closes this one. While a panel is open, a
 * transparent catcher takes the clicks in its layer and asks for closing, which the owner has to
 * carry out through closeOffCanvas.
 */
#include "configurator/air/core/layers/AirOffCanvasViewController.h"

#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/input/InputEvents.h"

namespace air {

using Side = OffCanvas::Side;

AirOffCanvasViewController::AirOffCanvasViewController(const Ref<IAirViewLayer> &panelLayer,
                                                       const Ref<IAirViewLayer> &catcherLayer,
                                                       const Ref<IAirViewLayer> &application, double density)
    : m_panelLayer(panelLayer)
    , m_catcherLayer(catcherLayer)
    , m_application(application) {
    auto &assets = MortiseAssetsManager::getInstance();
    const double width = assets.stageWidth(), height = assets.stageHeight();

    m_catcher->setMouseEnabled(true);
    const auto area = assets.getBitmapBackground(0, width, height);
    area->setAlpha(0);
    m_catcher->addChild(area);
    m_catcher->addEventListener(MouseEvent::CLICK, Handler{this, [this](Event &event) {
                                                               // The click ends here, so it does not also act on
                                                               // what lies further up.
                                                               event.stopPropagation();
                                                               m_closeAsked.dispatch();
                                                           }});

    const double arrow = toInt(density * 16);
    m_left = make<OffCanvas>(Side::Left, height, arrow);
    m_right = make<OffCanvas>(Side::Right, height, arrow);
    // The right panel is placed from the stage's right edge, the left one from 0.
    m_right->setX(width);
    for (const Side side : {Side::Left, Side::Right}) {
        panel(side)->transitionDisplaySignal().add(Handler{
            // The panels' signals come with false while they move and with true once they are
            // done.
            this, [this, side](bool complete) { complete ? displayed(side) : moveApplication(side); }});
        panel(side)->transitionCloseSignal().add(Handler{this, [this, side](bool complete) {
                                                             complete ? closed(side == Side::Left)
                                                                      : moveApplication(side);
                                                         }});
    }
    m_picture->setBitmapData(make<BitmapData>(toInt(width), toInt(height), false));
}

void AirOffCanvasViewController::show(Side side, const Ref<IDisplayObject> &content, double arrowPosition,
                                      const Ref<MediatorMap> &mediatorMap, bool open) {
    // Without content the panel keeps what it has.
    if (content) panel(side)->changeContent(content, arrowPosition, mediatorMap);
    const Side other = side == Side::Left ? Side::Right : Side::Left;
    // The new panel has to wait for the other one to close. The picture drawn for that closing is
    // used again, so it is not redrawn.
    if (panel(other)->isOpened())
        closeOffCanvas(Handler{this, [this, side, open] { startDisplay(side, open, false); }});
    else
        startDisplay(side, open, true);
}

void AirOffCanvasViewController::startDisplay(Side side, bool open, bool redraw) {
    if (!open) return;
    // An open panel does not move again, but the caller still gets its answer.
    if (panel(side)->isOpened()) return m_displayed.dispatch(side == Side::Left);
    // The panel goes in before the picture, so the picture lies over it and uncovers it while
    // sliding away.
    m_panelLayer->addChild(panel(side));
    switchToPicture(redraw);
    panel(side)->display();
}

void AirOffCanvasViewController::moveApplication(Side side) {
    // A panel 300 wide at progress 0.5 moves the picture by 150, to the right for the left panel
    // and to the left for the right one.
    const double way = panel(side)->width() * panel(side)->transitionProgress();
    m_picture->setX(side == Side::Left ? way : -way);
}

void AirOffCanvasViewController::displayed(Side side) {
    // The picture must stand at its final place first, since leavePicture copies its x to the
    // application.
    moveApplication(side);
    // At index 0 the catcher lies under whatever else its layer holds.
    m_catcherLayer->addChildAt(m_catcher, 0);
    leavePicture();
    m_displayed.dispatch(side == Side::Left);
}

void AirOffCanvasViewController::closeOffCanvas(const Callback<> &callback) {
    // Kept until the panel has closed. A call without a callback also drops one still waiting.
    m_afterClose = callback;
    if (m_catcherLayer->contains(m_catcher)) m_catcherLayer->removeChild(m_catcher);
    for (const auto &open : {m_left, m_right}) {
        if (!open->isOpened()) continue;
        switchToPicture(true);
        open->close();
        // The rest happens in closed, when the panel reports its end.
        return;
    }
    // With no panel open there is nothing to wait for: the contents go and the end is reported at
    // once, as left.
    m_right->removeContent();
    m_left->removeContent();
    closed(true);
}

void AirOffCanvasViewController::closed(bool left) {
    // When nothing was open the picture may not be on the stage, and the application then keeps
    // its place.
    if (m_picture->parent()) {
        m_picture->setX(0);
        leavePicture();
    }
    for (const auto &gone : {m_right, m_left})
        if (m_panelLayer->contains(gone)) m_panelLayer->removeChild(gone);
    // A callback takes the place of the closed signal, so going from one panel to the other is not
    // reported as closing. It is emptied first, so that it may call closeOffCanvas with another.
    if (const auto callback = std::exchange(m_afterClose, nullptr))
        callback();
    else
        m_closed.dispatch(left);
}

void AirOffCanvasViewController::switchToPicture(bool redraw) {
    if (redraw) {
        const auto pixels = m_picture->bitmapData();
        pixels->fillRect(pixels->rect(), 0xFFFFFFFF);
        pixels->draw(m_application, {.clip = QRectF(pixels->rect()), .smooth = false});
        // The picture starts where the application stands, which is shifted while a panel is open;
        // otherwise it would jump at the start of closing.
        m_picture->setX(m_application->x());
    }
    m_application->setVisible(false);
    m_panelLayer->addChild(m_picture);
}

void AirOffCanvasViewController::leavePicture() {
    // The place is handed over before the application shows, so the change from picture to
    // application is not seen as a move.
    m_application->setX(m_picture->x());
    m_application->setVisible(true);
    m_panelLayer->removeChild(m_picture);
}

} // namespace air
