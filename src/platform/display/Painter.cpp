/*
 * Paints a subtree by handing down a Place: the matrix into target pixels, the colour and the
 * clip, combined at each step with the parent's. An object goes through its mask first, then
 * through a picture if it has filters or is cached, then to its own drawing and its children, so a
 * mask also cuts what filters add. Painting the stage notes in m_shown where objects lie, in stage
 * units. collectChanges takes that as the old place, so it must run before painting overwrites it.
 */
#include "platform/display/Painter.h"

#include "platform/display/Canvas.h"
#include "platform/display/DisplayObjectExtras.h"
#include "platform/display/Stage.h"

namespace platform {

namespace {

// The most pixels that are kept as one picture of a subtree: a large screen's.
constexpr double MOST_PIXELS = 4096.0 * 2304;
// How far smooth edges and lines set on whole pixels may lie beyond an object's extent.
constexpr int EDGE = 2;

// Bounds the coordinates, so that turning them into int can't overflow under huge scales.
QRectF sane(const QRectF &area) { return area & QRectF(-1e6, -1e6, 2e6, 2e6); }

// All pixels that the area touches.
QRect covering(const QRectF &area) { return sane(area).toAlignedRect(); }

// The pixels nearest to the area: what a clip window leaves.
QRect nearest(const QRectF &area) {
    const QRectF all = sane(area);
    // Rounds both edges rather than an edge and the size, so windows that share an edge still
    // meet. From 10.4 to 20.6 becomes 10 to 21, 11 pixels wide.
    const QPoint from = all.topLeft().toPoint(), to = all.bottomRight().toPoint();
    return QRect(from, QSize(to.x() - from.x(), to.y() - from.y()));
}

QTransform withoutMove(const QTransform &matrix) {
    return QTransform(matrix.m11(), matrix.m12(), matrix.m21(), matrix.m22(), 0, 0);
}

// The move comes after the matrix, so it counts in target pixels and is not scaled.
QTransform moved(const QTransform &matrix, QPoint by) {
    return matrix * QTransform::fromTranslate(by.x(), by.y());
}

QImage emptyPicture(QSize size) {
    QImage image(size, QImage::Format_ARGB32_Premultiplied);
    // A new QImage holds undefined pixels until it is filled.
    image.fill(Qt::transparent);
    return image;
}

QRect grown(const QRect &area, int by) { return area.adjusted(-by, -by, by, by); }

} // namespace

Painter::Painter(QImage &target, const QRect &clip, bool smooth, double zoom)
    : m_painter(&target)
    , m_smooth(smooth)
    , m_zoom(zoom) {
    m_painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing);
    clipTo(clip & target.rect());
}

void Painter::clipTo(const QRect &area) {
    if (area == m_clip) return;
    m_clip = area;
    // The clip is read in the painter's current coordinates, so the transform must go first.
    // Callers set their own transform after this call, not before.
    m_painter.resetTransform();
    m_painter.setClipRect(area);
}

// All pixels that painting the object can touch. Blurs round up when zoomed, hence a bit more.
QRect Painter::reach(const DisplayObject &object, const QTransform &matrix, double zoom) {
    const QRect area = covering(matrix.mapRect(object.visibleBounds()));
    // An empty area stays empty, as growing it would make something of nothing. A filter margin of
    // 4 at zoom 2 gives 2 + 10 = 12 pixels on each side.
    return area.isEmpty() ? area : grown(area, EDGE + static_cast<int>(object.filterMargin() * zoom * 1.25));
}

void Painter::paintObject(QImage &target, const DisplayObject &object, const DrawOptions &options) {
    SinglePixels pixels(target);
    const QRect all = pixels.image.rect();
    const QRect clip = options.clip ? nearest(pixels.fromUnits.mapRect(*options.clip)) & all : all;
    if (clip.isEmpty()) return;
    const QTransform matrix = options.matrix * pixels.fromUnits;
    // The mean scale of both axes: 2 across and 8 down have the determinant 16, so the zoom is 4.
    const double zoom = std::sqrt(std::abs(matrix.determinant()));
    Painter(pixels.image, clip, options.smooth, zoom)
        .paintPlaced(object, {matrix, options.color, {clip, clip}});
}

