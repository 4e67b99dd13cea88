/*
 * Connects the manager's two panels to the commands that do the work. A mediator turns a panel's
 * signals into events, the context maps those events to commands, and the module slides the panels
 * in and out. The views thus know neither the model nor the commands, and a new action needs a
 * signal, an event and a mapping here.
 */
#include "configurator/b2c/vendormanager/AirVendorManagerModule.h"

#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/b2c/vendormanager/VendorCommands.h"

namespace b2c {

namespace {

class AirVendorHomeViewMediator : public MortiseSignalModuleMediator {
    Inject<AirVendorHomeView> m_view;
    Inject<AirVendorsModel> m_vendors;

    void mapSignals() override {
        using Self = AirVendorHomeViewMediator;
        m_view->addVendorSignal.add(Handler{this, &Self::add});
        m_view->vendorEditSignal.add(Handler{this, &Self::edit});
        m_view->vendorDeleteSignal.add(Handler{this, &Self::remove});
        m_view->closeSignal.add(Handler{this, &Self::close});
        m_view->saveSignal.add(Handler{this, &Self::save});
    }

    // Without a vendor the same event asks for an empty form.
    void add() { dispatch<AirVendorEvent>(AirVendorEvent::EDIT_VENDOR); }
    void edit(const QString &id) { send(AirVendorEvent::EDIT_VENDOR, id); }
    void remove(const QString &id) { send(AirVendorEvent::DELETE_VENDOR, id); }
    void send(const QString &type, const QString &id) {
        // The row knows an id alone, so the record is looked up here. An id that is no longer in
        // the model sends nothing.
        if (const auto vendor = m_vendors->getVendorById(id)) dispatch<AirVendorEvent>(type, vendor);
    }
    void close() { dispatch<AirVendorsModuleEvent>(AirVendorsModuleEvent::CLOSE_VENDOR_POPIN); }
    void save() {
        // The code is read and sent before the event that closes the manager.
        dispatch<AirSorelEvent>(AirSorelEvent::SOREL_CHANGED, m_view->sorelCode());
        close();
    }
};

class AirVendorEditViewMediator : public MortiseSignalModuleMediator {
    Inject<AirVendorEditView> m_view;
    Inject<AirConfigXmlManager> m_config;

    void mapSignals() override {
        using Self = AirVendorEditViewMediator;
        // The IPN is compulsory just where the export heading is active in the configuration. The
        // view's fields must have been created by now.
        m_view->setIpnRequired(m_config->isHeadingActiveById(AirHeadingConst::CONFIGURATION_EXPORT));
        m_view->closeSignal.add(Handler{this, &Self::close});
        m_view->saveSignal.add(Handler{this, &Self::save});
    }

    void close() { dispatch<AirVendorsModuleEvent>(AirVendorsModuleEvent::CLOSE_VENDOR_EDIT); }
    // Sends no closing event, unlike the home panel's save, so the form stays until something else
    // closes it.
    void save() { dispatch<AirVendorEvent>(AirVendorEvent::SAVE_VENDOR, m_view->getVendorVo()); }
};

} // namespace

void AirVendorManagerContext::mapSingletons() {
    AirConfiguratorCoreContext::mapSingletons();
    // Maps the context's own view, so that whoever asks for the module gets the one this context
    // serves.
    injector().mapWeakly<AirVendorManagerModule>(contextView().as<AirVendorManagerModule>().get());
}

void AirVendorManagerContext::mapCommands() {
    AirConfiguratorCoreContext::mapCommands();
    using Start = ConfiguratorContextModuleEvent;
    using E = AirVendorsModuleEvent;
    auto &context = commands();
    context.map<Start, AirVendorManagerStartupCommand>(Start::STARTUP_COMPLETE, Times::Once);
    // Deleting takes two steps: this event leads to the confirmation, and VENDOR_DELETE_CONFIRMED
    // below to the removal.
    context.map<AirVendorEvent, AirConfirmDeleteVendorCommand>(AirVendorEvent::DELETE_VENDOR);
    context.map<AirVendorEvent, AirShowVendorEditCommand>(AirVendorEvent::EDIT_VENDOR);
    context.map<AirVendorEvent, AirSaveVendorCommand>(AirVendorEvent::SAVE_VENDOR);
    context.map<AirSorelEvent, AirSaveSorelCommand>(AirSorelEvent::SOREL_CHANGED);
    context.map<E, AirShowVendorHomeCommand>(E::CLOSE_VENDOR_EDIT);
    context.map<E, AirCloseVendorPopinCommand>(E::CLOSE_VENDOR_POPIN);
    // These two are mapped on the channel between modules. The model sends VENDORS_MODEL_UPDATED
    // with dispatchToModules(), so a mapping on the context's own commands would not be the
    // matching one.
    moduleCommands().map<E, AirDeleteVendorCommand>(E::VENDOR_DELETE_CONFIRMED);
    moduleCommands().map<E, AirRefreshVendorListCommand>(E::VENDORS_MODEL_UPDATED);
}

void AirVendorManagerContext::mapMediators() {
    AirConfiguratorCoreContext::mapMediators();
    mediators().map<AirVendorHomeView, AirVendorHomeViewMediator>();
    mediators().map<AirVendorEditView, AirVendorEditViewMediator>();
}

AirVendorManagerModule::AirVendorManagerModule() {
    const auto &assets = MortiseAssetsManager::getInstance();
    graphics().beginFill(AirColorConst::WHITE, 0.5); // it keeps every touch from the step beneath
    graphics().drawRect(0, 0, assets.stageWidth(), assets.stageHeight());
}

void AirVendorManagerModule::showPanel(const Ref<AirVendorViewAbstract> &panel) {
    const auto leaving = std::exchange(m_shown, panel);
    // Asking for the panel that is already shown must not slide it out and in again.
    if (leaving == panel) return;
    if (leaving) leaving->transitionOut();
    addChild(panel);
    // A slide lasts 1, so the new panel sets off when the old one is halfway. The first panel has
    // nothing to wait for.
    panel->transitionIn(leaving ? 0.5 : 0);
}

bool AirVendorManagerModule::takeBackKey() {
    if (m_shown && m_shown->mouseChildren()) m_shown->closeSignal.dispatch(); // else it is sliding
    // The key counts as handled even during a slide, so it goes no further than this module.
    return true;
}

void AirVendorManagerModule::dispose() {
    ModuleOf::dispose();
    home->dispose(); // one of the two is no child
    vendorEdit->dispose();
}

} // namespace b2c
