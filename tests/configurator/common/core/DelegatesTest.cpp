/*
 * Runs the delegates of the core against a server whose faults the tests control, and checks the
 * events they raise and the model they leave behind. A typical test opens a model, notes the
 * events it cares about, makes a call and waits for the answer. Some have the server hold, refuse
 * or fail a call, so that answers come late or not at all. EnglishTest puts its own remote object
 * in place and compares the calls that reached the server. Noted events, faults and the call log
 * are shared state, so they are set up before the call they concern.
 */
#include "configurator/common/core/RunningCore.h"

#include "configurator/b2cphone/opening/LinkCommands.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/events/FinanceEvents.h"
#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/model/BookmarkCoreModel.h"
#include "configurator/common/core/model/InitConfigurationUtil.h"
#include "platform/net/PendingAnswers.h"

using Started = ConfiguratorApiServiceImplEvent;

namespace {

struct DelegatesTest : testing::Test {
    // Opens a model and returns once its completion has been seen. The event is noted before the
    // call, so that it is recorded however soon the answer comes. OnlyTheModelChosenLastOpens
    // relies on this note when it checks that no second completion follows.
    void open(const QString &model) {
        core->note({Started::INIT_CONFIGURATION_COMPLETE});
        core->get<IConfigurationAMFDelegate>()->initConfiguration(model);
        core->waitFor(1);
    }
    Ref<RunningCore> core = make<RunningCore>();
};

// Unselected, the demo speaks French.
struct EnglishTest : DelegatesTest {
    struct Object : ConfiguratorRemoteObject {
        void selectLocale() override { select(ConfiguratorVarsSingleton::getInstance().locale); }
        // A failed selection is swallowed here, so a test learns of it only through the calls that
        // depended on it.
        void select(const QString &locale, const ResultHandler &onResult = {}) {
            call(SELECT_LOCALE, {locale}, onResult, Handler{this, [](const Fault &) {}});
        }
    };
    // The locale lives in a singleton that outlasts the fixture, which is why the destructor has
    // to put French back for the tests that follow.
    static void speak(const QString &locale) { ConfiguratorVarsSingleton::getInstance().locale = locale; }

    EnglishTest() {
        speak(u"en_UK"_s);
        // Mapped before anything asks for the remote object, because remote() casts what the
        // injector returns to Object.
        core->injector->mapSingleton<IConfiguratorRemoteObject, Object>();
    }
    ~EnglishTest() override { speak(u"fr_FR"_s); }

    // Sends one call and adds one entry to heard when it ends. A text answer is kept as it is,
    // such as "OK" for the mail; another answer is read as a list of families, of which the label
    // of the first is kept, such as "City cars". A fault becomes "uncertain" if the call may have
    // taken effect, else "failed".
    void ask(const QString &operation) {
        const QList<Value> mail{List<QString>::of({u"ada@example.org"_s}), u"http://link"_s, u"Miren"_s,
                                u"Rive"_s};
        remote()->call(
            operation, operation == send ? mail : QList<Value>(),
            Handler{core,
                    [this](const Value &answer) {
                        heard << (answer.is<QString>()
                                      ? answer.to<QString>()
                                      : List<DNexilFamily>(answer.to<ListCollection>()).first()->familyLabel);
                    }},
            Handler{core, [this](const Fault &fault) {
                        heard << (ConfiguratorRemoteObject::isUncertain(fault) ? "uncertain" : "failed");
                    }});
    }
    // Waits until exactly count answers are there and takes them out, so that the next round
    // starts from an empty list. If the wait runs out, the expectation fails and whatever has come
    // is returned.
    QStringList hear(int count) {
        EXPECT_TRUE(waitUntil([&] { return heard.size() == count; }));
        return std::exchange(heard, {});
    }
    // Reading the log also empties it, so each check sees only the calls made since the one
    // before.
    QStringList told() {
        QStringList operations;
        for (const RemoteCall &call : core->server.calls()) operations << call.operation;
        core->server.forgetCalls();
        return operations;
    }
    Ref<Object> remote() { return core->get<IConfiguratorRemoteObject>().as<Object>(); }

