/*
 * Pings a display player over HTTP and checks when the pinging stops and how often an error is
 * told on the module bus. The fixture wires the managers into an injector and lets a canned server
 * play the player, on a clock that moves by hand. Other tests check the player's address, typed or
 * derived from the tablet's network. The last one runs a whole visit against the demo server
 * instead.
 */
#include <gtest/gtest.h>

#include "configurator/air/core/projection/AirProjectionManager.h"
#include "configurator/air/core/projection/B2BMobileNetworkInterfaceManager.h"
#include "configurator/air/core/projection/B2BPingServerManager.h"
#include "configurator/air/visualization/AirImagesLoaderService.h"
#include "platform/core/Clock.h"
#include "platform/net/CannedServer.h"
#include "support/PlayedDevice.h"
#include "visit/Visit.h"

using namespace b2c;

namespace {

struct Listener : public virtual Object {
    void pingFailed() { ++errors; }
    int errors = 0;
};

// The tablet is declared first, so it is in place before the other members are built and outlives
// them. The listener joins the bus before the ping manager is made, so no early error is missed.
struct DisplayPlayerTest : testing::Test {
    DisplayPlayerTest() {
        Clock::takeOver();
        player.answer = [this](const QByteArray &, const QByteArray &) {
            // The planned answers are used up in order. Once they run out the player says HDMI,
            // which ends the pinging, so a test without a plan still comes to an end.
            const QByteArray source = sources.isEmpty() ? "Source HDMI" : sources.takeFirst();
            return CannedServer::reply("200 OK", "text/plain", source);
        };
        injector->mapValue(make<ContextBus>());
        injector->mapValue(bus);
        injector->mapSingleton<AirConfigXmlManager>();
        injector->mapSingleton<IConfiguratorCoreModel, AirConfiguratorCoreModel>();
        injector->mapSingleton<IAirNetworkInterfaceManager, B2BMobileNetworkInterfaceManager>();
        injector->mapSingleton<B2BPingServerManager>();
        bus->addEventListener(AirProjectionEvent::PING_ERROR, Handler{listener, &Listener::pingFailed});
        // Mapped and fetched by its interface, then cast, because the tests need the typed address
        // and the mode of the concrete class.
        network = injector->get<IAirNetworkInterfaceManager>().as<B2BMobileNetworkInterfaceManager>();
        ping = injector->get<B2BPingServerManager>();
        ping->setupPingServer(player.url(), 0.5);
    }
    ~DisplayPlayerTest() override { injector->dispose(); }

    void pingUntilItEnds() {
        ping->startPing();
        EXPECT_TRUE(waitUntil([this] {
            // Time stands still unless it is moved here, so each look at the condition also pushes
            // the clock on; without this the next ping would never fall due.
            Clock::advance(100);
            return !ping->running();
        }));
    }

    support::PlayedDevice tablet{"ios-tablet"};
    CannedServer player;
    QList<QByteArray> sources;
    Ref<Injector> injector = make<Injector>();
    Ref<ModuleBus> bus = make<ModuleBus>();
    Ref<Listener> listener = make<Listener>();
    Ref<B2BMobileNetworkInterfaceManager> network;
    Ref<B2BPingServerManager> ping;
};

} // namespace

TEST_F(DisplayPlayerTest, IsAskedUntilItShowsSomethingElse) {
    // PLAYER, the empty answer and APPLETV keep the pinging alive and HDMI ends it. Four of the
    // five answers are taken, so one must be left, and the whole run tells one error.
    sources = {"Source PLAYER", "", "Source APPLETV", "Source HDMI", "Source PLAYER"};
    pingUntilItEnds();
    EXPECT_EQ(sources.size(), 1);
    EXPECT_EQ(listener->errors, 1);

    // A player that cannot be reached ends the pinging as well and adds one more error.
    player.close();
    pingUntilItEnds();
    EXPECT_EQ(listener->errors, 2);
}

