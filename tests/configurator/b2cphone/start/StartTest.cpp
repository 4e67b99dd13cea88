/*
 * Follows the start of the whole application from launch to the home screen, and the restarts
 * after it, with a server that answers, fails, lies, stops or comes back. Most tests set a fault
 * or a kept file before start(), then wait for a screen and look at the pop-ins. missingAtHome()
 * gathers what a usable home screen needs, so that a start is not taken for good merely because
 * the module was reached. The rest is about addresses that open a car, the timer of inactivity,
 * and questions that must stand over the home screen.
 */
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/externalvisualization/AirExternalVisualizationModel.h"
#include "configurator/air/popin/AirPopInControls.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/air/visualization/AirExternalVisualizationImagesModel.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "configurator/b2c/garage/GarageBundleModel.h"
#include "configurator/b2c/garage/GarageService.h"
#include "configurator/b2c/home/B2CHomeFooterView.h"
#include "configurator/b2c/home/B2CHomeView.h"
#include "configurator/b2cphone/start/AirApplicationStateModel.h"
#include "configurator/b2cphone/start/Const.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/remote/ConfiguratorRemoteObject.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/resources/ResourceManager.h"
#include "platform/device/Files.h"
#include "visit/Visit.h"

using demo::FaultKind;

namespace {

struct Opened : public virtual Object {
    // Adds the flag as 0 or 1. Configurations that are complete without coming from an address
    // leave the count as it is.
    void note(const ConfiguratorApiServiceImplEvent &event) { fromUri += event.isFromUri; }
    int fromUri = 0;
};

// Of what a visitor must find at home, whatever has gone wrong on the way to it.
QStringList missingAtHome(Visit &app) {
    const auto home = app.find<B2CHomeView>();
    const auto turntable = home ? home->externalModule() : nullptr;
    // The turntable is a module with a context of its own, so its model has to be taken from its
    // own injector and not from the application's.
    const auto car =
        turntable ? turntable->context()->injector().get<AirExternalVisualizationModel>() : nullptr;
    const auto footer = app.find<B2CHomeFooterView>();
    // The null check comes first, so a view that has not been built counts as missing instead of
    // ending the test.
    const auto isSeen = [](const Ref<IDisplayObject> &view) { return view && Visit::isSeen(view); };
    QStringList missing;
    if (!car || car->getCurrentImage().isNull()) missing << u"car"_s;
    if (!home || !isSeen(home->title()) || home->title()->textfield()->text().isEmpty()) missing << u"name"_s;
    if (!isSeen(footer) || app.texts(footer).isEmpty()) missing << u"footer"_s;
    if (!isSeen(app.find<B2CNewConfigurationButton>())) missing << u"the way on"_s;
    return missing;
}

const QString errorTitle = u"nexil.application.popin.connection-error.title"_s;

} // namespace

TEST(Start, ends_on_the_home_screen_in_the_servers_language) {
    const auto app = make<Visit>();
    app->start();
    EXPECT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
    EXPECT_TRUE(app->popIns.empty());
    const auto &settings = ConfiguratorVarsSingleton::getInstance();
    EXPECT_EQ(settings.locale, settings.locales.first());
    EXPECT_FALSE(AirConfiguratorCoreModel::of(*app->get<IConfiguratorCoreModel>()).versioning.isEmpty())
        << "the version was checked";
    EXPECT_TRUE(Files::exists(Files::Folder::Storage, "config.xml")) << "kept for a start without a server";
}

TEST(Start, without_a_network_tells_so_and_tries_again) {
    const auto app = make<Visit>();
    // Noted before the server stops, because it must come back on the same port: the application
    // goes on calling the old address.
    const QString address = app->server.address();
    app->server.stop();
    app->start();
    const auto isTold = [&] {
        return !app->popIns.empty() &&
               app->popIns.back()->title == ConfiguratorBundleUtil::getString(errorTitle);
    };
    ASSERT_TRUE(app->waitFor(isTold));

    ASSERT_TRUE(app->server.start(quint16(QUrl(address).port())));
    // The first button of the pop-in is the one that tries again.
    app->popIns.back()->controls.front()->callback();
    EXPECT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
    EXPECT_FALSE(Const::homeOfflineMode);
    EXPECT_FALSE(app->get<AirConfigXmlManager>()->getHomeVo()->uri.isEmpty())
        << "the settings are fetched too";
}

