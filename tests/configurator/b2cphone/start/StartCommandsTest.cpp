/*
 * Tests two parts of the start close up. The version check runs in a full Visit whose settings are
 * replaced, with each status sent by hand and the following step intercepted and counted. The
 * restart after inactivity runs without an application: Surroundings builds just the injector, the
 * buses and the settings that the manager needs, and counts its resets. Time is moved by the test
 * through Clock, so periods of minutes or hours pass at once.
 */
#include "configurator/air/restart/AirRestartApplicationManager.h"
#include "configurator/b2cphone/start/ServerCommands.h"
#include "platform/input/InputEvents.h"
#include "visit/Visit.h"

namespace {

// The manager's surroundings, and what it sends.
struct Surroundings : public virtual Object {
    explicit Surroundings(const char *settings) {
        // The injector hands itself out weakly. A strong reference would make it keep itself
        // alive.
        injector->mapWeakly<Injector>(injector.get());
        injector->mapValue(bus);
        injector->mapValue(modules);
        injector->mapSingleton<IConfiguratorCoreModel, AirConfiguratorCoreModel>();
        injector->mapSingleton<AirConfigXmlManager>();
        injector->mapSingleton<AirRestartApplicationManager>();
        // The settings must be filled before a test calls init() on the manager, which takes its
        // period from them.
        injector->get<AirConfigXmlManager>()->initializeFromXml(XmlNode::parse(QString::fromUtf8(settings)));
        bus->addEventListener(AirApplicationEvent::RESET_APPLICATION, Handler{this, [this] { ++sent; }});
    }
    // Runs before the members go, so the buses still exist while the injector lets go of what it
    // has built.
    ~Surroundings() override { injector->dispose(); }

    Ref<Injector> injector = make<Injector>();
    Ref<ContextBus> bus = make<ContextBus>();
    Ref<ModuleBus> modules = make<ModuleBus>();
    int sent = 0;
};

} // namespace

TEST(Version, is_checked_and_never_stops_the_application) {
    const auto app = make<Visit>();
    app->start();
    ASSERT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
    app->get<AirConfigXmlManager>()->initializeFromXml(XmlNode::parse(
        u"<c><desktop><properties><versioning activated='yes'><upgradeURL>file:///etc/passwd</upgradeURL>"
        "<outOfDateMessage>too old</outOfDateMessage><compliantMessage>a newer one</compliantMessage>"
        "</versioning></properties></desktop></c>"_s));
    const auto bus = app->get<ContextBus>();
    int sent = 0;
    // Counts the step that follows the version check and stops it there. The listener's priority
    // of 1 puts it ahead of the application's own, so no real start goes on.
    const auto goesOn = [&](Event &event) {
        ++sent;
        event.stopImmediatePropagation();
    };
    bus->addEventListener(AirUrlServicesEvent::GET_URL_SERVICES, Handler{app, goesOn}, false, 1);

    struct Case {
        PlatformStatus status;
        const char *message;
        int buttons;
        bool goesOnBesideThem;
    };
    // The settings hold texts for two statuses only. AHEAD_OF_DATE has none and shows its own
    // name, and an empty status shows a pop-in without a message.
    for (const Case &test : {Case{PlatformStatus::UP_TO_DATE, "", 0, true},
                             Case{PlatformStatus::OUT_OF_DATE, "too old", 1, false},
                             Case{PlatformStatus::COMPLIANT, "a newer one", 2, true},
                             Case{PlatformStatus::AHEAD_OF_DATE, "AHEAD_OF_DATE", 1, true},
                             Case{PlatformStatus(), "", 1, true}}) {
        sent = 0;
        app->popIns.clear();
        bus->dispatch<AirPlatformEvent>(AirPlatformEvent::GET_STATUS_RESULT, test.status);
        ASSERT_EQ(app->popIns.empty() ? 0 : int(app->popIns[0]->controls.size()), test.buttons);
        if (test.buttons > 0) {
            const auto popIn = app->popIns[0];
            // While a pop-in stands, nothing has gone on yet; pressing its first button must send
            // the next step exactly once. Without a pop-in the step has been sent at once, so the
            // count ends at 1 in either case.
            EXPECT_EQ(sent, 0);
            EXPECT_EQ(popIn->message, test.message);
            // Only the outdated version insists on its button; the others may also be left by a
            // tap beside them.
            EXPECT_EQ(popIn->backgroundCancelEnabled, test.goesOnBesideThem);
            popIn->controls.front()->callback();
        }
        EXPECT_EQ(sent, 1);
    }
}

TEST(Inactivity, brings_the_application_back_after_the_last_touch) {
    Clock::takeOver();
    const auto around = make<Surroundings>(
        "<c><desktop><restartTimer timeConversion='seconds'>30</restartTimer></desktop></c>");
    const auto stage = make<Stage>();
    around->injector->get<AirRestartApplicationManager>()->init(stage);
    Clock::advance(60000);
    EXPECT_EQ(around->sent, 0) << "nobody has been there yet";

    const auto touch = [&] { stage->dispatch<MouseEvent>(MouseEvent::MOUSE_MOVE, QPointF(), QPointF()); };
    touch();
    // Each pause of 20000 is shorter than the 30 seconds allowed, though together they are longer.
    // After the writing, 29900 is still too short, and 200 more make 30100 and bring the one
    // reset.
    Clock::advance(20000);
    touch();
    Clock::advance(20000);
    stage->dispatch<StageEvent>(StageEvent::CHANGE, true); // he writes
    Clock::advance(29900);
    EXPECT_EQ(around->sent, 0);
    Clock::advance(200);
    EXPECT_EQ(around->sent, 1);
}

TEST(Inactivity, counts_a_night_that_the_device_slept_through) {
    Clock::takeOver();
    const auto around = make<Surroundings>("<c><desktop><restartTimer>240</restartTimer></desktop></c>");
    const auto stage = make<Stage>();
    const auto manager = around->injector->get<AirRestartApplicationManager>();
    manager->init(stage);
    const auto touch = [&] { stage->dispatch<MouseEvent>(MouseEvent::MOUSE_MOVE, QPointF(), QPointF()); };
    // What may happen first when the device wakes: nothing but the next frame, a touch, or a call
    // to look at the absence. The touch is the delicate one, as it must not begin a new period
    // before the long absence has been noticed.
    const std::function<void()> firstOnWaking[] = {[] {}, touch, [&] { manager->checkAbsence(); }};
    touch();
    for (const auto &first : firstOnWaking) {
        Clock::sleep(10 * 3'600'000);
        first();
        Clock::advance(Clock::FRAME);
        // Reads the count and sets it back to 0 for the next round. Exactly 1 is expected, since
        // the timer and the first event could each send a reset. The pointer difference gives the
        // round's index in a failure.
        EXPECT_EQ(std::exchange(around->sent, 0), 1) << &first - firstOnWaking;
    }
}
