/*
 * Joins the turntable's view with its model and tells the other modules what happens there. A drag
 * runs from the press on the view through render() and rotate() to released(), after which the car
 * may turn on to the closest bookmark. Updates of the model arrive as context events and end in
 * updateCurrentImage() or showStandIn(), which draw before they report readiness. Three states
 * steer this: zoom turns a drag into panning, m_pressAngle is set until the car turns, and the
 * model's unseenUpdate names an update that onRegister() has to catch up on.
 */
#include "configurator/air/externalvisualization/AirDragVisuMediator.h"

#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "platform/display/Stage.h"
#include "platform/motion/Tween.h"

namespace air {

namespace {
constexpr double snapDelay = 0.1;       // seconds after the release
constexpr double projectionDelay = 0.2; // seconds after it has come back into view
constexpr double footerLift = 72;       // the 360° step's price and name stand where the wheels would
constexpr double phoneNoticeLift = 26;  // off the model's name, which stands higher there
constexpr double phoneScale = 0.82;     // a phone has no room to lift the car into

// Seconds for the first picture. Then the screen opens without it. Home would show another car, and waits
// longer.
constexpr double patience = 0.5, homePatience = 3;
} // namespace

void AirDragVisuMediator::configure() {
    AirVisualizationTouchMediator::configure();
    const auto &settings = AirConfiguratorVarsSingleton::getInstance();
    m_view->setShowAll(settings.externalImagesShowAll);
    m_view->setTouchControllerEnabled(settings.touchControllerEnabled);
    setSwapZoomEnabled(settings.swapZoomEnabled);
    const bool isPhone = DeviceProfile::current().isPhone;
    if (m_model->tournetteId != TournetteId::VISUALIZATION) {
        if (isPhone) m_view->liftNotice(byDensity(phoneNoticeLift));
        return;
    }
    isPhone ? m_view->stepBack(phoneScale) : m_view->lift(byHeight(footerLift));
}

void AirDragVisuMediator::mapListeners() {
    AirVisualizationTouchMediator::mapListeners();
    // New pictures for the same angle come this way, hence false; rotate() passes true when the
    // car turns.
    addContextListener(AirDragVisuEvent::UPDATE_CURRENT_IMAGE,
                       Handler{this, [this] { updateCurrentImage(false); }});
    addContextListener(AirDragVisuEvent::CLONE_CURRENT_IMAGE,
                       Handler{this, &AirDragVisuMediator::showStandIn});
    addContextListener(AirDragVisuEvent::COMPLETENESS_CHANGED,
                       Handler{this, &AirDragVisuMediator::showNotice});
    addContextListener(AirDragVisuEvent::UPDATE_CURRENT_POSITION,
                       Handler{this, &AirDragVisuMediator::initDragPosition});
    addContextListener(AirDragVisuEvent::REQUEST_BOOKMARK,
                       Handler{this, &AirDragVisuMediator::requestBookmark});
    addContextListener(AirDragVisuEvent::BOOKMARKS_AVAILABLE,
                       Handler{this, &AirDragVisuMediator::bookmarksAvailable});
    for (const QString &type : {InfoBannerEvent::INFO_BANNER_SHOW, InfoBannerEvent::INFO_BANNER_HIDE})
        addModuleListener(type, Handler{this, [this](Event &event) {
                                            m_isNoticeCovered =
                                                event.type() == InfoBannerEvent::INFO_BANNER_HIDE;
                                            showNotice();
                                        }});
    m_view->addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, [this] { m_view->startMouseDrag(); }});
    m_view->stage()->addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, &AirDragVisuMediator::noteAngle});
    // On the stage, since a finger that pressed on the view may lift anywhere. released() ignores
    // the release unless a drag is running.
    m_view->stage()->addEventListener(MouseEvent::MOUSE_UP, Handler{this, &AirDragVisuMediator::released});
}

void AirDragVisuMediator::mapSignals() {
    AirVisualizationTouchMediator::mapSignals();
    m_view->updateRenderSignal().add(Handler{this, &AirDragVisuMediator::render});
    m_view->zoomSignal().add(Handler{this, &AirDragVisuMediator::zoomChanged});
}

void AirDragVisuMediator::onRegister() {
    AirVisualizationTouchMediator::onRegister();
    noteAngle();
    showNotice();
    // A view without a picture gets a time limit. One that is ready and has missed nothing is
    // drawn again at once, as onRemove() released its pixels; after a missed update the event sent
    // at the end takes care of the drawing.
    if (!m_view->isReady())
        delayedCall(m_model->tournetteId == TournetteId::HOME ? homePatience : patience,
                    Handler{this, &AirDragVisuMediator::stopWaiting});
    else if (m_model->unseenUpdate.isNull())
        showAgain();
    if (m_model->unseenUpdate.isNull())
        return delayedCall(projectionDelay, Handler{this, &AirDragVisuMediator::project});
    // The position comes before the missed event, whose handler draws.
    initDragPosition();
    dispatch<AirDragVisuEvent>(m_model->unseenUpdate);
}

void AirDragVisuMediator::onRemove() {
    m_view->stopMouseDrag();
    m_view->releasePixels(); // the visitor is inside, or in another step
    m_model->releasePixels();
    AirVisualizationTouchMediator::onRemove();
}

void AirDragVisuMediator::updateCurrentImage(bool isRotation) {
    // Leaves before unseenUpdate is cleared, so an update that comes while they are disabled is
    // not marked as seen.
    if (m_model->disableUpdateImageBatch()) return;
    m_model->unseenUpdate.clear();
    showAgain();
    if (m_view->zoomActive()) m_view->zoomOut();
    project();
    dispatchToModules<CarVisualChangeEvent>(CarVisualChangeEvent::VISUAL_CHANGED, DDataType(), isRotation);
    reportReady();
}

