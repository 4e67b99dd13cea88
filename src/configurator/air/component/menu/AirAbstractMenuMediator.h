#pragma once

#include "configurator/air/component/menu/AirAbstractMenuView.h"
#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "mortise/core/lib/MortiseSignalModuleMediator.h"

namespace air {

// Drives one edge menu: opens it against the others, goes to the view that a tapped item names, and takes it
// away with the rest of the interface. A subclass says what the menu holds.
class AirAbstractMenuMediator : public MortiseSignalModuleMediator {
public:
    void onRegister() override;
    void onRemove() override;

    bool menuSelected(); // one of the records, or of their children

    AirMenuProperties properties;

protected:
    virtual AirMenuProperties getMenuProperties() { return {}; }
    virtual AirMenuItems getMenuItemsData() { return {}; }
    virtual Ref<IAirMenuOptionalComponent> getOptionalComponent() { return {}; }
    virtual void optionalComponentSelected(bool) {}

    virtual void configure();
    virtual void start();
    virtual void createMenu(); // or opens it again
    virtual void createOptionalComponent();
    virtual void createIndicator();
    virtual void closeMenu();
    void mapOpenMenuListener();
    void notifyOpenMenu();

    virtual void menuClickedItemHandler(const QString &id, const Ref<AirMenuPanelItem> &item = {});
    virtual void browseToView(const QString &id);
    void selectMenuItem(const QString &id) { m_view->selectMenuItem(id); }
    void deselectMenuItem() { m_view->selectMenuItem({}, 0); }
    Ref<AirMenuPanelItem> getMenuItem(const QString &id) const { return m_view->getMenuItem(id); }
    Ref<AirMenuPanelItem> getMenuItemByIndexInMenu(int index) const {
        return m_view->getMenuItemByIndexInMenu(index);
    }

    virtual void showInterfaceHandler() { m_view->show(); }
    virtual void hideInterfaceHandler() { m_view->hide(); }

    Inject<AirAbstractMenuView> m_view;
    Inject<IAirBrowseModel> m_browseModel;

private:
    void viewChanged();
    void menuEvent(AirMenuEvent &event);

    Ref<TouchSliderController> m_pull;
};

} // namespace air
