/*
 * Commands for the visualization step, all built on one base that injects the view, the model of
 * the visit, the browse model and the two picture services. Which side of the car is shown is not
 * kept in a command: isOutside() asks the browse model, and showCurrentSide() turns the answer
 * into a call on the view. Pictures are requested with an event to the modules. What one command
 * must leave for another goes into the shared models or the view, not into its own fields.
 */
#pragma once

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/visualization/AirExternalVisualizationImagesModel.h"
#include "configurator/air/visualization/AirLoadInternalVisualizationImagesService.h"
#include "configurator/b2c/footer/StepFrame.h"
#include "configurator/b2c/visualization/B2CVisualizationViewController.h"

namespace b2c {

// The car of one visit of the step, and how far that visit has come.
class VisualizationModel : public virtual Object {
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    // These three getters read the core model at the time of the call, so their results can differ
    // within one visit. This one needs a current configuration, since the pointer is followed
    // without a check.
    int selectedCriteriaLength() const { return m_coreModel->currentConfiguration->selectedCriteria.size(); }
    bool decorEnabled() const { return m_coreModel->decorEnabled(); }
    List<QString> decorDatabaseIds() const { return m_coreModel->decorDatabaseIds(); }

    bool isReady = false; // a side of the car shows something
    // Like isReady it begins false with a new model, so a model kept for a second visit would
    // carry over the state of the first.
    bool hasSlidIn = false;
};

class VisualizationStepCommand : public Command {
protected:
    // The injected interface is private to the base, so that subclasses reach the core model in
    // its Air form through this one conversion.
    AirConfiguratorCoreModel &coreModel() const { return AirConfiguratorCoreModel::of(*m_coreModel); }
    bool isCurrent() const { return m_browseModel->currentModuleOrigin() == AirModuleOrigin::VISUALIZATION; }
    bool isOutside() const { return m_browseModel->externalVisualizationViewEnabled(); }
    bool isOnDarkGround() const { return isCarOnDarkGround(*m_browseModel, *m_coreModel); }
    // The side is read afresh here, so the browse model must be switched before this is called, or
    // the old side is added again.
    void showCurrentSide() { isOutside() ? m_view->addExternal() : m_view->addInternal(); }
    void loadPictures() { dispatchToModules<AirImagesVisualizationEvent>(AirImagesVisualizationEvent::LOAD); }
    void tellTheme(); // the help and the footer take the colours that can be read on the picture

    Inject<B2CVisualizationViewController> m_view;
    Inject<VisualizationModel> m_model;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<AirLoadExternalVisualizationImagesService> m_exterior;
    Inject<AirLoadInternalVisualizationImagesService> m_interior;

private:
    Inject<IConfiguratorCoreModel> m_coreModel;
};

// The way in: one picture from outside, the slide, then all else.

class VisuInitVisualizationPropertiesCommand : public VisualizationStepCommand {
    Inject<AirExternalVisualizationImagesModel> m_images;

public:
    void execute() override;
};

class B2CVisualizationStartupCommand : public VisualizationStepCommand {
    Inject<DisplayObjectContainer> m_module;

public:
    void execute() override;
};

class AirVisualizationSubModuleReadyCommand : public VisualizationStepCommand {
public:
    void execute() override;
};

class B2CVisuAddFooterCommand : public VisualizationStepCommand {
    Inject<StepFrame> m_frame;

public:
    void execute() override { m_frame->pinFooterOnBottom(m_view->footerLayer()); }
};

class B2CVisuAnimationCompleteCommand : public VisualizationStepCommand {
    Inject<StepFrame> m_frame;
    Inject<IAirApplicationViewController> m_rootView;
    Inject<DisplayObjectContainer> m_module;
    Inject<MediatorMap> m_mediators;

public:
    void execute() override;
};

// Outside and inside

class ShowCurrentSideCommand : public VisualizationStepCommand {
public:
    // It takes no event data: the browse model alone decides what is added.
    void execute() override { showCurrentSide(); }
};

// A list shows the side that it changes.
class AirInternalExternalBrowseViewCommand : public VisualizationStepCommand {
    Inject<AirBrowseEvent> m_event;

public:
    void execute() override;

private:
    // True means the exterior, in the same sense as isOutside().
    void showSide(bool outside);
};

class AirSwapVisualizationViewsCommand : public VisualizationStepCommand {
public:
    void execute() override;

private:
    void loadShownSide();
};

class VisuTrackSwapCommand : public VisualizationStepCommand {
public:
    void execute() override;
};

// Another picture

class AirCarVisualizationChangeCommand : public VisualizationStepCommand {
public:
    void execute() override;
};

class AirVisualizationDecorChangedCommand : public VisualizationStepCommand {
public:
    void execute() override;
};

class VisuChangedCommand : public VisualizationStepCommand {
    // Injected as the base Event, so the command does not depend on one particular event class.
    Inject<Event> m_event;

public:
    void execute() override;
};

} // namespace b2c
