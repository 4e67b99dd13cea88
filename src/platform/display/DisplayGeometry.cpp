// The geometry of display objects: places, extents and hits.

#include "platform/display/DisplayObjectExtras.h"
#include "platform/display/Stage.h"

namespace platform {

// Turns an object's place, scale and rotation into matrices and answers questions about extents
// and hits with them. matrix() leads to the parent, and stageMatrix() multiplies such steps up to
// the topmost ancestor, with the shift of each scroll window. Qt applies the left factor first, so
// products read from the inside out. Bounds are gathered from the children and kept until a change
// clears the known flags; contentBounds() counts hidden children and masks, visibleBounds() leaves
// them out.
QTransform DisplayObject::matrix() const {
    if (m_rotation == 0) {
        if (m_scaleX == 1 && m_scaleY == 1) return QTransform::fromTranslate(m_x, m_y);
        return QTransform(m_scaleX, 0, 0, m_scaleY, m_x, m_y);
    }
    const double angle = m_rotation * M_PI / 180;
    // Quarter turns stay exact, so that they keep edges on whole pixels.
    const bool quarter = std::remainder(m_rotation, 90) == 0;
    // The sine of a half turn comes out as a tiny number instead of 0, which would make the matrix
    // count as rotated.
    const double sine = quarter ? std::round(std::sin(angle)) : std::sin(angle);
    const double cosine = quarter ? std::round(std::cos(angle)) : std::cos(angle);
    return QTransform(m_scaleX * cosine, m_scaleX * sine, -m_scaleY * sine, m_scaleY * cosine, m_x, m_y);
}

void DisplayObject::setMatrix(const QTransform &matrix) {
    m_x = matrix.dx();
    m_y = matrix.dy();
    // Without rotation the signs of both scales can be read off directly, so a mirrored width
    // stays a negative m_scaleX.
    if (matrix.m12() == 0 && matrix.m21() == 0) {
        m_scaleX = matrix.m11();
        m_scaleY = matrix.m22();
        m_rotation = 0;
    } else {
        m_scaleX = std::hypot(matrix.m11(), matrix.m12());
        // Here m_scaleX is always positive, so mirroring goes into the sign of m_scaleY. A scaleX
        // of -1 turned by 90 comes back as scales 1 and -1 turned by -90, which is the same
        // matrix. Shear has no member to go to and is lost.
        m_scaleY = std::copysign(std::hypot(matrix.m21(), matrix.m22()), matrix.determinant());
        m_rotation = std::atan2(matrix.m12(), matrix.m11()) * 180 / M_PI;
    }
    placeChanged();
}

QTransform DisplayObject::contentMatrix() const {
    if (!m_extras || !m_extras->window) return matrix();
    // With a window at x = 20, content at 20 lands on the object's own left edge.
    return QTransform::fromTranslate(-m_extras->window->x(), -m_extras->window->y()) * matrix();
}

QTransform DisplayObject::stageMatrix() const {
    QTransform result = contentMatrix();
    for (const DisplayObject *object = m_parent; object; object = object->m_parent)
        result *= object->contentMatrix();
    return result;
}

QRectF DisplayObject::contentBounds() const {
    // The window begins at 0, 0 here, because its shift is in contentMatrix(). These bounds
    // therefore go with matrix() and rootMatrix().
    if (m_extras && m_extras->window) return QRectF(QPointF(), m_extras->window->size());
    if (m_contentKnown) return m_contentBounds;
    m_contentBounds = drawnBounds();
    for (const auto &child : children()) m_contentBounds |= child->matrix().mapRect(child->contentBounds());
    m_contentKnown = true;
    return m_contentBounds;
}

QRectF DisplayObject::visibleBounds() const {
    if (m_visibleKnown) return m_visibleBounds;
    QRectF bounds = drawnBounds();
    double margin = 0;
    for (const auto &child : children()) {
        if (!child->m_visible || child->isMask()) continue;
        bounds |= child->matrix().mapRect(child->visibleBounds());
        // Must follow the visibleBounds() call above, which brings the child's margin up to date.
        margin = std::max(margin, child->m_filterMargin);
    }
    if (m_extras && m_extras->window) {
        bounds = QRectF(QPointF(), m_extras->window->size());
        // The window cuts off what the children's filters paint, but the object's own filters are
        // added after it. A child's margin of 8 and an own one of 5 make 13, or just 5 with a
        // window.
        margin = 0;
    }
    if (m_extras && !m_extras->filters.isEmpty()) {
        const QMarginsF own = filterReach(m_extras->filters);
        margin += std::max({own.left(), own.top(), own.right(), own.bottom()});
    }
    m_visibleBounds = bounds;
    m_filterMargin = margin;
    m_visibleKnown = true;
    return bounds;
}

double DisplayObject::filterMargin() const {
    // Called for what it stores: it refreshes m_filterMargin if that is out of date.
    visibleBounds();
    return m_filterMargin;
}

QTransform DisplayObject::maskMatrix() const {
    const auto root = [](const DisplayObject *object) {
        while (object->m_parent) object = object->m_parent;
        return object;
    };
    // Needs a mask to be set; there is no check here.
    const DisplayObject &mask = *m_extras->mask;
    if (root(&mask) != root(this)) return mask.matrix(); // a mask that lies nowhere counts as if inside
    return mask.rootMatrix() * rootMatrix().inverted();
}

QTransform DisplayObject::rootMatrix() const {
    // Differs from stageMatrix() only in leaving out this object's own scroll shift.
    return m_parent ? matrix() * m_parent->stageMatrix() : matrix();
}

QRectF DisplayObject::getBounds(const Ref<IDisplayObject> &space) const {
    if (!space || &space->displayObject() == this) return contentBounds();
    const QTransform toSpace = rootMatrix() * space->displayObject().stageMatrix().inverted();
    return toSpace.mapRect(contentBounds());
}

QPointF DisplayObject::globalToLocal(QPointF stagePoint) const {
    return stageMatrix().inverted().map(stagePoint);
}

QPointF DisplayObject::localToGlobal(QPointF point) const { return stageMatrix().map(point); }

double DisplayObject::mouseX() const { return m_stage ? globalToLocal(m_stage->pointer()).x() : 0; }
double DisplayObject::mouseY() const { return m_stage ? globalToLocal(m_stage->pointer()).y() : 0; }

bool DisplayObject::shapeAt(QPointF point) const {
    if (m_extras && !m_extras->showsAt(point)) return false;
    if (drawnHit(point)) return true;
    return std::any_of(children().begin(), children().end(), [&](const auto &child) {
        bool reachable = false;
        const QTransform inverse = child->contentMatrix().inverted(&reachable);
        // A child scaled to 0 has no inverse, so nothing in it can be hit.
        return reachable && child->m_visible && !child->isMask() && child->shapeAt(inverse.map(point));
    });
}

bool DisplayObject::hitTestPoint(QPointF stagePoint, bool shape) const {
    if (shape) return shapeAt(globalToLocal(stagePoint));
    // Tests the upright box around the object: a square of 100 turned by 45 degrees is hit
    // anywhere in a box about 141 wide, its empty corners included.
    return rootMatrix().mapRect(contentBounds()).contains(stagePoint);
}

bool DisplayObject::hitTestObject(const Ref<IDisplayObject> &other) const {
    const DisplayObject &object = other->displayObject();
    return rootMatrix()
        .mapRect(contentBounds())
        .intersects(object.rootMatrix().mapRect(object.contentBounds()));
}

} // namespace platform
