/*
 * Builds the context in which the step runs and gives the factory a module made with it as the
 * implementation of IEquipmentsMotorsModule. The context extends the core one at four points:
 * singletons, commands, mediators and, for a standalone run, one more command. At each point the
 * core's own mappings are made first and the step's are added after them. The singletons
 * registered here are what the commands and mediators get injected, so both sides work on the same
 * lists.
 */
#include "configurator/b2c/equipmentmotor/EquipMotorBindings.h"

#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/b2c/equipmentmotor/B2CEquipmentMotorsMediator.h"
#include "configurator/b2c/equipmentmotor/EquipMotorCommands.h"
#include "configurator/b2c/footer/CommonFooterModel.h"
#include "configurator/common/core/remote/FeatureDelegates.h"

namespace b2c {

namespace {

class B2CEquipMotorFooterModel : public B2CAbstractCommonFooterModel {};

class B2CEquipmentMotorContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mappingsStandalone() override {
        AirConfiguratorCoreContext::mappingsStandalone();
        mapEquipMotorStandaloneCommands(moduleCommands());
    }

    // Those that need others come before them: one that was never asked for is made at the end.
    void mapSingletons() override {
        AirConfiguratorCoreContext::mapSingletons();
        mapSingleton<B2CEquipMotorModel>();
        mapSingleton<B2CEquipModel>();
        mapSingleton<B2CMotorModel>();
        mapSingleton<B2CExpandEquipmentManager>();
        mapSingleton<B2CExpandMotorsManager>();
        mapSingleton<B2CEquipMotorHelpModel>();
        mapSingleton<ICommonFooterModel, B2CEquipMotorFooterModel>();
        // Its queue of requests ends with the step.
        mapSingleton<ILoadResultingVCDPricesAMFDelegate, LoadResultingVCDPricesAMFDelegateImpl>();
    }

    void mapCommands() override {
        AirConfiguratorCoreContext::mapCommands();
        mapEquipMotorCommands(commands(), moduleCommands());
    }

    void mapMediators() override {
        AirConfiguratorCoreContext::mapMediators();
        mediators().map<B2CEquipmentMotorsView, B2CEquipmentMotorsMediator>();
        // The two view classes add nothing to ChooserView. They exist as separate types so that
        // each banner is matched with the mediator that holds its own model.
        mediators().map<B2CEquipementView, B2CEquipmentMediator>();
        mediators().map<B2CMotorsView, B2CMotorsMediator>();
        mediators().map<AirHelpButtonView, AirHelpButtonMediator>();
    }
};

class B2CEquipmentMotorModule : public ModuleOf<B2CEquipmentMotorContext, IEquipmentsMotorsModule> {
protected:
    void addedToStage() override {
        B2CBackgroundUtil::addGenericBackground(Ref<DisplayObjectContainer>(this));
    }
};

} // namespace

void bindEquipMotor(Context &) {
    // The module's class is private to this file, so the rest of the program can only ask for it
    // by its interface.
    MortiseFactory::getInstance().setClass<IEquipmentsMotorsModule, B2CEquipmentMotorModule>();
}

} // namespace b2c
