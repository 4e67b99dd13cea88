#pragma once

#include "platform/core/Object.h"

namespace platform {

class EventDispatcher;
class IEventDispatcher;

// A message with a type text. The type is the contract between modules; the class carries the data.
class Event : public virtual Object {
public:
    enum class Phase { Capture, Target, Bubble };

    explicit Event(QString type, bool bubbles = false, bool cancelable = false)
        : m_type(std::move(type))
        , m_bubbles(bubbles)
        , m_cancelable(cancelable) {}

    const QString &type() const { return m_type; }
    bool bubbles() const { return m_bubbles; }

    Phase phase() const { return m_phase; }
    Ref<IEventDispatcher> target() const { return m_target; }               // where it was dispatched
    Ref<IEventDispatcher> currentTarget() const { return m_currentTarget; } // whose listener runs now

    void stopPropagation() { m_stopped = true; } // the current object's other listeners still run
    void stopImmediatePropagation() { m_stopped = m_stoppedHere = true; }
    void preventDefault() { m_prevented = m_prevented || m_cancelable; }

private:
    friend class EventDispatcher;

    QString m_type;
    bool m_bubbles, m_cancelable;
    bool m_stopped = false, m_stoppedHere = false, m_prevented = false;
    Phase m_phase = Phase::Target;
    Ref<IEventDispatcher> m_target, m_currentTarget;
};

} // namespace platform
