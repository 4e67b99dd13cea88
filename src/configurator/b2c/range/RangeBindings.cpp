/*
 * Wires the range screen together and registers it as the module for choosing a family or model.
 * The context starts with AwaitFamiliesCommand, and its maps tie the mediator's events to the
 * commands that carry them out.
 */
#include "configurator/b2c/range/RangeBindings.h"

#include "configurator/air/core/browse/BrowseEvents.h"
#include "configurator/air/core/view/OneViewContext.h"
#include "configurator/b2c/range/B2CCarChooserViewMediator.h"
#include "configurator/b2c/range/RangeCommands.h"

namespace b2c {

namespace {

class B2CCarChooserContext
    : public OneViewContext<AwaitFamiliesCommand, B2CCarChooserView, B2CCarChooserViewMediator> {
public:
    using OneViewContext::OneViewContext;

protected:
    void mapSingletons() override {
        OneViewContext::mapSingletons();
        // One instance for the context: the startup command fills the same model that the mediator
        // reads.
        mapSingleton<CarChooserModel>();
        mapSingleton<RangePricesDelegate>();
    }

    void mapCommands() override {
        OneViewContext::mapCommands();
        using Button = B2CCarChooserEvent;
        auto &context = commands();
        // Mapped on the modules' bus, where this event travels; the others below stay within the
        // context.
        moduleCommands().map<AirBrowseEvent, CarChooserModuleAnimCompleteCommand>(
            AirBrowseEvent::MODULE_ANIMATION_COMPLETE);
        context.map<CarChooserModelEvent, SelectModelCommand>(CarChooserModelEvent::SELECT_MODEL);
        context.map<Button, B2CCarChooserOpenLegalsCommand>(Button::OPEN_LEGALS);
        context.map<Button, AirCarFamiliesOpenSettingsCommand>(Button::OPEN_SETTINGS);
    }
};

class B2CCarChooserModule : public ModuleOf<B2CCarChooserContext, ICarFamiliesChooserModule> {};

} // namespace

void bindRange(Context &root) {
    // Held by the root and not by the screen's context, so known prices outlast one visit.
    root.injector().mapSingleton<KnownPrices>();
    auto &factory = MortiseFactory::getInstance();
    factory.setClass<ICarFamiliesChooserModule, B2CCarChooserModule>();
}

} // namespace b2c
