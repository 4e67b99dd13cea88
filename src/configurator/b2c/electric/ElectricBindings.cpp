/*
 * Assembles the electric step and registers it with the factory under IElvoModule. The context
 * adds the step's model, picture manager, commands and mediators to those of the base context,
 * whose mappings are made first. Other code reaches the module through its interface and its close
 * signal.
 */
#include "configurator/b2c/electric/ElectricBindings.h"

#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/b2c/electric/AirContentPopinPrice.h"
#include "configurator/b2c/electric/B2CElvoMediator.h"
#include "configurator/b2c/electric/ElvoCommands.h"

namespace b2c {

namespace {

class B2CElvoContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mapSingletons() override {
        AirConfiguratorCoreContext::mapSingletons();
        mapSingleton<AirModuleElvoModelManager>();
        mapSingleton<AirModuleElvoModel>();
    }

    void mapCommands() override {
        AirConfiguratorCoreContext::mapCommands();
        mapElvoScreenCommands(*this);
        // Must stay ahead of the exit commands: both react to the end of a change, and the exit
        // reads whether it has failed.
        mapElvoTariffCommands(*this);
        mapElvoExitCommands(*this);
    }

    void mapMediators() override {
        AirConfiguratorCoreContext::mapMediators();
        mediators().map<AirElvoView, B2CElvoMediator>();
        mediators().map<AirContentPopinPrice, AirContentPopinPriceMediator>();
    }
};

class B2CElvoModule : public ModuleOf<B2CElvoContext, IElvoModule> {
public:
    // Returned by value: AirElvoOpenModuleCommand adds its listener to such a copy and dispatches
    // on it.
    Signal<> onCloseSignal() const override { return m_onClose; }

private:
    void addedToStage() override { B2CBackgroundUtil::addGenericBackground(this); }

    const Signal<> m_onClose;
};

} // namespace

void bindElectric(Context &) { MortiseFactory::getInstance().setClass<IElvoModule, B2CElvoModule>(); }

} // namespace b2c