void Painter::paintStage(QImage &surface, Stage &stage, const QRect &area) {
    SinglePixels pixels(surface);
    const QRect clip = covering(pixels.fromUnits.mapRect(QRectF(area))) & pixels.image.rect();
    if (clip.isEmpty()) return;
    Painter painter(pixels.image, clip, true, surface.devicePixelRatio());
    // Must be set before the content is painted. Painters of pictures and masks leave it off,
    // since their coordinates are not the stage's.
    painter.m_isStage = true;
    painter.m_painter.fillRect(clip, QColor::fromRgb(stage.color()));
    painter.paintContent(stage, {pixels.fromUnits, {}, {pixels.image.rect(), clip}});
}

void Painter::paintChild(const DisplayObject &child, const Place &parent) {
    if (!child.m_visible || child.isMask()) return;
    const QTransform matrix = child.matrix() * parent.matrix;
    const QRect area = reach(child, matrix, m_zoom);
    if (m_isStage) {
        // Measured against the window and not the area, so that a partial repaint still notes the
        // full place. At zoom 2, pixels 11 to 20 become units 5 to 10, rounded outwards.
        const QRectF seen(area & parent.clip.window);
        child.m_shown = covering(QRectF(seen.topLeft() / m_zoom, seen.size() / m_zoom));
    }
    if (!area.intersects(parent.clip.area)) return;
    const ColorTransform color = child.m_color.then(parent.color);
    // An alpha factor of zero can still show when the offset raises it.
    if (color.alpha > 0 || color.alphaOffset > 0) paintPlaced(child, {matrix, color, parent.clip});
}

void Painter::paintPlaced(const DisplayObject &object, const Place &place) {
    if (object.m_extras && object.m_extras->mask)
        paintMasked(object, place);
    else
        paintUnmasked(object, place);
}

void Painter::paintUnmasked(const DisplayObject &object, const Place &place) {
    if (object.m_cacheAsBitmap || (object.m_extras && !object.m_extras->filters.isEmpty()))
        paintPicture(object, place);
    else
        paintContent(object, place);
}

void Painter::paintContent(const DisplayObject &object, const Place &place) {
    Place content = place;
    if (object.m_extras && object.m_extras->window) {
        const QRectF &window = *object.m_extras->window;
        // The window's size is laid at the object's origin, then the content is shifted under it:
        // with a window starting at x = 30, content at 30 lands on the origin.
        content.clip = place.clip.within(nearest(place.matrix.mapRect(QRectF(QPointF(), window.size()))));
        if (content.clip.area.isEmpty()) return;
        content.matrix = QTransform::fromTranslate(-window.x(), -window.y()) * place.matrix;
    }

    const QRectF own = object.drawnBounds();
    if (!own.isNull() && grown(covering(content.matrix.mapRect(own)), EDGE).intersects(content.clip.area)) {
        // Before setTransform, because clipTo may reset the transform.
        clipTo(content.clip.area);
        m_painter.setTransform(content.matrix);
        Canvas canvas(m_painter, content.color, m_smooth);
        object.draw(canvas);
    }
    for (const auto &child : object.children()) paintChild(*child, content);
}

// Draws the whole subtree into a picture, applies the filters, and keeps it until something in it changes.
// Pictures stand on whole pixels.
void Painter::paintPicture(const DisplayObject &object, const Place &place) {
    DisplayObject::Extras::Picture &kept = object.m_extras->picture;
    const Filters &filters = object.m_extras->filters;
    const QTransform scale = withoutMove(place.matrix);
    // The position is rounded and kept out of the comparison below, so an object that only moves
    // reuses its picture.
    const QPoint corner = QPointF(place.matrix.dx(), place.matrix.dy()).toPoint();
    const Place direct{moved(scale, corner), place.color, place.clip};

    const bool isSame = kept.version == object.m_version && kept.scale == scale && kept.zoom == m_zoom;
    // The first paint after a change only records the state, with a null image. If the next one
    // finds the same state, it makes the picture.
    if (!isSame && filters.isEmpty() && place.color.isIdentity()) {
        kept = {{}, {}, scale, m_zoom, object.m_version}; // what changes all the time is not worth a picture
        return paintContent(object, direct);
    }
    if (!isSame || kept.image.isNull()) {
        const QRect area = reach(object, scale, m_zoom);
        if (area.isEmpty()) return;
        // Too large for a picture: the content goes straight to the target, without filters.
        if (double(area.width()) * area.height() > MOST_PIXELS) return paintContent(object, direct);
        QImage image = emptyPicture(area.size());
        // Painted without colour or outer clip, so the picture stays valid when either changes;
        // drawPicture applies both.
        Painter(image, image.rect(), m_smooth, m_zoom)
            .paintContent(object, {moved(scale, -area.topLeft()), {}, {image.rect(), image.rect()}});
        kept = {applyFilters(image, scaled(filters, m_zoom), object.m_extras->halo), area.topLeft(), scale,
                m_zoom, object.m_version};
    }
    // Without filters, an object at x = 100.6 whose content starts at -5 has the corner 101 and
    // the origin -7, so its picture is drawn at 94.
    drawPicture(kept.image, corner + kept.origin, place);
}

