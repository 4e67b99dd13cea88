/*
 * Starts the application without a window against a demo server in the same process, and checks
 * where it arrives when answers are missing, wrong or damaged. Application sets up folders,
 * settings and server when it is made; a test may then set faults or files, and only start()
 * builds the context. From there two listeners collect pop-ins and count finished screens, and
 * waitFor() runs events until a condition holds. The settings are process-wide singletons, so the
 * fixture puts them back at its end.
 */
#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QTemporaryDir>

#include "configurator/air/core/application/AirApplicationStateModel.h"
#include "configurator/air/core/application/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/popin/PopInEvents.h"
#include "configurator/air/visualization/ExternalImagesServices.h"
#include "configurator/b2c/application/B2CNexilContext.h"
#include "configurator/b2cphone/application/Const.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "demo/server/DemoServer.h"
#include "platform/device/Files.h"
#include "support/Errors.h"

using namespace b2c;
using demo::FaultKind;

namespace {

// Other tests may have stopped the clock. The demo server draws its first car slowly under the sanitizers.
template <class F> bool waitFor(F condition) {
    // The limit of 40 seconds is real time, while each turn also moves the application's own clock
    // by 20. The condition is asked once more at the end, so one that came true in the last turn
    // still counts.
    QElapsedTimer timer;
    for (timer.start(); !condition() && timer.elapsed() < 40000;) {
        QCoreApplication::processEvents(QEventLoop::AllEvents, 20);
        Clock::advance(20);
    }
    return condition();
}

// The whole application, but for its window, beside a running demo server. Each one starts like a new
// process.
struct Application : public virtual Object {
    // The server has to run before its address is read, and the address has to be in the settings
    // before start() makes the context. The members that keep the former settings are filled
    // before this body changes anything.
    explicit Application(const QStringList &arguments = {}) {
        Clock::takeOver();
        auto &display = AirConfiguratorVarsSingleton::getInstance();
        Files::setFolder(Files::Folder::Storage, folder.path());
        Files::setFolder(Files::Folder::Cache, folder.path() + "/cache");
        EXPECT_TRUE(server.start());
        display.serverPath = server.address() + '/';
        display.launchArguments = arguments;
    }
    // A test that never called start() has no context to end. The loop below runs while stage,
    // context and folder are still there, since members go only after this body.
    ~Application() override {
        if (context) end();
        ConfiguratorVarsSingleton::getInstance() = settingsBefore;
        AirConfiguratorVarsSingleton::getInstance() = displayBefore;
        Const::homeOfflineMode = false;
        server.stop();
        QElapsedTimer timer; // what is still being loaded ends
        for (timer.start(); timer.elapsed() < 200;) {
            QCoreApplication::processEvents(QEventLoop::AllEvents, 20);
            // Without a running event loop, processEvents() does not carry out deferred deletions,
            // so they are sent by hand.
            QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        }
    }

    void start() {
        context = make<B2CNexilContext>(stage);
        modules().addEventListener(AirPopInEvent::SHOW, Handler{this, &Application::popInAsked}, false, 1);
        modules().addEventListener(AirBrowseEvent::MODULE_ANIMATION_COMPLETE,
                                   Handler{this, [this] { ++screens; }});
    }
    // The application itself never ends before its process: pictures may be on their way.
    void end() {
        // The services are found through the context's injector, so they are disposed of before
        // the context is.
        auto &injector = context->injector();
        injector.get<IAirLoadExternalVisualizationImagesService>()->dispose();
        injector.get<IAirLoadExtVisualizationImagesFromURIService>()->dispose();
        injector.get<IAirLoadEmbeddedExternalVisualizationImagesService>()->dispose();
        context->dispose();
    }
    void popInAsked(AirPopInEvent &event) { popIns.push_back(event.vo); }

    ModuleBus &modules() { return context->moduleBus(); }
    AirModuleOrigin shownModule() {
        return context->injector().get<IAirBrowseModel>()->currentModuleOrigin();
    }
    // The module is looked at just once, after the first finished screen. The count only grows, so
    // a second call would not wait for another screen.
    bool showsHome() {
        return waitFor([&] { return screens > 0; }) && shownModule() == AirModuleOrigin::B2C_HOME;
    }

    const ConfiguratorVarsSingleton settingsBefore = ConfiguratorVarsSingleton::getInstance();
    const AirConfiguratorVarsSingleton displayBefore = AirConfiguratorVarsSingleton::getInstance();
    QTemporaryDir folder;
    demo::DemoServer server{{SOURCE_DIR}};
    const Ref<Stage> stage = make<Stage>(QSize(1024, 768));
    Ref<B2CNexilContext> context;
    // In the order in which they were asked for; back() is the latest.
    std::vector<Ref<AirPopInVO>> popIns;
    int screens = 0;
};

// Adds the flag itself, so configurations that did not come from an address leave the count as it
// is.
struct Opened : public virtual Object {
    void note(const ConfiguratorApiServiceImplEvent &event) { fromUri += event.isFromUri; }
    int fromUri = 0;
};

const QString errorTitle = u"nexil.application.popin.connection-error.title"_s;

} // namespace

// The folder is new and no fault is set, so this is the plain way: no pop-in, the first of the
// offered locales, and the settings written to storage.
TEST(Start, ends_on_the_home_screen_in_the_servers_language) {
    const auto app = make<Application>();
    app->start();
    EXPECT_TRUE(app->showsHome());
    EXPECT_TRUE(app->popIns.empty());
    const auto &settings = ConfiguratorVarsSingleton::getInstance();
    EXPECT_EQ(settings.locale, settings.locales.first());
    EXPECT_TRUE(Files::exists(Files::Folder::Storage, "config.xml")) << "kept for a start without a server";
}

