/*
 * Declares the clipped content that a scroll bar moves. It keeps two heights apart: the total,
 * measured from the children or forced, and the frame's, which is the part shown. The signals tell
 * the bar and outside listeners of a new size, of the course of a scroll and of a render.
 */
#pragma once

#include "configurator/air/component/scroll/ContentSprite.h"
#include "configurator/air/component/scroll/IAirScroll.h"
#include "platform/core/Clock.h"

namespace air {

class AirConfiguratorScrollable : public ContentSprite, public virtual IAirScrollable {
public:
    AirConfiguratorScrollable();

    void init(double visibleHeight, const EventHandler &inputHandler = {}) override;
    void beginScroll() override;
    void moveScroll(double position) override;
    void endScroll() override;
    TouchEventInertiaController &touchController() override { return *m_touches; }

    void update() override;
    // As of the last update(), not measured afresh.
    double totalWidth() const override { return m_total.width(); }
    double totalHeight() const override { return m_total.height(); }
    double containerY() const override { return m_inner->y(); }
    // Just stored; the window takes it when it is next worked out, in update() or init().
    void setHitWidth(double width) override { m_hitWidth = width; }
    void setForceContainerHeight(double height) override;
    void setAvailable(bool available) override;

    const Signal<> &viewUpdateSignal() const override { return m_updated; }
    const Signal<> &viewBeginScrollSignal() const override { return m_begun; }
    const Signal<double> &viewMoveScrollSignal() const override { return m_moved; }
    const Signal<> &viewEndScrollSignal() const override { return m_ended; }
    const Signal<> &renderSignal() const override { return m_rendered; }

    void dispose() override;

private:
    QSizeF measure() const;
    void entered();
    void left();
    void followContent();
    void rendered() { m_rendered.dispatch(); }
    void listen(bool on);
    void showWindow();

    Ref<TouchEventInertiaController> m_touches = make<TouchEventInertiaController>();
    EventHandler m_inputHandler;
    bool m_isListening = false, m_isAvailable = true;
    QSizeF m_total;
    // A hit width of 0 stands for the measured width, and a forced height of -1 for the measured
    // height; a forced 0 is taken as a real height.
    double m_frameHeight = 0, m_hitWidth = 0, m_forceHeight = -1;
    Clock::CallToken m_opening;
    Signal<> m_updated, m_begun, m_ended, m_rendered;
    Signal<double> m_moved;
};

} // namespace air
