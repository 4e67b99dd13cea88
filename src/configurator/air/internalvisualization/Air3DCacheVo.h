#pragma once

#include "platform/skybox/GpuSkyBox.h"
#include "platform/skybox/SoftwareSkyBox.h"

namespace air {

// What one look inside leaves for the next, for the whole run: the engines, without their pictures.
class Air3DCacheVo : public virtual Object {
public:
    Ref<SkyBox> softwareSkyBox() {
        if (!m_software) m_software = make<SoftwareSkyBox>();
        return m_software;
    }
    Ref<SkyBox> gpuSkyBox() { // none on a device without one, which is found out once
        if (!m_gpu) m_gpu = GpuSkyBox::create();
        return *m_gpu;
    }

    std::optional<QPointF> orientation; // in which the software view was left

private:
    Ref<SkyBox> m_software;
    std::optional<Ref<SkyBox>> m_gpu;
};

} // namespace air
