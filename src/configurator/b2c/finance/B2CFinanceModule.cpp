#include "configurator/b2c/finance/B2CFinanceModule.h"

#include "configurator/air/component/text/AirB2CStyles.h"
#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/WayOut.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/view/ViewUtils.h"
#include "configurator/air/popin/PopInModuleEvents.h"
#include "configurator/b2c/finance/B2CFinanceView.h"
#include "configurator/b2c/finance/FinanceCommands.h"
#include "configurator/b2c/footer/FooterPriceDataModel.h"
#include "configurator/b2c/footer/StepFrame.h"
#include "configurator/b2c/simulator/KestraSimulator.h"
#include "platform/device/DeviceProfile.h"

namespace b2c {

namespace {

// The banner and the timeline's tab grow with the density, and a page that they touch takes no input. A phone
// has no height to spare.
QRectF simulatorVisibleRectangle() {
    const double left = std::max(byWidth(87), byDensity(87)), top = std::max(byHeight(100), byDensity(84));
    const double bottom = byHeight(DeviceProfile::current().isPhone ? 749 : 665);
    return QRectF(QPointF(left, top), QPointF(byWidth(1024) - left, bottom)).toRect();
}

// Where the page is during one visit of the step: in view, unless it is awaited or something else needs the
// screen.
class B2CFinanceModuleModel : public ConfiguratorActor {
public:
    void begin() {
        m_hasBegun = true;
        view()->setFrozen(true);
        m_module->addChild(view());
        m_module->addChild(m_rent);
        view()->unopened.add(Handler{this, [this](const QString &file) { tellNothingOpens(*this, file); }});
        view()->followingLink.add(Handler{this, &B2CFinanceModuleModel::showBusy});
        m_manager->lockLoadMultiDefaultOffer();
    }
    void slidIn() {
        m_hasSlidIn = true;
        if (std::exchange(m_isLoadDue, false)) loadPage();
        update();
        view()->setFrozen(false);
    }
    void setAwaited(bool isAwaited) {
        m_isAwaited = isAwaited;
        update();
    }
    // The first one starts the web engine, which would hold up the slide.
    void loadPage() {
        m_isLoadDue = !m_hasSlidIn && !view()->hasPage();
        if (!m_isLoadDue) m_manager->loadSimulator();
    }
    // One that comes on the way waits for the slide's end: its picture is still the former page's.
    void pageCame() {
        m_isAwaited = false;
        if (m_hasSlidIn) update();
    }
    bool hasFailed() const { return view()->isExcusing(); } // the page, when it was last loaded
    void countPopIns(int more) {
        m_popIns = std::max(0, m_popIns + more);
        update();
    }
    void setQuitAsked(bool isAsked) {
        m_isQuitAsked = isAsked;
        update();
    }
    // The next step starts before this one ends, and may ask for offers at once.
    void leave() {
        if (m_hasBegun) m_manager->unlockLoadMultiDefaultOffer();
        m_hasSlidIn = m_hasBegun = false;
    }
    void dispose() override {
        leave();
        if (m_module->contains(view())) { // else the step was built anew, and that one has it
            m_module->removeChild(view());
            m_manager->updateSimulator(AirFinanceManager::OUT_OF_SIGHT);
            m_model->isVisible = false;
        }
        ConfiguratorActor::dispose();
    }

private:
    // Beside the page, which stays in use.
    void showBusy(bool isBusy) {
        dispatchToModules(isBusy ? AirGlobalLoaderEvent::showAtUsualPlace()
                                 : make<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER));
    }

    Ref<SimulatorView> view() const { return m_simulator.ref().as<KestraSimulator>()->view; }

    void update() {
        if (!m_hasBegun) return;
        m_model->isVisible = !m_isAwaited && m_popIns == 0 && !m_isQuitAsked;
        const QRectF page = placeRent();
        m_rent->setVisible(m_model->isVisible);
        m_manager->updateSimulator(page); // which it is laid out for, also while it is out of sight
        if (!m_model->isVisible) m_manager->updateSimulator(AirFinanceManager::OUT_OF_SIGHT);
        if (!m_hasSlidIn) return;
        if (!m_isAwaited) return dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
        const auto &assets = MortiseAssetsManager::getInstance();
        const double push = m_model->canvasOpened ? timelineToolboxWidth() : 0;
        dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::SHOW_LOADER,
                                                half(assets.stageWidth()) + push, half(assets.stageHeight()));
    }

    // The company finances only the car: what its battery costs stands below the page, which gets the rest.
    QRectF placeRent() {
        QRectF page = simulatorVisibleRectangle();
        const QString rent = FooterPriceDataModel::rentOf(*m_coreModel, true);
        if (rent.isEmpty()) return page;
        showText(m_rent, {rent, AirB2CStyles::FOOTER_PRICE_EQUIP_MOTOR});
        const double stageHeight = MortiseAssetsManager::getInstance().stageHeight(), gap = byDensity(6);
        page.setBottom(std::min(page.bottom(), stageHeight - m_rent->height() - gap));
        m_rent->setX(page.x() - TextField::GUTTER);
        m_rent->setY(page.bottom() + gap);
        return page;
    }

    const Ref<AirConfiguratorText> m_rent = make<AirConfiguratorText>();
    Inject<FinanceModel> m_model;
    Inject<AirFinanceManager> m_manager;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IKestraContext> m_simulator;
    Inject<DisplayObjectContainer> m_module;
    bool m_hasBegun = false, m_hasSlidIn = false, m_isLoadDue = false;
    bool m_isAwaited = false, m_isQuitAsked = false;
    int m_popIns = 0;
};

