/*
 * Wires the context of one turntable: a model of its own, the mediator of its view and the
 * commands that pass outside events on to that model. The start and the taps come over the
 * context's own command map, while picture traffic and bookmarks come over the module map, shared
 * with other modules. The commands that take pictures therefore compare tournetteId before they
 * touch the model.
 */
#include "configurator/air/externalvisualization/AirExternalVisualizationModule.h"

#include "configurator/air/externalvisualization/AirDragVisuMediator.h"
#include "configurator/air/externalvisualization/ExternalVisualizationCommands.h"
#include "configurator/air/visualization/AirVisualizationTouchTapCommand.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"

namespace air {

void AirExternalVisualizationContext::mappingsStandalone() {
    AirConfiguratorCoreContext::mappingsStandalone();
    // Once, so that a later configuration doesn't ask for the pictures a second time from here.
    moduleCommands().map<ConfiguratorApiServiceImplEvent, AirExternalVisualizationStandaloneCommand>(
        ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE, Times::Once);
}

void AirExternalVisualizationContext::mapSingletons() {
    AirConfiguratorCoreContext::mapSingletons();
    mapSingleton<AirExternalVisualizationModel>();
}

void AirExternalVisualizationContext::mapCommands() {
    AirConfiguratorCoreContext::mapCommands();
    commands().map<ConfiguratorContextModuleEvent, AirExternalVisualizationStartupCommand>(
        ConfiguratorContextModuleEvent::STARTUP_COMPLETE, Times::Once);
    commands().map<AirVisualizationTouchEvent, AirVisualizationTouchTapCommand>(
        AirVisualizationTouchEvent::TOUCH_TAP);

    using Images = AirImagesVisualizationEvent;
    // Success and both kinds of failure end in the same command, which doesn't read the event but
    // asks the images model how the batch stands.
    moduleCommands().map<Images, AirExternalVisualizationSetupModelCommand>(Images::EXTERNAL_BATCH_RESULT);
    moduleCommands().map<Images, AirExternalVisualizationSetupModelCommand>(Images::EXTERNAL_CALL_FAIL);
    moduleCommands().map<Images, AirExternalVisualizationSetupModelCommand>(Images::EXTERNAL_EMBEDDED_FAIL);
    moduleCommands().map<Images, AirExternalVisualizationSetEndedCommand>(Images::EXTERNAL_IMAGES_COMPLETE);
    moduleCommands().map<Images, AirExternalVisualizationImageLoadedCommand>(Images::EXTERNAL_IMAGE_RESULT);
    moduleCommands().map<Images, AirExternalVisualizationImageErrorCommand>(Images::EXTERNAL_IMAGE_ERROR);
    moduleCommands().map<Images, AirExternalVisualizationBookmarkRequestCommand>(
        Images::VISUALIZATION_BOOKMARK_REQUEST);
    moduleCommands().map<AirBookmarksVisualizationEvent, AirExtVisuSetupBookmarksAvailCommand>(
        AirBookmarksVisualizationEvent::VISUALIZATION_EXTERNAL_BOOKMARKS_AVAILABLE_SETUP);
}

void AirExternalVisualizationContext::mapMediators() {
    AirConfiguratorCoreContext::mapMediators();
    mediators().map<AirDragVisuView, AirDragVisuMediator>();
}

void AirExternalVisualizationModule::setDisableUpdateImageBatch(bool disabled) {
    // Without a context there is no model yet, and the request is dropped, not kept for later.
    if (context())
        context()->injector().get<AirExternalVisualizationModel>()->setDisableUpdateImageBatch(disabled);
}

} // namespace air