TEST(Start, a_night_without_a_network_leaves_a_whole_home_and_the_car_in_the_garage) {
    const auto app = make<Visit>();
    app->start();
    ASSERT_TRUE(app->openModel("MIREN") && app->choose("LAGON"));
    const QString address = app->server.address();
    app->server.stop();
    app->get<ContextBus>()->dispatch<AirApplicationEvent>(AirApplicationEvent::RESET_APPLICATION);
    ASSERT_TRUE(app->reads(ConfiguratorBundleUtil::getString(GarageBundleModel::POPIN_SAVE_AUTO_TITLE)));
    // Long enough for the question about the car to end by itself. The car must then be saved
    // without an answer, which the size of the garage shows at the end.
    app->rest(12000); // nobody answers
    ASSERT_TRUE(app->reads(ConfiguratorBundleUtil::getString(errorTitle)));
    ASSERT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));

    ASSERT_TRUE(app->server.start(quint16(QUrl(address).port())));
    // The server is back, but nobody presses anything. The application has to notice on its own
    // and complete the home screen in place.
    app->rest(60000);
    // The car can be turned only when its images have come, so this tells a repaired home screen
    // from one that merely stands there.
    EXPECT_TRUE(app->waitFor([&] { return app->get<AirExternalVisualizationImagesModel>()->canBeTurned(); }));
    EXPECT_EQ(app->get<IAirBrowseModel>()->currentModuleOrigin(), AirModuleOrigin::B2C_HOME)
        << "nobody has asked for the range";
    EXPECT_FALSE(app->find<AirPopInCoreView>());
    EXPECT_EQ(GarageService().getConfigs().configs.size(), 1);
}

TEST(Start, a_restart_takes_no_taps_shows_its_work_and_tells_no_trouble_of_before) {
    const auto app = make<Visit>();
    app->start();
    ASSERT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
    const auto wayOn = app->find<B2CNewConfigurationButton>();
    // Looks for the topmost object at the button's own centre, turned into stage coordinates. It
    // is the button, or a part of it, only if nothing lies over it.
    const auto takesTaps = [&] {
        return wayOn->contains(
            app->screen.stage->objectAt(wayOn->localToGlobal(wayOn->getBounds().center())));
    };
    EXPECT_TRUE(takesTaps());
    // Holding the first answer keeps the restart halfway, so its busy state can be looked at for
    // as long as needed.
    app->hold("getPlatformStatus");
    app->send<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    ASSERT_TRUE(app->isHeld());
    app->rest(1000);
    EXPECT_FALSE(takesTaps());
    const auto signs = app->findAll<AirGlobalLoader>();
    // Several signs may exist at once, but the visitor must see exactly one.
    EXPECT_EQ(std::count_if(signs.begin(), signs.end(), &Visit::isSeen), 1);
    Fault late;
    // The fault's age reaches back to before the restart, so it belongs to a request that no
    // longer matters and must not be told.
    late.age = 30000;
    app->get<IConfiguratorRemoteObject>()->onFault(late);
    EXPECT_TRUE(app->popIns.empty());
    app->release();
    EXPECT_TRUE(app->waitFor([&] { return missingAtHome(*app).isEmpty(); }));
}

