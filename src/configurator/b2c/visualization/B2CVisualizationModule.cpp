/*
 * Wires the 360° step by adding its singletons, commands and mediators to those of the base
 * context, which come first in each method. What belongs to the way in is mostly mapped for a
 * single run, while swaps of side, other pictures and another decor are answered as often as they
 * come. Some events run two commands, one for the views and one for the theme.
 */
#include "configurator/b2c/visualization/B2CVisualizationModule.h"

#include "configurator/b2c/visualization/VisualizationStepCommands.h"
#include "configurator/b2c/visualization/VisualizationViewControllerMediator.h"
#include "configurator/common/core/data/DataCommands.h"

namespace b2c {

void B2CVisualizationContext::mapSingletons() {
    AirConfiguratorCoreContext::mapSingletons();
    // The commands and the mediator have to meet the same view and the same model.
    mapSingleton<B2CVisualizationViewController>();
    mapSingleton<VisualizationModel>();
}

void B2CVisualizationContext::mapCommands() {
    AirConfiguratorCoreContext::mapCommands();
    using Start = ConfiguratorContextModuleEvent;
    using Swap = AirSwapVisualizationEvent;
    using Visual = CarVisualChangeEvent;
    using Browse = AirBrowseEvent;
    auto &context = commands();
    auto &module = moduleCommands();

    // Mapped ahead of the startup command, which asks for the first pictures: the tour has to be
    // named by then.
    context.map<Start, VisuInitVisualizationPropertiesCommand>(Start::STARTUP_COMPLETE, Times::Once);
    context.map<Start, B2CVisualizationStartupCommand>(Start::STARTUP_COMPLETE, Times::Once);
    // Alone it starts only after the navigation has named its view.
    if (standalone) context.map<Start, ShowCurrentSideCommand>(Start::STARTUP_COMPLETE, Times::Once);
    module.map<AirSubModuleEvent, AirVisualizationSubModuleReadyCommand>(AirSubModuleEvent::READY,
                                                                         Times::Once);
    // The first request counts, wherever it comes from; B2CVisuAnimationCompleteCommand sends one
    // itself if the footer layer is still empty.
    module.map<Browse, B2CVisuAddFooterCommand>(Browse::GET_MODULE_BITMAP_DATA_IN, Times::Once);
    // Not limited to one run, for a slide may end before the step is ready; the command notes in
    // the model when it has had its turn.
    module.map<Browse, B2CVisuAnimationCompleteCommand>(Browse::MODULE_ANIMATION_COMPLETE);
    context.map<GetVisualizationDataEvent, GetVisualizationDataCommand>(
        GetVisualizationDataEvent::GET_VISU_DATA, Times::Once);

    module.map<Browse, AirInternalExternalBrowseViewCommand>(Browse::CHANGE_VIEW);
    // Asking for the other side is just tracked here; the views follow on VISU_CHANGED.
    module.map<Swap, VisuTrackSwapCommand>(Swap::SWAP_VISU);
    module.map<Swap, VisuChangedCommand>(Swap::VISU_CHANGED);
    module.map<Swap, AirSwapVisualizationViewsCommand>(Swap::VISU_CHANGED);

    // Another decor goes the way of another car: its command sends CHANGE_VISUAL, which is mapped
    // next.
    module.map<Swap, AirVisualizationDecorChangedCommand>(Swap::DECOR_CHANGED);
    module.map<Visual, AirCarVisualizationChangeCommand>(Visual::CHANGE_VISUAL);
    module.map<Visual, VisuChangedCommand>(Visual::VISUAL_CHANGED);
}

void B2CVisualizationContext::mapMediators() {
    AirConfiguratorCoreContext::mapMediators();
    mediators().map<B2CVisualizationViewController, VisualizationViewControllerMediator>();
    mediators().map<AirHelpButtonView, AirHelpButtonMediator>();
}

} // namespace b2c