    const QString read = u"getModelFamiliesForNexil"_s, send = u"sendSharedConfigurationUriByMail"_s,
                  select = ConfiguratorRemoteObject::SELECT_LOCALE;
    QStringList heard;
};

} // namespace

TEST_F(DelegatesTest, AnOpenedModelIsACompleteConfiguration) {
    open("MIREN");
    const auto model = core->model();
    EXPECT_EQ(model->currentConfiguration->modelKey, "MIREN");
    EXPECT_TRUE(model->currentCart->equipmentLevel && model->currentCart->motor);
    // The selection sent to the server and the cart shown to the visitor are two lists of the same
    // criteria, so their sizes have to agree.
    EXPECT_EQ(model->currentConfiguration->selectedCriteria.size(), model->currentCart->getCodes().size());
    EXPECT_GT(PriceHelper::getPriceValue(model->currentVCD->VCDPrice->price), 10000);
    EXPECT_FALSE(PriceHelper::getPrice(model->currentVCD->VCDPrice->price).contains(QChar::Nbsp));
}

// Whatever meets the new session first is asked twice, but for the mail.
TEST_F(EnglishTest, AServerThatRestartsHearsTheLocaleBeforeAnythingElse) {
    // In the first row the read meets the new session, the locale is selected, and the read goes
    // out again. Two reads share one selection. A mail waits for the locale instead, so it is the
    // selection that is asked twice: select, select, send. The order of the rows matters: in the
    // last one the mail does not leave at all, yet it is uncertain because of the same mail in the
    // row before.
    const struct {
        QStringList calls, failing, told, heard;
    } rows[] = {
        {{read}, {}, {read, select, read}, {"City cars"}},
        {{read, read}, {}, {read, read, select, read, read}, {"City cars", "City cars"}},
        {{read}, {select}, {read, select}, {"failed"}},
        {{send}, {}, {select, select, send}, {"OK"}},
        {{send, read}, {select}, {select, read, select, read}, {"failed", "City cars"}},
        {{send}, {send}, {select, select, send}, {"uncertain"}},
        {{send}, {select}, {select}, {"uncertain"}}, // the one before may have arrived
    };
    for (const auto &row : rows) {
        SCOPED_TRACE(row.told.join(' ').toStdString());
        for (int answers = 0; answers < 2; ++answers) { // a session counts once it has lasted
            ask(read);
            hear(1);
        }
        // The server loses its sessions as in a restart. The log is cleared after the two reads
        // above, or they would show up in told().
        core->server.forgetSessions();
        core->server.forgetCalls();
        // Set only after the reads above have been answered, since one call uses up a fault. In
        // the row with a mail and a read, the first selection is refused and the second one
        // succeeds.
        for (const QString &operation : row.failing)
            core->server.faults().set(operation, demo::FaultKind::Refused);
        for (const QString &operation : row.calls) ask(operation);
        // Waiting for the answers comes first, so that the log is complete when told() reads it.
        EXPECT_EQ(hear(row.calls.size()), row.heard);
        EXPECT_EQ(told(), row.told);
    }
}

