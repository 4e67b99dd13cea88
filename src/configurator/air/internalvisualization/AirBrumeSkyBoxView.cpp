/*
 * Translates the drag's position into the camera of the software engine and keeps that position
 * between views. What created() takes from the shared cache, dispose() has put there, and START
 * serves while the cache has none. Fingers and the return tween both change the same drag, so each
 * of them stops the tween before it takes over.
 */
#include "configurator/air/internalvisualization/AirBrumeSkyBoxView.h"

#include <QtMath>

namespace air {

namespace {
constexpr double FOCUS_MIN = 700, FOCUS_MAX = 1000;
constexpr double ZOOM = 0.8; // pixels of the mockup for a unit of focus
constexpr QPointF START(0, 30);
constexpr double RETURN_SECONDS = 0.5;
} // namespace

AirBrumeSkyBoxView::AirBrumeSkyBoxView(const Ref<Air3DCacheVo> &cache)
    : AirAbstractSkyBoxView(cache->softwareSkyBox(), FOCUS_MIN, FOCUS_MAX)
    , m_cache(cache) {}

void AirBrumeSkyBoxView::created() {
    AirAbstractSkyBoxView::created();
    const QPointF start = m_cache->orientation.value_or(START);
    m_drag->minY = -90;
    m_drag->maxY = 90;
    m_drag->init(start.x(), start.y());
}

SkyCamera AirBrumeSkyBoxView::camera() const {
    // The drag counts downwards, so its sign turns: 30 degrees down give a pitch of about -0.52
    // radians. The scale runs from 0.8 * 700 = 560 to 0.8 * 1000 = 800, times the screen's own.
    return {qDegreesToRadians(m_drag->posX()), qDegreesToRadians(-m_drag->posY()),
            ZOOM * lens() * screenScale()};
}

void AirBrumeSkyBoxView::clear() {
    QImage blank(1, 1, QImage::Format_RGB32);
    blank.fill(Qt::red);
    SkyBox::Faces faces;
    faces.fill(blank);
    update(faces);
}

// The finger stops what turns by itself.
void AirBrumeSkyBoxView::startMouseDrag() {
    Tween::killAll(m_drag);
    m_drag->init(m_drag->posX(), m_drag->posY());
    AirAbstractSkyBoxView::startMouseDrag();
}

void AirBrumeSkyBoxView::goToStartPosition(const Callback<> &complete) {
    using Drag = DragViewController;
    stopMouseDrag();
    Tween::killAll(m_drag);
    // Whole turns are dropped, else the camera would spin back through each of them. The sign
    // stays: 750 becomes 30 and -400 becomes -40.
    m_drag->init(std::fmod(m_drag->posX(), 360), m_drag->posY());
    tween(m_drag, RETURN_SECONDS)
        .property(&Drag::dragX, &Drag::setDragX, START.x())
        .property(&Drag::dragY, &Drag::setDragY, START.y())
        .onUpdate(Handler{this, [this] { updateDragPosition(); }})
        .onComplete(complete);
}

void AirBrumeSkyBoxView::dispose() {
    if (!isRetired()) m_cache->orientation = QPointF(m_drag->posX(), m_drag->posY());
    AirAbstractSkyBoxView::dispose();
}

} // namespace air
