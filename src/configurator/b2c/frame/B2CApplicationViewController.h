/*
 * Holds the root view: a fixed stack of layers, the state of a slide between modules, and the
 * helpers that do the rest. The layers are made together with the object, and the panel helper is
 * built from five of them. Calls about side panels and help signals go to m_panels and m_help, so
 * their listeners hang on those objects and not on this view. Other code reaches the footer, the
 * header flag, the help bubbles and the splash wait by casting the general view interface to
 * IB2CApplicationViewController.
 */
#pragma once

#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "configurator/b2c/frame/AirOffCanvasViewController.h"
#include "configurator/b2c/frame/B2CControllerHelpElementViews.h"
#include "configurator/b2c/frame/SplashScreen.h"
#include "configurator/common/core/context/Modules.h"
#include "platform/display/StageOrientation.h"

namespace b2c {

// What the showroom puts on the root view beside the layers.
class IB2CApplicationViewController : public virtual IAirApplicationViewController {
public:
    virtual Ref<IFooterModule> footer() const = 0; // the only one: each step takes it into its own view
    virtual bool headerCreated() const = 0;
    // The flag is not worked out from the header layer, so whoever makes or removes the header has
    // to report it here. B2CBrowseModel reads it after a slide and asks for a header again as long
    // as it is false.
    virtual void setHeaderCreated(bool created) = 0;
    virtual Ref<IB2CControllerHelpElementViews> helpControllerViews() const = 0;
    virtual void afterSplashScreen(const Callback<> &then) = 0; // has had its minimum time
};

// The layers, the slide between modules, the side panels, the help bubbles, the busy sign and the warning to
// turn the device.
class B2CApplicationViewController : public AirViewLayer, public virtual IB2CApplicationViewController {
public:
    // The splash picture is what the first module slides in over.
    explicit B2CApplicationViewController(const Ref<SplashScreen> &splash = {});
    // Without a splash the callback runs at once, before this call returns, so the caller must
    // have its own state ready beforehand. With one, it is left to the splash to run it.
    void afterSplashScreen(const Callback<> &then) override { m_splash ? m_splash->whenOver(then) : then(); }

    void initialize() override; // adds the timeline and makes the footer
    bool isInitialized() const override { return m_isInitialized; }

    // The layers come from the member initialisers and are const, so these getters give the same
    // objects from construction on, even before initialize() has run.
    Ref<IAirViewLayer> applicationContainerLayer() const override { return m_container; }
    Ref<IAirViewLayer> animationLayer() const override { return m_animation; }
    Ref<IAirViewLayer> moduleLayer() const override { return m_module; }
    Ref<IAirViewLayer> footerLayer() const override { return m_footer; }
    Ref<IAirViewLayer> headerLayer() const override { return m_header; }
    Ref<IAirViewLayer> settingsLayer() const override { return m_settings; }
    Ref<IAirViewLayer> orientationWarningLayer() const override { return m_orientationWarning; }
    Ref<IAirViewLayer> faqLayer() const override { return m_faq; }
    Ref<IAirViewLayer> topLayer() const override { return m_top; }
    Ref<IAirViewLayer> menuLayer() const override { return m_menu; }
    Ref<IAirViewLayer> popInLayer() const override { return m_popIn; }
    // Unlike the layers, the player has no initialiser at its declaration, so this is empty until
    // one has been assigned.
    Ref<IAirApplicationVideoPlayer> videoPlayer() const override { return m_videoPlayer; }
    // Only the container is switched. A layer that does not hang below it keeps its own
    // visibility.
    void setApplicationLayerVisible(bool visible) override { m_container->setVisible(visible); }
    void setApplicationLayerEnabled(bool enabled) override;

    void switchModuleOutToBitmap(const Ref<IDisplayObject> &leaving) override;
    void startSlideLayerAnimation(const Ref<IDisplayObject> &coming, const Callback<> &finished,
                                  SlideAnimationType type, double delay) override;
    void resetSplashScreen() override;

    void showGlobalLoader(double centreX, double centreY, bool white) override;
    void moveGlobalLoader(double centreX, double centreY) override;
    void hideGlobalLoader() override;
    void showOrientationWarning() override;
    void hideOrientationWarning() override;
    void showFAQ() override;