class StepCommand : public FinanceCommand {
protected:
    // The page is loaded when the offer that was asked for has come.
    void awaitOffer() {
        m_model->forceReload = true;
        m_step->setAwaited(true);
    }

    Inject<B2CFinanceModuleModel> m_step;
    Inject<DisplayObjectContainer> m_module;
};

class B2CFinanceStartupCommand : public StepCommand {
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        initializeSimulator() ? showSimulator() : showExcuse();
        dispatchToModules<AirBrowseEvent>(AirBrowseEvent::MODULE_READY);
        m_browseModel->resetQuitModuleComplete();
    }

private:
    void showSimulator() {
        m_manager->updatePDFControls();
        m_model->forceReload = m_model->canvasOpened = false;
        m_step->begin();
        const bool hasOffer = !m_model->defaultOfferReset && !m_model->defaultOffer->monthlyPayment.isEmpty();
        if (!hasOffer || m_coreModel->currentCart->financed()) {
            awaitOffer();
            return m_service->reloadFinanceOffer();
        }
        const bool isPageGood =
            m_manager->simulatorIsLoaded() && !m_model->forceReloadSimulator && !m_step->hasFailed();
        m_step->setAwaited(!isPageGood);
        if (!isPageGood) m_step->loadPage();
    }

    void showExcuse() {
        const QRectF area = simulatorVisibleRectangle();
        const auto excuse = SimulatorNotice::unavailable(area.size());
        excuse->setX(area.x());
        excuse->setY(area.y());
        m_module->addChild(excuse);
    }
};

class B2CFinanceAnimationCompleteCommand : public StepCommand {
    Inject<StepFrame> m_frame;

public:
    void execute() override {
        m_step->slidIn(); // before anything moves again
        dispatchToModules<AirLayerEvent>(AirLayerEvent::SHOW_TIMELINE);
        m_frame->addBanner(m_module.ref());
        m_frame->showBanner();
    }
};

// The simulator says the same of a new offer and of a page that has loaded.
class B2CFinanceReloadDefaultOfferCommand : public StepCommand {
public:
    void execute() override {
        std::exchange(m_model->forceReload, false) ? m_step->loadPage() : m_step->pageCame();
    }
};

// An option or the financing was removed in the timeline: the root has asked for the new offer.
class B2CFinanceInvalidateCommand : public StepCommand {
public:
    void execute() override {
        if (m_manager->isInitialized()) awaitOffer();
    }
};

class B2CFinanceReloadSimulatorCommand : public StepCommand {
public:
    void execute() override {
        awaitOffer();
        m_service->reloadFinanceOffer();
    }
};

class B2CFinanceFollowScreenCommand : public StepCommand {
    Inject<Event> m_event;

public:
    static inline const QStringList TYPES{AirFinanceEvent::HIDE,
                                          AirFinanceEvent::SHOW,
                                          PopinQuitAppEvent::OPEN_POPIN_QUIT_APP,
                                          PopinQuitAppEvent::CLOSE_POPIN_QUIT_APP,
                                          AirOffCanvasEvent::DISPLAY_RIGHT,
                                          AirOffCanvasEvent::CLOSE_COMPLETE,
                                          AirBrowseEvent::WAIT_MODULE_READY};
    void execute() override {
        const QString &type = m_event->type();
        if (type == AirFinanceEvent::HIDE || type == AirFinanceEvent::SHOW)
            m_step->countPopIns(type == AirFinanceEvent::HIDE ? 1 : -1);
        else if (type == AirOffCanvasEvent::DISPLAY_RIGHT || type == AirOffCanvasEvent::CLOSE_COMPLETE)
            m_model->canvasOpened = type == AirOffCanvasEvent::DISPLAY_RIGHT;
        else if (type == AirBrowseEvent::WAIT_MODULE_READY)
            m_step->leave();
        else
            m_step->setQuitAsked(type == PopinQuitAppEvent::OPEN_POPIN_QUIT_APP);
    }
};

} // namespace

void B2CFinanceContext::mapSingletons() {
    AirConfiguratorCoreContext::mapSingletons();
    mapSingleton<B2CFinanceModuleModel>();
}

void B2CFinanceContext::mapCommands() {
    AirConfiguratorCoreContext::mapCommands();
    commands().map<Event, B2CFinanceStartupCommand>(ConfiguratorContextModuleEvent::STARTUP_COMPLETE,
                                                    Times::Once);
    auto &module = moduleCommands();
    module.map<Event, B2CFinanceAnimationCompleteCommand>(AirBrowseEvent::MODULE_ANIMATION_COMPLETE,
                                                          Times::Once);
    module.map<Event, B2CFinanceReloadDefaultOfferCommand>(FinanceEvent::DEFAULT_OFFER_RELOADED_EVENT);
    module.map<Event, B2CFinanceReloadSimulatorCommand>(FinanceEvent::PDF_CLOSED);
    for (const QString &type :
         {FinanceEvent::RESET_DEFAULT_OFFER_EVENT, FinanceEvent::RELOAD_SIMULATOR_EVENT})
        module.map<Event, B2CFinanceInvalidateCommand>(type);
    for (const QString &type : B2CFinanceFollowScreenCommand::TYPES)
        module.map<Event, B2CFinanceFollowScreenCommand>(type);
}

void B2CFinanceContext::mapMediators() {
    AirConfiguratorCoreContext::mapMediators();
    mediators().map<B2CFinanceView, B2CFinanceMediator>();
}

void B2CFinanceModule::addedToStage() { B2CBackgroundUtil::addGenericBackground(this); }

} // namespace b2c
