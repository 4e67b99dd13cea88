#pragma once

#include "configurator/air/internalvisualization/AirAbstractSkyBoxView.h"

namespace air {

// An eye on a ball, looking at its centre. Yaw is its place around the upright axis, pitch the angle from the
// top; both are radians.
class AirKaleoArcBallController : public virtual Object {
public:
    static constexpr double START_YAW = -M_PI / 2, START_PITCH = M_PI / 3; // the front, from 30° above

    double yaw() const { return m_yaw; }
    void setYaw(double yaw) { m_yaw = yaw; }
    double pitch() const { return m_pitch; }
    void setPitch(double pitch);
    void turn(QPointF pixels);

private:
    double m_yaw = START_YAW, m_pitch = START_PITCH;
};

// The interior on the GPU. Its lens is the field of view from top to bottom of the mockup; while it is zoomed
// in, it does not turn.
class AirKaleoSkyBoxView : public AirAbstractSkyBoxView {
public:
    explicit AirKaleoSkyBoxView(const Ref<SkyBox> &engine);

    void startMouseDrag() override;
    void goToStartPosition(const Callback<> &complete) override;
    SkyCamera camera() const override;

    void dispose() override;

protected:
    double magnified(double factor) const override { return lens() / factor; }
    void dragged(QPointF pixels) override;

private:
    const Ref<AirKaleoArcBallController> m_arcBall = make<AirKaleoArcBallController>();
};

} // namespace air
