#pragma once

#include "configurator/air/core/view/AirConfiguratorView.h"
#include "configurator/air/core/view/TouchViewController.h"
#include "mortise/core/lib/MortiseSignalModuleMediator.h"
#include "platform/input/InputEvents.h"
#include "platform/input/Taps.h"

namespace air {

// The base of the views that show the car all around: knows the fingers on it and whether it is zoomed in.
class AirVisualizationTouchView : public AirConfiguratorView {
public:
    AirVisualizationTouchView() { setTouchControllerEnabled(true); }

    bool touchControllerEnabled() const { return static_cast<bool>(m_touches); }
    void setTouchControllerEnabled(bool enabled); // whether two fingers zoom
    bool multiTouch() const { return m_touches && m_touches->length() > 1; }

    bool zoomActive() const { return m_zoomActive; }
    void setZoomActive(bool active) { m_zoomActive = active; }

    // By a double tap. Subclasses add the animation.
    virtual void zoomIn(double centreX = 0, double centreY = 0);
    virtual void zoomOut(const Callback<> &complete = {});

    void touchBegin(int id, double x, double y);
    void touchMove(int id, double x, double y);
    void touchEnd(int id);
    void addTouchPoint(int id);
    void removeTouchPoint(int id);

    void dispose() override;

protected:
    // By two fingers. Subclasses scale their picture.
    virtual void startZoomHandler() { setZoomActive(true); }
    virtual void updateZoomHandler(double, double, double) {} // factor, and the centre on the stage
    virtual void endZoomHandler() { setZoomActive(false); }

private:
    Ref<TouchViewController> m_touches;
    bool m_zoomActive = false;
};

// The base of their mediators: brings the fingers, toggles the zoom on a double tap and tells of a single one
// with AirVisualizationTouchEvent::TOUCH_TAP. A subclass injects its view and names it in abstractView().
class AirVisualizationTouchMediator : public MortiseSignalModuleMediator {
public:
    void onRegister() override;

    bool swapZoomEnabled() const { return m_swapZoomEnabled; }
    void setSwapZoomEnabled(bool enabled) { m_swapZoomEnabled = enabled; }

protected:
    static constexpr double TAP_DELAY = DOUBLE_CLICK_TIME / 1000; // seconds, in which a second tap may follow

    virtual Ref<AirVisualizationTouchView> abstractView() const = 0;
    virtual void configure();
    void mapListeners() override;

    virtual void swapZoom(double x, double y);
    virtual void notifyTouchTap();
    virtual void touchTapHandler(MouseEvent &event); // a click
    virtual void doubleTapHandler(MouseEvent &event);
    virtual void touchBeginHandler(TouchEvent &event);
    virtual void touchMoveHandler(TouchEvent &event);
    virtual void touchEndHandler(TouchEvent &event);

private:
    void pressed(MouseEvent &event);
    void touchOut(TouchEvent &event);

    Inject<Injector> m_injector;
    Ref<IDisplayObject> m_rootView; // the module's
    QPointF m_pressPoint;
    bool m_isPinch = false, m_swapZoomEnabled = true;
};

} // namespace air
