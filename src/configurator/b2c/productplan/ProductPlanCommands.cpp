/*
 * Runs the page as short commands that events start and that pass state on through injected
 * models. At the start the car's display is set up, the page is built and a first picture is asked
 * for; when that is settled the tabs come in, and after the opening animation the remaining
 * pictures follow. Later commands build the footer, go on to the configuration and fetch a monthly
 * offer. The function at the end wires it together and picks the starting event.
 */
#include "configurator/b2c/productplan/ProductPlanCommands.h"

#include "configurator/air/core/events/FrameEvents.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/visualization/AirExternalVisualizationImagesModel.h"
#include "configurator/air/visualization/ExternalImagesServices.h"
#include "configurator/b2c/productplan/ExteriorVisual.h"
#include "configurator/b2c/productplan/ProductPlanFooter.h"
#include "configurator/b2c/productplan/ProductPlanRoute.h"
#include "configurator/b2c/productplan/ProductPlanTabs.h"
#include "configurator/common/core/context/ConfiguratorCoreContext.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/finance/FinanceModel.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

namespace {

class PlanCommand : public Command {
protected:
    AirConfiguratorCoreModel &coreModel() { return AirConfiguratorCoreModel::of(*m_coreModel); }

    // The two flags keep a second call from asking for pictures that are there or on their way.
    // Both the startup and the end of the animation call this, so it has to bear repetition.
    void loadCar() {
        if (!coreModel().externalVisualizationImageLoaded && !coreModel().externalVisualizationImageStarted)
            dispatchToModules<AirImagesVisualizationEvent>(AirImagesVisualizationEvent::LOAD);
    }

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<B2CProductPlanModel> m_model;
    Inject<B2CProductPlanViewsModel> m_views;
};

// The way in

class FetchOwnDocumentCommand : public PlanCommand {
    Inject<ProductPlanGetDatasService> m_service;

public:
    // Nothing is built yet. The page starts when PARSE_DATAS_COMPLETE reports the parsed answer.
    void execute() override { m_service->getDatas(coreModel().currentConfiguration->modelKey); }
};

// The car stands in the studio and turns, and no more. Nothing is put back: each step sets what it needs.
class B2CProductPlanInitVisuPropsCommand : public PlanCommand {
    Inject<IAirBrowseModel> m_browseModel;
    Inject<AirExternalVisualizationImagesModel> m_images;
    Inject<AirLoadExternalVisualizationImagesService> m_service;

public:
    void execute() override {
        dispatchToModules<CarVisualChangeEvent>(CarVisualChangeEvent::CHANGE_VISUAL);
        coreModel().setDecorEnabled(false);
        coreModel().saveExternalVisualizationCursorPosition = false;
        m_browseModel->setExternalVisualizationViewEnabled(true);
        auto &display = AirConfiguratorVarsSingleton::getInstance();
        display.touchControllerEnabled = display.swapZoomEnabled = false;
        // The model and the service both keep this id; setting them in one statement keeps them
        // equal.
        m_images->tournetteId = m_service->tournetteId = TournetteId::PRODUCT_PLAN;
        m_images->setupEmbeddedMode(false);
        m_images->fromUri = false;
    }
};

class B2CProductPlanStartupCommand : public PlanCommand {
    Inject<B2CProductPlanHelpModel> m_help;
    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<DisplayObjectContainer> m_module;

public:
    void execute() override {
        dispatchToModules<FinanceEvent>(FinanceEvent::PREPARE);
        m_help->init();
        const auto page = MortiseFactory::getInstance().getImplementation<IAirScroll>();
        page->init(MortiseAssetsManager::getInstance().stageHeight());
        // The page is kept in the views model as well as shown, because the later commands reach
        // it through there to add the tabs and to update the layer.
        m_module->addChild(m_views->viewLayerScroll = page);
        // The cache may hold no document. The plan then stays empty and no tabs follow, but the
        // car is still loaded and shown.
        if (const auto document = m_cache->productPlan.as<ProductPlanDocument>())
            m_model->updateDatas(
                ProductPlanVO::parse(*document, ConfiguratorVarsSingleton::getInstance().locale));

        // These flags have to be set before loadCar, which sends the request at once. With them
        // the first picture comes alone and early, and the others wait until the opening animation
        // is over.
        coreModel().loadOnlyFirstImageVisuExt = coreModel().externalVisualizationLoadingPriority = true;
        coreModel().internalVisualisationLoadingActive = false;
        loadCar();
        page->addChild(make<B2CProductPlanExternalVisualizationView>());
    }
};

// The car's first picture is there, or won't come.
class B2CProductPlanSubModuleReadyCommand : public PlanCommand {
    Inject<AirServicesModulesDataCacheModel> m_cache;

public:
    void execute() override {
        // Without a document the page is the car alone. The tabs are added before the layer is
        // updated and the module reports that it is ready, so both steps find the page's content
        // in place.
        if (m_cache->productPlan) m_views->viewLayerScroll->addChild(make<B2CProductPlanTabsView>());
        m_views->updateLayer();
        dispatchToModules<AirBrowseEvent>(AirBrowseEvent::MODULE_READY);
    }
};

class B2CProductPlanTabContainerReadyCommand : public Command {
    Inject<AirTabContainerEvent> m_event;
    Inject<IAirTabsModel> m_tabsModel;

public:
    void execute() override {
        // The width stored here is the one the footer is built with later, so this has to run
        // before BUILD_FOOTER is sent.
        m_tabsModel->setTabContainerValues(m_event->tabsWidth, m_event->openMinHeight);
    }
};

class B2CProductPlanModuleAnimCompleteCommand : public PlanCommand {
public:
    void execute() override {
        dispatchToModules<AirLayerEvent>(AirLayerEvent::HIDE_TIMELINE);
        dispatchToModules<AirHelpEvent>(AirHelpEvent::DISPLAY_ALL);
        // Cleared before loadCar, or the new request would again be limited to the first picture.
        coreModel().loadOnlyFirstImageVisuExt = false;
        loadCar(); // from all sides now
        // Shown only while pictures are outstanding, since CarCompleteCommand takes the loader
        // away when they complete.
        if (!coreModel().externalVisualizationImageLoaded)
            dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
        dispatchToModules<InfoBannerEvent>(InfoBannerEvent::INFO_BANNER_SHOW);
    }
};

class CarCompleteCommand : public Command {
public:
    void execute() override { dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER); }
};

