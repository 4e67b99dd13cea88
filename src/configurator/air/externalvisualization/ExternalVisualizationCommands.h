#pragma once

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/externalvisualization/AirExternalVisualizationModel.h"
#include "configurator/air/visualization/AirExternalVisualizationImagesModel.h"
#include "platform/mvc/CommandMap.h"

// What happens to a turntable: its start, and the traffic of its pictures on the module bus.
namespace air {

// No screen asks for the pictures of a turntable that runs alone.
class AirExternalVisualizationStandaloneCommand : public Command {
public:
    void execute() override;

private:
    Inject<IConfiguratorCoreModel> m_coreModel;
};

class AirExternalVisualizationStartupCommand : public Command {
public:
    void execute() override;

private:
    Inject<AirExternalVisualizationModel> m_model;
    Inject<AirExternalVisualizationImagesModel> m_images;
    Inject<DisplayObjectContainer> m_view; // the module
    Inject<CommandMap> m_commands;
};

// Takes the set of pictures that is there, or the news that there is none.
class AirExternalVisualizationSetupModelCommand : public Command {
public:
    void execute() override;

private:
    Inject<AirExternalVisualizationModel> m_model;
    Inject<AirExternalVisualizationImagesModel> m_images;
};

class AirExternalVisualizationImageLoadedCommand : public Command {
public:
    void execute() override;

private:
    Inject<AirImagesVisualizationEvent> m_event;
    Inject<AirExternalVisualizationModel> m_model;
};

class AirExternalVisualizationImageErrorCommand : public Command {
public:
    void execute() override;

private:
    Inject<AirImagesVisualizationEvent> m_event;
    Inject<AirExternalVisualizationModel> m_model;
};

// Says when pictures of the visitor's car are missing, and has them tried again.
class AirExternalVisualizationSetEndedCommand : public Command {
public:
    void execute() override;

private:
    Inject<AirExternalVisualizationModel> m_model;
    Inject<AirExternalVisualizationImagesModel> m_images;
};

class AirExternalVisualizationBookmarkRequestCommand : public Command {
public:
    void execute() override { m_model->changePositionByBookmark(m_event->bookmark); }

private:
    Inject<AirImagesVisualizationEvent> m_event;
    Inject<AirExternalVisualizationModel> m_model;
};

class AirExtVisuSetupBookmarksAvailCommand : public Command {
public:
    void execute() override { m_model->setBookmarksAvailable(m_event->bookmarks); }

private:
    Inject<AirBookmarksVisualizationEvent> m_event;
    Inject<AirExternalVisualizationModel> m_model;
};

} // namespace air
