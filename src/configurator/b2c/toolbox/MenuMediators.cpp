/*
 * Drives the menu on the left and the column of buttons on the right, and shows the help that fits
 * the room the panels leave. Both mediators listen to the same panel events: an open panel brings
 * up names for the menu entries or for the buttons, and a closed one enables the general
 * explanations again. A swap of the sides waits for the panel: a click notes it and asks for the
 * closing, and the end of the closing sends it. The buttons are drawn from what the models say.
 */
#include "configurator/b2c/toolbox/MenuMediators.h"

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/common/core/events/CriterionEvents.h"

namespace b2c {

namespace {

using Help = B2CToolBoxHelpModel;
using View = AirModuleViewOrigin;
using Swap = AirSwapVisualizationEvent;
using Left = B2CToolBoxMenuLeftMediator;
using Right = B2CToolBoxMenuRightMediator;

// Pairs the view behind a menu entry with the help that names it; showing and hiding the names
// both go through this table.
const std::pair<View, QString> CATEGORY_HELP[] = {{View::VISUALIZATION_UNIVERSE, Help::CUSTOM_UNIVERSE},
                                                  {View::VISUALIZATION_CUSTOMIZATION, Help::CUSTOM_PERSO},
                                                  {View::VISUALIZATION_COLOR, Help::CUSTOM_COLOR},
                                                  {View::VISUALIZATION_BICOLOR, Help::CUSTOM_BICOLOR},
                                                  {View::VISUALIZATION_RIMS, Help::CUSTOM_RIMS},
                                                  {View::VISUALIZATION_SADDLERY, Help::CUSTOM_SADDLERY}};

// The right column is explained with arrows, or, beside the open timeline, by the names of its buttons.
const QStringList ARROWS{Help::CHANGE_VIEW, Help::CHANGE_DECOR};
const QStringList NAMES{Help::TIMELINE, Help::EXTERIOR_VIEW, Help::INTERIOR_VIEW, Help::DECOR};

} // namespace

// The left menu

AirMenuProperties B2CToolBoxMenuLeftMediator::getMenuProperties() {
    return {.id = u"AirToolBoxMenu"_s, .indicatorIsAvailable = false, .toggle = true};
}

// The side that shows decides; an empty list also keeps the menu's explanation off, see
// enableMenuHelp.
AirMenuItems B2CToolBoxMenuLeftMediator::getMenuItemsData() {
    return m_model->externalMenuMode() ? m_model->getExternalMenuLeftItemsData()
                                       : m_model->getInternalMenuLeftItemsData();
}

void B2CToolBoxMenuLeftMediator::mapListeners() {
    addModuleListener(Swap::VISU_CHANGED, Handler{this, &Left::visualizationChanged});
    addModuleListener(AirOffCanvasEvent::DISPLAY_COMPLETE, Handler{this, &Left::panelOpened});
    // Before the panel moves: a picture of the menu goes with it, in which nothing can fade or fold.
    for (const QString &type : {AirOffCanvasEvent::CLOSE, AirOffCanvasEvent::DISPLAY_RIGHT})
        moduleBus()->addEventListener(type, Handler{this, &Left::leaveCategory}, false, 1);
    addModuleListener(AirOffCanvasEvent::CLOSE_COMPLETE, Handler{this, [this] { enableMenuHelp(true); }});
    // The names lie over the car: they go when there is something new to look at.
    addModuleListener(CriterionEvent::ADD_CRITERION_EVENT, Handler{this, &Left::hideCategoryHelp});
    addModuleListener(AirImagesVisualizationEvent::VISUALIZATION_TOUCH_BEGIN,
                      Handler{this, [this] { dispatchToModules<AirHelpEvent>(AirHelpEvent::HIDE_ALL); }});
}

void B2CToolBoxMenuLeftMediator::createMenu() {
    // The menus of both sides are made once, the first time, and the clicks are joined then too;
    // later calls open what is there.
    if (m_menu->hasMenu()) {
        m_menu->openMenu();
    } else {
        m_menu->createInternalExternalMenus(m_model->getInternalMenuLeftItemsData(),
                                            m_model->getExternalMenuLeftItemsData(), properties.id,
                                            m_model->externalMenuMode());
        listenToPanel();
    }
    notifyOpenMenu();
    mapOpenMenuListener();
}

void B2CToolBoxMenuLeftMediator::listenToPanel() {
    m_menu->menuItemClickedSignal().add(Handler{this, &Left::menuClickedItemHandler});
}

void B2CToolBoxMenuLeftMediator::closeMenu() {
    // The origin goes back to VISUALIZATION before the base closes the menu.
    dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::VISUALIZATION));
    AirAbstractMenuMediator::closeMenu();
}

