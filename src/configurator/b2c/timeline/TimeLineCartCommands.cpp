/*
 * Connects events to the timeline model: which ones make it follow the cart, start anew, or begin
 * and continue the removals. Events from the timeline's own context ask for a removal, a reset or
 * a move to the step where an item was chosen; those between modules tell that the cart, the
 * prices or the configuration have changed. A removal makes a round: the tab's animation ends, the
 * model sends a request, and the event that ends the conflict tunnel brings it back for the next
 * one. The commands keep no state; what lasts is in the model.
 */
#include "configurator/b2c/timeline/TimeLineCartCommands.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/b2c/timeline/B2CTimeLineModel.h"
#include "configurator/b2c/timeline/TimeLineConstants.h"
#include "configurator/b2c/timeline/TimeLineEvents.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

// A command that does no more than call one method of the model. The method is a template
// argument, so each alias below is a type of its own that can be mapped.
template <void (B2CTimeLineModel::*action)()> class ModelCommand : public Command {
    Inject<B2CTimeLineModel> m_model;

public:
    void execute() override { (*m_model.*action)(); }
};

using TimeLineFollowCartCommand = ModelCommand<&B2CTimeLineModel::followCart>;
using TimeLineStartAnewCommand = ModelCommand<&B2CTimeLineModel::startAnew>;
using B2CTimeLineRemoveItemAnimCompleteCommand = ModelCommand<&B2CTimeLineModel::startRemovals>;

class TimeLineRefreshDatasCommand : public Command {
    Inject<ConflictTunnelEndedEvent> m_event;
    Inject<B2CTimeLineModel> m_model;

public:
    void execute() override {
        // The waiting removals are dropped before cartChanged, which would otherwise send the next
        // one. With the queue empty it rebuilds the rows, and those whose criteria are still in
        // the cart come back.
        if (m_event->canceled) m_model->giveUpRemovals();
        m_model->cartChanged();
    }
};

// Asks before the cart is emptied. Nothing is queued until the visitor confirms; the cancel button
// has no action.
class TimelineConfirmPopinResetCommand : public Command {
    Inject<B2CTimeLineModel> m_model;
    Inject<IConfiguratorCoreModel> m_coreModel;

    // A single criterion of the type DServiceBareme is enough for the extra sentence in the
    // message.
    bool hasServices() const {
        for (const auto &criterion : m_coreModel->currentCart->getCriteria())
            if (criterion.as<DServiceBareme>()) return true;
        return false;
    }

public:
    void execute() override {
        using Texts = TimeLineBundleModel;
        const auto text = [](const QString &key) { return ConfiguratorBundleUtil::getString(key); };
        // Runs when the button is pressed, after execute has returned, so it holds the model and
        // not this command. The queue is filled before it is started; if a removal is already
        // under way, startRemovals does nothing and the next cartChanged takes up the queue.
        const Callback<> clear = Handler{m_model.ref(), [model = m_model.get()] {
                                             model->queueAll();
                                             model->startRemovals();
                                             AirAnalyticsHelper::trackEvent(AnalyticsEvents::TIMELINE_EMPTY);
                                         }};
        QString description = text(Texts::POPIN_RESET_DESCRIPTION);
        // The description grows with what would be lost: a cart with financing and services gets
        // three texts, joined by spaces, and one with neither just the first.
        if (m_coreModel->currentCart->financed()) description += u' ' + text(Texts::POPIN_RESET_FINANCE);
        if (hasServices()) description += u' ' + text(Texts::POPIN_RESET_SERVICES);
        const auto popIn = AirPopInHelper::createPopInVo(
            text(Texts::POPIN_RESET_TITLE), description,
            {AirPopInHelper::greyButton(text(Texts::POPIN_RESET_CANCEL)),
             AirPopInHelper::confirmButton(text(Texts::POPIN_RESET_VALIDATE), clear)});
        popIn->messageAlign = u"justify"_s;
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, popIn);
    }
};

class B2CTimeLineEditBrowseToViewCommand : public Command {
    Inject<TimeLineViewEvent> m_event;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        // The financing's code finds no criterion, and placeOf answers that null with the finance
        // step.
        const auto request = placeOf(m_coreModel->getCriteriaById(m_event->criteriaId));
        if (!request) return;
        // The panel stays open only for a change of view inside the step that is already shown.
        // Any other request closes it before the navigation is asked for.
        if (!request->changeView || m_browseModel->currentModuleOrigin() != request->moduleOrigin)
            dispatchToModules<AirOffCanvasEvent>(AirOffCanvasEvent::CLOSE);
        dispatchToModules(request);
    }

