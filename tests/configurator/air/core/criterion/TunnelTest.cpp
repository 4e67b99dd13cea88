/*
 * Checks the way of a pick or a removal from the tap to the selection, the states, the price and
 * the refreshed steps. The fixture loads a configuration and the data of all steps, then notes the
 * events that follow in their order. Taps go out on the main bus, while questions and their
 * confirmations travel on the module bus. The noted events are shared by all helpers, and tap()
 * takes them away, so each check sees what came since the last tap.
 */
#include "configurator/common/core/RunningCore.h"

#include "configurator/air/core/criterion/SelectionBindings.h"
#include "configurator/air/core/criterion/SelectionCommands.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/b2c/navigation/B2CBrowseModel.h"
#include "configurator/b2c/recap/RecapCommands.h"
#include "configurator/common/core/data/DataCommands.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/model/ManagerHelper.h"

using namespace b2c;

namespace {

// A visitor in front of all steps at once, who says yes to every question.
struct TunnelTest : testing::Test {
    TunnelTest() {
        auto &injector = *core->injector;
        injector.mapSingleton<IConfiguratorCoreModel, AirConfiguratorCoreModel>();
        injector.mapSingleton<AirServicesModulesDataCacheModel>();
        injector.mapValue<IAirApplicationViewController>(nullptr);
        injector.mapValue<IAirApplicationStateModel>(nullptr);
        injector.mapValue<HistoryNavigationModel>(nullptr);
        injector.mapSingleton<IAirBrowseModel, B2CBrowseModel>();

        core->commands->map<AirSelectCriterionEvent, AirSelectCriterionCommand>(
            AirSelectCriterionEvent::SELECT);
        core->commands->map<AirDeselectCriterionEvent, AirDeselectCriterionCommand>(
            AirDeselectCriterionEvent::DESELECT);
        mapSelection(injector, *core->moduleCommands);
        // Both kinds of question get the same yes: the criterion and the result they carry are
        // sent back as a confirmed choice. IMPLIED_EQUIPMENT_EVENT is not among them, since it
        // asks for a level and a plain yes would not name one.
        for (const QString &question :
             {ConflictCriterionEvent::CONFLICT_EVENT, ImpliedCriterionEvent::IMPLIED_CRITERION_EVENT})
            core->moduleBus->addEventListener(
                question, Handler{core, [this](ConfirmedCriterionEvent &event) {
                                      // Looked at when a question comes, so a test can change the
                                      // answer between two taps.
                                      if (!saysYes) return;
                                      core->moduleBus->dispatch<ConfirmedCriterionEvent>(
                                          ConfirmedCriterionEvent::ADD_CONFIRM_CRITERIA_EVENT,
                                          event.criterionToResolve, event.selectionResult);
                                  }});
        // Loading comes last, as it uses the models and commands mapped above.
        open();
    }

    void open() {
        using Started = ConfiguratorApiServiceImplEvent;
        // One event tells that the configuration is there and four tell that the data of a step is
        // parsed, which gives the counts of 1 and 4 waited for below.
        core->note({Started::INIT_CONFIGURATION_COMPLETE, ParseVisualizationDataEvent::PARSE_DATA,
                    ParseEquipmentsDataEvent::PARSE_EQUIP_REQUEST, ParseMotorsDataEvent::PARSE_MOTORS_REQUEST,
                    ParseOptionsDataEvent::PARSE_OPTIONS_REQUEST});
        core->get<IConfigurationAMFDelegate>()->initConfiguration("ARDISE");
        // The requests below send the current configuration, so it has to have arrived first.
        core->waitFor(1);
        core->commands->execute<GetEquipmentsDataCoreCommand>();
        core->get<IMotorizationAMFDelegate>()->loadMotorizationData(core->model()->currentConfiguration);
        core->commands->execute<GetVisualizationDataCommand>();
        core->get<IOptionsAndPacksAMFDelegate>()->loadOptionsAndPacks(
            core->get<IConfiguratorCoreModel>()->currentConfiguration);
        core->waitFor(4);

        // From here on the events of a tunnel are noted instead of those of loading. Tests compare
        // whole lists of them, so an event added here also changes what they must expect.
        core->note(
            {AirGlobalLoaderEvent::SHOW_LOADER, AirGlobalLoaderEvent::HIDE_LOADER,
             ConflictCriterionEvent::CONFLICT_EVENT, ImpliedCriterionEvent::IMPLIED_CRITERION_EVENT,
             ConflictCriterionEvent::IMPLIED_EQUIPMENT_EVENT, VCDChangeEvent::SUGGESTION_CHANGE_EVENT,
             RefreshCriterionEvent::REFRESH_EQUIPMENTS_MOTORS_CRITERIA_EVENT,
             RefreshCriterionEvent::REFRESH_EQUIPMENTS_CRITERIA_EVENT,
             RefreshCriterionEvent::REFRESH_MOTORS_CRITERIA_EVENT,
             RefreshCriterionEvent::REFRESH_OPTIONS_CRITERIA_EVENT,
             RefreshCriterionEvent::REFRESH_EXTERNAL_VISU_CRITERIA_EVENT,
             RefreshCriterionEvent::REFRESH_SERVICES_ELVO_CRITERIA_EVENT, CarVisualChangeEvent::CHANGE_VISUAL,
             ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT, FinanceEvent::RELOAD_SIMULATOR_EVENT});
    }

