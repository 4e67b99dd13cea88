/*
 * Wires the toolbox module together. bindToolBox registers the module class with the factory, and
 * the module's context then maps what the module is made of: the models and managers as
 * singletons, the data and view commands, and the mediators of the two menus and six lists. Each
 * of the four overrides calls its base first and adds the toolbox's own mappings on top. When the
 * module runs standalone, an extra start command sets the menu scale and puts a background behind
 * the module.
 */
#include "configurator/b2c/toolbox/ToolBoxBindings.h"

#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/b2c/toolbox/AirToolBoxCustomizationModel.h"
#include "configurator/b2c/toolbox/B2CToolBoxViewsModel.h"
#include "configurator/b2c/toolbox/CustomizationList.h"
#include "configurator/b2c/toolbox/MenuMediators.h"
#include "configurator/b2c/toolbox/ToolBoxCommands.h"

namespace b2c {

namespace {

// Does what the 360° step would have done.
class AirToolBoxStandaloneCommand : public Command {
    Inject<DisplayObjectContainer> m_module;

public:
    void execute() override {
        AirMenuPanel::scaleSizes(byDensity(1));
        B2CBackgroundUtil::addGenericBackground(m_module.ref());
    }
};

class B2CToolboxContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mappingsStandalone() override {
        AirConfiguratorCoreContext::mappingsStandalone();
        // Mapped here alone, so inside the application the scaling and the background are left to
        // the step before.
        commands().map<Event, AirToolBoxStandaloneCommand>(ConfiguratorContextModuleEvent::STARTUP_COMPLETE,
                                                           Times::Once);
    }

    // They end in this order: the menus and the side panel go while all that they use is still there.
    void mapSingletons() override {
        AirConfiguratorCoreContext::mapSingletons();
        // A singleton that the views or menus still need while they end belongs below these two.
        mapSingleton<B2CToolBoxViewsModel>();
        mapSingleton<B2CToolBoxViewController>();
        mapSingleton<B2CToolBoxHelpModel>();
        mapSingleton<AirToolBoxMenuModel>();
        mapSingleton<AirToolBoxCustomizationModel>();
        mapSingleton<ToolBoxGridModel>();
        mapSingleton<ToolBoxColorManager>();
        mapSingleton<ToolBoxRimsManager>();
        mapSingleton<ToolBoxSaddleriesManager>();
        mapSingleton<ToolBoxUniversesManager>();
        mapSingleton<AirToolBoxExteriorCustomizationManager>();
        mapSingleton<AirToolBoxInteriorCustomizationManager>();
    }

    void mapCommands() override {
        AirConfiguratorCoreContext::mapCommands();
        // Both calls map a command to PARSE_DATA_COMPLETE, the data side first: it passes on what
        // the car offers, the view side builds the menus.
        mapToolBoxDataCommands(*this);
        mapToolBoxViewCommands(*this);
    }

    void mapMediators() override {
        using View = AirModuleViewOrigin;
        AirConfiguratorCoreContext::mapMediators();
        mediators().map<B2CToolBoxMenuLeftView, B2CToolBoxMenuLeftMediator>();
        mediators().map<B2CToolBoxMenuRightView, B2CToolBoxMenuRightMediator>();
        mapList<B2CToolBoxColorView, B2CToolBoxColorMediator>(View::VISUALIZATION_COLOR);
        mapList<B2CToolBoxBiColorView, B2CToolBoxBiColorMediator>(View::VISUALIZATION_BICOLOR);
        mapList<B2CToolBoxRimsView, B2CToolBoxRimsMediator>(View::VISUALIZATION_RIMS);
        mapList<B2CToolBoxSaddleryView, B2CToolBoxSaddleryMediator>(View::VISUALIZATION_SADDLERY);
        mapList<B2CToolBoxUniversesView, B2CToolBoxUniversesMediator>(View::VISUALIZATION_UNIVERSE);
        mapList<B2CToolBoxCustomizationView, B2CToolBoxCustomizationMediator>(
            View::VISUALIZATION_CUSTOMIZATION);
    }

private:
    template <class ListView, class ListMediator> void mapList(AirModuleViewOrigin category) {
        // The category's name is the id of the list class, so a list can be asked for by category
        // without naming its type. A new list needs both lines: the id to be made, the mediator to
        // be driven.
        MortiseFactory::getInstance().setClassById<ListView>(category.name());
        mediators().map<ListView, ListMediator>();
    }
};

class B2CToolboxModule : public ModuleOf<B2CToolboxContext, IToolBoxModule> {};

} // namespace

// The binding goes to the global factory and not to the context passed in.
void bindToolBox(Context &) { MortiseFactory::getInstance().setClass<IToolBoxModule, B2CToolboxModule>(); }

} // namespace b2c
