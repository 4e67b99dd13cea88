/*
 * Carries the visitor's choice of electric services to the cart and the outcome back into m_model,
 * the state these commands share. A click is resolved to an item and sent on as an add or a
 * remove; adding, or saving the sliders, asks for a list of tariffs, removing for a single one.
 * The outcome takes two events: the refresh sets isChangeConfirmed, then the end of the conflict
 * tunnel reads and clears it, to update the data or go back to the cart. The refresh therefore has
 * to arrive before the end.
 */
#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/b2c/electric/ElvoCommands.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/model/ManagerHelper.h"
#include "configurator/common/core/remote/FeatureDelegates.h"

namespace b2c {

namespace {

using Tariff = AirModuleElvoModel::Tariff;

class TariffCommand : public ElvoCommand {
protected:
    // Asks for the battery and the chosen services on the terms of the sliders, and for one more.
    void select(const Tariff &added = {}) {
        // The terms are saved before the tariffs are gathered, as the battery's tariff below is
        // read from the saved ones.
        m_model->saveTerms();
        // A failure is kept until the next request. Left set, it would make
        // AirElvoChangeEndedCommand restore the cart even after a confirmed change.
        m_model->hasChangeFailed = false;
        auto tariffs = m_model->getSelectedServicesCriterion();
        // Either of these may be null, without a battery tariff or without an added one; the loop
        // drops nulls.
        tariffs << m_model->getSavedBatteryRentalServiceBareme() << added;
        const auto list = List<DCriterion>::of();
        for (const auto &tariff : tariffs)
            if (tariff && isWorthAsking(*tariff)) list.add(tariff);
        if (!list.isEmpty())
            dispatchToModules<CriterionListEvent>(CriterionListEvent::ADD_CRITERION_LIST_EVENT, list);
    }

    CartVO &cart() const { return *m_coreModel->currentCart; }

    Inject<IConfiguratorCoreModel> m_coreModel;

private:
    // A rental is asked for each time, as its terms may have moved; a cash tariff just when the
    // cart has none of its code; another type is left out. With a rental, a cash tariff already in
    // the cart and a null, the list holds the rental alone.
    bool isWorthAsking(const DServiceBareme &tariff) const {
        if (tariff.type != DDataType::BAREME_CASH) return tariff.type == DDataType::BAREME_RENTAL;
        return !ManagerHelper::getCriterionByCode(tariff.code, cart().serviceBaremeObjectsCash);
    }
};

// The price list

class AirElvoGetDatasCommand : public TariffCommand {
    Inject<IServicesElvoAMFDelegate> m_delegate;

public:
    void execute() override { m_delegate->loadElvoServices(m_coreModel->currentConfiguration); }
};

class AirElvoParseDatasResultCommand : public ElvoCommand {
    Inject<ParseServicesElvoDataEvent> m_event;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        // The handler may run after this command has gone, so it captures the model and the
        // services themselves and is bound to the model's lifetime.
        m_browseModel->dataHasCome(
            Handler{m_model.ref(), [model = m_model.get(), services = m_event->servicesElvoToParse] {
                        // A second one was asked for by a visit that has ended, and would undo what the
                        // visitor has set.
                        if (!model->isDataSet()) model->setDatas(services);
                    }});
        dispatch<Overlay>(Overlay::HIDE_LOADER);
    }
};

// Requests. An item takes its new state at once.

class AirElvoDispatchAddOrRemoveServiceCommand : public ElvoCommand {
    Inject<Act> m_event;

public:
    void execute() override {
        const auto item = m_model->item(m_event->value<QString>());
        if (!item) return;
        const bool isChosen = item->state == AirGridItemState::CHOSEN;
        dispatch<Ask>(isChosen ? Ask::REMOVE_SERVICE_ELVO : Ask::ADD_SERVICE_ELVO, item);
    }
};

class AirElvoAddServiceCommand : public TariffCommand {
    Inject<Ask> m_event;

public:
    void execute() override {
        const auto item = m_event->value<Ref<ElvoGridItemVO>>();
        const auto tariff = m_model->getCurrentServiceBaremeByID(item->code);
        if (tariff) {
            AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::MORE_FEATURE_ELVO_ADD, tariff->code);
            // The item is still unchosen while select() gathers the services, so its tariff is
            // handed over separately.
            select(tariff);
            item->state = AirGridItemState::CHOSEN;
        } else {
            dispatch<ElvoModelEvent>(ElvoModelEvent::DATAS_ARE_UPDATED);
        }
    }
};

class AirElvoRemoveServiceCommand : public ElvoCommand {
    Inject<Ask> m_event;

public:
    void execute() override {
        const auto item = m_event->value<Ref<ElvoGridItemVO>>();
        item->state = AirGridItemState::POSSIBLE;
        m_model->hasChangeFailed = false;
        // Looked up on the saved terms, not the current ones: the sliders may have moved since the
        // cart took the tariff.
        if (const auto tariff = m_model->getSavedServiceBaremeByID(item->code))
            dispatchToModules<CriterionEvent>(CriterionEvent::REMOVE_CRITERION_EVENT, tariff);
        else // the saved terms have taken it out of the car already
            dispatch<ElvoModelEvent>(ElvoModelEvent::DATAS_ARE_UPDATED);
    }
};

class AirElvoSavedBatteryConfigurationCommand : public TariffCommand {
public:
    void execute() override { select(); }
};

// Answers

class AirElvoUpdateDatasCallbackCommand : public ElvoCommand {
public:
    void execute() override {
        m_model->isChangeConfirmed = true;
        dispatchToModules<CriterionEvent>(CriterionEvent::REFRESH_CRITERIA_EVENT);
    }
};

// A change that ends without a refresh has failed. Then the sliders show the cart again, and so they do after
// each change that was waiting behind.
class AirElvoChangeEndedCommand : public ElvoCommand {
public:
    void execute() override {
        // Reading also resets the flag, so one refresh confirms one change. Refresh then end gives
        // true and updates the data; an end alone gives false and restores the cart.
        if (!std::exchange(m_model->isChangeConfirmed, false)) m_model->hasChangeFailed = true;
        // The flags are settled even when there is no data to show yet.
        if (!m_model->isDataSet()) return;
        m_model->hasChangeFailed ? m_model->restoreFromCart() : m_model->updateDatas();
    }
};

} // namespace

void mapElvoTariffCommands(Context &step) {
    using Ask = AirElvoServicesControllerEvent;
    using Act = AirElvoContextControllerEvent;
    auto &own = step.commands();
    own.map<Ask, AirElvoGetDatasCommand>(Ask::GET_DATAS);
    own.map<Act, AirElvoDispatchAddOrRemoveServiceCommand>(Act::SERVICE_CLICKED);
    own.map<Ask, AirElvoAddServiceCommand>(Ask::ADD_SERVICE_ELVO);
    own.map<Ask, AirElvoRemoveServiceCommand>(Ask::REMOVE_SERVICE_ELVO);
    own.map<Ask, AirElvoSavedBatteryConfigurationCommand>(Ask::SAVE_BATTERY_CONFIGURATION);

    using Parse = ParseServicesElvoDataEvent;
    // The answers arrive on the module bus, while the requests above stay on the step's own.
    auto &module = step.moduleCommands();
    module.map<Parse, AirElvoParseDatasResultCommand>(Parse::PARSE_ELVO_RESULT);
    module.map<Event, AirElvoUpdateDatasCallbackCommand>(
        RefreshCriterionEvent::REFRESH_SERVICES_ELVO_CRITERIA_EVENT);
    module.map<Event, AirElvoChangeEndedCommand>(ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT);
}

} // namespace b2c
