/*
 * Gives the commands one place to reach all the toolbox's managers and the sizes of their lists.
 * It picks the customization manager for the side of the car that shows and passes a refresh on to
 * all six.
 */
#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/toolbox/AirToolBoxCustomizationManager.h"
#include "configurator/b2c/toolbox/CategoryManagers.h"

namespace b2c {

// The six managers, and the sizes of their lists.
class ToolBoxGridModel : public ConfiguratorActor {
public:
    // A seventh manager would also need its singleton mapping, its line in refreshData and its
    // part in the parse command.
    Inject<ToolBoxColorManager> colorsManager;
    Inject<ToolBoxRimsManager> rimsManager;
    Inject<ToolBoxSaddleriesManager> saddleriesManager;
    Inject<AirToolBoxExteriorCustomizationManager> exteriorCustomizationsManager;
    Inject<AirToolBoxInteriorCustomizationManager> interiorCustomizationsManager;
    Inject<ToolBoxUniversesManager> universesManager;

    Ref<AirToolBoxCustomizationManager> customizationsManager(bool exterior) const {
        // Two returns and no conditional expression: the refs have different types, and each
        // converts to the common base on its way out.
        if (exterior) return exteriorCustomizationsManager.ref();
        return interiorCustomizationsManager.ref();
    }
    Ref<AirToolBoxCustomizationManager> currentCustomizationsManager() const { // of the side that shows
        // Asked anew at each call. A manager kept by the caller stays that of the old side after a
        // swap.
        return customizationsManager(m_browseModel->externalVisualizationViewEnabled());
    }

    // Static, so that a view can be measured without the model at hand.
    static int widthToolBox() { return toInt(byDensity(148)); }
    static int heightItemGrid() { return toInt(byDensity(161)); }
    static int heightItemGridMore() { return toInt(byDensity(60)); }

    void refreshData() const {
        colorsManager->refreshData();
        rimsManager->refreshData();
        saddleriesManager->refreshData();
        exteriorCustomizationsManager->refreshData();
        interiorCustomizationsManager->refreshData();
        universesManager->refreshData();
    }

private:
    Inject<IAirBrowseModel> m_browseModel;
};

} // namespace b2c