TEST_F(EnglishTest, NothingWaitsForAReminderOfTheLocale) {
    // Sends the locale once more and returns when the server holds that call, so what follows runs
    // while the reminder is still unanswered.
    const auto remind = [&] {
        core->server.faults().set(select, demo::FaultKind::Held);
        remote()->selectLocale();
        return waitUntil([&] { return core->server.isHolding(); });
    };
    remote()->selectLocale();
    ask(read);
    EXPECT_EQ(hear(1), QStringList{"City cars"}) << "the first one is no reminder";

    ASSERT_TRUE(remind());
    ask(read);
    EXPECT_EQ(hear(1), QStringList{"City cars"});
    ask(send);
    EXPECT_EQ(hear(1), QStringList{"OK"}) << "it has one of its own";

    // The locale in the singleton changes only when the server has accepted German. The English
    // reminder is still held at this point.
    remote()->select(u"de_DE"_s, Handler{core, [] { speak(u"de_DE"_s); }});
    ask(read);
    EXPECT_EQ(hear(1), QStringList{"Stadtwagen"});
    // The held English selection is answered only now, after the German one. The next read
    // therefore has to be preceded by another selection, which the log shows as select, read.
    core->server.release();
    ASSERT_TRUE(waitForAnswersOf(core->server.address()));
    core->server.forgetCalls();
    ask(read);
    hear(1);
    EXPECT_EQ(told(), (QStringList{select, read})) << "the English one may have reached the server last";

    // This reminder is held while the sessions are lost, so the read cannot count on it and must
    // still come back in German.
    ASSERT_TRUE(remind());
    core->server.forgetSessions();
    ask(read);
    EXPECT_EQ(hear(1), QStringList{"Stadtwagen"}) << "a new session has one of its own, too";
}

TEST_F(DelegatesTest, AnAnswerWithoutCamerasKeepsThoseBefore) {
    open("MIREN");
    const auto answer = core->model()->initConfiguration();
    const int rims = answer->visualInfos->rimBookmark->bookmarks.size();
    // Without any rims the comparison at the end would hold for an empty list too.
    ASSERT_GT(rims, 0);
    answer->visualInfos->rimBookmark = nullptr;
    InitConfigurationUtil::setConfiguration(answer, *core->model(), "MIREN");
    answer->visualInfos = nullptr;
    // An answer without visualInfos still counts as complete, unlike one without modelInfos, which
    // opens nothing.
    EXPECT_TRUE(missingPart(answer).isNull());
    InitConfigurationUtil::setConfiguration(answer, *core->model(), "MIREN");
    EXPECT_EQ(BookmarkCoreModel::getInstance().rims.bookMarks.size(), rims);
}

TEST_F(DelegatesTest, TheListOfAFormerCarIsDropped) {
    open("MIREN");
    core->server.faults().set("loadOptionsAndPacks", demo::FaultKind::Held);
    core->get<IOptionsAndPacksAMFDelegate>()->loadOptionsAndPacks(core->model()->currentConfiguration);
    // The list for MIREN has to be at the server before PETREL opens, so that its answer is the
    // late one.
    ASSERT_TRUE(waitUntil([&] { return core->server.isHolding(); }));
    open("PETREL");
    // Noted after the second opening, so that what is recorded from here on can only come with or
    // after the released answer.
    core->note({ParseOptionsDataEvent::PARSE_OPTIONS_REQUEST});
    core->server.release();
    EXPECT_TRUE(waitForAnswersOf(core->server.address()));
    EXPECT_TRUE(core->events.isEmpty()) << "the options of the former car are shown";
}

TEST_F(DelegatesTest, BasePricesOfAnOlderListAreDropped) {
    open("MIREN");
    const auto delegate = core->get<IEquipmentLevelsAMFDelegate>();
    const auto model = core->model();
    core->note({make<ParseEquipmentsPricesEvent>(Map<>())->type()});
    // The two requests follow each other without a wait, so the first is outdated by the time its
    // answer is handled. Two answers arrive, but one event is raised.
    delegate->loadResultingVCDEquipmentsPrices(model->currentConfiguration, List<QString>::of());
    delegate->loadResultingVCDEquipmentsPrices(model->currentConfiguration,
                                               List<QString>::of({model->currentCart->equipmentLevel->code}));
    EXPECT_TRUE(waitForAnswersOf(core->server.address()));
    EXPECT_EQ(core->events.size(), 1);
}

