#include <gtest/gtest.h>

#include "configurator/air/core/messages/PopInEvents.h"
#include "configurator/air/restart/AirRestartApplicationManager.h"
#include "configurator/b2cphone/start/ServerCommands.h"
#include "platform/input/InputEvents.h"
#include "platform/mvc/CommandMap.h"

using namespace b2c;

namespace {

// The commands' surroundings, and what they send.
struct Surroundings : public virtual Object {
    explicit Surroundings(const char *settings) {
        injector->mapWeakly<Injector>(injector.get());
        injector->mapValue(bus);
        injector->mapValue(modules);
        injector->mapSingleton<IConfiguratorCoreModel, AirConfiguratorCoreModel>();
        injector->mapSingleton<AirConfigXmlManager>();
        injector->mapSingleton<AirRestartApplicationManager>();
        injector->get<AirConfigXmlManager>()->initializeFromXml(XmlNode::parse(QString::fromUtf8(settings)));
        for (const QString &type :
             {AirUrlServicesEvent::GET_URL_SERVICES, AirApplicationEvent::RESET_APPLICATION})
            bus->addEventListener(type, Handler{this, [this] { ++sent; }});
        modules->addEventListener(AirPopInEvent::SHOW,
                                  Handler{this, [this](AirPopInEvent &event) { popIn = event.vo; }});
    }
    ~Surroundings() override { injector->dispose(); }

    Ref<Injector> injector = make<Injector>();
    Ref<ContextBus> bus = make<ContextBus>();
    Ref<ModuleBus> modules = make<ModuleBus>();
    Ref<CommandMap> commands = make<CommandMap>(bus, injector.get());
    Ref<AirPopInVO> popIn;
    int sent = 0;
};

} // namespace

TEST(Version, is_checked_and_never_stops_the_application) {
    struct Case {
        PlatformStatus status;
        const char *message;
        int buttons;
        bool goesOnBesideThem;
    };
    for (const Case &test : {Case{PlatformStatus::UP_TO_DATE, "", 0, true},
                             Case{PlatformStatus::OUT_OF_DATE, "too old", 1, false},
                             Case{PlatformStatus::COMPLIANT, "a newer one", 2, true},
                             Case{PlatformStatus::AHEAD_OF_DATE, "AHEAD_OF_DATE", 1, true},
                             Case{PlatformStatus(), "", 1, true}}) {
        const auto around = make<Surroundings>(
            "<c><desktop><properties><versioning activated='yes'><upgradeURL>file:///etc/passwd</upgradeURL>"
            "<outOfDateMessage>too old</outOfDateMessage><compliantMessage>a newer one</compliantMessage>"
            "</versioning></properties></desktop></c>");
        around->commands->execute<AirGetPlatformStatusResultCommand>(
            make<AirPlatformEvent>(AirPlatformEvent::GET_STATUS_RESULT, test.status));
        ASSERT_EQ(around->popIn ? int(around->popIn->controls.size()) : 0, test.buttons);
        if (test.buttons > 0) {
            EXPECT_EQ(around->sent, 0);
            EXPECT_EQ(around->popIn->message, test.message);
            EXPECT_EQ(around->popIn->backgroundCancelEnabled, test.goesOnBesideThem);
            around->popIn->controls.front()->callback();
        }
        EXPECT_EQ(around->sent, 1);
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
    Clock::advance(20000);
    touch();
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
    const std::function<void()> firstOnWaking[] = {[] {}, touch, [&] { manager->checkAbsence(); }};
    touch();
    for (const auto &first : firstOnWaking) {
        Clock::sleep(10 * 3'600'000);
        first();
        Clock::advance(Clock::FRAME);
        EXPECT_EQ(std::exchange(around->sent, 0), 1) << &first - firstOnWaking;
    }
}