void Painter::drawPicture(const QImage &image, QPoint at, const Place &place) {
    clipTo(place.clip.area);
    m_painter.resetTransform();
    Canvas(m_painter, place.color, m_smooth).drawImage(QRectF(at, image.size()), image, false);
}

void Painter::paintMasked(const DisplayObject &object, const Place &place) {
    const DisplayObject &mask = *object.m_extras->mask;
    const QTransform toMask = object.maskMatrix() * place.matrix;
    const bool isUpright = toMask.type() <= QTransform::TxScale;
    // An upright box needs no layers: narrowing the clip gives the same result.
    if (isUpright && mask.isBox() && mask.children().empty() && !mask.scrollRect()) {
        const Clip clip = place.clip.within(nearest(toMask.mapRect(mask.drawnBounds())));
        if (!clip.area.isEmpty()) paintUnmasked(object, {place.matrix, place.color, clip});
        return;
    }

    // Layers cover only pixels that need painting and that both object and mask can touch.
    const QRect area = place.clip.area & reach(object, place.matrix, m_zoom) & reach(mask, toMask, m_zoom);
    if (area.isEmpty()) return;
    const QRect whole(QPoint(), area.size());
    const auto layer = [&](const QTransform &matrix, const ColorTransform &color) {
        return Place{moved(matrix, -area.topLeft()), color, {whole, whole}};
    };
    QImage content = emptyPicture(area.size()), shape = emptyPicture(area.size());
    Painter(content, whole, m_smooth, m_zoom).paintUnmasked(object, layer(place.matrix, place.color));
    // Where the mask draws counts, not in what colour.
    Painter(shape, whole, m_smooth, m_zoom).paintContent(mask, layer(toMask, {0, 0, 0, 0, 0, 0, 0, 255}));

    QPainter join(&content);
    // Multiplies the content by the alpha of the shape: where the mask drew nothing, the content
    // vanishes.
    join.setCompositionMode(QPainter::CompositionMode_DestinationIn);
    join.drawImage(0, 0, shape);
    join.end();
    // The content already carries its matrix and colour, so only the clip is handed on.
    drawPicture(content, area.topLeft(), {{}, {}, place.clip});
}

void Painter::collectChanges(Stage &stage, QRegion &region) {
    const QRect whole(QPoint(), stage.size());
    // Runs even when the whole stage changed, because it also clears the flags below.
    for (const auto &child : stage.children()) collect(*child, QTransform(), whole, false, region);
    stage.m_changedBelow = false;
    if (std::exchange(stage.m_changed, false)) region = whole;
}

// An object that changed covers all below it, with where it was and where it is.
void Painter::collect(const DisplayObject &object, const QTransform &parent, const QRect &clip, bool covered,
                      QRegion &region) {
    // Skips the whole branch, so a change deep down is found only if all its ancestors are marked
    // m_changedBelow.
    if (!object.m_changed && !object.m_changedBelow) return;
    const QTransform matrix = object.matrix() * parent;
    const bool isShown = object.m_visible && !object.isMask();
    if (!covered && (object.m_changed || object.isPaintedAsOne())) {
        covered = true;
        // Emptied once used, so an object that is now hidden doesn't add its old place again.
        region += std::exchange(object.m_shown, QRect());
        if (isShown) region += reach(object, matrix, 1) & clip;
    }
    object.m_changed = object.m_changedBelow = false;

    QRect inside = clip;
    QTransform content = matrix;
    if (object.m_extras && object.m_extras->window) {
        const QRectF &window = *object.m_extras->window;
        // Rounded outwards, unlike when painting, so that no touched pixel is left out.
        inside &= covering(matrix.mapRect(QRectF(QPointF(), window.size())));
        content = QTransform::fromTranslate(-window.x(), -window.y()) * matrix;
    }
    // Covered or hidden children add nothing to the region, but are still visited to clear their
    // flags.
    for (const auto &child : object.children()) collect(*child, content, inside, covered || !isShown, region);
}

} // namespace platform
