/*
 * Loads the exterior and interior pictures one after the other and tells the modules when they are
 * complete. LOAD starts the preferred side; the completion event of one side starts the other and
 * decides whether the end can be told. What is wanted, started and loaded stands in the shared
 * core model and not in the commands, so the order of the events, and of the commands bound to
 * them, decides what is loaded.
 */
#include "configurator/air/visualization/VisualizationCommands.h"

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/air/visualization/AirLoadInternalVisualizationImagesService.h"
#include "configurator/air/visualization/ExternalImagesServices.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/events/DataEvents.h"

namespace air {

namespace {

class CoreModelCommand : public Command {
protected:
    // Gives the air model behind the common interface by reference: what one command sets, the
    // next one finds.
    AirConfiguratorCoreModel &model() const { return AirConfiguratorCoreModel::of(*m_coreModel); }

private:
    Inject<IConfiguratorCoreModel> m_coreModel;
};

class PicturesCommand : public CoreModelCommand {
protected:
    // Each set once, and only where it is wanted.
    void loadExterior() {
        // Started and loaded are both checked, so that a second request neither doubles a running
        // load nor repeats a finished one. Where the side is not wanted, the call passes silently.
        if (model().externalVisualizationLoadingActive && !model().externalVisualizationImageLoaded &&
            !model().externalVisualizationImageStarted)
            m_exterior->load();
    }
    void loadInterior() {
        if (model().internalVisualisationLoadingActive && !model().internalVisualizationImageLoaded &&
            !model().internalVisualizationLoadStarted)
            m_interior->load();
    }
    void tellComplete() {
        dispatchToModules<AirImagesVisualizationEvent>(
            AirImagesVisualizationEvent::VISUALIZATION_IMAGES_COMPLETE);
    }

private:
    Inject<AirLoadExternalVisualizationImagesService> m_exterior;
    Inject<AirLoadInternalVisualizationImagesService> m_interior;
};

// The side that is shown comes first, the other one follows it.

class AirLoadImagesVisualizationCommand : public PicturesCommand {
public:
    void execute() override {
        // Only one side is tried here. The other waits for the completion event, so the two sets
        // don't compete from the start.
        if (model().externalVisualizationLoadingPriority)
            loadExterior();
        else
            loadInterior();
    }
};

class AirExternalVisualizationImagesCompleteCommand : public PicturesCommand {
public:
    void execute() override {
        // With both sides wanted and the exterior first, this starts the interior and tells
        // nothing while it is still loading; the interior's own completion then finds the exterior
        // loaded and tells. Where the interior is not wanted, the end is told right here.
        loadInterior();
        if (model().internalVisualizationImageLoaded || !model().internalVisualisationLoadingActive)
            tellComplete();
    }
};

class AirInternalVisualizationImagesCompleteCommand : public PicturesCommand {
public:
    void execute() override {
        loadExterior();
        if (model().externalVisualizationImageLoaded) tellComplete();
    }
};

// Another version: all pictures are wanted anew.
class AirCarVisualChangeCommand : public CoreModelCommand {
public:
    void execute() override {
        // Either flag left standing would make the checks in PicturesCommand skip the new set, so
        // both pairs are cleared. Nothing is loaded here: a LOAD has to come after this command.
        model().externalVisualizationImageLoaded = model().internalVisualizationImageLoaded = false;
        model().externalVisualizationImageStarted = model().internalVisualizationLoadStarted = false;
    }
};

class AirSwapVisualizationCommand : public CoreModelCommand {
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        // The swap has to come first: the priority is read from the browse model, which before it
        // would still name the side just left.
        m_browseModel->swapVisualization();
        model().externalVisualizationLoadingPriority = m_browseModel->externalVisualizationViewEnabled();
    }
};

class AirSwapDecorVisualizationCommand : public CoreModelCommand {
public:
    void execute() override { model().setDecorEnabled(!model().decorEnabled(), true); }
};

class AirResetVisualizationPositionCommand : public CoreModelCommand {
public:
    void execute() override { model().resetVisualizationPosition(); }
};

} // namespace

void mapVisualizationCommands(CommandMap &commands, CommandMap &moduleCommands) {
    using Images = AirImagesVisualizationEvent;
    using Swap = AirSwapVisualizationEvent;
    moduleCommands.map<Images, AirLoadImagesVisualizationCommand>(Images::LOAD);
    moduleCommands.map<Images, AirExternalVisualizationImagesCompleteCommand>(
        Images::EXTERNAL_IMAGES_COMPLETE);
    moduleCommands.map<Images, AirInternalVisualizationImagesCompleteCommand>(
        Images::INTERNAL_IMAGES_COMPLETE);
    moduleCommands.map<CarVisualChangeEvent, AirCarVisualChangeCommand>(CarVisualChangeEvent::CHANGE_VISUAL);
    moduleCommands.map<Swap, AirSwapVisualizationCommand>(Swap::SWAP_VISU);
    moduleCommands.map<Swap, AirSwapDecorVisualizationCommand>(Swap::SWAP_DECOR);
    // This one goes into the application's command map, while the others listen in that of the
    // modules.
    commands.map<AirApplicationEvent, AirResetVisualizationPositionCommand>(
        AirApplicationEvent::RESET_VISUALISATION_POSITION);
}

} // namespace air