    AirServicesModulesDataCacheModel &kept() { return *core->get<AirServicesModulesDataCacheModel>(); }
    List<DCriterion> colours() {
        return ManagerHelper::getAllColorsCriteria(kept().visualizations->colors.map());
    }

    Ref<DCriterion> find(const QString &code) {
        for (const auto &list : kept().lists())
            if (const auto found = ManagerHelper::getCriterionByCode(code, list)) return found;
        // The failure names the missing code, which a null reference alone would not tell.
        ADD_FAILURE() << "no criterion " << code.toStdString();
        return {};
    }

    // Taps once and waits for the reload of the simulator, the last event expected from a pick or
    // a removal. Taking the events away matters for the next tap, which would otherwise find the
    // old reload and not wait at all.
    QStringList tap(const QString &code) {
        tapQuickly({code});
        EXPECT_TRUE(waitUntil([&] { return core->events.contains(FinanceEvent::RELOAD_SIMULATOR_EVENT); }));
        return std::exchange(core->events, {});
    }

    QStringList selection() {
        QStringList codes;
        for (const QString &code : core->model()->currentConfiguration->selectedCriteria) codes << code;
        return codes;
    }

    // What the server makes of the configuration that the next request would carry.
    double priceOfSelection() {
        core->note({UpdateRecapEvent::UPDATE_RECAP_EVENT});
        const auto recap = core->injector->instantiate<RecapAMFDelegateImpl>();
        recap->loadRecap(core->model()->currentConfiguration);
        core->waitFor(1);
        return core->lastAs<UpdateRecapEvent>()->datas->simpleVCD->VCDPrice->price->referencePrice;
    }

    // Sends the taps one after another without waiting. Each reads the state its criterion has at
    // that moment, so a second tap on something whose answer is still on its way is sent as a pick
    // again, not as a removal.
    void tapQuickly(const QStringList &codes) {
        for (const QString &code : codes) {
            const auto criterion = find(code);
            if (criterion->state == DState::CHOSEN)
                core->bus->dispatch<AirDeselectCriterionEvent>(AirDeselectCriterionEvent::DESELECT,
                                                               criterion);
            else
                core->bus->dispatch<AirSelectCriterionEvent>(AirSelectCriterionEvent::SELECT, criterion);
        }
    }
    // For taps that may end in a question or a fault, where waiting for the reload as tap() does
    // might never end well. It returns when the queue has no request open.
    void settle() {
        EXPECT_TRUE(waitUntil([&] { return !core->get<SelectionQueue>()->isAsking(); }));
    }

    bool saysYes = true;
    Ref<RunningCore> core = make<RunningCore>();
};

// The order expected while no test has said which step is on the screen. With the options on it,
// theirs moves to the front.
const QString refreshes = "refreshEquipmentsCriteria refreshMotorsCriteria refreshExternalVisuCriteria "
                          "refreshOptionsCriteria";

} // namespace

