/*
 * Connects the interior with its host by mapping events to small commands. At startup one of two
 * views is put on the stage. A batch request empties the model and has the view hold its picture;
 * when the images have ended loading, UPDATE_IMAGES hands them to the model, which tells the view.
 * Gestures go the other way, from the interior's own bus out to the other modules.
 */
#include "configurator/air/internalvisualization/AirInternalVisualizationModule.h"

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/air/internalvisualization/AirBrumeSkyBoxView.h"
#include "configurator/air/internalvisualization/AirKaleoSkyBoxView.h"
#include "configurator/air/internalvisualization/AirSkyBoxMediator.h"
#include "configurator/air/visualization/AirLoadInternalVisualizationImagesService.h"
#include "configurator/air/visualization/AirVisualizationTouchTapCommand.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/CriterionEvents.h"

namespace air {

namespace {

using Interior = AirInternalVisualizationEvent;
using Images = AirImagesVisualizationEvent;

// Gives the commands below the two models that several of them need; a command that needs neither
// derives from Command directly.
class InteriorCommand : public Command {
protected:
    Inject<AirInternalVisualizationModel> m_model;
    Inject<IConfiguratorCoreModel> m_coreModel;
};

// No screen asks for the pictures of an interior that runs alone.
class AirInternalVisualizationStandaloneCommand : public InteriorCommand {
public:
    void execute() override {
        auto &coreModel = AirConfiguratorCoreModel::of(*m_coreModel);
        // The flags are set before LOAD goes out, so that whoever answers it finds the exterior
        // switched off and the interior on.
        coreModel.externalVisualizationLoadingActive = coreModel.externalVisualizationLoadingPriority = false;
        coreModel.internalVisualisationLoadingActive = true;
        dispatchToModules<Images>(Images::LOAD);
    }
};

class AirInternalVisualizationStartupCommand : public Command {
    Inject<AirConfigXmlManager> m_config;
    Inject<Air3DCacheVo> m_cache;
    Inject<DisplayObjectContainer> m_module;

public:
    void execute() override {
        // The GPU view needs both the setting, spelled exactly "true", and an engine from the
        // cache. If either is missing, the software view takes its place.
        if (m_config->getProperty(u"useKaleoInteriorVisu"_s) == u"true" && m_cache->gpuSkyBox())
            m_module->addChild(make<AirKaleoSkyBoxView>(m_cache->gpuSkyBox()));
        else
            m_module->addChild(make<AirBrumeSkyBoxView>(m_cache.ref()));
        // The images may have ended loading before there was a view, so they are asked for once
        // here. If they are still on their way, the command for this event does nothing.
        dispatch<Interior>(Interior::UPDATE_IMAGES);
    }
};

// The faces

class AirInternalVisualizationBatchRequestCommand : public InteriorCommand {
public:
    void execute() override {
        // The model forgets before the view is told. A set still being unpacked for the former
        // pictures is thereby dropped, and cannot reach the view after it has frozen.
        m_model->forgetTextures();
        dispatch<Interior>(Interior::CLONE_CURRENT_IMAGE);
    }
};

class AirInternalVisualizationImagesResultCommand : public Command {
    Inject<AirLoadInternalVisualizationImagesService> m_service;

public:
    void execute() override {
        // What has come is shown at once, gaps included; the next try for the missing pictures is
        // arranged after that.
        dispatch<Interior>(Interior::UPDATE_IMAGES);
        if (m_service->hasGaps()) m_service->tryAgainLater();
    }
};

class AirInternalVisualizationUpdateImagesCommand : public InteriorCommand {
    Inject<AirLoadInternalVisualizationImagesService> m_service;

public:
    void execute() override {
        // While a batch is under way neither condition holds and the model keeps what it has. A
        // failed batch is passed on as well, because the view becomes ready only after the model
        // has announced a set.
        if (m_service->complete() || m_service->batchFailed()) m_model->updateTextures(m_service->images());
    }
};

class AirVisuVisualChangedCommand : public Command {
public:
    // Carries the news from the interior's own bus to the other modules, which do not hear that
    // bus.
    void execute() override { dispatchToModules<CarVisualChangeEvent>(CarVisualChangeEvent::VISUAL_CHANGED); }
};

// Gestures and view points

class AirInternalVisualizationTouchBeginCommand : public Command {
public:
    void execute() override { dispatchToModules<Images>(Images::VISUALIZATION_TOUCH_BEGIN); }
};

class AirInternalTrackStartMoveCommand : public InteriorCommand {
public:
    void execute() override {
        // The exchange comes first in the condition, so the first move uses up the flag even when
        // there is no configuration to report. Later moves then send nothing, unless the flag is
        // set again.
        if (std::exchange(m_model->firstDragMove, false) && m_coreModel->currentConfiguration)
            AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::INTERNAL_VISUALIZATION_MOVED,
                                           m_coreModel->currentConfiguration->modelKey);
    }
};

class AirInternalVisualizationMovedCommand : public InteriorCommand {
public:
    // Answers with the first of the bookmarks on offer, or with an empty string when there are
    // none.
    void execute() override {
        dispatchToModules<Images>(Images::VISUALIZATION_BOOKMARK_RESULT, nullptr,
                                  m_model->getCurrentBookMark());
    }
};

class AirIntVisuSetupBookmarksAvailCommand : public InteriorCommand {
    Inject<AirBookmarksVisualizationEvent> m_event;

public:
    // In the customization the model follows this with REQUEST_BOOKMARK, which sends the camera to
    // its start; elsewhere the list is merely stored.
    void execute() override { m_model->setBookmarksAvailable(m_event->bookmarks); }
};

} // namespace

