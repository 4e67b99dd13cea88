#pragma once

#include "configurator/air/core/browse/BrowseEvents.h"

namespace air {

// A module's wish to finish something before it is left: while it is registered, requests for the modules it
// names are held, and carried out when the module lets go. Where it names none, so are those for the car.
class AirBrowseQuitModuleVo : public virtual Object {
public:
    explicit AirBrowseQuitModuleVo(const Callback<> &beforeQuitCallback = {},
                                   const std::optional<QList<AirModuleOrigin>> &customModulesOrigin = {})
        : beforeQuitCallback(beforeQuitCallback)
        , customModulesOrigin(customModulesOrigin) {}

    bool holds(AirModuleOrigin module) const {
        return !customModulesOrigin || customModulesOrigin->contains(module);
    }

    const Callback<> beforeQuitCallback;                             // told when a request is held
    const std::optional<QList<AirModuleOrigin>> customModulesOrigin; // none: every request is held
    AirModuleOrigin nextModuleOrigin;                                // of the last request held
    Ref<AirBrowseProperties> nextModuleProperties;
    Ref<Event> nextUse; // of the car, where that was the last request
};

// Where the visitor is, where he came from, and every move between the steps. Ask for a move with an
// AirBrowseEvent; everything that happens is told on the module bus.
class IAirBrowseModel : public virtual Object {
public:
    virtual void changeModule(AirModuleOrigin module, const Ref<AirBrowseProperties> &properties) = 0;
    // A move that builds the module anew, also when it is the one that shows.
    virtual void renewModule(AirModuleOrigin module, const Ref<AirBrowseProperties> &properties = {}) = 0;
    virtual void changedModuleIsReady() = 0;
    virtual void giveUpAwaitedModule() = 0;    // it will never be ready; other moves are possible again
    virtual void resetSplashScreenState() = 0; // as before the first module

    // For a step that asks for its data as soon as it starts, in place of its ready report: it slides in when
    // they have come, and without them when they take longer than a moment.
    virtual void awaitData() = 0;
    // A step that is still awaited shows them once it has its footer, which slides in with it.
    virtual void dataHasCome(const Callback<> &show = {}) = 0;
    virtual void afterSlide(const Callback<> &then) = 0; // at once, where no step is on its way

    virtual AirModuleOrigin currentModuleOrigin() const = 0;
    virtual AirModuleOrigin previousModuleOrigin() const = 0;
    virtual AirModuleOrigin startModuleOrigin() const = 0;
    virtual void setupStartModule(AirModuleOrigin module) = 0;
    virtual bool isChangingModule() const = 0; // asked for and not yet sliding in
    virtual void setChangingModule(bool changing) = 0;

    virtual AirModuleViewOrigin currentViewOrigin() const = 0; // none: the module's main view
    virtual void setCurrentViewOrigin(AirModuleViewOrigin view) = 0;
    virtual AirModuleViewOrigin currentRefreshViewOrigin() const = 0; // the view before the last request
    virtual void setCurrentRefreshViewOrigin(AirModuleViewOrigin view) = 0;
    virtual void setupCurrentOrigin(AirModuleOrigin module,
                                    AirModuleViewOrigin view = {}) = 0; // tells nobody

    // What a confirmed selection must send so that the current screen follows.
    virtual QString getCurrentCriterionRefreshEventType() const = 0;

    // The car from outside or from inside.
    virtual bool externalVisualizationViewEnabled() const = 0;
    virtual void setExternalVisualizationViewEnabled(bool external) = 0;
    virtual void swapVisualization() = 0;
    virtual void enabledExternalView() = 0; // shows that side, and has its pictures loaded first
    virtual void enabledInternalView() = 0;

    virtual void delegateQuitModule(const Callback<> &callback,
                                    const std::optional<QList<AirModuleOrigin>> &modules = {}) = 0;
    virtual void delegateQuitModuleComplete() = 0; // carries out what was held
    virtual void resetQuitModuleComplete() = 0;
    virtual const Ref<AirBrowseQuitModuleVo> &delegateQuitModuleVo() const = 0;
};

} // namespace air
