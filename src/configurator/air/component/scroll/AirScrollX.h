#pragma once

#include "configurator/air/component/scroll/ContentSprite.h"
#include "configurator/air/component/scroll/Glide.h"
#include "configurator/air/component/scroll/IAirScroll.h"
#include "configurator/air/core/view/FollowedFinger.h"

namespace air {

// It glides on when it is let go, and springs back when it was pulled past an end.
class AirScrollX : public ContentSprite, public virtual IAirScrollX {
public:
    static constexpr int FORCE_INERTIA = 50;          // a glide loses this part of its speed each frame: 1/50
    static constexpr int FORCE_ELASTIC = 2;           // the same past an end
    static constexpr int AMPLITUDE_AFTER_LIMIT = 100; // thousandths of the finger's way, past an end

    AirScrollX();

    void updateMask(double width, double height) override;
    void layout() override { m_inner->setX(m_offset); }

    double scrollValue() const override { return -m_offset; }
    void setScrollValue(double value) override;
    void scrollTo(double value, double seconds = 0, const Callback<> &onComplete = {}) override;
    void stopScroll() override;
    const Signal<> &scrollSignal() const override { return m_scrolled; }

    double width() const override { return m_inner->width(); }
    double height() const override { return m_inner->height(); }

    void dispose() override;

    bool resistsPastAnEnd = true; // else it follows the finger all the way

private:
    double reach() const { return width() - scrollRect()->width(); }
    bool isPastAnEnd() const { return m_offset > 0 || m_offset < -reach(); }
    void moveTo(double offset);
    void touchBegun(TouchEvent &event);
    void touchMoved(TouchEvent &event);
    void touchEnded(TouchEvent &event);

    void glide();
    void wheelTurned(MouseEvent &event);

    const Ref<TouchEventInertiaController> m_touches = make<TouchEventInertiaController>();
    const Ref<FollowedFinger> m_finger = make<FollowedFinger>();
    double m_offset = 0; // the content's x
    double m_beginOffset = 0, m_beginX = 0;
    int m_speed = 0; // whole pixels a frame, so that every glide ends
    Glide m_glide;
    Clock::CallToken m_opening;
    Signal<> m_scrolled;
};

} // namespace air
