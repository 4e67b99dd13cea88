#pragma once

#include "configurator/air/internalvisualization/Air3DCacheVo.h"
#include "configurator/air/internalvisualization/AirAbstractSkyBoxView.h"

namespace air {

// The interior on the software engine. The drag's position is the camera's, in degrees to the right and down;
// it starts where the last such view was left.
class AirBrumeSkyBoxView : public AirAbstractSkyBoxView {
public:
    explicit AirBrumeSkyBoxView(const Ref<Air3DCacheVo> &cache);
    void created() override;

    void cloneCurrent() override { freeze(); } // else two cubes would be in memory
    void clear() override;
    void startMouseDrag() override;
    void goToStartPosition(const Callback<> &complete) override;
    SkyCamera camera() const override;

    void dispose() override;

protected:
    double magnified(double factor) const override { return lens() * factor; }

private:
    const Ref<Air3DCacheVo> m_cache;
};

} // namespace air
