/*
 * Steers the GPU view with an eye on a ball, whose yaw and pitch are turned into a camera at its
 * centre. Drags and the return tween both move that ball, so the tween is stopped before a drag or
 * another return begins.
 */
#include "configurator/air/internalvisualization/AirKaleoSkyBoxView.h"

namespace air {

namespace {
constexpr double FIELD_OF_VIEW_MIN = 0.8, FIELD_OF_VIEW_MAX = 1.2;
constexpr double STEP = 0.0015;   // radians for a pixel
constexpr double EPSILON = 0.001; // keeps the eye off the poles
constexpr double RETURN_SECONDS = 0.3;
} // namespace

using ArcBall = AirKaleoArcBallController;

// The bounds keep the pitch between 0.001 and about 3.1406, whether a finger or the tween sets it.
void ArcBall::setPitch(double pitch) { m_pitch = std::clamp(pitch, EPSILON, M_PI - EPSILON); }

void ArcBall::turn(QPointF pixels) {
    // A drag of 1000 pixels turns the eye by 1.5 radians, about 86 degrees.
    setYaw(m_yaw + pixels.x() * STEP);
    setPitch(m_pitch + pixels.y() * STEP);
}

// The wide lens is the larger number here, since zooming in narrows the field of view.
AirKaleoSkyBoxView::AirKaleoSkyBoxView(const Ref<SkyBox> &engine)
    : AirAbstractSkyBoxView(engine, FIELD_OF_VIEW_MAX, FIELD_OF_VIEW_MIN) {}

SkyCamera AirKaleoSkyBoxView::camera() const {
    // At the start yaw and pitch come to 0 and -30 degrees. The scale is half the height over the
    // tangent of half the angle: 384 / tan(0.6) is about 561 at the widest and 384 / tan(0.4)
    // about 908 at the narrowest, before the screen's scale.
    return {ArcBall::START_YAW - m_arcBall->yaw(), m_arcBall->pitch() - M_PI / 2,
            MOCKUP_HEIGHT * screenScale() / 2 / std::tan(lens() / 2)};
}

// The finger stops what turns by itself.
void AirKaleoSkyBoxView::startMouseDrag() {
    Tween::killAll(m_arcBall);
    AirAbstractSkyBoxView::startMouseDrag();
}

void AirKaleoSkyBoxView::dragged(QPointF pixels) {
    if (!zoomActive()) m_arcBall->turn(pixels);
}

void AirKaleoSkyBoxView::goToStartPosition(const Callback<> &complete) {
    stopMouseDrag();
    Tween::killAll(m_arcBall);
    tween(m_arcBall, RETURN_SECONDS)
        .property(&ArcBall::yaw, &ArcBall::setYaw, ArcBall::START_YAW)
        .property(&ArcBall::pitch, &ArcBall::setPitch, ArcBall::START_PITCH)
        .onUpdate(Handler{this, [this] { frameRender(); }})
        .onComplete(complete);
}

void AirKaleoSkyBoxView::dispose() {
    // The tween draws through this view at each step, so it has to end before the base is disposed
    // of.
    Tween::killAll(m_arcBall);
    AirAbstractSkyBoxView::dispose();
}

} // namespace air