// On the page

class B2CProductPlanVisuTouchBeginCommand : public Command {
public:
    void execute() override {
        dispatchToModules<AirHelpEvent>(AirHelpEvent::HIDE_ELEMENT, B2CProductPlanHelpModel::HOME_VISU);
    }
};

class B2CProductPlanFooterInitCommand : public PlanCommand {
    Inject<ICommonFooterModel> m_footerModel;
    Inject<IAirTabsModel> m_tabsModel;

public:
    void execute() override {
        // The model is initialised first because initBar reads the bar's height and its items from
        // it.
        m_footerModel->init();
        m_views->viewFooter = make<B2CProductPlanFooterTabContentView>(toInt(m_tabsModel->tabsWidth()));
        m_views->viewFooter->initBar(*m_footerModel);
    }
};

class B2CPlanOpenConfigurationCommand : public Command {
public:
    void execute() override {
        dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::EQUIPMENTS_MOTORS));
    }
};

// The monthly offer

class B2CProductPlanLoadFinanceOfferCommand : public PlanCommand {
    using Answer = B2CProductPlanFinanceInboundEvent;

public:
    // Asks for an offer on the document's model, not on the configured car, which only lends the
    // market's type and country. The answer comes back through
    // B2CProductPlanFinanceOfferReloadedCommand.
    void execute() override {
        const ProductPlanVO &plan = m_model->productPlanVO();
        const auto &version = coreModel().currentVCD;
        // Either the version or its price may be null, and then there is no market to ask in.
        const auto market =
            version && version->VCDPrice ? version->VCDPrice->financialOfferParameters : nullptr;
        // The plan's price is empty when the document has no specification or no readable price.
        // Answering at once lets whoever waits go on without an offer, and no loader is left
        // standing.
        if (plan.price.isEmpty() || !market) return dispatch<Answer>(Answer::SINGLE_OFFER_RELOADED); // none
        dispatchToModules(AirGlobalLoaderEvent::showAtUsualPlace());
        dispatchToModules<LoadSingleDefaultOfferEvent>(LoadSingleDefaultOfferEvent::Vehicle{
            plan.idVehicle, plan.modelC, plan.versionC, plan.price, market->type, market->country});
    }
};