TEST_F(TunnelTest, PicksAndRemovalsReachCartStatesVersionAndPrice) {
    const QString show = "AirGlobalLoaderEventShow", hide = "AirGlobalLoaderEventHide";
    // A pick shows the loader twice and hides it once before anything else is told; a question, if
    // there is one, comes right behind.
    const QString picked = show + " " + show + " " + hide;
    const QString end = "changeVisual conflictTunnelEventEnded reloadSimulator";
    const QString added = "suggestionChange refreshEquipmentsMotorCriteria " + refreshes + " " + end;
    // A removal expects no hide event, and the change of the suggestion comes behind the refreshes
    // instead of before them.
    const QString removed =
        show + " refreshEquipmentsMotorCriteria " + refreshes + " suggestionChange " + end;
    // The steps build on each other, so their order counts: the roof bars are picked so that the
    // glass roof can push them out with a conflict. The second tap on HEATEDWHEEL finds it chosen
    // and therefore removes it. An empty comes or goes is not checked.
    const struct {
        const char *tap, *comes, *goes;
        QString events;
    } steps[] = {
        {"LITTORAL", "LITTORAL", "RIVE", picked + " " + added},
        {"T115", "T115", "Z130A", picked + " " + added},
        {"LAGON", "LAGON", "", picked + " " + added},
        {"ROOFBARS", "ROOFBARS", "", picked + " " + added},
        {"GLASSROOF", "GLASSROOF", "ROOFBARS", picked + " conflict " + added},
        {"HEATEDWHEEL", "HEATEDWHEEL", "", picked + " impliedCriterion " + added},
        {"HEATEDWHEEL", "", "HEATEDWHEEL", removed},
    };
    double price = core->model()->currentVCD->VCDPrice->price->referencePrice;
    for (const auto &step : steps) {
        SCOPED_TRACE(step.tap);
        EXPECT_EQ(tap(step.tap).join(' ').toStdString(), step.events.toStdString());
        const QStringList codes = selection();
        if (*step.comes) {
            EXPECT_TRUE(codes.contains(step.comes)) << codes.join(' ').toStdString();
            EXPECT_EQ(find(step.comes)->state, DState::CHOSEN);
        }
        if (*step.goes) {
            EXPECT_FALSE(codes.contains(step.goes)) << codes.join(' ').toStdString();
            EXPECT_NE(find(step.goes)->state, DState::CHOSEN);
        }
        const double now = core->model()->currentVCD->VCDPrice->price->referencePrice;
        // Each step is picked so that it changes the price, so an old price that was kept would be
        // noticed.
        EXPECT_NE(now, price);
        // The price shown must also be the one the server gives for the codes alone.
        EXPECT_EQ(now, priceOfSelection());
        price = now;
    }
    // The level and the motor are kept in places of their own beside the selected codes, and must
    // have followed the picks.
    EXPECT_EQ(core->model()->currentVCD->equipmentLevelCode, "LITTORAL");
    EXPECT_EQ(core->model()->currentCart->motor->code, "T115");
}

TEST_F(TunnelTest, TheScreenIsRefreshedFirstAndOnlyOnce) {
    // With the options on the screen, their refresh has to come before those of the other steps.
    core->get<IAirBrowseModel>()->setupCurrentOrigin(AirModuleOrigin::B2C_OPTIONS);
    QStringList events = tap("ALARM");
    settle();
    events << core->events; // whatever comes behind the tunnel's end
    // The filter takes every name that contains "refresh", so a second refresh of a step or a
    // joint one for equipment and motors would make the lists differ.
    EXPECT_EQ(events.filter("refresh"),
              QStringList({"refreshOptionsCriteria", "refreshEquipmentsCriteria", "refreshMotorsCriteria",
                           "refreshExternalVisuCriteria"}));
}

// A conflict can drop the level: then another one has to be chosen, and the tunnel goes on with it.
TEST_F(TunnelTest, ADroppedLevelAsksForAnotherOrEndsTheTunnel) {
    tap("LITTORAL");
    const QStringList events = tap("HEADUP"); // only on the level above
    // The level now has to be chosen by the visitor, so the tunnel stays open: its end is missing,
    // though the simulator has been reloaded.
    EXPECT_TRUE(events.contains("impliedEquipmentEvent"));
    EXPECT_FALSE(events.contains("conflictTunnelEventEnded"));
    EXPECT_TRUE(events.contains("changeVisual")); // the change stands, whatever the answer

    // The same answer when no level is left to choose.
    const auto answer = core->model()->selectionResult;
    // Every level is forbidden except the one the answer already has, which leaves nothing to ask
    // about.
    for (const auto &level : kept().equipments->criteria)
        answer->states.put(level->code, level->code == answer->vcd->equipmentLevelCode ? DState::CHOSEN
                                                                                       : DState::FORBIDDEN);
    core->moduleBus->dispatch<ConfirmedCriterionEvent>(ConfirmedCriterionEvent::ADD_CONFIRM_CRITERIA_EVENT,
                                                       find("HEADUP"), answer);
    // No wait is needed, as the confirmation is handled within the dispatch. This time the tunnel
    // ends between the new picture and the reload.
    EXPECT_EQ(core->events.mid(core->events.size() - 3),
              QStringList({"changeVisual", "conflictTunnelEventEnded", "reloadSimulator"}));
}

