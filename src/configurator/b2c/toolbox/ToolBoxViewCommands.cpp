/*
 * Shows the toolbox on screen: creates and removes its two menus and opens or closes the lists
 * beside them. When the data has been parsed, the menus are built and, if the step was entered
 * with a category, its list opens too. Later changes of view open another list or close the panel.
 * The commands share their state through the views model, which holds the left menu and the last
 * list opened; a list opens only once that menu exists. Two small commands keep the help model in
 * step with the help switch and the scenery.
 */
#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/b2c/toolbox/AirToolBoxMenuModel.h"
#include "configurator/b2c/toolbox/B2CToolBoxHelpModel.h"
#include "configurator/b2c/toolbox/B2CToolBoxViewsModel.h"
#include "configurator/b2c/toolbox/CategoryLists.h"
#include "configurator/b2c/toolbox/ToolBoxCommands.h"
#include "configurator/b2c/toolbox/ToolBoxEvents.h"

namespace b2c {

namespace {

constexpr auto STEP = AirModuleOrigin::VISUALIZATION;

// Base of the commands that put something on screen. It injects the toolbox's own models, so a
// command that runs while these are being taken down must not derive from it.
class ViewCommand : public Command {
protected:
    void addMenu(const Ref<AirConfiguratorView> &menu, double x, double y) {
        menu->setX(toInt(x));
        menu->setY(toInt(y));
        // On the layer first, then the mediator, which so finds its view already placed and on the
        // stage.
        m_rootView->menuLayer()->addChild(menu);
        m_mediators->createMediator(menu);
    }

    void openList(AirModuleViewOrigin category) {
        const auto list = m_lists->getView(category).as<B2CAbstractToolBoxView>();
        if (!list || !m_views->menuLeft) return;           // without data yet: it opens with the menu
        m_browseModel->setupCurrentOrigin(STEP, category); // a swap of the sides on the way here clears it
        // A picture of the menu goes with a panel that opens: only beside an open one is it seen to move.
        const bool isBesideList = m_views->lastList && m_views->lastList->parent();
        m_views->menuLeft->showSelected(category.name(), isBesideList);
        m_views->lastList = list;
        // Built to its full size before the panel is told to show it.
        list->build(ToolBoxGridModel::widthToolBox(), MortiseAssetsManager::getInstance().stageHeight());
        // The panel's arrow points at the middle of the chosen entry. If the menu has no such
        // entry, it points at the top of the menus.
        const double arrow = m_views->menuLeft->middleOf(category.name()).value_or(PageFrame::menusTop());
        dispatchToModules<AirOffCanvasEvent>(AirOffCanvasEvent::DISPLAY_LEFT, list, arrow, m_mediators.ref());
    }

