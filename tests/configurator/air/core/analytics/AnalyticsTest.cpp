/*
 * Checks that what a visitor does arrives at a statistics service as the right pages and events.
 * The fixture wires the models and analytics commands around one bus and sets up a known car. The
 * tests then dispatch events or call the helper, and compare what received() takes from the
 * service. The helper's page list and the storage folder are shared by the whole process, so the
 * destructor resets both.
 */
#include <gtest/gtest.h>

#include <QFile>
#include <QRegularExpression>
#include <QTemporaryDir>
#include <QUrlQuery>

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/analytics/AnalyticsCommands.h"
#include "configurator/air/core/model/AirCarChooserModel.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/air/core/settings/AirNexilPlatformUtil.h"
#include "configurator/b2c/navigation/B2CBrowseModel.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "platform/device/Files.h"
#include "platform/net/CannedServer.h"
#include "platform/net/HttpLoader.h"
#include "platform/net/PendingAnswers.h"
#include "visit/Statistics.h"
#include "visit/Visit.h"

using namespace b2c;

namespace {

// A visitor whose steps are reported.
struct AnalyticsTest : testing::Test {
    AnalyticsTest() {
        // From here on the storage folder is a temporary directory, so what a test writes there is
        // gone afterwards.
        Files::setFolder(Files::Folder::Storage, storage.path());
        AirAnalyticsHelper::setAnalyticsXML(AirConfigXmlManager::getAnalyticsXML());
        // The service is optional so that it can start here, after the folder and the page list
        // are set. As a plain member it would be built before this body runs.
        statistics.emplace();

        // The injector hands itself out weakly, since a counted reference to itself would form a
        // cycle.
        injector->mapWeakly<Injector>(injector.get());
        injector->mapValue(make<ContextBus>());
        injector->mapValue(bus);
        // These three are mapped to null because the tests here have no view controller,
        // application state or history.
        injector->mapValue<IAirApplicationViewController>(nullptr);
        injector->mapValue<IAirApplicationStateModel>(nullptr);
        injector->mapValue<HistoryNavigationModel>(nullptr);
        injector->mapSingleton<DataTypesCoreModel>();
        injector->mapSingleton<AirServicesModulesDataCacheModel>();
        injector->mapSingleton<IConfiguratorCoreModel, AirConfiguratorCoreModel>();
        injector->mapSingleton<IAirBrowseModel, B2CBrowseModel>();
        injector->mapSingleton<AirNexilPlatformUtil>();
        injector->mapSingleton<AirCarChooserModel>();
        platform = injector->get<AirNexilPlatformUtil>();
        browse = injector->get<IAirBrowseModel>();
        coreModel = injector->get<IConfiguratorCoreModel>();
        mapAnalyticsCommands(*commands);

        // The locale, the two models and the level set here form the start of every page path that
        // the tests expect: /nexil/fr_FR/CITY/SOLENE/LIFE/.
        ConfiguratorVarsSingleton::getInstance().locale = "fr_FR";
        ConfiguratorVarsSingleton::getInstance().modelKey = "SOLENE";
        injector->get<AirCarChooserModel>()->setCurrentModelsByKey("CITY", {});
        coreModel->currentCart = make<CartVO>();
        coreModel->currentCart->equipmentLevel = make<DEquipmentLevel>();
        coreModel->currentCart->equipmentLevel->code = "LIFE";
    }
    // This body runs before the members are destroyed, so the service still exists while the
    // injector is disposed of, and the folder is put back before the temporary directory goes.
    ~AnalyticsTest() override {
        AirAnalyticsHelper::setAnalyticsXML({});
        injector->dispose();
        Files::setFolder(Files::Folder::Storage, storageBefore);
    }

