#pragma once

#include "configurator/air/core/browse/ModuleAnimationType.h"
#include "configurator/air/core/view/AirViewLayer.h"
#include "platform/events/Signal.h"
#include "platform/mvc/MediatorMap.h"

namespace air {

// Plays a film over everything else.
class IAirApplicationVideoPlayer : public virtual IDisplayObject {
public:
    virtual void loadVideo(const QString &url, bool autoPlay = false) = 0;
    virtual void close() = 0;
};

// The root view: the layers that everybody puts their views into, and the slide from one module to the next.
class IAirApplicationViewController : public virtual IDisplayObject {
public:
    // The second half of its making, once the window has its size. Until then it shows the splash picture.
    virtual void initialize() = 0;
    virtual bool isInitialized() const = 0;

    // From the bottom up. All lie in the application container, which a side panel pushes aside, but the
    // pop-ins.
    virtual Ref<IAirViewLayer> applicationContainerLayer() const = 0;
    virtual Ref<IAirViewLayer> moduleLayer() const = 0;
    virtual Ref<IAirViewLayer> animationLayer() const = 0;
    virtual Ref<IAirViewLayer> footerLayer() const = 0;
    virtual Ref<IAirViewLayer> headerLayer() const = 0;
    virtual Ref<IAirViewLayer> settingsLayer() const = 0;
    virtual Ref<IAirViewLayer> orientationWarningLayer() const = 0;
    virtual Ref<IAirViewLayer> faqLayer() const = 0;
    virtual Ref<IAirViewLayer> topLayer() const = 0;
    virtual Ref<IAirViewLayer> menuLayer() const = 0;
    virtual Ref<IAirViewLayer> popInLayer() const = 0;
    virtual Ref<IAirApplicationVideoPlayer> videoPlayer() const = 0;
    virtual void setApplicationLayerVisible(bool visible) = 0;
    // Without, only pop-ins take input, and the rest shows that it is busy.
    virtual void setApplicationLayerEnabled(bool enabled) = 0;

    // A change of modules: the leaving one becomes a picture, which the new one then pushes off the screen.
    virtual void switchModuleOutToBitmap(const Ref<IDisplayObject> &leaving) = 0;
    virtual void startSlideLayerAnimation(const Ref<IDisplayObject> &coming, const Callback<> &finished,
                                          SlideAnimationType type = SlideAnimationType::FROM_BOTTOM,
                                          double delay = 0) = 0;
    virtual void resetSplashScreen() = 0; // the last picture fills the screen until the next module slides in

    virtual void showGlobalLoader(double centreX, double centreY, bool white = false) = 0;
    virtual void moveGlobalLoader(double centreX, double centreY) = 0;
    virtual void hideGlobalLoader() = 0;
    virtual void showOrientationWarning() = 0;
    virtual void hideOrientationWarning() = 0;
    virtual void showFAQ() = 0;

    // The side panels. Without content a panel keeps what it shows; without open only the content changes.
    virtual void showOffCanvasLeft(const Ref<IDisplayObject> &content, double arrowPosition,
                                   const Ref<MediatorMap> &mediatorMap, bool open) = 0;
    virtual void showOffCanvasRight(const Ref<IDisplayObject> &content, double arrowPosition,
                                    const Ref<MediatorMap> &mediatorMap, bool open) = 0;
    virtual void closeOffCanvas() = 0;
    virtual Signal<> closeOffCanvasSignal() const = 0;           // the visitor tapped beside the open panel
    virtual Signal<bool> onCompleteDisplayOffCanvas() const = 0; // of the left one?
    virtual Signal<bool> onCompleteCloseOffCanvas() const = 0;
    virtual Signal<> helpAllIsHidedSignal() const = 0; // the last help bubble is gone
};

} // namespace air