// What a visitor sees when one of the answers on the way is not what it should be.
TEST(Start, goes_on_without_what_it_can_do_without) {
    struct Case {
        const char *target;
        FaultKind fault;
        bool isTold;
    };
    // Each case spoils one answer with one kind of fault. A settings file that is absent is passed
    // over silently, while a page or garbage in its place is told to the visitor; home must be
    // whole either way.
    for (const Case &test : {
             Case{"/nexil/b2c/config.action", FaultKind::Missing, false}, // the packaged settings serve
             Case{"/nexil/b2c/config.action", FaultKind::Page, true},     // somebody else answers
             Case{"/nexil/b2c/config.action", FaultKind::Garbage, true},
             Case{"/i18n/", FaultKind::Page, false}, // the packaged texts serve
             Case{"/img/default-car.png", FaultKind::Page, false},
             Case{"getPlatformStatus", FaultKind::Refused, false}, // asked again
             Case{"getURLServices", FaultKind::CutOff, false},
             Case{"getPlatformStatus", FaultKind::Exception, false},
             Case{"getURLServices", FaultKind::Exception, false}, // home works without a server
             Case{"getModelFamiliesForNexil", FaultKind::Error, false},
         }) {
        SCOPED_TRACE(test.target);
        const auto app = make<Visit>();
        app->server.faults().set(test.target, test.fault);
        app->start();
        EXPECT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
        // The result is left unchecked on purpose of the next line: after a vain wait, the
        // comparison there names the parts that are missing.
        app->waitFor([&] { return missingAtHome(*app).isEmpty(); });
        EXPECT_EQ(missingAtHome(*app).join(u", "_s).toStdString(), "");
        EXPECT_EQ(!app->popIns.empty(), test.isTold);
        // Even when the texts from the server were useless, this key must have a real text, or a
        // later error would be shown without words.
        EXPECT_FALSE(ConfiguratorBundleUtil::isDefaultValue(ConfiguratorBundleUtil::getString(errorTitle)));
    }
}

TEST(Start, takes_the_settings_kept_last_unless_they_are_damaged) {
    struct Case {
        QByteArray kept;
        QString garage;
    };
    const QByteArray good =
        "<config><desktop><properties><garageItemsMax>7</garageItemsMax></properties></desktop></config>";
    // Sixty characters cut the file inside the closing tag of garageItemsMax. The 7 is already
    // there, but the XML is broken, so none of it may be used and the value is 12, as with an
    // empty file.
    for (const Case &test : {Case{good, "7"}, Case{good.left(60), "12"}, Case{"", "12"}}) {
        const auto app = make<Visit>();
        // Written before start(), which is when the settings are read. The refused request below
        // makes the kept file the one to turn to.
        Files::write(Files::Folder::Storage, "config.xml", test.kept);
        app->server.faults().set("/nexil/b2c/config.action", FaultKind::Refused);
        app->start();
        EXPECT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
        EXPECT_EQ(app->get<AirConfigXmlManager>()->getProperty("garageItemsMax"), test.garage);
    }
}

TEST(Start, opens_the_configuration_of_an_address) {
    const auto app = make<Visit>();
    app->start();
    ASSERT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
    const auto opened = make<Opened>();
    app->context->moduleBus().addEventListener(ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE,
                                               Handler{opened, &Opened::note});
    const auto state = app->get<IAirApplicationStateModel>().as<AirApplicationStateModel>();
    const QString link = app->get<AirConfigXmlManager>()->getHomeVo()->uri;
    // The address carries the link percent-encoded, so this also covers the decoding of what
    // follows confuri.
    const QString address = "corvane:?confuri=" + QUrl::toPercentEncoding(link); // as a page writes it
    state->invoked({address});
    EXPECT_TRUE(state->uriToDisplay.isEmpty()) << "one argument alone is no invitation";
    state->invoked({address, "open"});
    // Waits for a configuration that is marked as coming from an address; the one behind the home
    // screen would not count.
    EXPECT_TRUE(app->waitFor([&] { return opened->fromUri == 1; }));
    EXPECT_TRUE(app->waitFor([&] { return state->uriToDisplay.isEmpty(); }));
}

TEST(Start, gives_up_a_dead_address) {
    // The origin mixes an escape that is already there with a bare "<". The first must stay as it
    // is and the second be escaped, which gives NEWS%20LETTER%3C and not a doubly escaped %2520.
    const auto app =
        make<Visit>(VisitOptions{.arguments = {"corvane:?confuri=unknown&origin=NEWS%20LETTER<", "open"}});
    app->start();
    EXPECT_TRUE(app->shows(AirModuleOrigin::B2C_HOME)) << "a dead link leads home";
    const auto state = app->get<IAirApplicationStateModel>();
    EXPECT_TRUE(state->uriToDisplay.isEmpty()) << "and a restart does not try it again";
    EXPECT_EQ(state->originUri, "NEWS%20LETTER%3C");
    EXPECT_TRUE(state->setupConfigFromURI);
}

