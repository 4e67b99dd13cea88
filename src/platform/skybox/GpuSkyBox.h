#pragma once

#include "platform/skybox/SkyBox.h"

namespace platform {

// Draws a cube texture with OpenGL, away from the screen, and reads the picture back.
class GpuSkyBox : public SkyBox {
public:
    static Ref<GpuSkyBox> create(); // none where there is no OpenGL that can do it

    class Device;
    explicit GpuSkyBox(std::unique_ptr<Device> device);
    ~GpuSkyBox() override;

protected:
    void load(const Faces &faces) override;
    void draw(const SkyCamera::Rays &rays, QImage &picture) override;

private:
    const std::unique_ptr<Device> m_device;
};

} // namespace platform