    // What was told since the last call. Accounts have lines of their own, so the order says nothing.
    QStringList received() {
        // The left side of << is evaluated first, so events() has run before the pages are taken.
        // The exchange empties the pages, which keeps one check from seeing the reports of the one
        // before.
        QStringList reports = statistics->events() << std::exchange(statistics->pages, {});
        // Expected lists must therefore be written in sorted order too.
        reports.sort();
        return reports;
    }

    // Initialised before the constructor's body changes the folder, so it holds the one to go back
    // to.
    const QString storageBefore = Files::folder(Files::Folder::Storage);
    QTemporaryDir storage;
    std::optional<Statistics> statistics;
    Ref<Injector> injector = make<Injector>();
    Ref<ModuleBus> bus = make<ModuleBus>();
    // Built from the bus and the injector, so it has to be declared after both.
    Ref<ModuleCommandMap> commands = make<ModuleCommandMap>(bus, injector.get());
    Ref<AirNexilPlatformUtil> platform;
    Ref<IAirBrowseModel> browse;
    Ref<IConfiguratorCoreModel> coreModel;
};

} // namespace

TEST_F(AnalyticsTest, AccountsKnowVisitorsByDifferentNames) {
    CannedServer silent; // like a request that an earlier test left behind
    silent.answer = [](const QByteArray &, const QByteArray &) { return QByteArray(); };
    // The loader gets no answer from this server, so its request is still open while the reports
    // below are sent.
    make<HttpLoader>()->load({.url = silent.url()});

    // An account comes from the server: it must not reach other files.
    const QString evil = "x/../config.xml";
    // The second round configures the same accounts again. Each must still know one visitor
    // afterwards, so the visitor's name has to outlast a new configuration.
    for (int run = 0; run < 2; ++run) {
        AirAnalyticsHelper::configureAnalytics({"A-1", evil}, statistics->service.url());
        AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::GARAGE_ADD_CONF);
        // Each of the two accounts gets its own report of the one event, hence two equal lines.
        EXPECT_EQ(received(), QStringList(2, "Garage/Ask to save/"));
    }
    EXPECT_EQ(statistics->visitors["A-1"].size(), 1);
    EXPECT_EQ(statistics->visitors[evil].size(), 1);
    EXPECT_NE(statistics->visitors["A-1"], statistics->visitors[evil]);
    EXPECT_FALSE(Files::exists(Files::Folder::Storage, "config.xml"));
}

TEST_F(AnalyticsTest, ASlowServiceTakesNoLineFromTheConfigurator) {
    int reportsOnTheirWay = 0;
    // The call gets a proper reply, while a report gets an empty one and so stays on its way. The
    // counter shows how many reports have reached the service.
    statistics->service.answer = [&](const QByteArray &head, const QByteArray &) {
        if (head.startsWith("GET /call")) return CannedServer::reply("200 OK", "text/plain", "answer");
        ++reportsOnTheirWay;
        return QByteArray();
    };
    for (int i = 0; i < 8; ++i) AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::GARAGE_ADD_CONF);
    // The call must start while a report is already open, or it would not have to compete with
    // one.
    ASSERT_TRUE(waitUntil([&] { return reportsOnTheirWay > 0; }));
    const auto call = make<HttpLoader>();
    call->load({.url = statistics->service.url("/call")});
    EXPECT_TRUE(waitUntil([&] { return !call->isLoading(); }));
    EXPECT_EQ(call->bytes(), "answer");
    // Eight events were tracked, yet one report has reached the service: the next must wait for
    // the answer to the one before, which leaves connections free for the call.
    EXPECT_EQ(reportsOnTheirWay, 1);
}