void B2CToolBoxMenuLeftMediator::visualizationChanged() {
    // The signal is fetched anew after the mode changes, as it may be another panel's by then: the
    // handler comes off before and goes on after, so that a click is heard once.
    m_menu->menuItemClickedSignal().remove(Handler{this, &Left::menuClickedItemHandler});
    m_menu->updateExternalMenuMode(m_model->externalMenuMode());
    listenToPanel();
    enableMenuHelp(m_help->panelWay() == 0);
}

// The timeline pushes the menu's explanation half off the screen.
void B2CToolBoxMenuLeftMediator::panelOpened(AirOffCanvasEvent &event) {
    m_help->setEnabled({Help::CUSTOMIZATION}, false);
    if (event.isCanvasLeft) displayCategoryHelp();
}

void B2CToolBoxMenuLeftMediator::leaveCategory() {
    // An origin elsewhere in the application is left alone.
    if (m_browseModel->currentModuleOrigin() == AirModuleOrigin::VISUALIZATION)
        m_browseModel->setupCurrentOrigin(AirModuleOrigin::VISUALIZATION);
    deselectMenuItem();
    hideCategoryHelp();
    // Comes last, so the fades that deselecting and hiding may have started are finished too.
    const auto besideMenu = m_menu->parent().as<DisplayObjectContainer>()->children(); // the names too
    for (const auto &object : besideMenu) Tween::complete(object);
}

void B2CToolBoxMenuLeftMediator::enableMenuHelp(bool hasRoom) {
    // Room alone is not enough: a side whose menu has no entries gets no explanation.
    m_help->setEnabled({Help::CUSTOMIZATION}, hasRoom && !getMenuItemsData().isEmpty());
}

// Each entry that shows gets its name.
void B2CToolBoxMenuLeftMediator::displayCategoryHelp() {
    for (const auto &[view, id] : CATEGORY_HELP) {
        // No value means that the entry does not show; the 0 put in its place is then not used,
        // since the help is only disabled.
        const auto y = m_menu->middleOf(view.name());
        const QPointF place(AirMenuPanel::ITEM_WIDTH + byDensity(8), y.value_or(0));
        m_help->updateHelpVO(id, y ? HelpChange{.position = place, .enabled = true}
                                   : HelpChange{.enabled = false});
        m_help->setButton(id, getMenuItem(view.name()).as<DisplayObject>());
        if (y) m_help->display({id});
    }
}

void B2CToolBoxMenuLeftMediator::hideCategoryHelp() {
    for (const auto &[view, id] : CATEGORY_HELP) {
        m_help->hide({id});
        m_help->setEnabled({id}, false);
    }
}

void B2CToolBoxMenuLeftMediator::showInterfaceHandler() {
    // With a panel open the explanation stays off; the end of the closing enables it.
    enableMenuHelp(m_help->panelWay() == 0);
    AirAbstractMenuMediator::showInterfaceHandler();
}

void B2CToolBoxMenuLeftMediator::hideInterfaceHandler() {
    dispatchToModules<AirHelpEvent>(AirHelpEvent::HIDE_ALL);
    hideCategoryHelp();
    m_help->setEnabled({Help::CUSTOMIZATION}, false);
    AirAbstractMenuMediator::hideInterfaceHandler();
}

// The right column

void B2CToolBoxMenuRightMediator::onRegister() {
    MortiseSignalModuleMediator::onRegister();
    // One button swaps the sides, so both names point at it.
    for (const QString &id : {Help::EXTERIOR_VIEW, Help::INTERIOR_VIEW})
        m_help->setButton(id, m_view->toggleView.as<DisplayObject>());
    m_help->setButton(Help::DECOR, m_view->toggleDecor.as<DisplayObject>());
    updateDecor();
}