// The home screen fetches the model it suggests while the visitor already opens another one.
TEST_F(DelegatesTest, AnswersOfOneOperationGoToTheirOwnCalls) {
    core->note({Started::INIT_CONFIGURATION_COMPLETE, Started::GET_INIT_CONFIGURATION_COMPLETE});
    const auto delegate = core->get<IConfigurationAMFDelegate>();
    delegate->getInitConfiguration("PETREL");
    delegate->initConfiguration("MIREN");
    // One event is expected for each call. As the completion of the opening comes up once, the
    // other event belongs to the suggested model.
    const QStringList events = core->waitFor(2);
    EXPECT_EQ(events.count(Started::INIT_CONFIGURATION_COMPLETE), 1);
    EXPECT_EQ(core->model()->currentConfiguration->modelKey, "MIREN");
    // The stored answer is checked as well as the configuration, since the answer for PETREL must
    // replace neither.
    EXPECT_EQ(core->model()->initConfiguration()->vcd->leadParameters->modelKey, "MIREN");
}

TEST_F(DelegatesTest, OnlyTheModelChosenLastOpens) {
    const auto delegate = core->get<IConfigurationAMFDelegate>();
    core->server.faults().set("initConfiguration", demo::FaultKind::Held);
    delegate->initConfiguration("MIREN");
    // The first call has to take the hold before PETREL is asked for, because both use the same
    // operation.
    ASSERT_TRUE(waitUntil([&] { return core->server.isHolding(); }));
    open("PETREL");
    core->server.release();
    // The late answer must have been handled before the check, or an empty event list would prove
    // nothing.
    EXPECT_TRUE(waitForAnswersOf(core->server.address()));
    EXPECT_TRUE(core->events.isEmpty()) << "the former model has opened too";
    EXPECT_EQ(core->model()->currentConfiguration->modelKey, "PETREL");
}

// The garage may store the configuration in progress when the next one fails to open.
TEST_F(DelegatesTest, AFailedOpeningLeavesTheSelectionOfTheCar) {
    open("MIREN");
    const auto model = core->model();
    const auto codes = model->currentCart->getCodes();
    // Emptied by hand, so that the failed opening has something to restore. The codes come back
    // from the cart, which is still that of MIREN.
    model->currentConfiguration->selectedCriteria.clear();
    core->server.faults().set("initConfiguration", demo::FaultKind::Error);
    core->get<IConfigurationAMFDelegate>()->initConfiguration("PETREL");
    // No event is awaited here; the refilled list itself is the sign that the failure has been
    // handled.
    EXPECT_TRUE(waitUntil([&] { return !model->currentConfiguration->selectedCriteria.isEmpty(); }));
    EXPECT_EQ(model->currentConfiguration->selectedCriteria.size(), codes.size());
    EXPECT_EQ(model->currentConfiguration->modelKey, "MIREN");
}

TEST_F(DelegatesTest, AnOpeningAnswerThatLacksAPartOpensNothing) {
    open("MIREN");
    const auto answer = core->model()->initConfiguration();
    answer->modelInfos = nullptr;
    CannedServer server;
    // Whatever is asked, the reply is the answer for MIREN without its modelInfos, encoded for the
    // call that came in.
    server.answer = [&](const QByteArray &, const QByteArray &body) {
        return CannedServer::reply("200 OK", AMF_CONTENT_TYPE, encodeResult(decodeCall(body), answer));
    };
    // The delegate keeps its remote object and only the endpoint moves, so this has to happen
    // before the next opening.
    core->get<IConfiguratorRemoteObject>()->remoteObject()->setEndpoint(server.url());
    core->note({Started::INIT_CONFIGURATION_GIVEN_UP});
    core->get<IConfigurationAMFDelegate>()->initConfiguration("PETREL");
    EXPECT_EQ(core->waitFor(1), QStringList{Started::INIT_CONFIGURATION_GIVEN_UP});
    EXPECT_EQ(core->model()->currentConfiguration->modelKey, "MIREN");
}

