#pragma once

#include "configurator/air/core/view/TouchEventInertiaController.h"
#include "platform/display/IDisplayObject.h"
#include "platform/events/Signal.h"
#include "platform/input/Taps.h"

namespace air {

// How one scroll looks and feels. Sizes are in pixels, times in seconds.
struct AirScrollProperties {
    QRgb THUMB_COLOR = 0xCACACA;
    double THUMB_WIDTH = 5;
    double THUMB_ROUNDED_VALUE = 4; // of its corners, as the width of an ellipse; 0 draws it square
    double THUMB_MIN_RATIO = 0.1;   // of the visible height
    double THUMB_FADE_TIME = 0.6;
    double THUMB_HIDE_DELAY = 0.4;
    double SCROLL_THRESHOLD = tapReach(); // a finger that moves less is tapping
    double SCROLL_WALL_RESPONSE = 0.8; // this share is taken back of a finger's step that would pass an end
    int FORCE_INERTIA = 50;            // a glide loses this part of its speed each frame: 1/50
    bool MULTITOUCH_SCROLL = false;    // takes no gesture lock and keeps no touch to itself
    bool INERTIA_ENABLED = true;       // glides when let go
};

// What every vertical scroll offers, whichever of the interfaces below it is seen through.
class IAirScrollControl : public virtual IDisplayObjectContainer, public virtual IDisposable {
public:
    virtual AirScrollProperties &scrollProperties() = 0;

    virtual double currentScrollY() const = 0; // how far it is scrolled, from 0 to what does not fit
    virtual void setCurrentScrollY(double y) = 0;
    virtual void scrollTo(double y, double seconds = 0) = 0;
    virtual void stopScroll() = 0;
    virtual bool isScrolling() const = 0; // from the begin of a drag to the end of its glide

    virtual double scrollableHeight() const = 0; // how much of the content shows
    virtual void setScrollableHeight(double height) = 0;

    // Whether a touch ends here or also reaches what lies around.
    virtual bool stopPropagation() const = 0;
    virtual void setStopPropagation(bool stop) = 0;
    virtual void setXPos(double x) = 0; // of the bar; 0: at the content's right edge
};

// What the content of a scroll tells.
class IAirScrollSignals : public virtual IDisplayObjectContainer {
public:
    virtual const Signal<> &viewUpdateSignal() const = 0; // the content was measured
    virtual const Signal<> &viewBeginScrollSignal() const = 0;
    virtual const Signal<double> &viewMoveScrollSignal() const = 0; // the content's y
    virtual const Signal<> &viewEndScrollSignal() const = 0;        // after a mere tap too
    virtual const Signal<> &renderSignal() const = 0; // the content lies where it will be painted

    virtual void setAvailable(bool available) = 0; // when off, it can't be dragged
};

// The content of a scroll: shows a window of what is added to it. Most screens take an IAirScroll, which has
// its own; those that place content and bar apart join them with the bar's init().
class IAirScrollable : public virtual IAirScrollSignals, public virtual IDisposable {
public:
    // For the bar: clips to the height, and hands it what begins on the content, touches and the wheel, or
    // nobody.
    virtual void init(double visibleHeight, const EventHandler &inputHandler = {}) = 0;
    virtual void beginScroll() = 0;
    virtual void moveScroll(double position) = 0;
    virtual void endScroll() = 0;
    virtual TouchEventInertiaController &touchController() = 0;

    virtual void update() = 0; // measures now; it does so by itself when the content's height changes
    virtual double totalWidth() const = 0;
    virtual double totalHeight() const = 0;
    virtual double containerY() const = 0;
    virtual void setHitWidth(double width) = 0;              // 0: as wide as the content
    virtual void setForceContainerHeight(double height) = 0; // -1: as high as the content
};

// The thumb, and what moves the content.
class IAirTouchScrollBar : public virtual IAirScrollControl {
public:
    virtual void init(const Ref<IAirScrollable> &content, double visibleHeight) = 0;
    virtual void announce() = 0; // shows that there is more, if so, until the content has been moved
};

// Content and bar in one. init() comes first; then children are added to it as to any container.
class IAirScroll : public virtual IAirScrollControl, public virtual IAirScrollSignals {
public:
    virtual void init(double visibleHeight) = 0;
    virtual void update() = 0;                               // measures, and puts the bar at the right edge
    virtual void setForceHeightContainer(double height) = 0; // -1: as high as the content
    virtual void setHitWidth(double width) = 0;              // 0: as wide as the content
    virtual void setScrollbarVisible(bool visible) = 0;
};

// A strip that a finger drags sideways behind a window. Its children, width and height are the content's.
class IAirScrollX : public virtual IDisplayObjectContainer, public virtual IDisposable {
public:
    virtual void updateMask(double width, double height) = 0; // the window
    virtual void layout() = 0;

    virtual double scrollValue() const = 0;        // how far it is scrolled towards its far end
    virtual void setScrollValue(double value) = 0; // stops at the far end, not at the start
    // Without a time it jumps, and doesn't call back.
    virtual void scrollTo(double value, double seconds = 0, const Callback<> &onComplete = {}) = 0;
    virtual void stopScroll() = 0; // ends a glide too

    virtual const Signal<> &scrollSignal() const = 0; // a drag has ended
};

} // namespace air