TEST(Start, goes_on_when_the_kept_settings_cannot_be_read) {
    const auto app = make<Visit>();
    // Makes a folder with the name of the settings file. The path exists, so a mere test for
    // existence passes, but it cannot be read as a file.
    QDir().mkpath(Files::resolve(Files::Folder::Storage, "config.xml"));
    app->server.faults().set("/nexil/b2c/config.action", FaultKind::Missing);
    app->start();
    EXPECT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
}

TEST(Start, a_press_that_a_widget_keeps_still_counts_as_a_visitor) {
    const auto app = make<Visit>();
    Files::write(
        Files::Folder::Storage, "config.xml",
        "<config><desktop><restartTimer timeConversion='seconds'>2</restartTimer></desktop></config>");
    // The server has no settings to offer, so the kept file with its short period of 2 seconds
    // serves.
    app->server.faults().set("/nexil/b2c/config.action", FaultKind::Missing);
    app->start();
    ASSERT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
    int resets = 0;
    app->get<ContextBus>()->addEventListener(AirApplicationEvent::RESET_APPLICATION,
                                             Handler{app, [&] { ++resets; }});
    // Every child of the stage stops the press on its way up. A listener on the stage that waits
    // for the event to bubble would never hear it.
    for (const auto &view : app->screen.stage->children())
        view->addEventListener(MouseEvent::MOUSE_DOWN,
                               Handler{app, [](Event &press) { press.stopPropagation(); }});
    const double period = app->get<AirConfigXmlManager>()->getRestartTimerPeriod();
    // Three taps, each followed by 0.6 of the period, make 1.8 periods in all, but no pause as
    // long as one. A reset would mean that a tap was not counted.
    for (int i = 0; i < 3; ++i) {
        app->screen.tap({500, 400});
        Clock::advance(0.6 * period);
    }
    EXPECT_EQ(resets, 0);
    // A second init() must neither lose the visitor's last touch nor leave two timers running:
    // after 1.1 periods there is exactly one reset.
    app->get<AirRestartApplicationManager>()->init(app->screen.stage); // settings that come late
    Clock::advance(1.1 * period);
    EXPECT_EQ(resets, 1);
}

TEST(Start, a_link_after_a_long_absence_finds_the_application_reset) {
    const auto app = make<Visit>();
    app->start();
    ASSERT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
    ASSERT_TRUE(app->goTo(AirModuleOrigin::B2C_MY_GARAGE)); // without a touch, so no timer runs
    int restarts = 0;
    app->context->moduleBus().addEventListener(AirApplicationEvent::RESTART_APPLICATION,
                                               Handler{app, [&] { ++restarts; }});
    const auto state = app->get<IAirApplicationStateModel>().as<AirApplicationStateModel>();
    const auto settings = app->get<AirConfigXmlManager>();
    // The link has to be read before the settings are replaced below, since the new ones name no
    // home address.
    const QString address = "corvane:?confuri=" + settings->getHomeVo()->uri;
    settings->initializeFromXml(
        XmlNode::parse(u"<c><desktop><restartTimer>3</restartTimer></desktop></c>"_s));
    app->get<AirRestartApplicationManager>()->init(app->screen.stage);
    state->invoked({});
    // The period runs out without a restart being sent. It is the link that follows which must
    // find the absence and bring about one restart before its car is shown.
    Clock::advance(settings->getRestartTimerPeriod() + 1);
    EXPECT_EQ(restarts, 0);
    state->invoked({address, "open"});
    EXPECT_EQ(restarts, 1);
    EXPECT_TRUE(app->shows(AirModuleOrigin::VISUALIZATION));

    // Since the first link 0.6 + 0.6 = 1.2 periods pass, but only 0.6 since the second one. No
    // further restart shows that the second link began the period anew.
    Clock::advance(0.6 * settings->getRestartTimerPeriod());
    state->invoked({address, "open"});
    Clock::advance(0.6 * settings->getRestartTimerPeriod());
    EXPECT_EQ(restarts, 1) << "who opens a link is there, as by a touch";
}

