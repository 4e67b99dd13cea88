#pragma once

#include "configurator/air/component/scroll/Glide.h"
#include "configurator/air/component/scroll/IAirScroll.h"
#include "configurator/air/core/view/FollowedFinger.h"
#include "mortise/core/display/MortiseSprite.h"
#include "platform/core/Clock.h"
#include "platform/display/Stage.h"
#include "platform/motion/Tween.h"

namespace air {

// Follows one finger on the content, lets the content glide when the finger lifts, follows the mouse wheel,
// and shows while it moves how much there is and where one is.
class AirConfiguratorTouchScrollBar : public MortiseSprite, public virtual IAirTouchScrollBar {
public:
    void init(const Ref<IAirScrollable> &content, double visibleHeight) override;
    void announce() override;
    AirScrollProperties &scrollProperties() override { return m_properties; }

    double currentScrollY() const override { return m_position; }
    void setCurrentScrollY(double y) override;
    void scrollTo(double y, double seconds = 0) override;
    void stopScroll() override;
    void reset(); // stops, and shows the top
    bool isScrolling() const override { return m_isScrolling; }

    double scrollableHeight() const override { return m_visibleHeight; }
    void setScrollableHeight(double height) override;
    bool stopPropagation() const override { return m_stopPropagation; }
    void setStopPropagation(bool stop) override { m_stopPropagation = stop; }
    void setXPos(double x) override;

    void dispose() override;

private:
    double within(double y) const; // what it can scroll
    void fit();
    void place();
    void drawThumb();
    void placeThumb();
    void showThumb();
    void hideThumb();

    void inputBegun(Event &event);
    void touchBegun(TouchEvent &event);
    void touchMoved(TouchEvent &event);
    void touchEnded();

    void glide();
    void wheelTurned(MouseEvent &event);
    void endScroll();

    AirScrollProperties m_properties;
    Ref<IAirScrollable> m_content;
    Ref<Sprite> m_thumb = make<Sprite>();
    double m_visibleHeight = 0, m_position = 0, m_reach = 0; // it scrolls from 0 to there
    double m_xPos = 0;
    bool m_stopPropagation = true, m_isScrolling = false;

    const Ref<FollowedFinger> m_finger = make<FollowedFinger>();
    double m_touchY = 0; // where it was last

    double m_speed = 0; // pixels a frame
    Glide m_glide;
    Tween::Handle m_motion; // of scrollTo()
    double m_target = 0;    // where that leads
};

} // namespace air
