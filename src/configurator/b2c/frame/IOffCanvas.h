#pragma once

#include "platform/events/Signal.h"
#include "platform/mvc/MediatorMap.h"

namespace b2c {

// A side panel: takes its content's width, and points with an arrow at what opened it.
class IOffCanvas : public virtual IDisplayObject, public virtual IDisposable {
public:
    enum class Side { Left, Right };

    virtual void build(Side side, double arrowSize) = 0; // once, before all else

    // The content is the sender's; its mediator lives in the sender's map.
    virtual void changeContent(const Ref<IDisplayObject> &content, double arrowY,
                               const Ref<MediatorMap> &mediatorMap) = 0;
    virtual void removeContent() = 0;

    virtual void display() = 0;
    virtual void close() = 0;
    virtual bool isOpened() const = 0;
    virtual double transitionProgress() const = 0; // 0 closed, 1 open

    // Each step of a move; true at its end.
    virtual Signal<bool> transitionDisplaySignal() const = 0;
    virtual Signal<bool> transitionCloseSignal() const = 0;
    virtual Signal<> closeAskedSignal() const = 0; // by the device's back key
};

} // namespace b2c