void B2CToolBoxMenuRightMediator::mapListeners() {
    addModuleListener(AirLayerEvent::SHOW_INTERFACE, Handler{this, &Right::showInterface});
    addModuleListener(AirLayerEvent::HIDE_INTERFACE, Handler{this, &Right::hideInterface});
    addModuleListener(AirOffCanvasEvent::DISPLAY_COMPLETE,
                      Handler{this, [this](AirOffCanvasEvent &event) { panelOpened(event.isCanvasLeft); }});
    addModuleListener(AirOffCanvasEvent::CLOSE_COMPLETE, Handler{this, &Right::panelClosed});
    addModuleListener(Swap::DECOR_CHANGED, Handler{this, &Right::updateDecor});
    addModuleListener(VCDChangeEvent::SUGGESTION_CHANGE_EVENT, Handler{this, &Right::updateDecor});
    // The navigation swaps the sides too.
    addModuleListener(Swap::VISU_CHANGED, Handler{this, &Right::showSide});
}

void B2CToolBoxMenuRightMediator::mapSignals() {
    m_view->toggleView->selectedSignal().add(Handler{this, &Right::sideClicked});
    m_view->toggleDecor->clickSignal.add(Handler{this, &Right::decorClicked});
}

// A panel goes first: its picture of the application would hide how the sides, and the switch, change.
void B2CToolBoxMenuRightMediator::sideClicked() {
    // Puts the button back to the side that still shows; it changes on VISU_CHANGED, after the
    // swap.
    showSide();
    // A second click before the panel has closed takes the first back: false, true, false, and no
    // swap is sent. The flag is set before the dispatch, because without a panel the closing is
    // answered within that call.
    m_isSwapDue = !m_isSwapDue;
    dispatchToModules<AirOffCanvasEvent>(AirOffCanvasEvent::CLOSE); // which is heard at once without one
}

void B2CToolBoxMenuRightMediator::showSide() {
    // Read from the model, so the button agrees with the side however it was changed.
    m_view->toggleView->setSelected(m_browseModel->externalVisualizationViewEnabled());
}

// A car that is on its way comes first. One without pictures may have them without its scenery.
void B2CToolBoxMenuRightMediator::decorClicked() {
    // Otherwise the click is dropped, not kept for later.
    if (AirConfiguratorCoreModel::of(*m_coreModel).externalVisualizationImageLoaded || m_car->hasGaps())
        dispatchToModules<Swap>(Swap::SWAP_DECOR);
}

void B2CToolBoxMenuRightMediator::updateDecor() {
    // Without any decor there is nothing to switch, so the button goes.
    m_view->toggleDecor->setVisible(hasDecor());
    m_view->toggleDecor->setDecorEnabled(m_coreModel->decorEnabled());
}

void B2CToolBoxMenuRightMediator::enableArrows() {
    m_help->setEnabled({Help::CHANGE_DECOR}, hasDecor());
    m_help->setEnabled({Help::CHANGE_VIEW}, true);
}

void B2CToolBoxMenuRightMediator::showInterface() {
    m_view->open();
    // The way is 0 without a panel, above 0 for one on the left and below 0 for one on the right.
    // An open panel is treated as if it had just opened.
    if (const double way = m_help->panelWay()) return panelOpened(way > 0); // before there were menus
    enableArrows();
    // For a car already turned the arrows are enabled but not put up from here.
    if (!m_help->isCarTurned()) dispatchToModules<AirHelpEvent>(AirHelpEvent::DISPLAY_ALL);
}

void B2CToolBoxMenuRightMediator::hideInterface() {
    dispatchToModules<AirHelpEvent>(AirHelpEvent::HIDE_ALL);
    m_help->setEnabled(NAMES + ARROWS, false);
    m_view->close();
}

void B2CToolBoxMenuRightMediator::panelOpened(bool isLeft) {
    m_isSwapDue = false; // it has turned round on its way
    m_help->hide(ARROWS);
    if (isLeft) return m_help->setEnabled(NAMES, false); // it may have pushed the timeline out
    QStringList names = NAMES;
    // Without decors the button is hidden, and its name would point at nothing.
    if (!hasDecor()) names.removeOne(Help::DECOR);
    m_help->setEnabled(names, true);
    // The names replace the arrows until the panel has closed.
    m_help->setEnabled(ARROWS, false);
    m_help->display(names);
}

void B2CToolBoxMenuRightMediator::panelClosed() {
    m_help->hide(NAMES);
    m_help->setEnabled(NAMES, false);
    enableArrows();
    // Cleared before the swap is sent, so one request gives one swap; a panel closed without a
    // click on the sides sends none.
    if (std::exchange(m_isSwapDue, false)) dispatchToModules<Swap>(Swap::SWAP_VISU);
}

} // namespace b2c