TEST(Start, without_a_network_tells_so_and_tries_again) {
    const auto app = make<Application>();
    // Read while the server still runs, because its port is needed again below.
    const QString address = app->server.address();
    app->server.stop();
    app->start();
    const auto isTold = [&] {
        return !app->popIns.empty() &&
               app->popIns.back()->title == ConfiguratorBundleUtil::getString(errorTitle);
    };
    ASSERT_TRUE(waitFor(isTold));

    // The application keeps the address it was given at its making, so the server must come back
    // on the same port.
    ASSERT_TRUE(app->server.start(quint16(QUrl(address).port())));
    // Runs the callback of the pop-in's first control in place of a tap. It has to lead home, and
    // not into the offline mode.
    app->popIns.back()->controls.front()->callback();
    EXPECT_TRUE(app->showsHome());
    EXPECT_FALSE(Const::homeOfflineMode);
}

// What a visitor sees when one of the answers on the way is not what it should be.
TEST(Start, goes_on_without_what_it_can_do_without) {
    struct Case {
        const char *target;
        FaultKind fault;
        bool isTold;
    };
    // In each case home must come up; isTold says whether a pop-in comes as well. For the settings
    // this depends on the fault: a missing file passes in silence, while a page or garbage in its
    // place is told.
    for (const Case &test : {
             Case{"/nexil/b2c/config.action", FaultKind::Missing, false}, // the packaged settings serve
             Case{"/nexil/b2c/config.action", FaultKind::Page, true},     // somebody else answers
             Case{"/nexil/b2c/config.action", FaultKind::Garbage, true},
             Case{"/i18n/", FaultKind::Page, false}, // the packaged texts serve
             Case{"/img/default-car.png", FaultKind::Page, false},
             Case{"getURLServices", FaultKind::Exception, false}, // home works without a server
             Case{"getModelFamiliesForNexil", FaultKind::Error, false},
         }) {
        SCOPED_TRACE(test.target);
        // Made anew for each case, so a fault set for one does not reach the next.
        const auto app = make<Application>();
        app->server.faults().set(test.target, test.fault);
        app->start();
        EXPECT_TRUE(app->showsHome());
        EXPECT_EQ(!app->popIns.empty(), test.isTold);
        EXPECT_FALSE(ConfiguratorBundleUtil::isDefaultValue(ConfiguratorBundleUtil::getString(errorTitle)));
    }
}

// The server refuses the settings here, so a 7 can only come from the kept file. A 12 shows that
// the file was passed over.
TEST(Start, takes_the_settings_kept_last_unless_they_are_damaged) {
    struct Case {
        QByteArray kept;
        QString garage;
    };
    const QByteArray good =
        "<config><desktop><properties><garageItemsMax>7</garageItemsMax></properties></desktop></config>";
    // Sixty bytes end within the closing tag, at "</garageItemsM". The 7 is there in full, yet it
    // must not be used, because the document is never closed.
    for (const Case &test : {Case{good, "7"}, Case{good.left(60), "12"}, Case{"", "12"}}) {
        const auto app = make<Application>();
        // The constructor has pointed the storage folder at the temporary one, so the file is
        // written after it, and before start() looks for it.
        Files::write(Files::Folder::Storage, "config.xml", test.kept);
        app->server.faults().set("/nexil/b2c/config.action", FaultKind::Refused);
        app->start();
        EXPECT_TRUE(app->showsHome());
        EXPECT_EQ(app->context->injector().get<IAirConfigXmlManager>()->getProperty("garageItemsMax"),
                  test.garage);
    }
}

TEST(Start, opens_the_configuration_of_an_address) {
    const auto app = make<Application>();
    app->start();
    ASSERT_TRUE(app->showsHome());
    // Added once home is shown, so that only what the address brings is counted.
    const auto opened = make<Opened>();
    app->modules().addEventListener(ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE,
                                    Handler{opened, &Opened::note});
    const auto state =
        app->context->injector().get<IAirApplicationStateModel>().as<AirApplicationStateModel>();
    // The home configuration's own URI is taken, as it is one that the server knows.
    const QString address =
        "corvane:?confuri=" + app->context->injector().get<IAirConfigXmlManager>()->getHomeVo()->uri;
    state->invoked({address});
    EXPECT_TRUE(state->uriToDisplay.isEmpty()) << "one argument alone is no invitation";
    state->invoked({address, "open"});
    EXPECT_TRUE(waitFor([&] { return opened->fromUri == 1; }));
    // Clearing the address is a step of its own, which need not be done when the event arrives, so
    // it is waited for too.
    EXPECT_TRUE(waitFor([&] { return state->uriToDisplay.isEmpty(); }));
}

TEST(Start, gives_up_a_dead_address) {
    // This address comes with the launch arguments and not through invoked(), so it is there
    // before the start.
    const auto app = make<Application>(QStringList{"corvane:?confuri=unknown&origin=NEWS%20LETTER<", "open"});
    app->start();
    EXPECT_TRUE(app->showsHome()) << "a dead link leads home";
    const auto state = app->context->injector().get<IAirApplicationStateModel>();
    EXPECT_TRUE(state->uriToDisplay.isEmpty()) << "and a restart does not try it again";
    // The origin is kept although the configuration was not found. Only the bare "<" is encoded,
    // to %3C; the %20 stays and does not become %2520.
    EXPECT_EQ(state->originUri, "NEWS%20LETTER%3C");
    EXPECT_TRUE(state->setupConfigFromURI);
}
