/*
 * Sets up the application's frame for tests that need no steps: a root view on a screen, with
 * navigation, pop-ins and the packaged styles and texts. RootScreen loads the look, creates a
 * RootContext and places the context's view on the stage. Tests then send events or browse
 * requests through the module bus and read back what was noted there. Several of the objects it
 * fills are singletons of the process, so what it sets there reaches beyond one instance.
 */
#pragma once

#include <gtest/gtest.h>

#include "configurator/air/component/WidgetsBindings.h"
#include "configurator/air/component/text/AirStyleTextManager.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/PopInEvents.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/core/model/AirPositionLoaderModel.h"
#include "configurator/air/popin/AirPopInModule.h"
#include "configurator/b2c/frame/AirApplicationMediator.h"
#include "configurator/b2c/frame/B2CApplicationViewController.h"
#include "configurator/b2c/frame/FrameBindings.h"
#include "configurator/b2c/frame/LayerCommands.h"
#include "configurator/b2c/navigation/B2CBrowseModel.h"
#include "configurator/b2c/navigation/BrowseCommands.h"
#include "configurator/b2c/navigation/NavigationBindings.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/resources/ResourceManager.h"
#include "platform/device/Files.h"
#include "platform/display/SymbolLibrary.h"
#include "support/Screen.h"
#include "visit/FreshSettings.h"

using namespace b2c;

// Stands in for the state model with a connection that never fails and no checks of its own.
struct QuietStateModel : IAirApplicationStateModel {
    void init() override {}
    void checkNetworkConnection() override {}
    bool connectionDisabled() const override { return false; }
};

// The application without its steps: the root view on a screen, navigation, pop-ins, and the packaged look.
class RootContext : public ConfiguratorCoreContext {
public:
    using ConfiguratorCoreContext::ConfiguratorCoreContext;
    // Mapped as a value below, so whoever asks the injector gets the very view that RootScreen
    // puts on the stage.
    const Ref<IAirApplicationViewController> view = make<B2CApplicationViewController>();

protected:
    void mapTypes() override { moduleViews().map<IConfiguratorModule>(); }
    void mapSingletons() override {
        injector().mapValue<IAirApplicationViewController>(view);
        injector().mapSingleton<IAirApplicationStateModel, QuietStateModel>();
        injector().mapSingleton<IConfiguratorCoreModel, AirConfiguratorCoreModel>();
        injector().mapSingleton<DataTypesCoreModel>();
        injector().mapSingleton<SelectionQueue>();
    }
    void mapCommands() override {
        bindFrame(*this);
        bindNavigation(*this);
    }
};

struct RootScreen : public virtual Object {
    explicit RootScreen(QSize size = {1024, 768})
        : screen(size) {
        // The stage, styles, texts, margins and colour are set before the context and its view are
        // made, so that whatever these read while starting is already in place.
        MortiseAssetsManager::getInstance().init(screen.stage);
        loadPackaged();
        auto &place = AirPositionLoaderModel::getInstance();
        place.LOADER_MARGIN_RIGHT = place.LOADER_MARGIN_BOTTOM = 100;
        ConfiguratorVarsSingleton::getInstance().modelColor = 0x2F6F8F;
        context = make<RootContext>(screen.stage);
        root = context->view;
        root->initialize();
        screen.stage->addChild(root);
        // The pop-in layer is reached through the root, so the module is added after the root has
        // been initialised.
        root->popInLayer()->addChild(make<AirPopInModule>());
        browse = context->injector().get<IAirBrowseModel>();
    }
    ~RootScreen() override {
        // The root goes first, while the context it belongs to still stands; the factory, which
        // the whole process shares, comes last.
        root.as<IDisposable>()->dispose();
        context->dispose();
        MortiseFactory::getInstance().dispose();
    }

    template <class E, class... Args> void send(Args &&...args) {
        context->moduleBus().dispatch<E>(std::forward<Args>(args)...);
    }
    void browseTo(AirModuleOrigin module) {
        context->moduleBus().dispatchEvent(AirBrowseShortcut::browseToModule(module));
    }

    // Notes events of the module bus, in the order in which they are sent.
    void note(const QStringList &types) {
        // Priority 100 notes an event before listeners of lower priority run. If one of those
        // sends a second event while handling the first, the first still stands ahead of it in the
        // list.
        for (const QString &type : types)
            context->moduleBus().addEventListener(
                type, Handler{this, [this](Event &event) { events << event.type(); }}, false, 100);
    }
    // Taking the list also empties it, so each call returns what has come since the last one.
    QStringList noted() { return std::exchange(events, {}); }

    // Declared first and so destroyed last, after the context and the root that use its stage.
    support::Screen screen;
    Ref<RootContext> context;
    Ref<IAirApplicationViewController> root;
    Ref<IAirBrowseModel> browse;
    QStringList events;

private:
    static void loadPackaged() {
        const QString folder = QString(SOURCE_DIR "/packaged");
        // The folder is set first because read() below resolves its file names against it.
        Files::setFolder(Files::Folder::Application, folder);
        SymbolLibrary::instance().addPackage(folder + "/B2CMdpiAssets.json");
        const auto read = [](const char *file) { return Files::readText(Files::Folder::Application, file); };
        AirStyleTextManager::getInstance().init(read("css/nexil-b2c.css"), read("css/nexil-core.css"));
        auto &texts = ResourceManager::getInstance();
        // English is the one bundle loaded and the one locale in the chain, so texts don't depend
        // on the language of the machine.
        texts.addResourceBundle("en_UK", ConfiguratorConst::BUNDLE_NAME,
                                parseProperties(read("i18n/com.corvane.varnel.components."
                                                     "component-drovix_en_UK.properties")));
        texts.setLocaleChain({"en_UK"});
        bindWidgets();
        bindFrameClasses();
    }
};
