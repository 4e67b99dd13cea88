#pragma once

#include <QThreadPool>

#include "platform/skybox/SkyBox.h"

namespace platform {

// Draws on the processor, with as many of its cores as help.
class SoftwareSkyBox : public SkyBox {
public:
    static constexpr int MOST_THREADS = 4;
    explicit SoftwareSkyBox(int threads = MOST_THREADS);

protected:
    void load(const Faces &faces) override { m_faces = faces; }
    void draw(const SkyCamera::Rays &rays, QImage &picture) override;

private:
    Faces m_faces;
    const int m_helpers; // beside the calling thread
    QThreadPool m_pool;  // its own: a frame must not wait behind pictures that are being decoded
};

} // namespace platform
