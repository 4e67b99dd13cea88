#include "platform/input/HeldTap.h"

#include "platform/display/Sprite.h"
#include "platform/input/InputEvents.h"

namespace platform {

void HeldTap::hold(const Ref<DisplayObjectContainer> &target, QPointF stagePoint) {
    const auto isButton = [](const Ref<DisplayObjectContainer> &object) {
        const auto sprite = object.as<Sprite>();
        return sprite && sprite->buttonMode();
    };
    Ref<DisplayObjectContainer> button = target;
    while (button && !isButton(button)) button = button->parent();
    m_target = button ? target : Ref<DisplayObjectContainer>();
    if (button) m_point = target->globalToLocal(stagePoint);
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
