#include "platform/input/HeldTap.h"

#include "platform/input/InputEvents.h"
#include "platform/input/Taps.h"

namespace platform {

void HeldTap::hold(const Ref<DisplayObjectContainer> &target, QPointF stagePoint) {
    const bool isOnButton = bool(buttonAround(target));
    m_target = isOnButton ? target : Ref<DisplayObjectContainer>();
    if (isOnButton) m_point = target->globalToLocal(stagePoint);
}

QPointF HeldTap::stagePoint() const {
    const auto target = m_target.lock();
    return target ? target->localToGlobal(m_point) : QPointF();
}

void HeldTap::repeat() {
    const QPointF point = stagePoint();
    const auto target = std::exchange(m_target, {}).lock();
    if (!target || !target->stage() || target->stage()->objectAt(point) != target) return;
    for (const QString &type : {MouseEvent::MOUSE_DOWN, MouseEvent::MOUSE_UP, MouseEvent::CLICK})
        target->dispatchEvent(make<MouseEvent>(type, point, m_point));
}

} // namespace platform