private:
    // The financing is the one item without a criterion.
    static Ref<AirBrowseEvent> placeOf(const Ref<DCriterion> &criterion) {
        using Go = AirBrowseShortcut;
        using View = AirModuleViewOrigin;
        if (!criterion) return Go::browseToModule(AirModuleOrigin::B2C_FINANCE);
        if (!criterion->type) return {};
        // Several types share a place: GMP and EQUIPMENT_LEVEL both lead to EQUIPMENTS_MOTORS. The
        // two financing types part, cash to B2C_FINANCE and rental to B2C_ELVO. A type without a
        // case gives null, and execute then ends with the panel untouched, so a new type needs its
        // line here before its row leads anywhere.
        switch (criterion->type.value()) {
        case DDataType::COLOR: return Go::browseToView(View::VISUALIZATION_COLOR);
        case DDataType::RIM: return Go::browseToView(View::VISUALIZATION_RIMS);
        case DDataType::SADDLERY: return Go::browseToView(View::VISUALIZATION_SADDLERY);
        case DDataType::CUSTOMIZATION:
        case DDataType::TECHNICAL_CRITERIA: return Go::browseToView(View::VISUALIZATION_CUSTOMIZATION);
        case DDataType::PACK: return Go::browseToView(View::VISUALIZATION_UNIVERSE);
        case DDataType::GMP:
        case DDataType::EQUIPMENT_LEVEL: return Go::browseToModule(AirModuleOrigin::EQUIPMENTS_MOTORS);
        case DDataType::OPTION: return Go::browseToModule(AirModuleOrigin::B2C_OPTIONS);
        case DDataType::BAREME_CASH: return Go::browseToModule(AirModuleOrigin::B2C_FINANCE);
        case DDataType::BAREME_RENTAL: return Go::browseToModule(AirModuleOrigin::B2C_ELVO);
        default: return {};
        }
    }
};

// After the application's own commands, which mark the cart.
class TimeLineMapFinanceCommandsCommand : public Command {
    Inject<ModuleCommandMap> m_moduleCommands;

public:
    void execute() override {
        // Without finance its two events stay unmapped.
        if (!ConfiguratorVarsSingleton::getInstance().financeActivated) return;
        using Finance = FinanceValidationEvent;
        for (const QString &type :
             {Finance::VALIDATE_FINANCEMENT_EVENT, Finance::INVALIDATE_FINANCEMENT_EVENT})
            m_moduleCommands->map<Finance, TimeLineFollowCartCommand>(type);
    }
};

} // namespace

// The timeline's own events go through commands(), those shared between modules through
// moduleCommands().
void mapTimeLineCartCommands(Context &timeline) {
    using View = TimeLineViewEvent;
    auto &own = timeline.commands();
    // The removals wait for the end of the tab's animation.
    own.map<View, B2CTimeLineRemoveItemAnimCompleteCommand>(View::ANIM_MENU_REMOVE_ITEM_COMPLETE);
    own.map<View, TimelineConfirmPopinResetCommand>(View::CLEAR_TIMELINE);
    own.map<View, B2CTimeLineEditBrowseToViewCommand>(View::EDIT_ITEM);

    using Choice = ConflictTunnelEndedEvent;
    using Opened = ConfiguratorApiServiceImplEvent;
    auto &module = timeline.moduleCommands();
    module.map<Choice, TimeLineRefreshDatasCommand>(Choice::CONFLICT_TUNNEL_ENDED_EVENT);
    module.map<Opened, TimeLineStartAnewCommand>(Opened::INIT_CONFIGURATION_COMPLETE);
    // Once, because the command adds mappings that last; a second run would ask for them again.
    module.map<AirApplicationEvent, TimeLineMapFinanceCommandsCommand>(
        AirApplicationEvent::MAP_FINANCE_COMMANDS, Times::Once);
    // When the rows are the same, followCart tells only that the prices are new.
    module.map<UpdatePricesEvent, TimeLineFollowCartCommand>(UpdatePricesEvent::UPDATE_PRICES_EVENT);
    // A step fills its part of the cart from its own data, without a choice.
    module.map<AirBrowseEvent, TimeLineFollowCartCommand>(AirBrowseEvent::MODULE_ANIMATION_COMPLETE);
    module.map<Event, TimeLineFollowCartCommand>(
        RefreshVisualDataCompleteEvent::REFRESH_VISUAL_DATA_COMPLETE_EVENT);
    // Brings the rows up to date when the list is to be displayed.
    own.map<B2CTimeLineViewListEvent, TimeLineFollowCartCommand>(B2CTimeLineViewListEvent::DISPLAY_LIST);
}

} // namespace b2c
