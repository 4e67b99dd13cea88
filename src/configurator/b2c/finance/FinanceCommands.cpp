/*
 * Answers module events by asking for finance offers, keeping them in the finance model and
 * announcing each change. A request leaves through the service; when the reloaded event comes
 * back, takeOffer() copies the result from the simulator into the model. Until then the model may
 * hold an empty offer, whose empty monthly payment stands for none. A change of a financed car's
 * price is held back by a question first. Three commands are mapped from the beginning, the others
 * only once the settings show that there is a simulator.
 */
#include "configurator/b2c/finance/FinanceCommands.h"

#include "configurator/air/core/criterion/VersionPrice.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/popin/FinancePopIn.h"
#include "configurator/b2c/footer/FooterPriceDataModel.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "configurator/common/core/text/HTMLHelper.h"
#include "platform/device/DeviceProfile.h"

namespace b2c {

static const ConfiguratorVarsSingleton &settings() { return ConfiguratorVarsSingleton::getInstance(); }

// Either setting is enough. With only the default offer activated, payments are shown, but the
// commands that validate or drop a financing are not mapped.
static bool hasSimulator() {
    return !DeviceProfile::current().isDesktop() &&
           (settings().financeActivated || settings().financeDefaultOfferActivated);
}

// Can be called again at will: the extension is created only the first time. On false the caller
// has to do without the simulator.
bool FinanceCommand::initializeSimulator() {
    if (!hasSimulator()) return false;
    if (!m_manager->isInitialized()) m_manager->initialize();
    return true;
}

namespace {

QString text(const QString &key) { return ConfiguratorBundleUtil::getString(key); }

// The default offer

class OfferCommand : public FinanceCommand {
protected:
    void setOffer(const Ref<FinanceOffer> &offer) {
        // Stored before the event goes out, so listeners that read the model find the new offer.
        m_model->defaultOffer = offer;
        dispatchToModules<FinanceEvent>(FinanceEvent::DEFAULT_OFFER_CHANGE_EVENT);
    }
    // The sentences and parameters are filled in before setOffer(), which sends the event: a
    // listener then finds them matching the offer.
    void takeOffer() {
        m_model->legalSentenceOmitFormat = m_manager->getLegalSentence(true);
        m_model->legalSentence = m_manager->getLegalSentence(false);
        m_model->simulatorParams = m_manager->getSimulatorParameters();
        setOffer(m_service->getCurrentKestraOffer());
    }
};

// Also asks again for an offer that never came.
class AirInitializeFinanceCommand : public FinanceCommand {
public:
    void execute() override {
        if (!initializeSimulator()) return;
        if (m_model->defaultOfferReset || m_model->defaultOffer->monthlyPayment.isEmpty())
            m_service->reloadFinanceOffer();
    }
};

class AirReadySimulatorCommand : public FinanceCommand {
public:
    void execute() override { m_model->isReady = true; }
};

// The price has changed. The payment for the old one goes at once, however long the new one takes.
class AirReloadFinanceOfferCommand : public OfferCommand {
public:
    void execute() override {
        // Tells the step that its page shows an old price, even if the new offer has arrived by
        // the time the step opens. loadSimulator() lowers it.
        m_model->forceReloadSimulator = true;
        m_service->reloadFinanceOffer();
        setOffer(make<FinanceOffer>());
    }
};

class NewConfigurationCommand : public AirReloadFinanceOfferCommand {
public:
    void execute() override {
        m_model->productPlanFinanceOffer = nullptr;
        m_manager->codeList.clear(); // late offers are the former car's
        // Has to be emptied before the base class asks for the offer, or keptChoices() could carry
        // the former terms over to a car that is already financed.
        m_model->simulatorParamsValidated.clear();
        AirReloadFinanceOfferCommand::execute();
    }
};

class AirUpdateFinanceDataCommand : public OfferCommand {
public:
    void execute() override { takeOffer(); }
};

class AirValidateFinanceCommand : public AirReloadFinanceOfferCommand {
    Inject<FinanceValidationEvent> m_event;

public:
    void execute() override {
        // Comes before any request, because keptChoices() gives nothing for a cart that isn't
        // financed.
        m_coreModel->currentCart->setFinanced(true);
        m_coreModel->isVisitorsCar = true;
        // Choices in the event were made earlier, so they are stored and a new offer is requested
        // for them; the model holds an empty offer until it comes. Without choices the visitor's
        // terms are those in the simulator now, and both terms and offer are read from it with no
        // new request.
        if (!m_event->choices.isEmpty()) {
            m_model->simulatorParamsValidated = m_event->choices;
            return AirReloadFinanceOfferCommand::execute(); // what they cost today
        }
        m_model->simulatorParamsValidated = m_manager->getSimulatorParameters();
        takeOffer();
    }
};

class AirInvalidateFinanceCommand : public FinanceCommand {
public:
    void execute() override {
        // Cleared before the event, whose reload command asks for an offer at once: the validated
        // choices are then left out of it.
        m_coreModel->currentCart->setFinanced(false);
        dispatchToModules<FinanceEvent>(FinanceEvent::RESET_DEFAULT_OFFER_EVENT);
    }
};

class EndFinanceVisitCommand : public OfferCommand {
public:
    void execute() override {
        m_manager->endVisit();
        setOffer(make<FinanceOffer>());
    }
};

// The offers of other versions

class LoadMultipleDefaultOfferCommand : public FinanceCommand {
    Inject<LoadMultipleDefaultOfferEvent> m_event;

public:
    // Unlike the single offer below, this doesn't start the simulator; without one the manager
    // ignores the sets.
    void execute() override { m_service->loadMultipleDefaultOffer(m_event->offers); }
};

class LoadSingleDefaultOfferCommand : public FinanceCommand {
    Inject<LoadSingleDefaultOfferEvent> m_event;

public:
    void execute() override {
        if (initializeSimulator()) m_manager->loadSingleMultipleDefaultOffer(m_event->vehicle);
    }
};

// A change of the price

class AirFinanceChangeCommand : public FinanceCommand {
    Inject<FinanceChangeEvent> m_event;
    bool m_isAnswered = false; // the buttons still take taps while the pop-in fades

public:
    void execute() override {
        // The server may call it a new price and ask the same.
        const bool isNewPrice = costsDiffer(m_coreModel->currentVCD, m_event->selectionResult->vcd);
        // The question is put only if the car is financed, questions are still on, the costs
        // differ and there is a simulator. If one condition fails, the selection is applied at
        // once. The simulator is checked last, so that it isn't started for a change that needs no
        // question.
        if (!m_coreModel->currentCart->financed() || !m_model->popInActivated || !isNewPrice ||
            !initializeSimulator())
            return apply();
        const auto question = make<AirPopInFinanceVO>();
        question->criterionToResolve = m_event->criterionToResolve;
        question->selectionResult = m_event->selectionResult;
        question->controls = {
            AirPopInHelper::greyButton(text(u"nexil.more-feature.elvo.popin-confirm.cancel"_s),
                                       Handler{this, [this] { answer(false); }}),
            AirPopInHelper::confirmButton(text(u"nexil.more-feature.elvo.popin-confirm.validate"_s),
                                          Handler{this, [this] { answer(true); }})};
        AirPopInHelper::addPrices(question->controls, priceText(m_coreModel->currentVCD),
                                  priceText(m_event->selectionResult->vcd));
        // The buttons' handlers point to this command, so it has to stay alive until answer()
        // releases it.
        detain();
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW_FINANCE, question);
        // The pop-in is shown without waiting for the new payment, which arrives later under the
        // single offer's id.
        m_service->loadNextDefaultOffer(m_event->selectionResult->vcd);
    }

private:
    void answer(bool isConfirmed) {
        // Only the first tap counts: a confirm followed by a cancel during the fade applies the
        // selection once and sends no cancellation.
        if (std::exchange(m_isAnswered, true)) return;
        release();
        // The product plan would take a late answer for its own.
        m_manager->codeList.removeAll(KestraParametersParser::SINGLE_DEFAULT_OFFER_ID);
        // A refusal ends the tunnel without applying the selection, so car and financing stay as
        // they were.
        if (!isConfirmed) return dispatchToModules<ConflictTunnelEndedEvent>();
        // Switched off only on a confirmation, after which execute() applies later changes without
        // asking. A cancel leaves the question on.
        if (m_model->requestActivePopIn) m_model->popInActivated = false;
        apply();
    }
    void apply() {
        dispatchToModules<ConfirmedCriterionEvent>(ConfirmedCriterionEvent::ADD_CONFIRM_CRITERIA_EVENT,
                                                   m_event->criterionToResolve, m_event->selectionResult);
    }
};

// The conditions

class AirFooterOpenFinancePopInCommand : public FinanceCommand {
    Inject<PopinFinanceLegalsEvent> m_event;

public:
    void execute() override {
        // An event without an offer of its own means the current car's default offer.
        const FinanceOffer &offer = *(m_event->offer ? m_event->offer : m_model->defaultOffer);
        const auto &legal = *offer.legalMentions;
        QStringList parts;
        // Blank parts are left out, so the joined text has no empty paragraphs; the order here is
        // the order shown.
        for (const QString &part : {legal.h1Part, legal.h2Part, legal.textPart, legal.legalTextPart})
            if (!part.trimmed().isEmpty()) parts << HTMLHelper::convertHTMLCharsToNumeric(part);
        // An offer with a payment but no legal text still shows its terms; with neither, the
        // pop-in says that financing is unavailable.
        if (parts.isEmpty() && !offer.monthlyPayment.isEmpty()) parts << termsOf(offer);
        const QString rent = FooterPriceDataModel::rentOf(*m_coreModel, true); // which no offer finances
        // The rent goes right after the first part: {h1, text} becomes {h1, rent, text}, and a
        // lone part is followed by it. The check for an empty list also keeps index 1 valid.
        if (!parts.isEmpty() && !rent.isEmpty()) parts.insert(1, rent);
        const auto popIn = AirPopInHelper::createPopInVo(
            text(u"nexil.b2c.financement.title"_s),
            parts.isEmpty() ? text(u"nexil.b2c.financement.unavailable"_s) : parts.join(u"<br/><br/>"),
            {AirPopInHelper::confirmButton(text(u"nexil.b2c.popinWebview.close"_s))});
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, popIn);
    }
};

