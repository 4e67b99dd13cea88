/*
 * Records vector drawing as a list of shapes, each a path with the fill and line that were set for
 * it, and later paints, measures or hit-tests that list. Style calls and path calls both go
 * through current, which decides whether to go on with the last shape or begin another. New
 * geometry drops the cached bounds and invalidates the owner through changed.
 */
#include "platform/display/Graphics.h"

#include "platform/display/Canvas.h"
#include "platform/display/DisplayObject.h"

namespace platform {

namespace {

QColor colorOf(QRgb color, double alpha) {
    QColor result = QColor::fromRgb(color);
    result.setAlphaF(static_cast<float>(std::clamp(alpha, 0.0, 1.0)));
    return result;
}

// True for a closed path of a start and four straight lines, each level or upright, whose opposite
// corners differ in both directions, which rules out flat ones.
bool isUprightBox(const QPainterPath &path) {
    if (path.elementCount() != 5) return false;
    const auto at = [&](int i) { return QPointF(path.elementAt(i)); };
    for (int i = 1; i < 5; ++i) {
        if (!path.elementAt(i).isLineTo()) return false;
        if (at(i).x() != at(i - 1).x() && at(i).y() != at(i - 1).y()) return false;
    }
    return at(4) == at(0) && at(2).x() != at(0).x() && at(2).y() != at(0).y();
}

} // namespace

void Graphics::clear() {
    m_shapes.clear();
    m_fill.reset();
    m_line.reset();
    m_bounds.reset();
    m_owner.invalidate();
}

void Graphics::beginFill(QRgb color, double alpha) {
    m_fill = colorOf(color, alpha);
    current(true);
}

void Graphics::beginGradientFill(const QGradient &gradient) {
    m_fill = QBrush(gradient);
    current(true);
}

void Graphics::endFill() {
    m_fill.reset();
    current(true);
}

void Graphics::lineStyle(double thickness, QRgb color, double alpha, bool scales, Qt::PenCapStyle cap,
                         Qt::PenJoinStyle join) {
    // NaN is the sign for no line.
    if (std::isnan(thickness)) {
        m_line.reset();
    } else {
        m_line = QPen(colorOf(color, alpha), thickness, Qt::SolidLine, cap, join);
        // A cosmetic pen keeps its width whatever the transform.
        m_line->setCosmetic(!scales);
    }
    current(true);
}

// The shape that is being drawn. One without a path yet takes over the styles that were set meanwhile.
Graphics::Shape &Graphics::current(bool startsNew) {
    if (m_shapes.empty() || (startsNew && !m_shapes.back().path.isEmpty())) m_shapes.emplace_back();
    Shape &shape = m_shapes.back();
    // beginFill, drawRect, lineStyle, drawRect makes two shapes: the first filled, the second
    // filled and lined. Styles reach only a shape without a path, so they can't make the cached
    // bounds stale.
    if (startsNew || shape.path.isEmpty()) {
        shape.fill = m_fill;
        shape.line = m_line;
    }
    return shape;
}

// Paints nothing yet, so nothing is invalidated. Qt counts a path with only a move as empty, so a
// style set next still applies to it.
void Graphics::moveTo(double x, double y) { current().path.moveTo(x, y); }

void Graphics::lineTo(double x, double y) {
    current().path.lineTo(x, y);
    changed();
}

void Graphics::drawRect(double x, double y, double width, double height) {
    current().path.addRect(x, y, width, height);
    changed();
}

void Graphics::drawRoundRect(double x, double y, double width, double height, double ellipseWidth,
                             double ellipseHeight) {
    const double high = std::isnan(ellipseHeight) ? ellipseWidth : ellipseHeight;
    // Qt wants radii, while the arguments are whole diameters.
    current().path.addRoundedRect(x, y, width, height, ellipseWidth / 2, high / 2);
    changed();
}

void Graphics::drawCircle(double centreX, double centreY, double radius) {
    current().path.addEllipse(QPointF(centreX, centreY), radius, radius);
    changed();
}

void Graphics::drawPath(const QPainterPath &path) {
    current().path.addPath(path);
    changed();
}

void Graphics::changed() {
    m_bounds.reset();
    m_owner.invalidate();
}

QRectF Graphics::bounds() const {
    if (m_bounds) return *m_bounds;
    QRectF all;
    for (const Shape &shape : m_shapes) {
        // A line lies half on each side of its path: one 4 wide adds 2 all round.
        const double half = shape.line ? shape.line->widthF() / 2 : 0;
        if (!shape.path.isEmpty()) all |= shape.path.boundingRect().adjusted(-half, -half, half, half);
    }
    m_bounds = all;
    return all;
}

void Graphics::draw(Canvas &canvas) const {
    for (const Shape &shape : m_shapes) {
        if (shape.path.isEmpty()) continue;
        if (shape.fill && isUprightBox(shape.path))
            canvas.fillBox(shape.path.boundingRect(), *shape.fill);
        else if (shape.fill)
            canvas.painter.fillPath(shape.path, canvas.tinted(*shape.fill));
        // Comes after the fill so that the line lies on top of it.
        if (shape.line) canvas.strokePath(shape.path, *shape.line);
    }
}

bool Graphics::isBox() const {
    return m_shapes.size() == 1 && isUprightBox(m_shapes[0].path) && m_shapes[0].fill && !m_shapes[0].line;
}

bool Graphics::hit(QPointF point) const {
    // The bounds are cached, so a far point is settled without building strokes. Within them a
    // fill counts even when it is fully transparent.
    if (!bounds().contains(point)) return false;
    return std::any_of(m_shapes.begin(), m_shapes.end(), [&](const Shape &shape) {
        if (shape.fill && shape.path.contains(point)) return true;
        if (!shape.line) return false;
        QPainterPathStroker stroker(*shape.line);
        return stroker.createStroke(shape.path).contains(point);
    });
}

} // namespace platform
