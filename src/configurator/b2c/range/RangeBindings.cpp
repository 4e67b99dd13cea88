#include "configurator/b2c/range/RangeBindings.h"

#include "configurator/air/core/browse/BrowseEvents.h"
#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/b2c/range/AirCarChooserGridModel.h"
#include "configurator/b2c/range/B2CCarChooserViewMediator.h"
#include "configurator/b2c/range/RangeCommands.h"

namespace b2c {

namespace {

class B2CCarChooserContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mapSingletons() override {
        AirConfiguratorCoreContext::mapSingletons();
        mapSingleton<CarChooserModel>();
    }

    void mapCommands() override {
        AirConfiguratorCoreContext::mapCommands();
        using Start = ConfiguratorContextModuleEvent;
        using Button = B2CCarChooserEvent;
        auto &context = commands();
        context.map<Start, AwaitFamiliesCommand>(Start::STARTUP_COMPLETE, Times::Once);
        moduleCommands().map<AirBrowseEvent, CarChooserModuleAnimCompleteCommand>(
            AirBrowseEvent::MODULE_ANIMATION_COMPLETE);
        context.map<CarChooserModelEvent, SelectModelCommand>(CarChooserModelEvent::SELECT_MODEL);
        context.map<Button, B2CCarChooserOpenLegalsCommand>(Button::OPEN_LEGALS);
        context.map<Button, AirCarFamiliesOpenSettingsCommand>(Button::OPEN_SETTINGS);
    }

    void mapMediators() override {
        AirConfiguratorCoreContext::mapMediators();
        mediators().map<B2CCarChooserView, B2CCarChooserViewMediator>();
    }
};

class B2CCarChooserModule : public ModuleOf<B2CCarChooserContext, ICarFamiliesChooserModule> {};

} // namespace

void bindRange(Context &) {
    auto &factory = MortiseFactory::getInstance();
    factory.setClass<ICarFamiliesChooserModule, B2CCarChooserModule>();
    factory.setClass<IAirCarChooserGridModel, AirCarChooserGridModel>();
}

} // namespace b2c
