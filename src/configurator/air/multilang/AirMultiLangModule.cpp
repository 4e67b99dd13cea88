/*
 * Runs the language picker from startup to the restart that follows a choice. The startup command
 * adds the view and has the flags loaded, and the mediator fills the view with the model's
 * languages and hands it the flags. A tap loads the texts first, then asks the server for the
 * locale; only its acceptance restarts the application, while a refusal gives the screen back.
 */
#include "configurator/air/multilang/AirMultiLangModule.h"

#include <QLocale>

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/locale/AirLoadingBundleService.h"
#include "configurator/air/multilang/AirMultiLangManager.h"
#include "configurator/air/multilang/AirMultiLangView.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace air {

namespace {

class AirMultiLangStartupCommand : public Command {
    Inject<AirMultiLangModule> m_module;
    Inject<AirMultiLangManager> m_manager;

public:
    void execute() override {
        // The tiles are added before the flags are asked for, since a flag that finds no tile is
        // dropped.
        m_module->addChild(make<AirMultiLangView>());
        if (m_manager->hasImages()) return m_manager->loadMultiLangImages();
        // Without flags there is no queue whose end could report the module ready.
        dispatchToModules<AirBrowseEvent>(AirBrowseEvent::MODULE_READY);
    }
};

class AirMultiLangMediator : public MortiseSignalModuleMediator {
    Inject<AirMultiLangView> m_view;
    Inject<AirMultiLangModel> m_model;
    Inject<AirLoadingBundleService> m_bundles;
    Inject<IAirApplicationViewController> m_rootView;

    using Self = AirMultiLangMediator;

    void mapListeners() override {
        // Filling appends tiles, so a view that is already filled must not be filled again.
        if (!m_view->isReady()) m_view->initWithDatas(m_model->getAllLangs());
        m_view->addEventListener(AirSelectLangEvent::SELECT, Handler{this, &Self::chosen});
        addContextListener(AirImageLoadEvent::LOADED, Handler{this, &Self::flagLoaded});
        addModuleListener(AirSelectLocaleEvent::RESULT_SELECT_LOCALE, Handler{this, &Self::taken});
        addModuleListener(AirSelectLocaleEvent::FAULT_SELECT_LOCALE, Handler{this, &Self::refused});
    }

    void flagLoaded(AirImageLoadEvent &event) { m_view->updateItem(event.id, event.bitmap); }

    // Whoever went on meanwhile would see the prices of one language in the texts of another.
    void chosen() {
        // Stays disabled while texts and server are awaited; refused() enables it again for
        // another choice.
        m_rootView->setApplicationLayerEnabled(false);
        m_bundles->loadBundle(m_view->currentSelectedItem()->locale(), Handler{this, &Self::textsLoaded});
    }

    // The locale goes to the server only now, so a language whose texts did not come is never
    // selected there.
    void textsLoaded() {
        dispatchToModules<AirSelectLocaleEvent>(AirSelectLocaleEvent::SELECT_LOCALE,
                                                m_view->currentSelectedItem()->locale());
    }

    void refused() { m_rootView->setApplicationLayerEnabled(true); }

    // The range and all else that the server has named is fetched again, on the way home.
    void taken() {
        // The model disposes of its former flag when it gets another, so it is given a copy and
        // not the bitmap that the tile shows.
        if (const auto flag = m_view->currentSelectedItem()->getBitmap())
            m_model->setCurrentLangBitmap(smallCopy(flag));
        dispatchToModules<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    }

    // The pixels are cloned too, and the copy is set to 18 by 14 units whatever the proportions of
    // the flag.
    static Ref<Bitmap> smallCopy(const Ref<Bitmap> &flag) {
        const auto copy = make<Bitmap>(flag->bitmapData()->clone(), true);
        copy->setWidth(byWidth(18));
        copy->setHeight(byWidth(14));
        return copy;
    }
};

} // namespace

// Alone, it offers the server's languages under their own names.
void AirMultiLangContext::mappingsStandalone() {
    AirConfiguratorCoreContext::mappingsStandalone();
    QList<AirMultiLangVo> languages;
    for (const QString &locale : ConfiguratorVarsSingleton::getInstance().locales) {
        // Only the lookup of the name uses en_GB; the entry keeps en_UK, which is what goes back
        // to the server. Names get a capital, as "français" becomes "Français". No image is set,
        // so the picker is ready without loading flags.
        const bool isBritish = locale == u"en_UK"; // a country that nobody else calls so
        const QString name = QLocale(isBritish ? u"en_GB"_s : locale).nativeLanguageName();
        languages << AirMultiLangVo{.locale = locale, .bundle = name.left(1).toUpper() + name.mid(1)};
    }
    injector().get<AirMultiLangModel>()->setAllLangs(languages);
}

void AirMultiLangContext::mapSingletons() {
    AirConfiguratorCoreContext::mapSingletons();
    injector().mapWeakly<AirMultiLangModule>(contextView().as<AirMultiLangModule>().get());
    mapSingleton<AirMultiLangManager>();
}

void AirMultiLangContext::mapCommands() {
    using Start = ConfiguratorContextModuleEvent;
    // Once, because another run would add a second view.
    commands().map<Start, AirMultiLangStartupCommand>(Start::STARTUP_COMPLETE, Times::Once);
    AirConfiguratorCoreContext::mapCommands();
}

void AirMultiLangContext::mapMediators() {
    AirConfiguratorCoreContext::mapMediators();
    mediators().map<AirMultiLangView, AirMultiLangMediator>();
}

AirMultiLangModule::AirMultiLangModule() {
    const auto &assets = MortiseAssetsManager::getInstance();
    // Added in the constructor, before the startup command adds the view, so that it lies beneath
    // the tiles.
    const auto background = addChild(assets.getAssetById(u"BackgroundApplicationAsset"_s));
    background->setWidth(assets.stageWidth());
    background->setHeight(assets.stageHeight());
}

} // namespace air
