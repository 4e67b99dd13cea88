/*
 * Wires the pop-in module: the class behind each template interface, the command for each event
 * and the mediator for each view. A plain request passes through two commands: the first builds a
 * template from its vo and sends it on as SHOW_TEMPLATE, the second puts it into a frame and adds
 * that to the module's container. The conflict questions enter at the second step with templates
 * of their own. Frames leave singly through CLOSE_TEMPLATE or all together, and the model gives
 * them up before they are disposed.
 */
#include "configurator/air/popin/AirPopInModule.h"

#include "configurator/air/popin/AirNativeAlert.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/air/popin/AirPopInModel.h"
#include "configurator/air/popin/ConflictCommands.h"
#include "configurator/air/popin/ConflictTemplates.h"
#include "configurator/air/popin/FinancePopIn.h"
#include "configurator/air/popin/PopInModuleEvents.h"
#include "configurator/air/popin/PromoPopIn.h"

namespace air {

namespace {

// Serves the plain pop-ins: the mapping names the interface, and the factory supplies the class.
// build() has to come before update(), which fills the template from the vo. An event without a vo
// is ignored.
template <class Template> class AirCreatePopInCommand : public Command {
    Inject<AirPopInEvent> m_event;

public:
    void execute() override {
        const auto &vo = m_event->vo;
        if (!vo) return;
        const auto content = MortiseFactory::getInstance().getImplementation<Template>();
        content->build(vo->width, vo->height);
        content->update(vo);
        // The null stands for the mediator map, so createPopIn() makes no mediator for this
        // template itself.
        dispatchToModules<AirPopInTemplateEvent>(AirPopInTemplateEvent::SHOW_TEMPLATE, content, nullptr,
                                                 vo->backgroundCancelEnabled);
    }
};

// Expects that the model no longer lists the frame, as its callers see to; otherwise a later
// request could discard it again. It leaves the display list before it is disposed.
void discard(const Ref<AirPopInCoreView> &frame) {
    if (const auto module = frame->parent()) module->removeChild(frame);
    frame->dispose();
}

class AirPopInShowTemplateCommand : public Command {
    Inject<AirPopInTemplateEvent> m_event;
    Inject<AirPopInModel> m_model;
    Inject<DisplayObjectContainer> m_module;

public:
    void execute() override {
        const auto frame =
            m_model->createPopIn(m_event->content, m_event->mediatorMap, m_event->backgroundCancelEnabled);
        // The template has to become ready within this call, because the test below takes a frame
        // that is not for a failed one. If it was removed meanwhile, removePopIn() finds nothing
        // and it is not discarded twice.
        m_module->addChild(frame);
        // An error while its content was arranged would leave a veil that nothing takes away.
        if (!frame->isReady() && m_model->removePopIn(frame->id())) discard(frame);
    }
};

// The request can come twice for one frame, after its fade and on a restart; the second finds
// nothing and does nothing.
class AirPopInHideTemplateCommand : public Command {
    Inject<AirPopInViewEvent> m_event;
    Inject<AirPopInModel> m_model;

public:
    void execute() override {
        if (const auto frame = m_model->removePopIn(m_event->viewId)) discard(frame);
    }
};

// The frames go at once, without their fade out.
class AirPopInCloseAllCommand : public Command {
    Inject<AirPopInModel> m_model;

public:
    void execute() override {
        for (const auto &frame : m_model->removeAllPopins()) discard(frame);
    }
};

} // namespace

void AirPopInContext::mapSingletons() {
    AirConfiguratorCoreContext::mapSingletons();
    mapSingleton<AirPopInModel>();
    // These are made by the first question, if one ever comes.
    injector().mapSingleton<AirPopInLevelPricesDelegate>();
    injector().mapSingleton<AirPopInConflictModel>();
    injector().mapSingleton<AirPopInConflictManager>();

    // The commands ask for interfaces only, so a template's class is exchanged here without
    // touching them. The factory is a singleton, so the choice holds for whoever asks it.
    auto &factory = MortiseFactory::getInstance();
    factory.setClass<IPopInAlertTemplateView, AirPopInAlertTemplateView>();
    factory.setClass<IPopInCustomTemplateView, AirPopInCustomTemplateView>();
    factory.setClass<IPopInEquipmentsTemplateView, AirPopInEquipmentsTemplateView>();
    factory.setClass<IPopInFinanceTemplateView, AirPopInFinanceTemplateView>();
    factory.setClass<IPopInImpliedTemplateView, AirPopInImpliedTemplateView>();
    factory.setClass<IPopInIncompatibilityTemplateView, AirPopInIncompatibilityTemplateView>();
    factory.setClass<IPopInPromoTemplateView, AirPopInPromoTemplateView>();
}

// commands() serves what is sent with dispatch() inside this module, moduleCommands() what comes
// through dispatchToModules(). An event mapped on the wrong one would not reach its command.
void AirPopInContext::mapCommands() {
    AirConfiguratorCoreContext::mapCommands();
    commands().map<AirPopInViewEvent, AirPopInHideTemplateCommand>(AirPopInViewEvent::CLOSE_TEMPLATE);
    mapConflictCommands(*this);

    auto &module = moduleCommands();
    module.map<AirPopInEvent, AirCreatePopInCommand<IPopInAlertTemplateView>>(AirPopInEvent::SHOW);
    module.map<AirPopInEvent, AirCreatePopInCommand<IPopInCustomTemplateView>>(AirPopInEvent::SHOW_CUSTOM);
    module.map<AirPopInEvent, AirCreatePopInCommand<IPopInFinanceTemplateView>>(AirPopInEvent::SHOW_FINANCE);
    module.map<AirPopInEvent, AirPopInShowPromoCommand>(AirPopInEvent::SHOW_PROMO);
    module.map<AirPopInEvent, AirPopInCloseAllCommand>(AirPopInEvent::CLOSE_ALL_POPINS);
    module.map<AirPopInTemplateEvent, AirPopInShowTemplateCommand>(AirPopInTemplateEvent::SHOW_TEMPLATE);
    mapNativeAlert(*this);
}

// Templates that need nothing special share AirPopInAbstractTemplateMediator; the conflict and
// finance ones have mediators of their own.
void AirPopInContext::mapMediators() {
    AirConfiguratorCoreContext::mapMediators();
    mediators().map<AirPopInCoreView, AirPopInCoreMediator>();
    mediators().map<AirPopInIncompatibilityTemplateView, AirPopInConflictTemplateMediator>();
    mediators().map<AirPopInImpliedTemplateView, AirPopInImpliedTemplateMediator>();
    mediators().map<AirPopInEquipmentsTemplateView, AirPopInEquipmentTemplateMediator>();
    mediators().map<AirPopInFinanceTemplateView, AirPopInFinanceTemplateMediator>();
    mediators().map<AirPopInPromoTemplateView, AirPopInAbstractTemplateMediator>();
    mediators().map<AirPopInAlertTemplateView, AirPopInAbstractTemplateMediator>();
    mediators().map<AirPopInCustomTemplateView, AirPopInAbstractTemplateMediator>();
}

} // namespace air