// Without an offer, the event tells of the configured car's.
class B2CProductPlanFinanceOfferReloadedCommand : public Command {
    Inject<FinanceEvent> m_event;
    Inject<FinanceModel> m_finance;

public:
    void execute() override {
        using Answer = B2CProductPlanFinanceInboundEvent;
        if (!m_event->offer) return;
        // Stored before the event goes out, because the event carries no offer and a listener that
        // looks in the finance model must find the new one.
        m_finance->productPlanFinanceOffer = m_event->offer;
        dispatch<Answer>(Answer::SINGLE_OFFER_RELOADED);
        dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
    }
};

} // namespace

void mapProductPlanCommands(Context &step, bool standalone) {
    using Start = ConfiguratorContextModuleEvent;
    using Plan = B2CProductPlanEvent;
    using Images = AirImagesVisualizationEvent;
    using Offer = B2CProductPlanFinanceOutboundEvent;
    // Two buses are in use: the step's own, and the module's, on which events from other modules
    // arrive. A command mapped on the wrong one would not hear its event.
    auto &context = step.commands();
    auto &module = step.moduleCommands();

    if (standalone) context.map<Start, FetchOwnDocumentCommand>(Start::STARTUP_COMPLETE, Times::Once);
    // Alone, the page starts on the module bus once its fetched document is parsed; inside the
    // application it starts on its own bus as soon as the context is up. The cast gives both
    // branches of the conditional one type.
    CommandMap &starter = standalone ? static_cast<CommandMap &>(module) : context;
    const QString &start = standalone ? ProductPlanDatasEvent::PARSE_DATAS_COMPLETE : Start::STARTUP_COMPLETE;
    // Mapped ahead of the startup command, which hears the same event and asks for the car: the
    // display's properties must be set before that request goes out.
    starter.map<Event, B2CProductPlanInitVisuPropsCommand>(start, Times::Once);
    starter.map<Event, B2CProductPlanStartupCommand>(start, Times::Once);
    // Once only, as a second run would add a second set of tabs to the page.
    module.map<AirSubModuleEvent, B2CProductPlanSubModuleReadyCommand>(AirSubModuleEvent::READY, Times::Once);
    context.map<AirTabContainerEvent, B2CProductPlanTabContainerReadyCommand>(AirTabContainerEvent::READY,
                                                                              Times::Once);
    module.map<AirBrowseEvent, B2CProductPlanModuleAnimCompleteCommand>(
        AirBrowseEvent::MODULE_ANIMATION_COMPLETE);

    module.map<Images, CarCompleteCommand>(Images::EXTERNAL_IMAGES_COMPLETE);
    module.map<Images, B2CProductPlanVisuTouchBeginCommand>(Images::VISUALIZATION_TOUCH_BEGIN);
    context.map<Plan, B2CProductPlanFooterInitCommand>(Plan::BUILD_FOOTER, Times::Once);
    context.map<Plan, B2CPlanOpenConfigurationCommand>(Plan::OPEN_CONFIGURATION, Times::Once);

    // With finance off, LOAD_SINGLE_FINANCE_OFFER gets no answer from here, so a sender should
    // check isFinanceOn before it waits for one.
    if (!B2CProductPlanModel::isFinanceOn()) return;
    context.map<Offer, B2CProductPlanLoadFinanceOfferCommand>(Offer::LOAD_SINGLE_FINANCE_OFFER);
    module.map<FinanceEvent, B2CProductPlanFinanceOfferReloadedCommand>(
        FinanceEvent::DEFAULT_OFFER_RELOADED_EVENT);
}

} // namespace b2c
