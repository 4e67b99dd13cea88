#pragma once

#include "configurator/air/visualization/AirImageVisualizationVo.h"
#include "mortise/core/display/MortiseSprite.h"

namespace air {

// A ring in the model's colour with an arc for each view of the turntable: an arc is full when its picture
// has come.
class AirCompassPriorityExternalVisualizationLoader : public MortiseSprite {
public:
    AirCompassPriorityExternalVisualizationLoader();

    void init(int count, const VisualizationImages &images = {}); // those that are there already are full
    void change();                                                // a new set is on its way
    void completeSteps(const Ref<AirImageVisualizationVo> &image);

    void dispose() override;

private:
    static Ref<Shape> arc(int index, int count);

    Ref<Sprite> m_ring = make<Sprite>();
};

} // namespace air
