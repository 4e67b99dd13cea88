/*
 * Stands between the model, the view and the second screen. New textures are unpacked, shown and
 * then projected; a press starts a callback for each frame that moves the camera until the
 * release. Gestures end in rotationEnded(), which either sends the camera back to its start or
 * projects where it stands. The return ends in arrived(), which projects too.
 */
#include "configurator/air/internalvisualization/AirSkyBoxMediator.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"

namespace air {

namespace {
using Interior = AirInternalVisualizationEvent;
constexpr double PROJECTION_DELAY = 100; // milliseconds
} // namespace

void AirSkyBoxMediator::mapListeners() {
    AirVisualizationTouchMediator::mapListeners();
    addContextListener(Interior::UPDATE_SKYBOX, Handler{this, &AirSkyBoxMediator::updateSkyBox});
    addContextListener(Interior::CLONE_CURRENT_IMAGE, Handler{this, [this] { m_view->cloneCurrent(); }});
    addContextListener(Interior::REQUEST_BOOKMARK, Handler{this, &AirSkyBoxMediator::requestBookmark});
    addModuleListener(AirOffCanvasEvent::DISPLAY_COMPLETE, Handler{this, &AirSkyBoxMediator::panelOpened});
    addModuleListener(AirOffCanvasEvent::CLOSE_COMPLETE, Handler{this, &AirSkyBoxMediator::project});
    m_view->addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, &AirSkyBoxMediator::pressed});
    // The release is heard on the stage, so a finger that has slid off the view still ends its
    // drag.
    m_view->stage()->addEventListener(MouseEvent::MOUSE_UP, Handler{this, &AirSkyBoxMediator::released});
}

void AirSkyBoxMediator::mapSignals() {
    AirVisualizationTouchMediator::mapSignals();
    m_view->zoomSignal().add(Handler{this, &AirSkyBoxMediator::zoomChanged});
    // onRemove() has let the faces go, so a view that comes back needs them unpacked again, even
    // if the model has nothing new.
    m_model->hasTextures() ? updateSkyBox() : projectSoon(); // the former picture shows until then
}

void AirSkyBoxMediator::onRemove() {
    m_frames = nullptr;
    m_view->stopMouseDrag();
    m_view->freeze(); // from outside nobody sees the faces, which take most of the memory
    AirVisualizationTouchMediator::onRemove();
}

void AirSkyBoxMediator::updateSkyBox() {
    m_model->unpackTextures(Handler{this, &AirSkyBoxMediator::showFaces});
}

void AirSkyBoxMediator::showFaces(const SkyBox::Faces &faces) {
    m_view->update(faces);
    projectSoon();
    // The flag tells a new cube from the same one unpacked again. Only a new one resets the zoom
    // and is announced to the others.
    if (!std::exchange(m_model->newImageLoaded, false)) return; // the visitor has come back inside
    if (m_view->zoomActive()) m_view->zoomOut();
    tell(Interior::VISUAL_CHANGED);
    // READY goes out with the first new cube, even one with missing faces, and not again while the
    // view stays ready.
    if (m_view->isReady()) return;
    m_view->setReady(true);
    dispatchToModules<AirSubModuleEvent>(AirSubModuleEvent::READY);
}

void AirSkyBoxMediator::pressed() {
    m_view->startMouseDrag();
    // Read after the drag has begun, so that what the start does to the position does not count as
    // a move.
    m_pressX = m_view->dragPositionX();
    m_frames = Clock::everyFrame(Handler{this, &AirSkyBoxMediator::followFinger});
    tell(Interior::TOUCH_BEGIN);
}

void AirSkyBoxMediator::followFinger() {
    if (!m_view->isDragRotate()) return;
    const bool changed = m_view->updateDragPosition();
    // Only a sideways change counts as the first move, and emptying m_pressX limits it to one for
    // each press.
    if (m_pressX && *m_pressX != m_view->dragPositionX()) {
        m_pressX.reset();
        tell(Interior::TOUCH_FIRST_MOVE);
    }
    // Limits how often the picture is sent during a drag. With a frame every 20 milliseconds, 100
    // is not yet enough and 120 is, so every sixth frame is projected; the end of the gesture
    // sends the final one.
    if (changed && Clock::now() - m_projectionTime > PROJECTION_DELAY) project();
}

void AirSkyBoxMediator::released() {
    m_frames = nullptr;
    // The stage also reports releases whose press was elsewhere; without a drag there is nothing
    // to end.
    if (!m_view->isDragRotate()) return;
    followFinger(); // to where it has left
    m_view->stopMouseDrag();
    rotationEnded();
}

void AirSkyBoxMediator::zoomChanged(bool ended) {
    if (m_view->zoomActive()) return;
    if (ended)
        rotationEnded();
    else
        tell(Interior::TOUCH_BEGIN);
}

void AirSkyBoxMediator::swapZoom(double x, double y) {
    // The base swaps the zoom first, because restsAtStart() asks whether the view is still zoomed
    // in.
    AirVisualizationTouchMediator::swapZoom(x, y);
    if (restsAtStart()) goToStart();
}

void AirSkyBoxMediator::rotationEnded() {
    if (restsAtStart())
        goToStart();
    else
        project();
}

void AirSkyBoxMediator::requestBookmark() {
    if (m_view->zoomActive() && m_model->persoViewEnabled()) m_view->zoomOut();
    // Asked anew after the line above: outside the customization a zoomed view stays as it is, and
    // the camera with it.
    if (!m_view->zoomActive()) goToStart();
}

void AirSkyBoxMediator::goToStart() { m_view->goToStartPosition(Handler{this, &AirSkyBoxMediator::arrived}); }

// Who chooses an upholstery wants to see it, and the seats are in sight where the camera starts.
void AirSkyBoxMediator::panelOpened() {
    if (!m_model->upholsteryViewEnabled()) return;
    if (m_view->zoomActive()) m_view->zoomOut();
    goToStart();
}

void AirSkyBoxMediator::arrived() {
    // Only the customization wants to hear of the arrival; it is answered with the current
    // bookmark.
    if (restsAtStart()) tell(Interior::VISU_MOVED_FINAL);
    project();
}

void AirSkyBoxMediator::project() {
    if (!m_projection->screenConnected()) return;
    // The time is noted only when something is sent, so a screen connected during a drag need not
    // wait for its first picture.
    m_projectionTime = Clock::now();
    m_projection->updateImageData(m_view->drawCurrentViewBitmapData());
}

void AirSkyBoxMediator::projectSoon() {
    // The constant is in milliseconds and the call takes seconds: 100 becomes 0.1.
    delayedCall(PROJECTION_DELAY / 1000, Handler{this, &AirSkyBoxMediator::project});
}

} // namespace air
