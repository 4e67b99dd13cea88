/*
 * Lays out a two-state switch and turns presses into state changes. pressed notes whether the knob
 * was grabbed and starts listening for the release; released works out the new state from the knob
 * or the finger, slides the knob there and reports. m_state is 0 or 1 and doubles as the knob's
 * position in halves.
 */
#include "configurator/air/component/toggle/ToggleButton.h"

#include "configurator/air/component/buttons/FollowRelease.h"

namespace air {

ToggleButton::ToggleButton(const Ref<Symbol> &skin, const QString &tag, const Ref<AirConfiguratorText> &label,
                           const Ref<AirConfiguratorText> &first, const Ref<AirConfiguratorText> &second,
                           int state, double margin, const QString &placement, bool bitmapMode)
    : m_tag(tag)
    , m_label(label)
    , m_track(skin->part(u"bg"_s))
    , m_knob(skin->part(u"switcher"_s))
    , m_state(state) {
    addChild(m_switch);
    if (label) addChild(label);
    // The order of adding is the order of stacking: track, knob, then the choices on top.
    for (const auto &part : {m_track, m_knob}) {
        part->setCacheAsBitmap(bitmapMode);
        m_switch->addChild(part);
    }
    if (first && second) m_choices = {first, second};
    for (const auto &choice : m_choices) m_switch->addChild(choice);
    setSize(m_choices.isEmpty() ? m_knob->width() : std::max(first->width(), second->width()), margin,
            placement);

    m_switch->setMouseChildren(false);
    m_switch->setButtonMode(true);
    m_switch->addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, &ToggleButton::pressed});
}

// Choices 40 and 60 wide with a margin of 5 give halves of 65 and a track of 130.
void ToggleButton::setSize(double width, double margin, const QString &placement) {
    const double side = width + margin;
    m_knob->setWidth(side);
    m_track->setWidth(2 * side);
    m_knob->setX(m_state * side);
    m_knob->setY(m_track->y());
    for (int i = 0; i < m_choices.size(); ++i) {
        // Placed right, the choice of 40 in a half of 65 has 25 free and stands at 22.5, half the
        // margin from the edge.
        const double free = side - m_choices[i]->width();
        m_choices[i]->setX(i * side + (placement == LEFT    ? margin / 2
                                       : placement == RIGHT ? free - margin / 2
                                                            : half(free)));
        // Both use the first one's height, so that they share one y.
        m_choices[i]->setY(half(m_track->height() - m_choices[0]->height()));
    }
    if (!m_label) return;
    m_label->setY(half(m_track->height() - m_label->height()));
    // Resets the switch's x, so setXpositionContainer has to be called after setSize.
    m_switch->setX(m_label->width() + 5);
}

void ToggleButton::pressed(MouseEvent &event) {
    m_isDragging = m_knob->hitTestPoint(event.stagePoint);
    if (m_isDragging) {
        // A slide still running would pull the knob against the finger.
        Tween::killAll(m_knob);
        // The bounds have no height, so the knob moves only sideways, from 0 to one half.
        m_knob->startDrag(false, QRectF(0, m_knob->y(), m_knob->width(), 0));
    }
    watchRelease(true);
    m_mouseDown.dispatch(event);
}

void ToggleButton::released(MouseEvent &event) {
    watchRelease(false);
    m_knob->stopDrag();
    const double side = m_knob->width();
    // Stays so when a tap ends off the track. A drag counts from the middle: with halves of 65,
    // beyond 32.5 is state 1.
    int state = m_state;
    if (m_isDragging)
        state = m_knob->x() > side / 2;
    else if (m_track->hitTestPoint(event.stagePoint))
        state = m_switch->globalToLocal(event.stagePoint).x() >= side;
    // Runs for an unchanged state too, to bring a half-dragged knob back.
    tween(m_knob, 0.3).x(state * side).ease(ease::linear);
    // m_state is set before the signal, so handlers read the new state.
    if (std::exchange(m_state, state) != state) m_stateChanged.dispatch(this);
    m_mouseUp.dispatch(event);
}

void ToggleButton::watchRelease(bool watch) { followRelease(watch, Handler{this, &ToggleButton::released}); }

void ToggleButton::dispose() {
    // The button can be disposed of during a press, with the release still being listened for.
    watchRelease(false);
    m_stateChanged.removeAll();
    m_mouseDown.removeAll();
    m_mouseUp.removeAll();
    MortiseSprite::dispose();
}

} // namespace air
