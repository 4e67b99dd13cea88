#include "platform/display/Painter.h"

#include "platform/display/Canvas.h"
#include "platform/display/DisplayObjectExtras.h"
#include "platform/display/Stage.h"

namespace platform {

namespace {

// The most pixels that are kept as one picture of a subtree: a large screen's.
constexpr double MOST_PIXELS = 4096.0 * 2304;

QRectF sane(const QRectF &area) { return area & QRectF(-1e6, -1e6, 2e6, 2e6); }

// All pixels that the area touches.
QRect covering(const QRectF &area) { return sane(area).toAlignedRect(); }

// The pixels nearest to the area: what a clip window leaves.
QRect nearest(const QRectF &area) {
    const QRectF all = sane(area);
    const QPoint from = all.topLeft().toPoint(), to = all.bottomRight().toPoint();
    return QRect(from, QSize(to.x() - from.x(), to.y() - from.y()));
}

QTransform withoutMove(const QTransform &matrix) {
    return QTransform(matrix.m11(), matrix.m12(), matrix.m21(), matrix.m22(), 0, 0);
}

QTransform moved(const QTransform &matrix, QPoint by) {
    return matrix * QTransform::fromTranslate(by.x(), by.y());
}

QImage emptyPicture(QSize size) {
    QImage image(size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    return image;
}

} // namespace

Painter::Painter(QImage &target, const QRect &clip, bool smooth)
    : m_painter(&target)
    , m_smooth(smooth) {
    m_painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing);
    clipTo(clip & target.rect());
}

void Painter::clipTo(const QRect &area) {
    if (area == m_clip) return;
    m_clip = area;
    m_painter.resetTransform();
    m_painter.setClipRect(area);
}

void Painter::paintObject(QImage &target, const DisplayObject &object, const DrawOptions &options) {
    const QRect clip = options.clip ? nearest(*options.clip) & target.rect() : target.rect();
    if (clip.isEmpty()) return;
    Painter(target, clip, options.smooth).paintPlaced(object, options.matrix, options.color, {clip, clip});
}

void Painter::paintStage(QImage &surface, Stage &stage, const QRect &area) {
    const double ratio = surface.devicePixelRatio();
    // The same pixels, counted one by one.
    QImage pixels(surface.bits(), surface.width(), surface.height(), surface.bytesPerLine(),
                  surface.format());
    const QRect clip =
        covering(QRectF(area.x() * ratio, area.y() * ratio, area.width() * ratio, area.height() * ratio)) &
        pixels.rect();
    if (clip.isEmpty()) return;
    Painter painter(pixels, clip, true);
    painter.m_stageRatio = ratio;
    painter.m_painter.fillRect(clip, QColor::fromRgb(stage.color()));
    painter.paintContent(stage, QTransform::fromScale(ratio, ratio), {}, {pixels.rect(), clip});
}

void Painter::paintChild(const DisplayObject &child, const QTransform &parent, const ColorTransform &color,
                         const Clip &clip) {
    if (!child.m_visible || child.isMask()) return;
    const QTransform matrix = child.matrix() * parent;
    const QRect area = covering(matrix.mapRect(child.paintedBounds()));
    if (m_stageRatio > 0) {
        const QRect seen = area & clip.window;
        const QRectF onStage(seen.x() / m_stageRatio, seen.y() / m_stageRatio, seen.width() / m_stageRatio,
                             seen.height() / m_stageRatio);
        child.m_shown = seen.isEmpty() ? QRect() : covering(onStage).adjusted(-1, -1, 1, 1);
    }
    if (!area.adjusted(-1, -1, 1, 1).intersects(clip.area)) return;
    const ColorTransform total = child.m_color.then(color);
    if (total.alpha <= 0 && total.alphaOffset <= 0) return;
    paintPlaced(child, matrix, total, clip);
}

void Painter::paintPlaced(const DisplayObject &object, const QTransform &matrix, const ColorTransform &color,
                          const Clip &clip) {
    if (object.m_extras && object.m_extras->mask)
        paintMasked(object, matrix, color, clip);
    else
        paintUnmasked(object, matrix, color, clip);
}

void Painter::paintUnmasked(const DisplayObject &object, const QTransform &matrix,
                            const ColorTransform &color, const Clip &clip) {
    if (object.m_cacheAsBitmap || (object.m_extras && !object.m_extras->filters.isEmpty()))
        paintPicture(object, matrix, color, clip);
    else
        paintContent(object, matrix, color, clip);
}

void Painter::paintContent(const DisplayObject &object, const QTransform &matrix, const ColorTransform &color,
                           const Clip &clip) {
    Clip inside = clip;
    QTransform content = matrix;
    if (object.m_extras && object.m_extras->window) {
        const QRectF &window = *object.m_extras->window;
        inside = clip.within(nearest(matrix.mapRect(QRectF(QPointF(), window.size()))));
        if (inside.area.isEmpty()) return;
        content = QTransform::fromTranslate(-window.x(), -window.y()) * matrix;
    }

    const QRectF own = object.drawnBounds();
    if (!own.isNull() && covering(content.mapRect(own)).adjusted(-1, -1, 1, 1).intersects(inside.area)) {
        clipTo(inside.area);
        m_painter.setTransform(content);
        Canvas canvas(m_painter, color, m_smooth);
        object.draw(canvas);
    }
    for (const auto &child : object.children()) paintChild(*child, content, color, inside);
}

// Draws the whole subtree into a picture, applies the filters, and keeps it until something in it changes.
void Painter::paintPicture(const DisplayObject &object, const QTransform &matrix, const ColorTransform &color,
                           const Clip &clip) {
    DisplayObject::Extras::Picture &kept = object.m_extras->picture;
    const QTransform scale = withoutMove(matrix);
    const QPoint place = QPointF(matrix.dx(), matrix.dy()).toPoint();
    if (kept.image.isNull() || kept.version != object.m_version || kept.scale != scale) {
        const Filters filters = scaledFilters(object.m_extras->filters, std::hypot(scale.m11(), scale.m12()),
                                              std::hypot(scale.m21(), scale.m22()));
        const QRect area =
            covering(scale.mapRect(object.unfilteredBounds())).marginsAdded(filterReach(filters).toMargins());
        if (area.isEmpty()) return;
        if (double(area.width()) * area.height() > MOST_PIXELS)
            return paintContent(object, matrix, color, clip);
        QImage image = emptyPicture(area.size());
        Painter(image, image.rect(), m_smooth)
            .paintContent(object, moved(scale, -area.topLeft()), {}, {image.rect(), image.rect()});
        kept = {applyFilters(image, filters), area.topLeft(), scale, object.m_version};
    }
    clipTo(clip.area);
    m_painter.resetTransform();
    Canvas canvas(m_painter, color, m_smooth);
    canvas.drawImage(QRectF(place + kept.origin, kept.image.size()), kept.image, false);
}

void Painter::paintMasked(const DisplayObject &object, const QTransform &matrix, const ColorTransform &color,
                          const Clip &clip) {
    const DisplayObject &mask = *object.m_extras->mask;
    const QTransform toMask = object.maskMatrix() * matrix;
    if (mask.isBox() && mask.children().empty() && !mask.scrollRect() &&
        toMask.type() <= QTransform::TxScale) {
        const Clip inside = clip.within(nearest(toMask.mapRect(mask.drawnBounds())));
        if (!inside.area.isEmpty()) paintUnmasked(object, matrix, color, inside);
        return;
    }

    const QRect area = clip.area & covering(matrix.mapRect(object.paintedBounds())) &
                       covering(toMask.mapRect(mask.unfilteredBounds()));
    if (area.isEmpty()) return;
    const QRect whole(QPoint(), area.size());
    QImage layer = emptyPicture(area.size());
    Painter(layer, whole, m_smooth)
        .paintUnmasked(object, moved(matrix, -area.topLeft()), color, {whole, whole});
    QImage shape = emptyPicture(area.size());
    const ColorTransform opaque{0, 0, 0, 0, 0, 0, 0, 255}; // only where it draws counts, not in what colour
    Painter(shape, whole, m_smooth)
        .paintContent(mask, moved(toMask, -area.topLeft()), opaque, {whole, whole});

    QPainter join(&layer);
    join.setCompositionMode(QPainter::CompositionMode_DestinationIn);
    join.drawImage(0, 0, shape);
    join.end();
    clipTo(clip.area);
    m_painter.resetTransform();
    m_painter.drawImage(area.topLeft(), layer);
}

void Painter::collectChanges(Stage &stage, QRegion &region) {
    for (const auto &child : stage.children())
        collect(*child, QTransform(), QRect(QPoint(), stage.size()), false, region);
    stage.m_changedBelow = false;
    if (std::exchange(stage.m_changed, false)) region = QRect(QPoint(), stage.size());
}

// An object that changed covers all below it, with where it was and where it is.
void Painter::collect(const DisplayObject &object, const QTransform &parent, const QRect &clip, bool covered,
                      QRegion &region) {
    if (!object.m_changed && !object.m_changedBelow) return;
    const QTransform matrix = object.matrix() * parent;
    if (!covered && (object.m_changed || object.isPaintedAsOne())) {
        covered = true;
        region += object.m_shown;
        object.m_shown = {};
        if (object.m_visible && !object.isMask())
            region += covering(matrix.mapRect(object.paintedBounds())).adjusted(-1, -1, 1, 1) & clip;
    }
    object.m_changed = object.m_changedBelow = false;

    QRect inside = clip;
    QTransform content = matrix;
    if (object.m_extras && object.m_extras->window) {
        const QRectF &window = *object.m_extras->window;
        inside &= covering(matrix.mapRect(QRectF(QPointF(), window.size())));
        content = QTransform::fromTranslate(-window.x(), -window.y()) * matrix;
    }
    for (const auto &child : object.children())
        collect(*child, content, inside, covered || !object.m_visible, region);
}

} // namespace platform
