#pragma once

#include "configurator/air/core/view/FollowedFinger.h"
#include "platform/display/Stage.h"
#include "platform/events/Signal.h"
#include "platform/input/InputEvents.h"

namespace air {

// A view with a part that a finger can pull out.
class ISlidable : public virtual IDisplayObject {
public:
    virtual void slideTo(double position) = 0; // pixels from its rest
    virtual void slideFailure() = 0;           // back to its rest
    virtual void slideComplete() = 0;
};

// Follows one finger on the view: near the full distance, or when let go, the slide is complete.
class TouchSliderController : public IDisposable {
public:
    // Any other orientation follows the horizontal movement.
    static inline const QString HORIZENTAL = u"HORIZENTAL"_s;
    static inline const QString VERTICAL = u"VERTICAL"_s;

    static inline const QString STATUS_TOUCH_BEGIN = u"STATUS_TOUCH_BEGIN"_s;
    static inline const QString STATUS_TOUCH_MOVE = u"STATUS_TOUCH_MOVE"_s;
    static inline const QString STATUS_SLIDE_COMPLETE = u"STATUS_SLIDE_COMPLETE"_s;

    explicit TouchSliderController(const Ref<ISlidable> &target, double distance = 40,
                                   const QString &orientation = VERTICAL);

    const Signal<QString> &statusSignal() const { return m_status; }
    void addCompletionListener(const Callback<> &listener) { m_complete.add(listener); }

    void dispose() override;

private:
    void begin(TouchEvent &event);
    void move(TouchEvent &event);
    void complete();

    Ref<ISlidable> m_target;
    double m_distance;
    QString m_orientation;
    const Ref<FollowedFinger> m_finger = make<FollowedFinger>();
    QPointF m_start;
    Signal<QString> m_status;
    Signal<> m_complete;
};

} // namespace air
