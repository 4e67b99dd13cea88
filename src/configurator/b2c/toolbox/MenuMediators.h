/*
 * Declares the two mediators at the edges of the screen: one for the menu of categories, one for
 * the column that changes the side and the decor. They do not call one another; what they have in
 * common are the module events and the help model, in which each enables its own entries.
 */
#pragma once

#include "configurator/air/component/menu/AirAbstractMenuMediator.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/visualization/ExternalImagesServices.h"
#include "configurator/b2c/toolbox/AirToolBoxMenuModel.h"
#include "configurator/b2c/toolbox/B2CToolBoxHelpModel.h"
#include "configurator/b2c/toolbox/B2CToolBoxMenuLeftView.h"
#include "configurator/b2c/toolbox/B2CToolBoxMenuRightView.h"

namespace b2c {

// Leaves the opening and closing to the base, and adds which side's entries show and which names
// lie beside them.
class B2CToolBoxMenuLeftMediator : public AirAbstractMenuMediator {
protected:
    AirMenuProperties getMenuProperties() override;
    AirMenuItems getMenuItemsData() override;
    void mapListeners() override;
    void createMenu() override;
    void closeMenu() override;
    void showInterfaceHandler() override;
    void hideInterfaceHandler() override;

private:
    void listenToPanel();
    void visualizationChanged();
    void panelOpened(AirOffCanvasEvent &event);
    void leaveCategory();
    void enableMenuHelp(bool hasRoom); // where the side that shows has a menu
    void displayCategoryHelp();
    void hideCategoryHelp();

    Inject<B2CToolBoxMenuLeftView> m_menu;
    Inject<AirToolBoxMenuModel> m_model;
    Inject<B2CToolBoxHelpModel> m_help;
};

// Sends swaps as events and sets its buttons from the models when a change is announced.
class B2CToolBoxMenuRightMediator : public MortiseSignalModuleMediator {
public:
    void onRegister() override;

protected:
    void mapListeners() override;
    void mapSignals() override;

private:
    void sideClicked();
    void showSide();
    void decorClicked();
    void updateDecor();
    void showInterface();
    void hideInterface();
    void panelOpened(bool isLeft);
    void panelClosed();
    void enableArrows();
    // Asked of the model on each use and not kept, so it follows a change of car.
    bool hasDecor() const { return !m_coreModel->decorDatabaseIds().isEmpty(); }

    Inject<B2CToolBoxMenuRightView> m_view;
    Inject<B2CToolBoxHelpModel> m_help;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirLoadExternalVisualizationImagesService> m_car;
    // Set by a click on the sides, dropped by a second click or when a panel opens after all, and
    // used up when the closing ends.
    bool m_isSwapDue = false; // once no panel is open
};

} // namespace b2c
