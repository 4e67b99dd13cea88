#include "configurator/b2c/frame/LayerCommands.h"

#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/b2cphone/start/GlobalLoaderPlace.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace b2c {

namespace {

class AirShowGlobalLoaderCommand : public Command {
    Inject<IAirApplicationViewController> m_view;
    Inject<AirGlobalLoaderEvent> m_event;

public:
    void execute() override {
        m_view->showGlobalLoader(m_event->positionX, m_event->positionY, m_event->whiteColor);
    }
};

class AirHideGlobalLoaderCommand : public Command {
    Inject<IAirApplicationViewController> m_view;

public:
    void execute() override { m_view->hideGlobalLoader(); }
};

// Beside an open panel the footer leaves no margin, so the sign stands in the corner below the header.
class PlaceGlobalLoaderCommand : public Command {
    Inject<IAirApplicationViewController> m_view;
    Inject<AirOffCanvasEvent> m_event;

public:
    void execute() override {
        placeGlobalLoader();
        auto &place = AirPositionLoaderModel::getInstance();
        if (m_event->type() == AirOffCanvasEvent::DISPLAY_COMPLETE) {
            if (!m_event->isCanvasLeft)
                place.LOADER_MARGIN_RIGHT = place.LOADER_MARGIN_LEFT =
                    MortiseAssetsManager::getInstance().stageWidth() - place.LOADER_MARGIN_RIGHT;
            place.LOADER_MARGIN_BOTTOM = toInt(byHeight(84));
        }
        m_view->moveGlobalLoader(place.LOADER_MARGIN_RIGHT, place.LOADER_MARGIN_BOTTOM);
    }
};

class AirOpenOffCanvasLeftCommand : public Command {
    Inject<IAirApplicationViewController> m_view;
    Inject<AirOffCanvasEvent> m_event;

public:
    void execute() override {
        m_view->showOffCanvasLeft(m_event->content, m_event->arrowPosition, m_event->mediatorMap,
                                  m_event->open);
    }
};

class AirOpenOffCanvasRightCommand : public Command {
    Inject<IAirApplicationViewController> m_view;
    Inject<AirOffCanvasEvent> m_event;

public:
    void execute() override {
        m_view->showOffCanvasRight(m_event->content, m_event->arrowPosition, m_event->mediatorMap,
                                   m_event->open);
    }
};

class AirCloseOffCanvasCommand : public Command {
    Inject<IAirApplicationViewController> m_view;

public:
    void execute() override { m_view->closeOffCanvas(); }
};

} // namespace

void mapLayerCommands(CommandMap &moduleCommands) {
    moduleCommands.map<AirGlobalLoaderEvent, AirShowGlobalLoaderCommand>(AirGlobalLoaderEvent::SHOW_LOADER);
    moduleCommands.map<AirGlobalLoaderEvent, AirHideGlobalLoaderCommand>(AirGlobalLoaderEvent::HIDE_LOADER);
    for (const QString &type : {AirOffCanvasEvent::DISPLAY_COMPLETE, AirOffCanvasEvent::CLOSE_COMPLETE})
        moduleCommands.map<AirOffCanvasEvent, PlaceGlobalLoaderCommand>(type);
    moduleCommands.map<AirOffCanvasEvent, AirOpenOffCanvasLeftCommand>(AirOffCanvasEvent::DISPLAY_LEFT);
    moduleCommands.map<AirOffCanvasEvent, AirOpenOffCanvasRightCommand>(AirOffCanvasEvent::DISPLAY_RIGHT);
    moduleCommands.map<AirOffCanvasEvent, AirCloseOffCanvasCommand>(AirOffCanvasEvent::CLOSE);
}

} // namespace b2c
