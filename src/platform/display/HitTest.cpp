/*
 * Walks the tree from the topmost child down, taking the point into a child's content coordinates
 * before testing it. The first container that accepts the point wins. A hit that nobody accepted
 * travels up as touched, so the enclosing container gets it only after the siblings underneath
 * have been tried.
 */
#include "platform/display/HitTest.h"

#include "platform/display/DisplayObjectExtras.h"

namespace platform {

DisplayObjectContainer *HitTest::find(DisplayObjectContainer &root, QPointF point) {
    return inside(root, point).target;
}

// Takes the point into the child's content coordinates; false where the child can't be hit at all.
bool HitTest::reach(const DisplayObject &child, QPointF &point) {
    if (!child.m_visible || child.isMask()) return false;
    bool reachable = false;
    // An object scaled to zero has no inverse, so no point reaches it.
    const QPointF own = child.matrix().inverted(&reachable).map(point);
    if (!reachable) return false;
    point = own;
    if (!child.m_extras) return true;
    if (const auto &mask = child.m_extras->mask) {
        const QTransform toMask = child.maskMatrix().inverted(&reachable);
        const auto window = mask->scrollRect();
        if (!reachable || !mask->shapeAt(toMask.map(own) + (window ? window->topLeft() : QPointF())))
            return false;
    }
    if (const auto &window = child.m_extras->window) point += window->topLeft();
    return child.m_extras->showsAt(point);
}

HitTest::Found HitTest::inside(DisplayObjectContainer &container, QPointF point) {
    // With input off the target is null while touched stays true, which leaves the hit to the
    // parent.
    const auto self = [&] { return Found{container.m_mouseEnabled ? &container : nullptr, true}; };
    bool touched = false;
    for (auto child = container.m_children.crbegin(); child != container.m_children.crend(); ++child) {
        QPointF inner = point;
        if (!reach(**child, inner)) continue;
        // With mouseChildren off, a nested container is tested as one shape and its own settings
        // don't count.
        DisplayObjectContainer *nested = container.m_mouseChildren ? (*child)->asContainer() : nullptr;
        if (nested) {
            const Found found = inside(*nested, inner);
            if (found.target) return found;
            touched = touched || found.touched;
        } else if ((*child)->shapeAt(inner)) {
            if (container.m_mouseEnabled) return self();
            touched = true;
        }
    }
    return touched || container.drawnHit(point) ? self() : Found();
}

} // namespace platform
