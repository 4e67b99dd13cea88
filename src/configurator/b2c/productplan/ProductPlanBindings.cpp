/*
 * Registers the page with the framework in two stages. At root level, the route is mapped and the
 * module's class is named for its interface, so that whoever asks for the interface gets this
 * page. The module's own context then maps the models, commands and mediators, and in each stage
 * the core's mappings are made before the page's are added.
 */
#include "configurator/b2c/productplan/ProductPlanBindings.h"

#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/b2c/footer/LeadCommands.h"
#include "configurator/b2c/navigation/EditionModules.h"
#include "configurator/b2c/productplan/ExteriorVisual.h"
#include "configurator/b2c/productplan/GalleryTab.h"
#include "configurator/b2c/productplan/PresentationTab.h"
#include "configurator/b2c/productplan/ProductPlanCommands.h"
#include "configurator/b2c/productplan/ProductPlanRoute.h"
#include "configurator/b2c/productplan/ProductPlanTabs.h"
#include "configurator/b2c/productplan/SpecificationTab.h"

namespace b2c {

namespace {

class B2CProductPlanContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mapSingletons() override {
        AirConfiguratorCoreContext::mapSingletons();
        mapSingleton<B2CProductPlanModel>();
        // The commands inject the tabs model and the footer model by their interfaces, so the
        // interface has to be the key here and not the class.
        mapSingleton<IAirTabsModel, B2CProductPlanTabsModel>();
        mapSingleton<B2CProductPlanViewsModel>();
        mapSingleton<B2CProductPlanHelpModel>();
        mapSingleton<ICommonFooterModel, B2CProductPlanFooterModel>();
    }

    void mapCommands() override {
        AirConfiguratorCoreContext::mapCommands();
        // The flag is handed on because it decides which event starts the page and whether the
        // document must first be fetched.
        mapProductPlanCommands(*this, standalone);
        mapLeadCommands(commands());
    }

    void mapMediators() override {
        AirConfiguratorCoreContext::mapMediators();
        auto &views = mediators();
        views.map<B2CProductPlanExternalVisualizationView, B2CProductPlanExternalVisualizationMediator>();
        views.map<B2CProductPlanTabsView, B2CProductPlanTabsMediator>();
        // The three tab contents are the classes that B2CProductPlanModel gives to its tab
        // buttons. Another tab needs its pair here as well as an addTab call there.
        views.map<B2CProductPlanPresTabContentView, B2CProductPlanPresTabContentMediator>();
        views.map<B2CProductPlanGalleryTabContentView, B2CProductPlanGalleryTabContentMediator>();
        views.map<B2CProductPlanSpecTabContentView, B2CProductPlanSpecTabContentMediator>();
        views.map<B2CProductPlanFooterTabContentView, B2CProductPlanFooterMediator>();
        views.map<B2CHorizontalBarWrapper, B2CHorizontalBarWrapperMediator>();
    }
};

class B2CProductPlanModule : public ModuleOf<B2CProductPlanContext, IProductPlanModule> {};

} // namespace

void bindProductPlan(Context &root) {
    mapProductPlanRoute(root);
    MortiseFactory::getInstance().setClass<IProductPlanModule, B2CProductPlanModule>();
}

} // namespace b2c