TEST_F(TunnelTest, QuickTapsLoseNothingAndEndOnTheLastColour) {
    tap("LITTORAL");
    tap("LAGON");
    QStringList colours;
    // The local list hides the method of the same name, hence this->. Only colours that can be
    // picked without a question are taken.
    for (const auto &colour : this->colours())
        if (colour->state == DState::POSSIBLE) colours << colour->code;
    ASSERT_GE(colours.size(), 3);

    // Two rounds over the colours make each one get replaced and picked again while earlier
    // answers are still on their way.
    tapQuickly(QStringList{"ALARM", "ALARM", "ROOFBARS"} + colours + colours);
    settle();
    // The double tap on ALARM counts as one pick. With three colours there are nine taps and eight
    // ends.
    EXPECT_EQ(core->events.count("conflictTunnelEventEnded"), 2 + 2 * colours.size());
    for (const QString &code : {u"ALARM"_s, u"ROOFBARS"_s, colours.last()})
        EXPECT_TRUE(selection().contains(code)) << code.toStdString();

    // The last colour is chosen in the lists, so its tap goes out as a removal although LAGON,
    // tapped before it, is about to replace it. The later tap must win: the colour is back at the
    // end and LAGON is not.
    tapQuickly({"LAGON", colours.last()}); // which still looks chosen
    settle();
    EXPECT_TRUE(selection().contains(colours.last()));
    EXPECT_FALSE(selection().contains("LAGON"));
}

TEST_F(TunnelTest, APickWaitsThroughAFaultAndGoesWithAQuestion) {
    tap("LITTORAL");
    // The fault hits the request for ALARM only. ROOFBARS, which waits behind it, must still be
    // sent.
    core->server.faults().set("selectData", demo::FaultKind::Exception);
    tapQuickly({"ALARM", "ROOFBARS"});
    settle();
    EXPECT_FALSE(selection().contains("ALARM"));
    EXPECT_TRUE(selection().contains("ROOFBARS"));

    // Nobody answers now, so the conflict between the glass roof and the roof bars stays open with
    // ALARM waiting behind it.
    saysYes = false;
    tapQuickly({"GLASSROOF", "ALARM"});
    settle();
    EXPECT_EQ(core->events.last(), "conflict");
    // Ending the tunnel without a confirmation is a no: the roof bars stay, and the waiting pick
    // is dropped and not sent late.
    core->moduleBus->dispatch<ConflictTunnelEndedEvent>();
    settle();
    EXPECT_FALSE(selection().contains("ALARM")) << "it was tapped before the question could be seen";
    EXPECT_TRUE(selection().contains("ROOFBARS"));

    saysYes = true;
    tapQuickly({"HEADUP", "LAGON"});
    settle();
    ASSERT_TRUE(core->events.contains("impliedEquipmentEvent"));
    // The fixture does not answer a question about the level, so the test picks the level of the
    // current version. That completes HEADUP, while LAGON, tapped before the question, is dropped
    // here too.
    core->moduleBus->dispatch<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT,
                                              find(core->model()->currentVCD->equipmentLevelCode));
    settle();
    EXPECT_TRUE(selection().contains("HEADUP"));
    EXPECT_FALSE(selection().contains("LAGON"));
}

TEST_F(TunnelTest, AQuestionThatWasNotAnsweredLeavesTheLevelsFree) {
    tap("LITTORAL");
    tapQuickly({"HEADUP"});
    settle();
    ASSERT_TRUE(core->events.contains("impliedEquipmentEvent"));
    core->moduleBus->dispatch<ConflictTunnelEndedEvent>();
    // The pick of HEADUP has already brought a reload, and tap() would take it for the end of the
    // next pick.
    core->events.clear();
    // The question about the level was left open and then closed, and a level must still be open
    // to a normal pick with its full tunnel.
    tap("RIVE");
    EXPECT_TRUE(selection().contains("RIVE"));
}

TEST_F(TunnelTest, ARestartOrAnotherCarDropsWhatIsOnItsWay) {
    tap("LITTORAL");
    for (const QString &type :
         {AirApplicationEvent::RESTART_APPLICATION, AirApplicationEvent::LOAD_MODEL_CONFIGURATION}) {
        // At the dispatch below one pick is with the server and the other still waits, so both
        // ways of being dropped are covered.
        tapQuickly({"ALARM", "ROOFBARS"});
        core->moduleBus->dispatch<AirApplicationEvent>(type);
        // Checked without waiting: the loader must be hidden at once, since no answer will come to
        // hide it.
        EXPECT_EQ(std::exchange(core->events, {}).last(), AirGlobalLoaderEvent::HIDE_LOADER);
        // An answer to a dropped pick may still arrive during this tap. It must not end a tunnel
        // of its own, so there is one end and not two or three.
        EXPECT_EQ(tap("LAGON").count("conflictTunnelEventEnded"), 1);
        EXPECT_FALSE(selection().contains("ALARM") || selection().contains("ROOFBARS"));
    }
}