TEST_F(DisplayPlayerTest, AWrongTypedAddressFallsBackToTheUsualOne) {
    // A bare host and port get the scheme and the path of the player's page.
    network->setDisplayPlayerIP("10.0.0.7:8080");
    EXPECT_EQ(network->displayPlayerIP(), "http://10.0.0.7:8080/playerconfig/switch.aspx");
    pingUntilItEnds();
    EXPECT_EQ(listener->errors, 0);
    EXPECT_EQ(network->mode(), B2BMobileNetworkInterfaceManager::MODE_AUTO);

    // A path with a query, a user name, a space and an empty text are no plain host, and none of
    // them may take the mode away from automatic.
    for (const char *typed : {"evil.example/x?", "user@evil.example", "a b", ""}) {
        network->setDisplayPlayerIP(typed);
        EXPECT_EQ(network->mode(), B2BMobileNetworkInterfaceManager::MODE_AUTO) << typed;
    }
}

TEST_F(DisplayPlayerTest, HasTheFirstAddressOfItsNetwork) {
    const auto playerOf = [this](const char *device) {
        // The address has to come from the IPv4 entry of en0; the IPv6 one beside it and the one
        // of pdp_ip0 must not count.
        tablet.services->answers["getInterfaces"] = QVariant::fromValue(QList<NetworkInterface>{
            {.displayName = "en0",
             .addresses = {{.address = device}, {.address = "fe80::1", .ipVersion = "IPV6"}}},
            {.displayName = "pdp_ip0", .addresses = {{.address = "100.64.3.9"}}}});
        network->setDisplayPlayerIP();
        return QUrl(network->displayPlayerIP()).host();
    };
    // 77 lies in a block that starts at 64, and the player is the address after that start, 65. A
    // network's own address gives the next one, and an empty address counts as zero, hence
    // 0.0.0.1.
    EXPECT_EQ(playerOf("192.168.1.77"), "192.168.1.65");
    EXPECT_EQ(playerOf("10.0.0.0"), "10.0.0.1");
    EXPECT_EQ(playerOf(""), "0.0.0.1");
}

TEST(DisplayPlayer, TheOneOfTheSettingsIsAskedUntilSomebodySwitchesItAway) {
    const auto visit = make<Visit>();
    visit->start();
    ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    // The demo's player shares its address with pictures, which may take any time and all connections.
    visit->server.faults().set("/img/never", demo::FaultKind::Silent, 6);
    for (int i = 0; i < 6; ++i)
        visit->get<IAirImagesLoaderService>()->load(
            {.url = visit->server.address() + "/img/never" + QString::number(i)}, {});
    int errors = 0;
    visit->context->moduleBus().addEventListener(AirProjectionEvent::PING_ERROR,
                                                 Handler{visit, [&] { ++errors; }});
    const auto config = visit->get<AirConfigXmlManager>();
    const auto switchTo = [&](const QString &source) {
        const auto remote = make<HttpLoader>();
        bool isDone = false;
        remote->complete.add(Handler{visit, [&] { isDone = true; }});
        remote->load({.url = config->getPingServerUrl() + "?source=" + source});
        // Waits for the reply, so the server has dealt with the new source before the pinging is
        // looked at.
        EXPECT_TRUE(visit->waitFor([&] { return isDone; }));
    };
    const auto ping = visit->get<B2BPingServerManager>();
    ping->setupPingServer(config->getPingServerUrl(), config->getAirplayPingInterval());
    ping->startPing();
    for (const char *source : {"APPLETV", "PLAYER"}) {
        visit->rest(1200);
        switchTo(source);
        EXPECT_TRUE(ping->running()) << source;
    }
    switchTo("HDMI");
    // The six pictures are still unanswered here, so the ping has to get through beside them to
    // learn of HDMI.
    ASSERT_TRUE(visit->waitFor([&] { return !ping->running(); }));
    EXPECT_EQ(errors, 1);
}
