#pragma once

#include "configurator/air/core/help/AirHelpButtonView.h"
#include "configurator/air/core/view/AirViewLayer.h"
#include "configurator/air/externalvisualization/AirExternalVisualizationModule.h"
#include "configurator/air/internalvisualization/AirInternalVisualizationModule.h"
#include "configurator/air/visualization/AirCompassPriorityExternalVisualizationLoader.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"

namespace b2c {

// What the step shows, from the bottom up: the car from outside or inside, the side that fades away, the
// footer, the toolbox. A side starts when it first shows, and lives on while it is off the stage.
class B2CVisualizationViewController : public AirViewLayer {
public:
    void init();
    void addModules(); // the toolbox, where the edition has one

    void addExternal() { showSide(m_externalLayer); }
    void addInternal() { showSide(m_internalLayer); }
    void stopInteractions() { m_visual->setMouseChildren(false); }
    void restartInteractions() { m_visual->setMouseChildren(true); }
    void cabinReady();
    void cabinMissing(); // it is still tried

    // The two signs of loading share one place, or wait for the cabin in the middle; the compass shows only
    // outside, and goes first there as soon as it has something to tell.
    const Ref<AirCompassPriorityExternalVisualizationLoader> &compass() const { return m_compass; }
    void setExternalLoading(bool loading);
    void viewLoaded(const Ref<AirImageVisualizationVo> &image);
    void setInternalLoading(bool loading);
    void setToolboxLoading(bool loading); // there is none before it has its data
    void placeLoaders();                  // a side panel changes their place

    const Ref<AirViewLayer> &footerLayer() const { return m_footerLayer; }
    const Ref<AirHelpButtonView> &buttonHelp() const { return m_buttonHelp; } // placed, but in no layer

    void dispose() override;

private:
    void showSide(const Ref<AirViewLayer> &side);
    void coverWithPicture();
    void uncover();
    bool isCabinAwaited() const { return m_side == m_internalLayer && !m_hasCabin; }
    bool isInHalfLight() const;
    void showLoaders();

    const Ref<AirViewLayer> m_visual = make<AirViewLayer>(), m_animationLayer = make<AirViewLayer>();
    const Ref<AirViewLayer> m_externalLayer = make<AirViewLayer>(), m_internalLayer = make<AirViewLayer>();
    const Ref<AirViewLayer> m_loaderLayer = make<AirViewLayer>(), m_footerLayer = make<AirViewLayer>();
    const Ref<AirHelpButtonView> m_buttonHelp = make<AirHelpButtonView>();
    const Ref<AirCompassPriorityExternalVisualizationLoader> m_compass =
        make<AirCompassPriorityExternalVisualizationLoader>();
    const Ref<AirGlobalLoader> m_spinner = make<AirGlobalLoader>();
    Ref<AirViewLayer> m_side;
    bool m_isInit = false, m_isExternalLoading = false, m_isInternalLoading = false,
         m_isToolboxLoading = false, m_hasNewView = false, m_hasCabin = false;
};

} // namespace b2c
