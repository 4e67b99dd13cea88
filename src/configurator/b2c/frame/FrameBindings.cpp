/*
 * Registers the frame's classes with the factory, and its commands and mediator with the root
 * context. The two functions are separate because the root view asks the factory for its help
 * controller while it is being constructed.
 */
#include "configurator/b2c/frame/FrameBindings.h"

#include "configurator/b2c/frame/AirApplicationMediator.h"
#include "configurator/b2c/frame/B2CApplicationViewController.h"
#include "configurator/b2c/frame/HelpCommands.h"
#include "configurator/b2c/frame/LayerCommands.h"
#include "configurator/b2c/frame/OffCanvas.h"

namespace b2c {

void bindFrameClasses() {
    auto &factory = MortiseFactory::getInstance();
    factory.setClass<IOffCanvas, OffCanvas>();
    factory.setClass<IB2CControllerHelpElementViews, B2CControllerHelpElementViews>();
    factory.setClass<IB2CHelpElementView, B2CHelpElementView>();
}

void bindFrame(Context &root) {
    auto &moduleCommands = root.moduleCommands();
    mapLayerCommands(moduleCommands);
    mapHelpCommands(moduleCommands);
    // Mapped on the root's own commands, whereas the layer and help commands above go to the map
    // for module events.
    root.commands().map<AirDesktopOrientionChangeEvent, AirCheckOrientationCommand>(
        AirDesktopOrientionChangeEvent::ORIENTATION_CHANGE);
    root.mediators().map<B2CApplicationViewController, AirApplicationMediator>();
}

} // namespace b2c
