/*
 * Replays a tap on a button once the button can be hit. hold() only notes the target and the
 * point; actOnceItCan() starts the wait, and follow() then looks again every frame until it acts,
 * the tap is dropped, the target is gone or the patience ends. Time and stage of the last act are
 * shared by all HeldTaps, which spaces their acts on one stage.
 */
#include "platform/input/HeldTap.h"

#include "platform/input/InputEvents.h"
#include "platform/input/Taps.h"

namespace platform {

namespace {

constexpr double PATIENCE = 60000, PACE = 250; // milliseconds

Weak<Stage> lastStage;
double lastTime = 0;

} // namespace

bool HeldTap::hasJustActed(const Ref<Stage> &stage) {
    // An act at 1000 keeps the others on that stage waiting until 1250.
    return stage && lastStage.lock() == stage && Clock::now() - lastTime < PACE;
}

void HeldTap::hold(const Ref<DisplayObjectContainer> &target, QPointF stagePoint) {
    if (!buttonAround(target)) return drop();
    if (m_target.lock() != target) drop(); // else it may wait already
    m_target = target;
    m_point = target->globalToLocal(stagePoint);
}

void HeldTap::drop() {
    m_target = {};
    m_tick = nullptr;
}

void HeldTap::dropIfHidden() {
    if (isHeld() && !isShown()) drop();
}

void HeldTap::actOnceItCan() {
    m_time = Clock::now();
    follow();
}

void HeldTap::follow() {
    m_tick = nullptr;
    // Has to come first: what follows uses m_target.lock() unchecked.
    if (!isHeld() || Clock::now() - m_time > PATIENCE) return drop();
    if (canAct() && !hasJustActed(m_target.lock()->stage())) return act();
    m_tick = Clock::everyFrame(Handler{this, &HeldTap::follow});
    if (!isShown()) return;
    if (const auto cover = m_target.lock()->stage()->objectAt(stagePoint()).as<IGivesWay>()) cover->giveWay();
}

QPointF HeldTap::stagePoint() const { return m_target.lock()->localToGlobal(m_point); }

bool HeldTap::isShown() const {
    const auto target = m_target.lock();
    const QPointF point = stagePoint();
    for (auto outer = target; outer; outer = outer->parent()) {
        const auto window = outer->scrollRect();
        if (!outer->isVisible() || (window && !window->contains(outer->globalToLocal(point)))) return false;
    }
    return bool(target->stage());
}

bool HeldTap::canAct() const {
    const auto target = m_target.lock(), button = buttonAround(target);
    // Compares buttons, not objects, so another part of the same button will do.
    return button && target->stage() && buttonAround(target->stage()->objectAt(stagePoint())) == button;
}

void HeldTap::act() {
    const QPointF point = stagePoint();
    const auto stage = m_target.lock()->stage();
    const auto hit = stage->objectAt(point);
    // After point, stage and hit, which need m_target, and before the events, so that a tap held
    // anew by a listener isn't dropped.
    drop();
    lastStage = stage;
    lastTime = Clock::now();
    for (const QString &type : {MouseEvent::MOUSE_DOWN, MouseEvent::MOUSE_UP, MouseEvent::CLICK})
        hit->dispatchEvent(make<MouseEvent>(type, point, hit->globalToLocal(point)));
}

} // namespace platform
