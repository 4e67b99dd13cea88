/*
 * Turns touch and mouse events into zooms and single taps for the views that show the car. The
 * mediator passes the fingers to its view, which feeds a TouchViewController; that one's signals
 * come back to the view's zoom handlers. Clicks take another path: a single tap is held back for
 * TAP_DELAY, so that a second press can withdraw it and leave the double click to swap the zoom.
 * Without a controller, when two-finger zoom is off, the finger calls do nothing.
 */
#include "configurator/air/visualization/AirVisualizationTouchView.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "platform/input/InputTranslator.h"
#include "platform/motion/Tween.h"

namespace air {

void AirVisualizationTouchView::setTouchControllerEnabled(bool enabled) {
    // Asked again for the state it is in, it must not make a second controller or dispose of one
    // that is gone.
    if (enabled == touchControllerEnabled()) return;
    // m_touches is emptied before dispose() runs, so touchControllerEnabled() is already false by
    // then.
    if (!enabled) return std::exchange(m_touches, nullptr)->dispose();
    m_touches = make<TouchViewController>();
    m_touches->startZoomSignal().add(Handler{this, &AirVisualizationTouchView::startZoomHandler});
    m_touches->updateZoomSignal().add(Handler{this, &AirVisualizationTouchView::updateZoomHandler});
    m_touches->endZoomSignal().add(Handler{this, &AirVisualizationTouchView::endZoomHandler});
}

// The base only notes the state. It uses neither the centre nor the callback, so a subclass that
// animates has to call the callback itself.
void AirVisualizationTouchView::zoomIn(double, double) { setZoomActive(true); }
void AirVisualizationTouchView::zoomOut(const Callback<> &) { setZoomActive(false); }

void AirVisualizationTouchView::touchBegin(int id, double x, double y) {
    if (m_touches) m_touches->touchBegin(id, x, y);
}

void AirVisualizationTouchView::touchMove(int id, double x, double y) {
    if (m_touches) m_touches->touchUpdate(id, x, y);
}

void AirVisualizationTouchView::touchEnd(int id) {
    if (m_touches) m_touches->touchEnd(id);
}

void AirVisualizationTouchView::addTouchPoint(int id) {
    if (m_touches) m_touches->addTouchPoint(id);
}

void AirVisualizationTouchView::removeTouchPoint(int id) {
    if (m_touches) m_touches->removeTouchPoint(id);
}

void AirVisualizationTouchView::dispose() {
    AirConfiguratorView::dispose();
    setTouchControllerEnabled(false);
}

void AirVisualizationTouchMediator::onRegister() {
    configure();
    MortiseSignalModuleMediator::onRegister();
}

void AirVisualizationTouchMediator::configure() {
    InputTranslator::setTouchPointMode(true);
    abstractView()->setDoubleClickEnabled(true);
}

void AirVisualizationTouchMediator::mapListeners() {
    MortiseSignalModuleMediator::mapListeners();
    const auto view = abstractView();
    m_rootView = m_injector->get<DisplayObjectContainer>(); // the context's
    const auto listen = [&](IEventDispatcher &object, const QString &type, auto method) {
        object.addEventListener(type, Handler{this, method});
    };
    listen(*m_rootView, TouchEvent::TOUCH_END, &AirVisualizationTouchMediator::touchEndHandler);
    listen(*m_rootView, TouchEvent::TOUCH_MOVE, &AirVisualizationTouchMediator::touchMoveHandler);
    listen(*m_rootView, TouchEvent::TOUCH_OUT, &AirVisualizationTouchMediator::touchOut);
    listen(*view, MouseEvent::DOUBLE_CLICK, &AirVisualizationTouchMediator::doubleTapHandler);
    listen(*m_rootView, TouchEvent::TOUCH_BEGIN, &AirVisualizationTouchMediator::touchBeginHandler);
    listen(*m_rootView, MouseEvent::MOUSE_DOWN, &AirVisualizationTouchMediator::pressed);
    listen(*m_rootView, MouseEvent::CLICK, &AirVisualizationTouchMediator::touchTapHandler);
}

// The finger only counts on what the module shows, not beside it.
void AirVisualizationTouchMediator::touchBeginHandler(TouchEvent &event) {
    if (event.target() == m_rootView) return;
    abstractView()->touchBegin(event.touchPointID, event.stagePoint.x(), event.stagePoint.y());
    // Asked after the new finger is passed on, so a second one makes it true. It holds until the
    // next touch begins, so the click that ends a pinch is not taken for a tap.
    m_isPinch = abstractView()->multiTouch();
}

void AirVisualizationTouchMediator::touchMoveHandler(TouchEvent &event) {
    abstractView()->touchMove(event.touchPointID, event.stagePoint.x(), event.stagePoint.y());
}

void AirVisualizationTouchMediator::touchEndHandler(TouchEvent &event) {
    abstractView()->touchEnd(event.touchPointID);
}

void AirVisualizationTouchMediator::touchOut(TouchEvent &event) {
    // A finger that slides out counts as lifted, just as in touchEndHandler().
    abstractView()->touchEnd(event.touchPointID);
}

// Near the tap before, this press may make it a double one.
void AirVisualizationTouchMediator::pressed(MouseEvent &event) {
    if (isNear(event.stagePoint, m_pressPoint, doubleTapReach()))
        cancelDelayedCall(Handler{this, &AirVisualizationTouchMediator::notifyTouchTap});
    // Kept for every press, near or far, so the next distance is measured from the latest one.
    m_pressPoint = event.stagePoint;
}

void AirVisualizationTouchMediator::touchTapHandler(MouseEvent &) {
    // The handler has to be the same one that pressed() names, or the waiting call could not be
    // cancelled there.
    if (!m_isPinch) delayedCall(TAP_DELAY, Handler{this, &AirVisualizationTouchMediator::notifyTouchTap});
}

void AirVisualizationTouchMediator::doubleTapHandler(MouseEvent &event) {
    swapZoom(event.stagePoint.x(), event.stagePoint.y());
}

void AirVisualizationTouchMediator::swapZoom(double x, double y) {
    if (!m_swapZoomEnabled) return;
    const auto view = abstractView();
    if (view->zoomActive())
        view->zoomOut();
    else
        view->zoomIn(x, y);
}

void AirVisualizationTouchMediator::notifyTouchTap() {
    dispatch<AirVisualizationTouchEvent>(AirVisualizationTouchEvent::TOUCH_TAP);
}

} // namespace air