void AirInternalVisualizationContext::mappingsStandalone() {
    AirConfiguratorCoreContext::mappingsStandalone();
    // Mapped for one time, so a later configuration that completes does not start the loading
    // again from here.
    moduleCommands().map<ConfiguratorApiServiceImplEvent, AirInternalVisualizationStandaloneCommand>(
        ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE, Times::Once);
}

void AirInternalVisualizationContext::mapSingletons() {
    AirConfiguratorCoreContext::mapSingletons();
    // The commands and the mediator must share one model: the commands fill it, and the mediator
    // unpacks from it and clears its flag for new images.
    mapSingleton<AirInternalVisualizationModel>();
}

void AirInternalVisualizationContext::mapCommands() {
    AirConfiguratorCoreContext::mapCommands();
    // Two buses are in use: commands() hears the interior's own events, moduleCommands() those
    // that modules send each other. An event mapped on the wrong one would not reach its command.
    auto &context = commands();
    auto &module = moduleCommands();
    // Once, because each run adds another view to the module.
    context.map<ConfiguratorContextModuleEvent, AirInternalVisualizationStartupCommand>(
        ConfiguratorContextModuleEvent::STARTUP_COMPLETE, Times::Once);

    module.map<Images, AirInternalVisualizationBatchRequestCommand>(Images::INTERNAL_BATCH_REQUEST);
    module.map<Images, AirInternalVisualizationImagesResultCommand>(Images::INTERNAL_IMAGES_COMPLETE);
    context.map<Interior, AirInternalVisualizationUpdateImagesCommand>(Interior::UPDATE_IMAGES);
    context.map<Interior, AirVisuVisualChangedCommand>(Interior::VISUAL_CHANGED);

    context.map<Interior, AirInternalVisualizationTouchBeginCommand>(Interior::TOUCH_BEGIN);
    context.map<Interior, AirInternalTrackStartMoveCommand>(Interior::TOUCH_FIRST_MOVE);
    context.map<Interior, AirInternalVisualizationMovedCommand>(Interior::VISU_MOVED_FINAL);
    context.map<AirVisualizationTouchEvent, AirVisualizationTouchTapCommand>(
        AirVisualizationTouchEvent::TOUCH_TAP);
    module.map<AirBookmarksVisualizationEvent, AirIntVisuSetupBookmarksAvailCommand>(
        AirBookmarksVisualizationEvent::VISUALIZATION_INTERNAL_BOOKMARKS_AVAILABLE_SETUP);
}

void AirInternalVisualizationContext::mapMediators() {
    AirConfiguratorCoreContext::mapMediators();
    // Both views get the same mediator, which knows them only as AirAbstractSkyBoxView. A further
    // kind of view needs its own line here, or nobody brings it faces and fingers.
    mediators().map<AirBrumeSkyBoxView, AirSkyBoxMediator>();
    mediators().map<AirKaleoSkyBoxView, AirSkyBoxMediator>();
}

} // namespace air
