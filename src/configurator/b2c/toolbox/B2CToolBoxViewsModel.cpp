/*
 * Schedules the right menu and, at the end, takes the toolbox's views out of the layers that
 * outlive it. The menu is requested before the interface is shown, so that it can appear with it.
 */
#include "configurator/b2c/toolbox/B2CToolBoxViewsModel.h"

#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/b2c/toolbox/ToolBoxEvents.h"

namespace b2c {

constexpr double RIGHT_MENU_DELAY = 500; // milliseconds

void B2CToolBoxViewsModel::createRighMenu() {
    m_rightMenuCall = Clock::after(RIGHT_MENU_DELAY, Handler{this, &B2CToolBoxViewsModel::rightMenuIsDue});
}

void B2CToolBoxViewsModel::rightMenuIsDue() {
    dispatch<AirToolBoxMenuEvent>(AirToolBoxMenuEvent::CREATE_RIGHT_MENU);
    dispatchToModules<AirLayerEvent>(AirLayerEvent::SHOW_INTERFACE);
}

void B2CToolBoxViewsModel::dispose() {
    m_rightMenuCall = nullptr;
    // The members are emptied before the event goes out, so its listeners no longer find the view
    // here.
    if (menuLeft) dispatch<B2CToolBoxViewEvent>(std::exchange(menuLeft, nullptr));
    if (menuRight) dispatch<B2CToolBoxViewEvent>(std::exchange(menuRight, nullptr));
    if (const auto list = std::exchange(lastList, nullptr); list && list->parent())
        dispatchToModules<AirOffCanvasEvent>(AirOffCanvasEvent::CLOSE);
    ConfiguratorModuleActor::dispose();
}

} // namespace b2c
