/*
 * Puts the options step together as a module with its own context. bindOptions() registers the
 * module class under IOptionsModule; the context then supplies the step's shared models, ties
 * events to commands and pairs views with mediators.
 */
#include "configurator/b2c/options/OptionsBindings.h"

#include "configurator/air/core/help/AirHelpButtonView.h"
#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/b2c/options/AirOptionsMediator.h"
#include "configurator/b2c/options/AirOptionsPopinMultimediaView.h"
#include "configurator/b2c/options/OptionsCommands.h"

namespace b2c {

namespace {

class B2COptionsContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    // The base mappings come first in each of these overrides, so the step adds to the core's set
    // instead of replacing it.
    void mapSingletons() override {
        AirConfiguratorCoreContext::mapSingletons();
        mapSingleton<AirOptionsModel>();
        mapSingleton<B2COptionsManager>();
        injector().mapSingleton<B2COptionsFactoryModel>();
    }

    void mapCommands() override {
        AirConfiguratorCoreContext::mapCommands();
        mapOptionsCommands(*this);
        mapSheetCommands(*this);
    }

    // A view added to the step, such as AirOptionsView, gets its behaviour through its pair here;
    // a new view with a mediator needs a line too.
    void mapMediators() override {
        AirConfiguratorCoreContext::mapMediators();
        mediators().map<AirOptionsView, AirOptionsMediator>();
        mediators().map<AirOptionsHeaderView, AirOptionsHeaderMediator>();
        mediators().map<AirOptionsPopinMultimediaView, AirOptionsPopinMultimediaMediator>();
        mediators().map<AirHelpButtonView, AirHelpButtonMediator>();
    }
};

class B2COptionsModule : public ModuleOf<B2COptionsContext, IOptionsModule> {
    void addedToStage() override { B2CBackgroundUtil::addGenericBackground(this); }
};

} // namespace

void bindOptions(Context &) { MortiseFactory::getInstance().setClass<IOptionsModule, B2COptionsModule>(); }

} // namespace b2c
