/*
 * Dragging is state on the stage: starting stores the sprite, its grip and its bounds there, and
 * stopping clears it.
 */
#include "platform/display/Sprite.h"

#include "platform/display/Stage.h"

namespace platform {

void Sprite::startDrag(bool lockCenter, const std::optional<QRectF> &bounds) {
    const auto stage = this->stage();
    const auto parent = this->parent();
    if (!stage || !parent) return;
    // In the parent's coordinates: pointer 50, sprite at 30, grip 20.
    const QPointF grip = lockCenter ? QPointF() : parent->globalToLocal(stage->pointer()) - QPointF(x(), y());
    stage->m_drag = {this, grip, bounds};
    if (lockCenter) stage->setPointer(stage->pointer());
}

void Sprite::stopDrag() {
    if (const auto stage = this->stage()) stage->m_drag = {};
}

} // namespace platform
