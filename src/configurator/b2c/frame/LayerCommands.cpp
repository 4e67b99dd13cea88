#include "configurator/b2c/frame/LayerCommands.h"

#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/layers/LayerEvents.h"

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
    moduleCommands.map<AirOffCanvasEvent, AirOpenOffCanvasLeftCommand>(AirOffCanvasEvent::DISPLAY_LEFT);
    moduleCommands.map<AirOffCanvasEvent, AirOpenOffCanvasRightCommand>(AirOffCanvasEvent::DISPLAY_RIGHT);
    moduleCommands.map<AirOffCanvasEvent, AirCloseOffCanvasCommand>(AirOffCanvasEvent::CLOSE);
}

} // namespace b2c