    // Empty until the footer has been made, so a step may take it only after initialize().
    Ref<IFooterModule> footer() const override { return m_footerModule; }
    bool headerCreated() const override { return m_headerCreated; }
    void setHeaderCreated(bool created) override { m_headerCreated = created; }
    Ref<IB2CControllerHelpElementViews> helpControllerViews() const override { return m_help; }

    void showOffCanvasLeft(const Ref<IDisplayObject> &content, double arrowPosition,
                           const Ref<MediatorMap> &mediatorMap, bool open) override;
    void showOffCanvasRight(const Ref<IDisplayObject> &content, double arrowPosition,
                            const Ref<MediatorMap> &mediatorMap, bool open) override;
    void closeOffCanvas() override;
    // The panels' own signal is handed out, as in the two getters below, so nothing has to be
    // passed on here when a panel moves or closes.
    Signal<> closeOffCanvasSignal() const override { return m_panels->closeOffCanvasSignal(); }
    Signal<bool> onCompleteDisplayOffCanvas() const override {
        return m_panels->onCompleteDisplayOffCanvas();
    }
    Signal<bool> onCompleteCloseOffCanvas() const override { return m_panels->onCompleteCloseOffCanvas(); }
    Signal<> helpAllIsHidedSignal() const override { return m_help->allIsHidedSignal(); }

    using AirViewLayer::addChild;
    // Overriding one addChild would hide the base's other overloads of that name; the
    // using-declaration above keeps them callable on this class.
    Ref<IDisplayObject> addChild(const Ref<IDisplayObject> &child) override;

private:
    void lockOrientation();
    void orientationChanging(StageOrientationEvent &event);
    void showOneLoader(); // the veil's, once it shows, or the usual one
    void showLayers();
    void endSlide(bool showsPicture);
    double slideProgress() const { return m_slideProgress; }
    void setSlideProgress(double progress);
    void slideFinished();

    // Members are initialised in the order of their declaration, and m_panels takes m_offCanvas,
    // m_top, m_container, m_module and m_header in its initialiser. These layers must therefore
    // stay declared above it, or it would be built from references that do not exist yet.
    const Ref<AirViewLayer> m_container = make<AirViewLayer>(), m_offCanvas = make<AirViewLayer>(),
                            m_veil = make<AirViewLayer>(), m_popIn = make<AirViewLayer>(),
                            m_animation = make<AirViewLayer>(), m_module = make<AirViewLayer>(),
                            m_footer = make<AirViewLayer>(), m_header = make<AirViewLayer>(),
                            m_settings = make<AirViewLayer>(), m_orientationWarning = make<AirViewLayer>(),
                            m_faq = make<AirViewLayer>(), m_top = make<AirViewLayer>(),
                            m_menu = make<AirViewLayer>();
    Ref<IAirApplicationVideoPlayer> m_videoPlayer;
    const Ref<Bitmap> m_leavingPicture = make<Bitmap>();
    bool m_isPictureShown = false; // in place of the module that has left
    // Weak, so a slide does not keep the module alive by itself. Each use has to lock it and allow
    // for a module that has gone in the meantime.
    Weak<IDisplayObject> m_coming; // the module that slides in
    QPointF m_comingFrom;
    double m_slideProgress = 0;
    Callback<> m_slideFinished;
    Ref<SplashScreen> m_splash;
    Ref<BitmapData> m_splashPicture; // until the first slide is over
    Ref<AirGlobalLoader> m_loader;
    // scaleFactorAsset is read while this object is being constructed, so the settings must hold
    // their value before the root view is made.
    const Ref<AirOffCanvasViewController> m_panels =
        make<AirOffCanvasViewController>(m_offCanvas, m_top, m_container, m_module, m_header,
                                         AirConfiguratorVarsSingleton::getInstance().scaleFactorAsset);
    // Which class this is depends on the factory's binding at construction; a later binding does
    // not replace it. Its init() has to supply a help layer before a bubble without a parent of
    // its own is displayed.
    const Ref<IB2CControllerHelpElementViews> m_help =
        MortiseFactory::getInstance().getImplementation<IB2CControllerHelpElementViews>();
    Ref<IFooterModule> m_footerModule;
    bool m_headerCreated = false;
    bool m_isInitialized = false;
};

} // namespace b2c
