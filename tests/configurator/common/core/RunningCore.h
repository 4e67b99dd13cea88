/*
 * Wires buses, command maps, models and delegates into one injector and points the shared settings
 * at a demo server that it starts itself. A test takes its objects from the injector, names the
 * events it wants with note(), acts, and collects them with waitFor(). At the end the server's
 * objections are checked as well.
 */
#pragma once

#include <gtest/gtest.h>

#include "configurator/air/core/criterion/CriterionDelegates.h"
#include "configurator/b2cphone/opening/LinkDelegates.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"
#include "configurator/common/core/remote/FeatureDelegates.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "demo/server/DemoServer.h"
#include "platform/mvc/CommandMap.h"
#include "platform/net/CannedServer.h"
#include "visit/FreshSettings.h"

using namespace b2c;

// The configuration core as the application wires it, without a screen, beside a running demo server. It
// notes the events that a test wants to see, in the order in which they are sent.
struct RunningCore : public virtual Object {
    RunningCore() {
        EXPECT_TRUE(server.start());
        auto &settings = ConfiguratorVarsSingleton::getInstance();
        settings.endpoint = server.endpoint();
        settings.financeActivated = false;
        // The injector gives out itself, so it is mapped weakly: a counted reference to itself
        // would keep it alive for good.
        injector->mapWeakly<Injector>(injector.get());
        injector->mapValue(bus);
        injector->mapValue(moduleBus);
        injector->mapValue(commands);
        injector->mapSingleton<IConfiguratorCoreModel>();
        injector->mapSingleton<IConfiguratorRemoteObject>();
        injector->mapSingleton<IConfigurationAMFDelegate>();
        injector->mapSingleton<DataTypesCoreModel>();
        mapFeatureDelegates(*injector);
        mapCriterionDelegates(*injector);
        mapLinkDelegates(*injector);
    }
    ~RunningCore() override {
        // A request that the server objected to fails the test here, even if its own checks
        // passed.
        EXPECT_TRUE(server.objections().isEmpty()) << qPrintable(server.objections().join(u'\n'));
        injector->dispose();
    }

    template <class T> Ref<T> get() { return injector->get<T>(); }
    Ref<IConfiguratorCoreModel> model() { return get<IConfiguratorCoreModel>(); }

    // Priority 100 notes an event ahead of listeners with a lower one. Otherwise an event sent
    // from within such a listener would be noted before the one that caused it.
    void note(const QStringList &types) {
        for (const QString &type : types)
            moduleBus->addEventListener(type, Handler{this, &RunningCore::noteEvent}, false, 100);
    }
    void noteEvent(Event &event) {
        events << event.type();
        // Holds the newest noted event beyond its dispatch; waitFor() doesn't clear it.
        last = Ref<Event>(&event);
    }
    template <class E> Ref<E> lastAs() { return last.as<E>(); }
    // Waits until so many of the noted events were sent, and gives them.
    QStringList waitFor(int count) {
        // More events than asked for may come back, and fewer after a timeout. Taking the list
        // empties it, so the next wait counts from zero.
        EXPECT_TRUE(waitUntil([&] { return events.size() >= count; })) << events.join(' ').toStdString();
        return std::exchange(events, {});
    }

    // Members are built in this order, and the command maps at the end need the buses and the
    // injector above them.
    demo::DemoServer server{{SOURCE_DIR}};
    Ref<Injector> injector = make<Injector>();
    Ref<ContextBus> bus = make<ContextBus>();
    Ref<ModuleBus> moduleBus = make<ModuleBus>();
    Ref<CommandMap> commands = make<CommandMap>(bus, injector.get());
    Ref<ModuleCommandMap> moduleCommands = make<ModuleCommandMap>(moduleBus, injector.get());
    QStringList events;
    Ref<Event> last;
};