TEST_F(DelegatesTest, PricesAreAskedForOneAfterTheOther) {
    open("MIREN");
    core->note({ParseResultingVCDPricesEvent::PARSE_VCD_PRICES_EVENT});
    const auto prices = core->injector->instantiate<LoadResultingVCDPricesAMFDelegateImpl>();
    core->server.faults().set("loadResultingBaseVCDPrices", demo::FaultKind::Error); // is tried again
    for (const char *code : {"RIVE", "ESCALE", "LITTORAL"})
        for (int i = 0; i < 2; ++i) // who asks for the same once more gets the same answer
            prices->loadResultingBaseVCDPrices(core->model()->currentConfiguration,
                                               List<QString>::of({code}));
    // Three codes asked for twice make six requests but three events. LITTORAL comes last even
    // though the first request had to be repeated, so a retry does not let later requests overtake
    // it.
    core->waitFor(3);
    const auto last = core->lastAs<ParseResultingVCDPricesEvent>();
    EXPECT_EQ(last->criterionPrices.keys(), QList<QString>{"LITTORAL"});
    EXPECT_GT(last->criterionPrices.value("LITTORAL")->price->referencePrice, 10000);
}

TEST_F(DelegatesTest, AFailedSelectionEndsTheTunnelAndChangesNothing) {
    open("MIREN");
    const auto version = core->model()->currentVCD;
    // Both events are noted, so an exception event in place of the end of the tunnel would show in
    // the list.
    core->note({ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT, ExceptionEvent::EXCEPTION_EVENT});
    core->server.faults().set("selectData", demo::FaultKind::Exception);
    const auto option = make<DOption>();
    option->code = "ALARM";
    core->get<AirSelectCriterionAMFDelegateImpl>()->selectData(core->model()->currentConfiguration, option,
                                                               {});
    EXPECT_EQ(core->waitFor(1), QStringList{ConflictTunnelEndedEvent::CONFLICT_TUNNEL_ENDED_EVENT});
    EXPECT_EQ(core->model()->currentVCD, version);
    EXPECT_FALSE(core->model()->selectionResult);
}

// What the visitor is asked before a pick takes effect.
TEST_F(DelegatesTest, TheAnswerDecidesHowThePickGoesOn) {
    const auto delegate = core->get<AirSelectCriterionAMFDelegateImpl>();
    core->note({ConflictCriterionEvent::CONFLICT_EVENT, ImpliedCriterionEvent::IMPLIED_CRITERION_EVENT,
                FinanceChangeEvent::CHANGE, ConfirmedCriterionEvent::ADD_CONFIRM_CRITERIA_EVENT});
    const auto version = [](double price) {
        const auto vcd = make<DSimpleVCD>();
        vcd->VCDPrice = make<DVCDPrice>();
        vcd->VCDPrice->price = make<DPrice>();
        vcd->VCDPrice->price->referencePrice = price;
        return vcd;
    };
    // The price of each answer is measured against this one: 200 is a change, 100 is none.
    core->model()->currentVCD = version(100);
    const Ref<DCriterion> option = make<DOption>(), contract = make<DServiceContract>();
    // The rows fix the order of precedence. A conflict comes before implied criteria, and implied
    // criteria come before a changed price. A new price leads to the finance question only if
    // finance is active and the pick is no service contract; a contract gets there through a
    // changed suggestion instead.
    const struct {
        const char *what;
        Ref<DCriterion> pick;
        bool conflict, implied, suggestion;
        double price;
        bool finance;
        QString event;
    } cases[] = {
        {"both", option, true, true, false, 100, true, ConflictCriterionEvent::CONFLICT_EVENT},
        {"implied", option, false, true, false, 200, true, ImpliedCriterionEvent::IMPLIED_CRITERION_EVENT},
        {"price", option, false, false, false, 200, true, FinanceChangeEvent::CHANGE},
        {"suggestion", contract, false, false, true, 100, true, FinanceChangeEvent::CHANGE},
        {"price, no finance", option, false, false, false, 200, false, "addCriteria"},
        {"contract", contract, false, false, false, 200, true, "addCriteria"},
        {"nothing", option, false, false, false, 100, true, "addCriteria"},
    };
    for (const auto &c : cases) {
        ConfiguratorVarsSingleton::getInstance().financeActivated = c.finance;
        const auto answer = make<DSelectionResult>();
        answer->conflictingCriteria = List<DCriterion>::of();
        if (c.conflict) answer->conflictingCriteria.add(option);
        if (c.implied) answer->impliedCriteria = List<DCriterion>::of({option});
        answer->suggestionJustChanged = c.suggestion;
        answer->vcd = version(c.price);
        // The result is handed over directly, without a call to the server, so the event is there
        // when this returns.
        delegate->selectDataResult(c.pick, answer);
        EXPECT_EQ(std::exchange(core->events, {}), QStringList{c.event}) << c.what;
    }
}

