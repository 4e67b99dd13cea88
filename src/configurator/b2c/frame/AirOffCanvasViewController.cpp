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
    m_catcherArea->setAlpha(0);
    m_catcher->addChild(m_catcherArea);
    m_catcher->addEventListener(MouseEvent::MOUSE_DOWN,
                                Handler{this, &AirOffCanvasViewController::catcherPressed});
    m_catcher->addEventListener(MouseEvent::CLICK,
                                Handler{this, &AirOffCanvasViewController::catcherClicked});
    m_panelLayer->setMouseEnabled(true); // for the picture, which takes no input itself
    m_panelLayer->addEventListener(MouseEvent::MOUSE_DOWN,
                                   Handler{this, &AirOffCanvasViewController::picturePressed});
    m_panelLayer->addEventListener(MouseEvent::CLICK,
                                   Handler{this, &AirOffCanvasViewController::pictureClicked});

    m_left = MortiseFactory::getInstance().getImplementation<IOffCanvas>();
    m_right = MortiseFactory::getInstance().getImplementation<IOffCanvas>();
    for (const Side side : {Side::Left, Side::Right}) {
        panel(side)->build(side, toInt(density * 16));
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
    m_right->setX(width);
    m_catcherArea->setWidth(width);
    m_catcherArea->setHeight(height);
}

Ref<IOffCanvas> AirOffCanvasViewController::panelInUse() const {
    for (const auto &panel : {m_left, m_right})
        if (m_panelLayer->contains(panel)) return panel;
    return {};
}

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
    if (panel(side)->isOpened()) return m_displayed.dispatch(side == Side::Left);
    m_afterClose = nullptr;
    m_panelLayer->addChild(panel(side));
    m_application.switchToPicture(panelInUse()->width());
    panel(side)->display();
}

void AirOffCanvasViewController::follow(Side side) {
    const double way = panel(side)->width() * panel(side)->transitionProgress();
    m_application.movePicture(side == Side::Left ? way : -way);
}

void AirOffCanvasViewController::displayed(Side side) {
    follow(side);
    m_openTime = Clock::now();
    m_catcherLayer->addChildAt(m_catcher, 0);
    m_application.leavePicture();
    m_displayed.dispatch(side == Side::Left);
}

void AirOffCanvasViewController::closeOffCanvas(const Callback<> &callback) {
    m_afterClose = callback;
    if (m_catcherLayer->contains(m_catcher)) m_catcherLayer->removeChild(m_catcher);
    const auto inUse = panelInUse();
    if (!inUse) {
        m_right->removeContent();
        m_left->removeContent();
        closed(true);
    } else if (inUse->isOpened()) { // else it is closing already
        m_application.switchToPicture(panelInUse()->width());
        inUse->close();
    }
}

void AirOffCanvasViewController::closed(bool left) {
    if (const auto gone = panelInUse()) m_panelLayer->removeChild(gone);
    m_application.movePicture(0);
    const auto callback = std::exchange(m_afterClose, nullptr);
    callback();
    if (!panelInUse()) m_application.leavePicture(); // else the other panel takes it along
    if (!callback) m_closed.dispatch(left);
}

// Taps

// Panel and application move as pictures. A quick hand aims at where things have just stood, or else at where
// they will.
void AirOffCanvasViewController::picturePressed(MouseEvent &event) {
    if (!m_application.isPicture()) return m_tapped->drop(); // what a press without a click has left
    const auto moving = panelInUse();
    const double aside = moving == m_left ? moving->width() : -moving->width();
    const double before = moving->isOpened() ? 0 : aside;

    m_panelLayer->setVisible(false);
    m_application.setVisible(true);
    for (const double x : {before, aside - before}) {
        m_application.place(x);
        m_tapped->hold(m_panelLayer->stage()->objectAt(event.stagePoint), event.stagePoint);
        if (m_tapped->isHeld()) break;
    }
    m_application.setVisible(false);
    m_panelLayer->setVisible(true);
}

void AirOffCanvasViewController::pictureClicked() { m_tapped->actOnceItCan(); }

Ref<DisplayObjectContainer> AirOffCanvasViewController::belowCatcher(QPointF stagePoint) const {
    m_catcher->setVisible(false);
    const auto below = m_catcher->stage()->objectAt(stagePoint);
    m_catcher->setVisible(true);
    return below;
}

// The car can be turned beside a panel.
void AirOffCanvasViewController::catcherPressed(MouseEvent &event) {
    auto below = belowCatcher(event.stagePoint);
    while (below && !below.as<AirVisualizationTouchView>()) below = below->parent();
    if (!below) return;
    event.stopPropagation();
    below->dispatchEvent(make<MouseEvent>(event.type(), event.stagePoint, event.localPoint));
}

static bool isInFooter(Ref<DisplayObjectContainer> object) {
    while (object && !object.as<IFooterModule>()) object = object->parent();
    return bool(object);
}

// A quick hand still aims at where things stood before the panel came.
void AirOffCanvasViewController::holdWhatStoodAt(QPointF stagePoint) {
    const double way = m_application.way();
    m_application.place(0);
    m_tapped->hold(belowCatcher(stagePoint), stagePoint);
    m_application.place(way);
}

void AirOffCanvasViewController::catcherClicked(MouseEvent &event) {
    event.stopPropagation();
    const auto below = belowCatcher(event.stagePoint);
    if (m_application.hasInHeader(below) || isInFooter(below)) {
        m_tappedFrame->hold(below, event.stagePoint);
    } else if (Clock::now() - m_openTime < AIM_TIME) {
        holdWhatStoodAt(event.stagePoint);
        if (m_tapped->isHeld()) return m_tapped->actOnceItCan();
    }
    m_catcher->closeAsked.dispatch();
    m_tappedFrame->actOnceItCan();
}

} // namespace b2c
