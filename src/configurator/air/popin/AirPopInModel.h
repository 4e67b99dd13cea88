#pragma once

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/popin/PopInTemplate.h"
#include "configurator/common/core/context/ConfiguratorActor.h"

namespace air {

class AirPopInCoreView;

// The open frames, and the measures that all pop-ins share. Widths follow the screen's width, heights its
// height.
class AirPopInModel : public ConfiguratorActor {
public:
    static double relativeWidth(double designPixels);
    static double relativeHeight(double designPixels);

    static constexpr double BUTTON_MIN_WIDTH = 180; // pixels of any screen
    static constexpr double BACKGROUND_ALPHA = 0.6;
    static constexpr QRgb BACKGROUND_COLOR = AirColorConst::WHITE;
    static constexpr QRgb BUTTON_TEXT_COLOR_DEFAULT = AirColorConst::WHITE;

    Ref<AirPopInCoreView> createPopIn(const Ref<ITemplatePopIn> &content, const Ref<MediatorMap> &mediatorMap,
                                      bool backgroundCancelEnabled);
    Ref<AirPopInCoreView> removePopIn(const QString &id); // empty when it is gone already
    std::vector<Ref<AirPopInCoreView>> removeAllPopins();

private:
    int m_nextId = 0; // never used twice
    std::vector<Ref<AirPopInCoreView>> m_frames;
};

} // namespace air