TEST_F(AnalyticsTest, PagesCarryTheCarThatIsConfigured) {
    const QString car = "/nexil/fr_FR/CITY/SOLENE/LIFE/";
    // The option code becomes a part of the page's path, but the model given with it does not
    // replace the configured one: SOLENE stays where OTHER could have come.
    bus->dispatch<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE, AirAnalyticsPages::MULTIMEDIA_SHEET,
                                     AnalyticsValues{{"option code", "GPS"}, {"model", "OTHER"}});
    EXPECT_EQ(received(), QStringList(car + "configuration/options/GPS/multimedia-sheet"));

    // Without a cart there is no level, and its place in the path reads null instead of being left
    // out, so the parts behind it keep their positions.
    coreModel->currentCart = nullptr;
    bus->dispatch<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE, AirAnalyticsPages::RECAP_BROCHURE);
    EXPECT_EQ(received(), QStringList("/nexil/fr_FR/CITY/SOLENE/null/summary/brochure/home"));
}

TEST_F(AnalyticsTest, TellsWhereTheVisitorGoes) {
    using Module = AirModuleOrigin;
    using View = AirModuleViewOrigin;
    // One move: where the visitor stands, which side of the car he sees, where he goes, and the
    // pages that must be told. The pages are given without the part that names the car.
    struct Case {
        Module from;
        bool isExternal;
        Module to;
        View view;
        QStringList pages;
    };
    const QString interior = "configuration/internal-visualization",
                  colors = "configuration/external/toolbox/colors",
                  interiorPacks = "configuration/internal/toolbox/pack", cart = "summary/cart";
    // The visualization's own page is expected only in the row that enters it from another module.
    // A move within it tells just the page of the view, and a move without a view tells nothing in
    // these rows.
    const Case cases[] = {
        // The side is the one before the move, which then turns to the exterior.
        {Module::EQUIPMENTS_MOTORS,
         false,
         Module::VISUALIZATION,
         View::VISUALIZATION_COLOR,
         {colors, interior}},
        {Module::VISUALIZATION, false, Module::VISUALIZATION, View::VISUALIZATION_UNIVERSE, {interiorPacks}},
        {Module::VISUALIZATION, true, Module::VISUALIZATION, {}, {}},
        {Module::VISUALIZATION, true, Module::RECAP, View::RECAP_BASKET, {cart}},
        {Module::VISUALIZATION, true, Module::RECAP, {}, {}},
        {Module::VISUALIZATION, true, Module::B2C_HOME, {}, {}},
    };
    for (const Case &c : cases) {
        browse->setupCurrentOrigin(c.from);
        browse->setExternalVisualizationViewEnabled(c.isExternal);
        bus->dispatch<AirBrowseEvent>(AirBrowseEvent::CHANGE_MODULE, c.to, make<AirBrowseProperties>(c.view));
        // Taking the reports after each move keeps the rows apart, even those that expect none.
        QStringList pages = received();
        for (QString &page : pages) page.remove("/nexil/fr_FR/CITY/SOLENE/LIFE/");
        EXPECT_EQ(pages, c.pages) << c.to.name().toStdString() << ' ' << c.view.name().toStdString();
    }

    // On a phone the recap tells its cart page even without a view, where the same move in the
    // rows above told nothing.
    AirConfiguratorCoreModel::of(*coreModel).platform = AirPlatformConst::PHONE;
    bus->dispatch<AirBrowseEvent>(AirBrowseEvent::CHANGE_MODULE, Module::RECAP);
    EXPECT_EQ(received().join(u' '), "/nexil/fr_FR/CITY/SOLENE/LIFE/" + cart);
}

