/*
 * Puts the recap step together. bindRecap() tells the factory which class stands for IRecapModule;
 * that module brings its own B2CRecapContext, which maps the step's models, commands and mediators
 * on top of those of the core context. The answers to exports and the PDF are bound on the root
 * instead, apart from the module's context.
 */
#include "configurator/b2c/recap/RecapBindings.h"

#include "configurator/air/core/view/AirConfiguratorModule.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/b2c/footer/CommonFooterModel.h"
#include "configurator/b2c/recap/B2CRecapView.h"
#include "configurator/b2c/recap/RecapCommands.h"
#include "configurator/b2c/recap/RecapPdf.h"
#include "configurator/b2c/recap/export/ExportCommands.h"
#include "configurator/b2c/recap/export/RecapCartExportView.h"
#include "configurator/b2c/recap/tabs/RecapEquipmentView.h"
#include "configurator/b2c/recap/tabs/RecapSummaryView.h"
#include "configurator/b2c/recap/tabs/RecapTechView.h"

namespace b2c {

namespace {

// Adds nothing, and is there so that ICommonFooterModel has a class of this step's own to be
// mapped to.
class B2CRecapFooterModel : public B2CAbstractCommonFooterModel {};

class B2CRecapContext : public AirConfiguratorCoreContext {
public:
    using AirConfiguratorCoreContext::AirConfiguratorCoreContext;

protected:
    void mapSingletons() override {
        // The core's mappings come first and must stay: without this call the step would have only
        // its own.
        AirConfiguratorCoreContext::mapSingletons();
        mapSingleton<RecapAMFDelegateImpl>();
        mapSingleton<AirRecapCartExportModel>();
        mapSingleton<RecapModel>();
        mapSingleton<B2CRecapTabsModel>();
        mapSingleton<RecapManager>();
        mapSingleton<ICommonFooterModel, B2CRecapFooterModel>();
    }

    void mapCommands() override {
        AirConfiguratorCoreContext::mapCommands();
        mapRecapCommands(*this);
        mapExportCommands(*this);
    }

    void mapMediators() override {
        AirConfiguratorCoreContext::mapMediators();
        // Pairs each view with the mediator that serves it. A new view of the step needs its line
        // here, or this context makes no mediator for it.
        mediators().map<B2CRecapView, B2CRecapMediator>();
        mediators().map<B2CRecapInfoView, B2CRecapInfoMediator>();
        mediators().map<RecapTabsView, RecapTabsMediator>();
        mediators().map<RecapSummaryView, B2CRecapSummaryMediator>();
        mediators().map<RecapEquipmentView, RecapEquipmentMediator>();
        mediators().map<RecapTechView, B2CRecapTechMediator>();
        mediators().map<B2CRecapExportView, B2CRecapExportMediator>();
        mediators().map<RecapCartExportView, RecapCartExportMediator>();
        mediators().map<RecapCartPriceView, RecapCartPriceMediator>();
        mediators().map<AirRecapCartExportSuccessView, AirRecapCartExportSuccessMediator>();
    }
};

class B2CRecapModule : public ModuleOf<B2CRecapContext, IRecapModule> {
    void addedToStage() override { B2CBackgroundUtil::addGenericBackground(this); }
};

} // namespace

void bindRecap(Context &root) {
    MortiseFactory::getInstance().setClass<IRecapModule, B2CRecapModule>();
    bindExportAnswers(root);
    bindRecapPdf(root);
}

} // namespace b2c