    Inject<B2CToolBoxViewsModel> m_views;
    Inject<B2CToolBoxViewController> m_lists;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<IAirApplicationViewController> m_rootView;
    Inject<MediatorMap> m_mediators;
};

// The menus

class B2CParseVisualizationDataCompleteCommand : public ViewCommand {
    Inject<B2CToolBoxHelpModel> m_help;

public:
    void execute() override {
        // The data may arrive when another step is current; then no menu is put over it.
        if (m_browseModel->currentModuleOrigin() != STEP) return;
        m_help->init();
        // Read before the menus are made, and used for both the selected entry and the list.
        const AirModuleViewOrigin category = m_browseModel->currentViewOrigin();
        dispatch<AirToolBoxMenuEvent>(AirToolBoxMenuEvent::CREATE_LEFT_MENU,
                                      category ? category.name() : QString());
        m_views->createRighMenu();
        // After the menus: openList does nothing while menuLeft is null, and the command for
        // CREATE_LEFT_MENU is what sets it.
        if (category) openList(category); // the way back has led to it
    }
};

class B2CToolBoxCreateLeftMenuCommand : public ViewCommand {
    Inject<AirToolBoxMenuEvent> m_event;
    Inject<AirToolBoxMenuModel> m_menuModel;

public:
    void execute() override {
        // The model gets the selected entry before the view that shows it is made.
        m_menuModel->init(m_event->itemId);
        m_views->menuLeft = make<B2CToolBoxMenuLeftView>();
        addMenu(m_views->menuLeft, 0, PageFrame::menusTop());
    }
};

class B2CToolBoxCreateRightMenuCommand : public ViewCommand {
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    void execute() override {
        using Column = B2CToolBoxMenuRightView;
        AirConfiguratorCoreModel::of(*m_coreModel).interfaceHided = false; // it is shown next
        m_views->menuRight =
            make<Column>(m_browseModel->externalVisualizationViewEnabled(), m_coreModel->decorEnabled());
        // Set off from the right edge: on a stage 1024 wide, a side of 80 puts it at x = 944.
        addMenu(m_views->menuRight, MortiseAssetsManager::getInstance().stageWidth() - Column::side(),
                Column::top());
    }
};

// It runs while the toolbox is taken apart, so it asks for nothing of the toolbox's own.
class B2CToolBoxRemoveMenuViewCommand : public Command {
    Inject<B2CToolBoxViewEvent> m_event;
    Inject<MediatorMap> m_mediators;

public:
    void execute() override {
        // The event's Ref holds the menu through all three steps, so it survives being taken from
        // its layer. The parent is tested because the menu may have left the layer already.
        const auto &menu = m_event->view;
        if (const auto layer = menu->parent()) layer->removeChild(menu);
        m_mediators->removeMediator(menu);
        menu->dispose();
    }
};

// The lists

class B2CToolBoxBrowseViewCommand : public ViewCommand {
    Inject<AirBrowseEvent> m_event;

public:
    void execute() override {
        // The event goes to all modules; changes within other steps are not for the toolbox.
        if (m_event->moduleOrigin != STEP) return;
        if (m_event->properties && m_event->properties->viewOrigin)
            return openList(m_event->properties->viewOrigin);
        // No category in the event means back to the bare step: the current view is cleared and
        // the side panel closes.
        m_browseModel->setupCurrentOrigin(STEP);
        dispatchToModules<AirOffCanvasEvent>(AirOffCanvasEvent::CLOSE);
    }
};

class FollowHelpSwitchCommand : public Command {
    Inject<AirHelpEvent> m_event;
    Inject<B2CToolBoxHelpModel> m_help;

public:
    // Mapped to two types, so whatever is not DISPLAY_ALL is HIDE_ALL and turns the help off.
    void execute() override { m_help->allElementsVisible = m_event->type() == AirHelpEvent::DISPLAY_ALL; }
};

class UpdateHelpColorCommand : public Command {
    Inject<B2CToolBoxHelpModel> m_help;

public:
    void execute() override { m_help->updateColor(); }
};

} // namespace

void mapToolBoxViewCommands(Context &toolbox) {
    using Menu = AirToolBoxMenuEvent;
    auto &context = toolbox.commands();
    auto &module = toolbox.moduleCommands();

    module.map<Event, B2CParseVisualizationDataCompleteCommand>(
        ParseVisualizationDataEvent::PARSE_DATA_COMPLETE, Times::Once);
    context.map<Menu, B2CToolBoxCreateLeftMenuCommand>(Menu::CREATE_LEFT_MENU, Times::Once);
    // Not limited to one run, unlike the left menu, so the right menu can be created again.
    context.map<Menu, B2CToolBoxCreateRightMenuCommand>(Menu::CREATE_RIGHT_MENU);
    context.map<B2CToolBoxViewEvent, B2CToolBoxRemoveMenuViewCommand>(B2CToolBoxViewEvent::REMOVE_MENU_VIEW);
    module.map<AirBrowseEvent, B2CToolBoxBrowseViewCommand>(AirBrowseEvent::CHANGE_VIEW);
    for (const QString &type : {AirHelpEvent::DISPLAY_ALL, AirHelpEvent::HIDE_ALL})
        module.map<AirHelpEvent, FollowHelpSwitchCommand>(type);
    // Both the side of the car and the decor lie behind the help, so a change of either updates
    // its colour.
    for (const QString &type :
         {AirSwapVisualizationEvent::VISU_CHANGED, AirSwapVisualizationEvent::DECOR_CHANGED})
        module.map<Event, UpdateHelpColorCommand>(type);
}

} // namespace b2c