TEST_F(DelegatesTest, ALinkServesAgainOnlyForTheSameConfiguration) {
    using Link = SharedURIServiceEvent;
    open("MIREN");
    core->moduleCommands->map<Link, AppGetSharedURICommand>(Link::GET_URI_CONFIGURATION);
    core->moduleCommands->map<Link, AppGetSharedURIResultCommand>(Link::RESULT_URI_CONFIGURATION);
    core->note({Link::RESULT_URI_CONFIGURATION, Link::FAULT_URI_CONFIGURATION});
    // Asks for a link and tells whether the result came within the dispatch itself. This works
    // only while the event list is empty, so events have to be collected with waitFor() before the
    // next use.
    const auto link = [&](const QString &action) {
        core->moduleBus->dispatch<Link>(Link::GET_URI_CONFIGURATION, nullptr, action);
        return !core->events.isEmpty(); // at once: no call was needed
    };
    // Neither request can be served at once, as no link has been received yet.
    EXPECT_FALSE(link("mail"));
    EXPECT_FALSE(link("dropped"));
    core->waitFor(1);
    const QString first = core->lastAs<Link>()->dSharedConfigurationUri->configurationUri;
    EXPECT_FALSE(first.isEmpty());
    EXPECT_TRUE(link("photo"));
    EXPECT_EQ(core->lastAs<Link>()->actionTypeOnResult, "photo");
    // Collects the event of the photo link, which would otherwise make the next link() look as if
    // it had been served at once.
    core->waitFor(1);

    // The image line is the same, but not the configuration.
    core->model()->currentConfiguration->selectedCriteria.add("ALARM");
    // One attempt uses up the error. The failure is not kept as a result: the next request goes to
    // the server again and gets a new link.
    core->server.faults().set("getSharedConfigurationUri", demo::FaultKind::Error);
    EXPECT_FALSE(link("mail"));
    EXPECT_EQ(core->waitFor(1), QStringList{Link::FAULT_URI_CONFIGURATION});
    EXPECT_FALSE(link("mail"));
    EXPECT_EQ(core->waitFor(1), QStringList{Link::RESULT_URI_CONFIGURATION});
    EXPECT_NE(core->lastAs<Link>()->dSharedConfigurationUri->configurationUri, first);

    // And back: the link opens the configuration it was made of.
    using Fetched = GetConfFromURIServiceEvent;
    core->note({Fetched::GET_CONFIGURATION_FROM_URI_RESULT});
    core->get<ISharedConfigurationUriAMFDelegateImpl>()->getConfigurationFromUri(
        core->lastAs<Link>()->dSharedConfigurationUri->configurationUri);
    core->waitFor(1);
    InitConfigurationUtil::setConfiguration(core->lastAs<Fetched>()->dConfiguratorInfos, *core->model(),
                                            "MIREN");
    EXPECT_TRUE(core->model()->currentConfiguration->selectedCriteria.contains("ALARM"));
}