void AirDragVisuMediator::project() {
    if (!m_projection->screenConnected()) return;
    // Without a picture the projection keeps what it shows.
    if (const QImage picture = m_model->getCurrentImage(); !picture.isNull())
        m_projection->updateImageData(make<BitmapData>(picture));
}

void AirDragVisuMediator::showStandIn() {
    if (m_model->disableUpdateImageBatch()) return;
    m_model->unseenUpdate.clear();
    drawStandIn();
    reportReady();
}

void AirDragVisuMediator::drawStandIn() {
    if (const QImage picture = m_model->getStandIn(); !picture.isNull())
        m_view->cloneImage(picture);
    else
        m_view->showOutline();
}

void AirDragVisuMediator::showAgain() {
    m_view->letGo();
    if (const QImage picture = m_model->getCurrentImage(); !picture.isNull())
        m_view->updateImage(picture);
    else
        drawStandIn();
}

void AirDragVisuMediator::stopWaiting() {
    if (!m_view->isReady()) showStandIn();
}

void AirDragVisuMediator::reportReady() {
    if (m_view->isReady()) return;
    // Set before the event goes out, so that READY is sent once, even if a listener causes another
    // update.
    m_view->setReady(true);
    dispatchToModules<AirSubModuleEvent>(AirSubModuleEvent::READY);
}

void AirDragVisuMediator::released() {
    if (!m_view->isDragging()) return;
    render(); // where the finger has left it
    m_view->stopMouseDrag();
    // The delay leaves time for a zoom to begin, which is why snapToBookmark() asks about it
    // again.
    if (!m_view->zoomActive() && m_model->customizationEnabled())
        delayedCall(snapDelay, Handler{this, &AirDragVisuMediator::snapToBookmark});
}

void AirDragVisuMediator::render() {
    if (m_view->isTweening() || m_view->multiTouch()) return;
    if (m_view->zoomActive())
        m_view->panImage();
    else
        rotate();
}

void AirDragVisuMediator::rotate() {
    const double angle = m_view->updateRotationDragPosition();
    // The first angle that differs from the press makes it a gesture. Emptying m_pressAngle has it
    // told once, and lets snapToBookmark() know that the car was turned.
    if (m_pressAngle && *m_pressAngle != angle) {
        m_pressAngle.reset();
        tellTouchBegin();
    }
    const int index = m_model->getIndexByPosition(angle);
    // Neighbouring angles share a picture, so small movements end here without a redraw.
    if (index == m_model->currentPosition()) return;
    if (!m_model->hasPictures()) return initDragPosition(); // the first one is turned from where it stands
    // Must come first: updateCurrentImage() asks the model for the current picture.
    m_model->setCurrentPosition(index);
    updateCurrentImage(true);
}

// The base class swaps the zoom first, so the state read afterwards is the new one: zoomed in
// counts as the start of a gesture, zoomed out as a move that is over.
void AirDragVisuMediator::swapZoom(double x, double y) {
    AirVisualizationTouchMediator::swapZoom(x, y);
    if (m_view->zoomActive())
        tellTouchBegin();
    else
        tellMoved();
}

void AirDragVisuMediator::zoomChanged(bool ended) {
    // Nothing is told while the zoom is active. Otherwise a change that is still going on counts
    // as a touch, and one that has ended reports the bookmark.
    if (m_view->zoomActive()) return;
    if (ended)
        tellMoved();
    else
        tellTouchBegin();
}

void AirDragVisuMediator::tellTouchBegin() {
    m_model->trackFirstMove();
    dispatchToModules<AirImagesVisualizationEvent>(AirImagesVisualizationEvent::VISUALIZATION_TOUCH_BEGIN);
}

void AirDragVisuMediator::tellMoved() {
    dispatchToModules<AirImagesVisualizationEvent>(AirImagesVisualizationEvent::VISUALIZATION_BOOKMARK_RESULT,
                                                   nullptr, m_model->getCurrentBookMark());
}

void AirDragVisuMediator::requestBookmark(AirDragVisuEvent &event) {
    if (m_model->disableUpdateImageBatch()) return;
    // Already there, so the answer goes out at once. Otherwise it follows when the movement
    // arrives.
    if (event.bookmarkIndex == m_model->currentPosition())
        tellMoved();
    else
        moveOnFrame(event.bookmarkIndex);
}

void AirDragVisuMediator::bookmarksAvailable() {
    // Before the bookmark is told, because moveOnFrame() refuses to turn a zoomed car.
    if (m_view->zoomActive()) m_view->zoomOut();
    tellMoved();
}

void AirDragVisuMediator::snapToBookmark() {
    const int index = m_model->getClosestBookmarkIndex();
    if (m_view->zoomActive() || index < 0) return;
    if (index != m_model->currentPosition() && m_model->hasPictures()) return moveOnFrame(index);
    // Here the car stays where it is. An empty m_pressAngle means that it was turned, so its
    // bookmark is told; after a mere press there is nothing to tell.
    if (!m_pressAngle) tellMoved();
}

void AirDragVisuMediator::moveOnFrame(int index) {
    if (m_view->zoomActive()) return;
    // The drag position has to be set before the target is worked out, as the duration depends on
    // the way between the two.
    initDragPosition();
    const double target = m_model->getTargetPosition(index);
    const auto arrived = [this] {
        // Rendering first takes the model to the picture reached, so that tellMoved() reads the
        // bookmark of the new position and not of the old one.
        render();
        tellMoved();
    };
    m_view->moveByPosition(
        target, AirExternalVisualizationModel::getTimeByAngle(std::abs(target - m_view->dragPositionX())),
        Handler{this, arrived});
}

} // namespace air
