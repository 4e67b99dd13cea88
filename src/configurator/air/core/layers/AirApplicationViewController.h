/*
 * Declares the controller that owns the application's layers and plays the change from one module
 * to the next. A change takes three calls in order: switchModuleOutToBitmap with the leaving
 * module, switchModuleInToBitmap with the coming one, then startSlideLayerAnimation, which runs
 * its callback at the end. The layers exist from construction, while the warning's symbol and the
 * video player come with initialize. The side panel methods are empty here and are there to be
 * overridden.
 */
#pragma once

#include "configurator/air/core/layers/AirGlobalLoader.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"

namespace air {

// The layers, the slide between modules, the busy sign and the warning to turn the device. An edition adds
// its side panels and frame modules.
class AirApplicationViewController : public AirViewLayer, public virtual IAirApplicationViewController {
public:
    // The splash picture is what the first module slides in over.
    explicit AirApplicationViewController(const Ref<BitmapData> &splashPicture = {});

    void initialize() override;
    // Becomes true at the end of initialize, even when the warning's symbol could not be loaded.
    bool isInitialized() const override { return m_isInitialized; }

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
    // Null before initialize, and after it too if the factory has no player.
    Ref<IAirApplicationVideoPlayer> videoPlayer() const override { return m_videoPlayer; }
    // Takes the layers inside the container with it, from the animation to the menu. Side panels,
    // pop-ins and the video player lie beside the container and stay.
    void setApplicationLayerVisible(bool visible) override { m_container->setVisible(visible); }

    void switchModuleOutToBitmap(const Ref<IDisplayObject> &leaving) override;
    void switchModuleInToBitmap(const Ref<IDisplayObject> &coming) override;
    // The type gives the side that the coming module enters from, or a fade. The callback is
    // stored, so a later call replaces one that has not run yet.
    void startSlideLayerAnimation(const Callback<> &finished, SlideAnimationType type, double delay) override;
    void resetSplashScreen() override;

    void showGlobalLoader(double centreX, double centreY, bool white) override;
    void hideGlobalLoader() override;
    void showOrientationWarning() override;
    void hideOrientationWarning() override;
    void showFAQ() override;

    // Without side panels these requests do nothing, and no completion is reported for them.
    void showOffCanvasLeft(const Ref<IDisplayObject> &, double, const Ref<MediatorMap> &, bool) override {}
    void showOffCanvasRight(const Ref<IDisplayObject> &, double, const Ref<MediatorMap> &, bool) override {}
    void closeOffCanvas() override {}
    // These signals are new ones at each call and nothing here dispatches them. An edition with
    // panels has to return its panels' own.
    Signal<> closeOffCanvasSignal() const override { return {}; }
    Signal<bool> onCompleteDisplayOffCanvas() const override { return {}; }
    Signal<bool> onCompleteCloseOffCanvas() const override { return {}; }
    Signal<> helpAllIsHidedSignal() const override { return {}; }

    using AirViewLayer::addChild;
    Ref<IDisplayObject> addChild(const Ref<IDisplayObject> &child) override;

    // Where the window over the two slide pictures stands.
    double animationX() const { return m_window.x(); }
    // The slide tweens x and y as two properties, so each setter keeps the other coordinate as it
    // stands.
    void setAnimationX(double x) { moveWindow(x, m_window.y()); }
    double animationY() const { return m_window.y(); }
    void setAnimationY(double y) { moveWindow(m_window.x(), y); }

protected:
    // For a subclass, which puts its side panels here: over the container and under the pop-ins.
    const Ref<AirViewLayer> &offCanvasLayer() const { return m_offCanvas; }

private:
    void moveWindow(double x, double y);
    void showPictures(bool shown);
    void showLayers();
    void slideFinished();

    // Made before the constructor's body runs, which nests them, and never replaced, so a layer
    // handed out stays the same one for the controller's life.
    const Ref<AirViewLayer> m_container = make<AirViewLayer>(), m_offCanvas = make<AirViewLayer>(),
                            m_popIn = make<AirViewLayer>(), m_animation = make<AirViewLayer>(),
                            m_module = make<AirViewLayer>(), m_footer = make<AirViewLayer>(),
                            m_header = make<AirViewLayer>(), m_settings = make<AirViewLayer>(),
                            m_orientationWarning = make<AirViewLayer>(), m_faq = make<AirViewLayer>(),
                            m_top = make<AirViewLayer>(), m_menu = make<AirViewLayer>();
    Ref<IAirApplicationVideoPlayer> m_videoPlayer;
    // Both stay in the animation layer for good. Their pixels come with the first drawing or, for
    // the leaving one, with the splash picture.
    const Ref<Bitmap> m_inPicture = make<Bitmap>(), m_outPicture = make<Bitmap>();
    Ref<BitmapData> m_splashPicture; // until the first slide is over
    QRectF m_window;                 // the part of the animation layer that shows
    // Set when a slide or fade starts and emptied just before it is called.
    Callback<> m_slideFinished;
    // None until first shown. Afterwards its having a parent tells whether it shows.
    Ref<AirGlobalLoader> m_loader;
    bool m_isInitialized = false;
    bool m_arePicturesShown = false; // in place of the modules
};

} // namespace air
