/*
 * Wires the home screen together: its models, the commands that answer its events, and the
 * mediators of its views. Startup and the home events come through the context's command map,
 * while the answers of services, browsing, images and layers come through the module's. Several
 * events share a command, so that success and failure, or two ways to the same state, are handled
 * in one place.
 */
#include "configurator/b2c/home/B2CHomeModule.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/b2c/footer/LeadCommands.h"
#include "configurator/b2c/home/HomeCommands.h"
#include "configurator/b2c/home/HomeMediators.h"
#include "configurator/b2c/webpopin/OpenPopinWebViewCommand.h"
#include "configurator/common/core/events/LinkEvents.h"

namespace b2c {

void B2CHomeContext::mapSingletons() {
    // The base class maps its own first, here and in the two methods below, and home adds to that.
    AirConfiguratorCoreContext::mapSingletons();
    mapSingleton<B2CHomeHelpModel>();
    mapSingleton<B2CHomeModel>();
    // Mapped under the interface, so that whoever asks for the common footer model gets home's
    // one.
    mapSingleton<ICommonFooterModel, B2CHomeFooterModel>();
}

void B2CHomeContext::mapCommands() {
    AirConfiguratorCoreContext::mapCommands();
    using Start = ConfiguratorContextModuleEvent;
    using Link = GetConfFromURIServiceEvent;
    using Answer = ConfiguratorApiServiceImplEvent;
    auto &context = commands();
    auto &module = moduleCommands();

    // Both startup commands run a single time, as does the one for the submodule that is ready.
    context.map<Start, HomeInitVisualizationPropertiesCommand>(Start::STARTUP_COMPLETE, Times::Once);
    context.map<Start, B2CHomeStartupCommand>(Start::STARTUP_COMPLETE, Times::Once);
    module.map<AirSubModuleEvent, HomeSubModuleReadyCommand>(AirSubModuleEvent::READY, Times::Once);
    // Runs after each module animation, whereas the loading of the images, mapped to the same
    // event below, happens after the first one only.
    module.map<AirBrowseEvent, B2CHomeModuleAnimCompleteCommand>(AirBrowseEvent::MODULE_ANIMATION_COMPLETE);
    module.map<AirBrowseEvent, LoadVisuHomeImagesCommand>(AirBrowseEvent::MODULE_ANIMATION_COMPLETE,
                                                          Times::Once);

    using Images = AirImagesVisualizationEvent;
    module.map<Images, LoadVisuFromURIFailedCommand>(Images::EXTERNAL_FROM_URI_CALL_FAIL);
    module.map<Images, VisuHomeImageCompleteCommand>(Images::EXTERNAL_IMAGES_COMPLETE);

    context.map<HomeEvent, B2CHomeGetConfigFromKeyCommand>(HomeEvent::GET_CONFIGURATION_FROM_KEY);
    module.map<AirSelectLocaleEvent, B2CHomeGetConfigFromKeyCommand>(
        AirSelectLocaleEvent::RESULT_REFRESH_LOCALE); // when home came there was perhaps no server
    // The same command takes the answer and the error, so it has to tell the two apart itself. The
    // result and the fault of a configuration from a URI are paired in the same way.
    module.map<Answer, B2CHomeGetConfigResultCommand>(Answer::GET_INIT_CONFIGURATION_COMPLETE);
    module.map<Answer, B2CHomeGetConfigResultCommand>(Answer::GET_INIT_CONFIGURATION_ERROR);
    module.map<Link, B2CHomeGetFromUriResultCommand>(Link::GET_CONFIGURATION_FROM_URI_RESULT);
    // Two events lead to the same command: the closing of the web popin and the opening of the
    // configurator.
    module.map<PopinWebViewEvent, EnableImagesBatchCommand>(PopinWebViewEvent::CLOSE_POPIN_WEBVIEW);
    module.map<AirLayerEvent, EnableImagesBatchCommand>(AirLayerEvent::OPEN_CONFIGURATOR);
    module.map<Link, B2CHomeGetFromUriResultCommand>(Link::GET_CONFIGURATION_FROM_URI_FAULT);
    context.map<HomeEvent, B2CBuildFooterCommand>(HomeEvent::BUILD_FOOTER);

    context.map<HomeEvent, OpenNewConfigurationCommand>(HomeEvent::OPEN_NEW_CONFIGURATION);
    context.map<HomeEvent, OpenVehicleConfigurationCommand>(HomeEvent::OPEN_VEHICLE_CONFIGURATION);
    mapLeadCommands(context);
}

void B2CHomeContext::mapMediators() {
    AirConfiguratorCoreContext::mapMediators();
    // A mediator is bound to a view's type, so the bar inside the footer has one besides the
    // footer's own.
    mediators().map<B2CHorizontalBarWrapper, B2CHorizontalBarWrapperMediator>();
    mediators().map<AirHelpButtonView, AirHelpButtonMediator>();
    mediators().map<B2CHomeView, B2CHomeMediator>();
    mediators().map<B2CHomeFooterView, B2CHomeFooterMediator>();
}

} // namespace b2c
