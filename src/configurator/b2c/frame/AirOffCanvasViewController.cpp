/*
 * Runs the opening, changing and closing of the two side panels. Which panel is in use is read
 * from the panel layer, so adding and removing a panel there is the change of state. While a panel
 * moves, its transition signals carry the application's picture along; once it stands open, the
 * catcher lies over the application to take taps and presses. A single stored callback links the
 * end of one closing with what should follow, such as opening the other side.
 */
#include "configurator/b2c/frame/AirOffCanvasViewController.h"

#include "configurator/air/visualization/AirVisualizationTouchView.h"
#include "configurator/common/core/context/Modules.h"

namespace b2c {

using Side = IOffCanvas::Side;

AirOffCanvasViewController::AirOffCanvasViewController(const Ref<AirViewLayer> &panelLayer,
                                                       const Ref<IAirViewLayer> &catcherLayer,
                                                       const Ref<IAirViewLayer> &application,
                                                       const Ref<IAirViewLayer> &page,
                                                       const Ref<IAirViewLayer> &header, double density)
    : m_panelLayer(panelLayer)
    , m_catcherLayer(catcherLayer)
    , m_application(application, page, header, panelLayer) {
    m_catcher->setMouseEnabled(true);
    // Invisible, yet it gives the catcher its surface; fitToStage() stretches it over the whole
    // stage.
    m_catcherArea->setAlpha(0);
    m_catcher->addChild(m_catcherArea);
    m_catcher->addEventListener(MouseEvent::MOUSE_DOWN,
                                Handler{this, &AirOffCanvasViewController::catcherPressed});
    const auto askToClose = Handler{this, [this] { m_closeAsked.dispatch(); }};
    m_catcher->addEventListener(MouseEvent::CLICK, askToClose);

    m_left = MortiseFactory::getInstance().getImplementation<IOffCanvas>();
    m_right = MortiseFactory::getInstance().getImplementation<IOffCanvas>();
    for (const Side side : {Side::Left, Side::Right}) {
        panel(side)->build(side, toInt(density * 16));
        panel(side)->closeAskedSignal().add(askToClose);
        // Each signal comes with false on the way, when the picture follows, and with true once at
        // the end.
        panel(side)->transitionDisplaySignal().add(
            Handler{this, [this, side](bool complete) { complete ? displayed(side) : follow(side); }});
        panel(side)->transitionCloseSignal().add(Handler{
            this, [this, side](bool complete) { complete ? closed(side == Side::Left) : follow(side); }});
    }
}

void AirOffCanvasViewController::fitToStage() {
    const auto &assets = MortiseAssetsManager::getInstance();
    const double width = assets.stageWidth(), height = assets.stageHeight();
    m_left->setHeight(height);
    m_right->setHeight(height);
    // The right panel's origin is the right edge of the stage.
    m_right->setX(width);
    m_catcherArea->setWidth(width);
    m_catcherArea->setHeight(height);
}

Ref<IOffCanvas> AirOffCanvasViewController::panelInUse() const {
    for (const auto &panel : {m_left, m_right})
        if (m_panelLayer->contains(panel)) return panel;
    return {};
}

// The new content is set before a panel of the other side has closed, so it is ready when
// startDisplay() runs, at once or as the callback of that closing.
void AirOffCanvasViewController::show(Side side, const Ref<IDisplayObject> &content, double arrowPosition,
                                      const Ref<MediatorMap> &mediatorMap, bool open) {
    const auto inUse = panelInUse();
    if (!inUse) fitToStage();
    if (content) panel(side)->changeContent(content, arrowPosition, mediatorMap);
    if (inUse && inUse != panel(side))
        closeOffCanvas(Handler{this, [this, side, open] { startDisplay(side, open); }});
    else
        startDisplay(side, open);
}

void AirOffCanvasViewController::startDisplay(Side side, bool open) {
    if (!open) return;
    // An open panel has nothing to move, but whoever waits for the display still gets the notice.
    if (panel(side)->isOpened()) return m_displayed.dispatch(side == Side::Left);
    // A panel that is asked for again while it closes turns back, so what should have followed its
    // closing is dropped.
    m_afterClose = nullptr;
    // The panel must be on its layer first, since panelInUse() on the next line looks for it
    // there.
    m_panelLayer->addChild(panel(side));
    m_application.switchToPicture(panelInUse()->width());
    panel(side)->display();
}

void AirOffCanvasViewController::follow(Side side) {
    // A panel 300 wide at progress 0.5 moves the picture by 150, to the right for the left panel
    // and to the left for the right one.
    const double way = panel(side)->width() * panel(side)->transitionProgress();
    m_application.movePicture(side == Side::Left ? way : -way);
}

void AirOffCanvasViewController::displayed(Side side) {
    // The last step of the way comes before the picture gives way to the live application.
    follow(side);
    m_catcherLayer->addChildAt(m_catcher, 0);
    m_application.leavePicture();
    m_displayed.dispatch(side == Side::Left);
}

void AirOffCanvasViewController::closeOffCanvas(const Callback<> &callback) {
    m_afterClose = callback;
    // The catcher goes at the start of the closing, so a second tap can't ask again.
    if (m_catcherLayer->contains(m_catcher)) m_catcherLayer->removeChild(m_catcher);
    const auto inUse = panelInUse();
    // With no panel in use there is no transition to wait for: both contents go, and the callback
    // or the notice follows at once, with the left side named.
    if (!inUse) {
        m_right->removeContent();
        m_left->removeContent();
        closed(true);
    } else if (inUse->isOpened()) { // else it is closing already
        m_application.switchToPicture(panelInUse()->width());
        inUse->close();
    }
}

// When left gives way to right, the left panel leaves the layer, the picture returns to 0 and the
// callback adds the right one. panelInUse() then finds that panel, so the picture stays for its
// transition, and no closing notice goes out.
void AirOffCanvasViewController::closed(bool left) {
    if (const auto gone = panelInUse()) m_panelLayer->removeChild(gone);
    m_application.movePicture(0);
    // The member is emptied before the call, because the callback may start a display or a closing
    // that sets it anew.
    const auto callback = std::exchange(m_afterClose, nullptr);
    callback();
    if (!panelInUse()) m_application.leavePicture(); // else the other panel takes it along
    if (!callback) m_closed.dispatch(left);
}

// The car can be turned beside a panel.
void AirOffCanvasViewController::catcherPressed(MouseEvent &event) {
    // The catcher would be the topmost hit itself, so it is hidden for the search.
    m_catcher->setVisible(false);
    auto below = m_catcher->stage()->objectAt(event.stagePoint);
    m_catcher->setVisible(true);
    while (below && !below.as<AirVisualizationTouchView>()) below = below->parent();
    if (!below) return;
    event.stopPropagation();
    // The press is handed on with its points unchanged, and the catcher's own event ends here.
    below->dispatchEvent(make<MouseEvent>(event.type(), event.stagePoint, event.localPoint));
}

} // namespace b2c