// At every start: after a restart the server may have switched financing on. Mapping twice does nothing.
class AirMapFinanceCommandsCommand : public Command {
    Inject<ModuleCommandMap> m_commands;

public:
    void execute() override {
        // With nothing mapped, the events below simply find no finance command here.
        if (!hasSimulator()) return;
        using Finance = FinanceEvent;
        auto &map = *m_commands;
        map.map<Finance, AirInitializeFinanceCommand>(Finance::PREPARE);
        map.map<Finance, AirReadySimulatorCommand>(Finance::READY);
        // A new price, a removed financing and a requested reload all take the same path: empty
        // the offer and ask again.
        for (const QString &type : {Finance::RELOAD_SIMULATOR_EVENT, Finance::RESET_DEFAULT_OFFER_EVENT,
                                    UpdatePricesEvent::UPDATE_PRICES_EVENT})
            map.map<Event, AirReloadFinanceOfferCommand>(type);
        map.map<Event, NewConfigurationCommand>(ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE);
        map.map<Event, EndFinanceVisitCommand>(AirApplicationEvent::RESTART_APPLICATION);
        map.map<Finance, AirUpdateFinanceDataCommand>(Finance::DEFAULT_OFFER_RELOADED_EVENT);
        map.map<Event, LoadMultipleDefaultOfferCommand>(LoadMultipleDefaultOfferEvent::LOAD);
        map.map<Event, LoadSingleDefaultOfferCommand>(LoadSingleDefaultOfferEvent::LOAD);
        // From here on it is about keeping or dropping a financing, which the default offer alone
        // doesn't allow.
        if (!settings().financeActivated) return;
        map.map<FinanceValidationEvent, AirValidateFinanceCommand>(
            FinanceValidationEvent::VALIDATE_FINANCEMENT_EVENT);
        map.map<Event, AirInvalidateFinanceCommand>(FinanceValidationEvent::INVALIDATE_FINANCEMENT_EVENT);
    }
};

} // namespace

// A change has its answer from the beginning: a selection waits for it.
void mapFinanceCommands(CommandMap &moduleCommands) {
    // Works without a simulator too, where the command passes the selection straight on.
    moduleCommands.map<FinanceChangeEvent, AirFinanceChangeCommand>(FinanceChangeEvent::CHANGE);
    moduleCommands.map<Event, AirMapFinanceCommandsCommand>(AirApplicationEvent::MAP_FINANCE_COMMANDS);
    // Needs no simulator either: an empty default offer leads to the text for unavailable
    // financing.
    moduleCommands.map<PopinFinanceLegalsEvent, AirFooterOpenFinancePopInCommand>(
        PopinFinanceLegalsEvent::SHOW_FINANCE_LEGALS_POPIN);
}

} // namespace b2c