TEST(AnalyticsOfAMove, CountOneThatWaitsForAChoiceOnce) {
    const auto visit = make<Visit>(VisitOptions{.module = "options", .model = "MIREN"});
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_OPTIONS));
    Statistics statistics;
    // The answer to the choice is held back, so the move asked for below has to wait until it is
    // released.
    visit->hold("selectData");
    visit->server.faults().set("loadRecap", demo::FaultKind::Silent); // its first tab tells that page too
    const auto option = make<DOption>();
    option->code = "ALARM";
    option->type = DDataType::OPTION;
    visit->send<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, option);
    // The choice must be under way before the move is asked for, otherwise there would be nothing
    // to wait for.
    ASSERT_TRUE(visit->isHeld());
    visit->context->moduleBus().dispatchEvent(
        AirBrowseShortcut::browseToView(AirModuleViewOrigin::RECAP_BASKET));
    // The order matters: the recap can only show after the answer has been released, and && stops
    // if the release fails.
    ASSERT_TRUE(visit->release() && visit->shows(AirModuleOrigin::RECAP));
    // Called for its effect, not its result: as in received(), the pages are read only after
    // events() has run.
    statistics.events();
    // The move is asked for once and carried out later; telling the page at both moments would
    // give two.
    EXPECT_EQ(statistics.pages.filter("summary/cart").size(), 1);
}

TEST_F(AnalyticsTest, TellsWhatIsChosenAndWhere) {
    const auto motor = make<DMotor>();
    motor->code = "E90";
    // Confirms the same motor each time, so that only the place where the visitor stands changes
    // what is told.
    const auto add = [&] {
        bus->dispatch<ConfirmedCriterionEvent>(ConfirmedCriterionEvent::ADD_CONFIRM_CRITERIA_EVENT, motor,
                                               make<DSelectionResult>());
    };
    browse->setupCurrentOrigin(AirModuleOrigin::EQUIPMENTS_MOTORS);
    add();
    EXPECT_EQ(received(), QStringList("Configuration/Change motor/E90"));

    // In this view the same choice is told twice, as a change of the configuration and as an
    // addition among the motors. In the step before it was told once.
    browse->setupCurrentOrigin(AirModuleOrigin::VISUALIZATION,
                               AirModuleViewOrigin::MORE_FEATURE_MOTORIZATION);
    add();
    EXPECT_EQ(received(), QStringList({"Configuration/Change motor/E90", "Motors/Add/E90"}));

    browse->setupCurrentOrigin(AirModuleOrigin::VISUALIZATION,
                               AirModuleViewOrigin::VISUALIZATION_CUSTOMIZATION);
    // The side decides the name of the category: with the exterior off, both events below are told
    // as interior customization.
    browse->setExternalVisualizationViewEnabled(false);
    bus->dispatch<CriterionEvent>(CriterionEvent::REMOVE_CRITERION_EVENT, motor);
    bus->dispatch<AirGridStatusEvent>(AirGridStatusEvent::STATUS, AirGridStatusCode::MORE);
    EXPECT_EQ(received(),
              QStringList({"Interior customization/Remove/E90", "Interior customization/Show more/"}));
}

// An id that the list lacks would be lost in silence.
TEST(AnalyticsIds, AllStandInThePageList) {
    QSet<QString> listed;
    const XmlNode list = AirConfigXmlManager::getAnalyticsXML();
    // The ids stand two levels down, on the entries inside each section.
    for (const XmlNode &section : list.children())
        for (const XmlNode &entry : section.children()) listed << entry.attribute("id");
    // The ids are read from the source text of the headers, so an id added there is checked
    // without a change to this test.
    for (const char *header : {"air/core/analytics/AirAnalyticsIds.h", "air/core/analytics/AnalyticsIds.h"}) {
        QFile file(QString(SOURCE_DIR "/src/configurator/") + header);
        ASSERT_TRUE(file.open(QIODevice::ReadOnly));
        // The raw string needs its re delimiter because the pattern itself contains a closing
        // bracket followed by a quote, which would end a plain one.
        static const QRegularExpression literal(R"re(u"([^"]+)"_s)re");
        auto ids = literal.globalMatch(QString::fromUtf8(file.readAll()));
        // Without this check, a header in which the pattern finds nothing would pass with no id
        // looked at.
        EXPECT_TRUE(ids.hasNext());
        while (ids.hasNext()) {
            const QString id = ids.next().captured(1);
            EXPECT_TRUE(listed.contains(id)) << id.toStdString();
        }
    }
}
