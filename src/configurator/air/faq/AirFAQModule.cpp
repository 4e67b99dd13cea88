/*
 * Runs one opening of the help overlay, from the request for its elements to its removal after the
 * fade. The mediator turns FAQEvents into calls on FAQViewManager, with the element data looked up
 * in FAQModel, and turns the manager's signals into a HIDE event or the end of the module.
 */
#include "configurator/air/faq/AirFAQModule.h"

namespace air {

namespace {

class AirModuleFAQMediator : public MortiseSignalModuleMediator {
    Inject<AirFAQModule> m_module;
    Inject<FAQModel> m_model;
    Inject<FAQViewManager> m_views;

public:
    void onRegister() override {
        m_model->isFaqOpened = true;
        m_model->clear();
        m_views->display(m_module.ref());
        MortiseSignalModuleMediator::onRegister();
        // Asked after the base registration, so that the elements sent in answer find the
        // listeners in place, and after clear(), so that they aren't wiped.
        dispatchToModules<FAQEvent>(FAQEvent::GET_CURRENT_HELPS);
    }

private:
    using Self = AirModuleFAQMediator;

    void mapListeners() override {
        addModuleListener(FAQEvent::ADD_ELEMENT, Handler{this, &Self::showElement});
        addModuleListener(FAQEvent::UPDATE_ELEMENT, Handler{this, &Self::showElement});
        addModuleListener(FAQEvent::HIDE_ELEMENT,
                          Handler{this, [this](FAQEvent &event) { m_views->hideElement(event.id); }});
        addModuleListener(FAQEvent::UPDATE_CLOSE_POS,
                          Handler{this, [this](FAQEvent &event) { m_views->updateClosePos(event.pos); }});
        addModuleListener(FAQEvent::HIDE, Handler{this, [this](FAQEvent &) { m_views->close(); }});
        m_module->stage()->addEventListener(StageEvent::RESIZE,
                                            Handler{m_views.ref(), &FAQViewManager::resize});
    }

    void mapSignals() override {
        // A click only announces HIDE; the listener for it starts the fade, so a HIDE from
        // elsewhere takes the same path.
        m_views->clickedCloseSignal.add(
            Handler{this, [this] { dispatchToModules<FAQEvent>(FAQEvent::HIDE); }});
        m_views->closeCompleteSignal.add(Handler{this, &Self::closed});
    }

    void showElement(FAQEvent &event) {
        if (const auto element = m_model->getElement(event.id)) m_views->addElement(*element);
    }

    void closed() {
        // Cleared only after the fade, so AirShowFAQCommand ignores a SHOW that comes while the
        // overlay is still going.
        m_model->isFaqOpened = false;
        // Held locally, since taking the module off its parent may end this mediator before
        // dispose() is called.
        const Ref<AirFAQModule> module = m_module;
        module->parent()->removeChild(module);
        module->dispose();
    }
};

} // namespace

void AirModuleFAQContext::mapSingletons() {
    mapSingleton<FAQViewManager>();
    AirConfiguratorCoreContext::mapSingletons();
}

void AirModuleFAQContext::mapMediators() {
    AirConfiguratorCoreContext::mapMediators();
    mediators().map<AirFAQModule, AirModuleFAQMediator>();
}

} // namespace air
