/*
 * Turns loader and side panel events into calls on the application's view. mapLayerCommands binds
 * each event type to a command, which gets the view and, where it needs the values, the event by
 * injection. Most of them just pass these on. PlaceGlobalLoaderCommand alone calculates: once a
 * panel has been displayed or closed, it works out the sign's place in the shared
 * AirPositionLoaderModel and hands the result to the view.
 */
#include "configurator/b2c/frame/LayerCommands.h"

#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/layers/PageColumn.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/banner/InfoBannerModule.h"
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

// Beside an open panel the footer leaves no margin, so the sign stands between the header, with the strip
// below it, and the menus. Where that is too low for it, it stands next to the menus.
class PlaceGlobalLoaderCommand : public Command {
    Inject<IAirApplicationViewController> m_view;
    Inject<AirOffCanvasEvent> m_event;

public:
    void execute() override {
        // Comes first, since placeBesidePanel starts from the margin it finds in the shared model
        // and writes its own result over it.
        placeGlobalLoader();
        auto &place = AirPositionLoaderModel::getInstance();
        // After CLOSE_COMPLETE the place stays as placeGlobalLoader left it.
        if (m_event->type() == AirOffCanvasEvent::DISPLAY_COMPLETE) placeBesidePanel(place);
        m_view->moveGlobalLoader(place.LOADER_MARGIN_RIGHT, place.LOADER_MARGIN_BOTTOM);
    }

private:
    void placeBesidePanel(AirPositionLoaderModel &place) const {
        constexpr double SIZE = 55, GAP = 8;
        const auto strip = make<B2CEcoBonusModel>();
        const double top = PageFrame::headerHeight() + (strip->canBeDisplayed() ? strip->bannerHeight() : 0);
        const double room = PageFrame::menusTop() - top;
        // With the header ending at 60, no strip and menus from 160 on, room is 100 and x stays
        // the model's. With menus from 90 on, room is only 30, and x lies 8 + 27.5 beyond
        // menuSide.
        double x = room < SIZE ? toInt(PageFrame::menuSide() + GAP + SIZE / 2) : place.LOADER_MARGIN_RIGHT;
        // Up to here x counts from the left edge. For a panel at the right it is mirrored: 300 on
        // a stage 1000 wide becomes 700.
        if (!m_event->isCanvasLeft) x = MortiseAssetsManager::getInstance().stageWidth() - x;
        place.LOADER_MARGIN_RIGHT = place.LOADER_MARGIN_LEFT = x;
        // The middle of the room, but at least half a sign below top, even if room is negative: 60
        // + 100 / 2 = 110 in the first case, 60 + 55 / 2 = 87.5 before toInt in the second.
        place.LOADER_MARGIN_BOTTOM = toInt(top + std::max(room, SIZE) / 2);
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
    // One command serves both ends of a slide and tells them apart by the event's type.
    for (const QString &type : {AirOffCanvasEvent::DISPLAY_COMPLETE, AirOffCanvasEvent::CLOSE_COMPLETE})
        moduleCommands.map<AirOffCanvasEvent, PlaceGlobalLoaderCommand>(type);
    moduleCommands.map<AirOffCanvasEvent, AirOpenOffCanvasLeftCommand>(AirOffCanvasEvent::DISPLAY_LEFT);
    moduleCommands.map<AirOffCanvasEvent, AirOpenOffCanvasRightCommand>(AirOffCanvasEvent::DISPLAY_RIGHT);
    moduleCommands.map<AirOffCanvasEvent, AirCloseOffCanvasCommand>(AirOffCanvasEvent::CLOSE);
}

} // namespace b2c
