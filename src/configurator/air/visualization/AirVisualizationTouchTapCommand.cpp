/*
 * Answers a tap by the state of the browse model: nothing on a phone, back to the origin module
 * while a view is open, otherwise the interface is toggled.
 */
#include "configurator/air/visualization/AirVisualizationTouchTapCommand.h"

#include "configurator/air/core/layers/LayerEvents.h"

namespace air {

void AirVisualizationTouchTapCommand::execute() {
    AirConfiguratorCoreModel &model = AirConfiguratorCoreModel::of(*m_coreModel);
    if (model.platform == AirPlatformConst::PHONE) return;
    if (m_browseModel->currentViewOrigin())
        return dispatchToModules(AirBrowseShortcut::browseToModule(m_browseModel->currentModuleOrigin()));
    // Flipped first, since the event is chosen by the new value.
    model.interfaceHided = !model.interfaceHided;
    dispatchToModules<AirLayerEvent>(model.interfaceHided ? AirLayerEvent::HIDE_INTERFACE
                                                          : AirLayerEvent::SHOW_INTERFACE);
}

} // namespace air