// Who has gone can't answer, and the next one shall see home.
TEST(Start, a_question_after_a_reset_stands_over_home_and_what_waits_for_it_goes_on_waiting) {
    for (const bool isAbroad : {false, true}) {
        SCOPED_TRACE(isAbroad ? "the country is not served" : "there is a new version");
        const auto app = make<Visit>(VisitOptions{.device = isAbroad ? u"ios-tablet"_s : u"desktop"_s});
        app->start();
        ASSERT_TRUE(app->shows(AirModuleOrigin::B2C_HOME) && app->goTo(AirModuleOrigin::B2C_MY_GARAGE));
        const QString link = app->get<AirConfigXmlManager>()->getHomeVo()->uri;
        const auto bus = app->get<ContextBus>();
        // Puts the news of a newer version in the place of the server's answer. The event it sends
        // passes through here again, and the first line lets that one go on; without it the two
        // would call each other without end.
        const auto tellNewVersion = [&](AirPlatformEvent &event) {
            if (event.result == PlatformStatus::COMPLIANT) return;
            event.stopImmediatePropagation();
            bus->dispatch<AirPlatformEvent>(AirPlatformEvent::GET_STATUS_RESULT,
                                            PlatformStatus(PlatformStatus::COMPLIANT));
        };
        if (isAbroad)
            app->get<IConfiguratorCoreModel>()->switchToDefaultCountry = true;
        else
            bus->addEventListener(AirPlatformEvent::GET_STATUS_RESULT, Handler{app, tellNewVersion}, false,
                                  1);

        // The second reset finds the first question still open. It must end with one question
        // again, not with two on top of each other.
        for (const size_t reset : {1, 2}) {
            app->popIns.clear();
            bus->dispatch<AirApplicationEvent>(AirApplicationEvent::RESET_APPLICATION);
            ASSERT_TRUE(app->waitFor([&] { return !app->popIns.empty(); })) << reset;
            ASSERT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
            // The link comes while the question stands. It may neither close the question nor open
            // its car behind it, so home is still the screen below.
            app->openLink(link);
            app->rest(1500);
            EXPECT_EQ(app->findAll<AirPopInCoreView>().size(), 1);
        }
        app->see("question-on-home");
        EXPECT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
        // The answer sets the start going again, and holding this request keeps it halfway. The
        // container's children must take no input until it is done; then the link that has waited
        // all along is opened.
        app->hold("getURLServices");
        app->tap(app->findAll<AirPopInControlsButton>().last());
        ASSERT_TRUE(app->isHeld());
        EXPECT_FALSE(app->get<IAirApplicationViewController>()->applicationContainerLayer()->mouseChildren())
            << "what he did there now would be lost";
        ASSERT_TRUE(app->release());
        EXPECT_TRUE(app->shows(AirModuleOrigin::VISUALIZATION));
    }
}

TEST(Start, messages_speak_english_where_the_bundle_lacks_them) {
    auto &texts = ResourceManager::getInstance();
    const QStringList locales = texts.localeChain();
    // No texts exist for this locale, so each lookup in the bundle misses and the helper's own
    // words have to serve.
    texts.setLocaleChain({"xx_XX"});
    // Title, message and the first button's label are joined, so that one check covers all three
    // of each message.
    for (const auto &vo : {AirPopInHelper::createRefusalPopInVo(), AirPopInHelper::createDeadLinkPopInVo(),
                           AirPopInHelper::createStepFailedPopInVo({}, {}),
                           AirPopInHelper::createConnectivityErrorPopInVo({})})
        EXPECT_FALSE((vo->title + vo->message + vo->controls.front()->label).contains("N-C"));
    // The resource manager is shared by all tests of the process, so the chain has to be put back.
    // The loop uses EXPECT, which does not leave the test early, so this line is reached after a
    // failure too.
    texts.setLocaleChain(locales);
}
