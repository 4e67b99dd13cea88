/*
 * Switches an edge menu between an open panel and a small indicator. Registration reads the
 * properties and starts with one of the two; once the indicator has finished closing, createMenu()
 * opens the panel. Each opening is announced to the other modules with the menu's id, and a menu
 * that hears a different id withdraws to its indicator. A tapped item leads to a view, and its
 * selection is cleared when no view is current any more.
 */
#include "configurator/air/component/menu/AirAbstractMenuMediator.h"

#include "configurator/air/core/layers/LayerEvents.h"

namespace air {

using Self = AirAbstractMenuMediator;

void AirAbstractMenuMediator::onRegister() {
    // Must precede start(), which reads the properties set here.
    configure();
    start();
    addModuleListener(AirBrowseEvent::CHANGE_VIEW, Handler{this, &Self::viewChanged});
    addModuleListener(AirLayerEvent::HIDE_INTERFACE, Handler{this, &Self::hideInterfaceHandler});
    addModuleListener(AirLayerEvent::SHOW_INTERFACE, Handler{this, &Self::showInterfaceHandler});
    MortiseSignalModuleMediator::onRegister();
}

void AirAbstractMenuMediator::onRemove() {
    if (m_pull) m_pull->dispose();
}

void AirAbstractMenuMediator::configure() {
    properties = getMenuProperties();
    m_view->configure(properties.alignment);
}

void AirAbstractMenuMediator::start() {
    // A selected item has to be visible, so it opens the menu even where an indicator is
    // available.
    if (!properties.indicatorIsAvailable || menuSelected())
        createMenu();
    else
        createIndicator();
}

bool AirAbstractMenuMediator::menuSelected() {
    for (const auto &record : getMenuItemsData())
        for (const auto &item : AirMenuItems{record} + record->childs)
            if (item->selected) return true;
    return false;
}

void AirAbstractMenuMediator::createMenu() {
    if (m_view->hasMenu()) {
        // The panel is already there and its click signal connected; connecting it again would
        // handle each tap twice.
        m_view->openMenu();
    } else {
        createOptionalComponent();
        m_view->createMenu(getMenuItemsData(), properties.id);
        // Only after the view has its panel, since until then it returns an empty signal.
        m_view->menuItemClickedSignal().add(Handler{this, &Self::menuClickedItemHandler});
    }
    mapOpenMenuListener();
    notifyOpenMenu();
}

void AirAbstractMenuMediator::createOptionalComponent() {
    const auto component = getOptionalComponent();
    if (!component) return;
    m_view->createOptionalComponent(component);
    m_view->optionalComponentSelectedSignal().add(Handler{this, &Self::optionalComponentSelected});
}

void AirAbstractMenuMediator::createIndicator() {
    const auto indicator = m_view->createIndicator();
    if (!m_pull) m_pull = make<TouchSliderController>(indicator);
    // Once is enough, as closeMenu() comes through here again each time the menu gives way.
    m_view->indicatorCloseCompleteSignal().addOnce(Handler{this, &Self::createMenu});
}

void AirAbstractMenuMediator::closeMenu() {
    // The indicator has to exist before the view closes the panel, because the view then opens it.
    createIndicator();
    m_view->closeMenu();
}

void AirAbstractMenuMediator::mapOpenMenuListener() {
    addModuleListener(AirMenuEvent::OPEN_MENU, Handler{this, &Self::menuEvent});
    addModuleListener(AirMenuEvent::DESELECT_ITEMS, Handler{this, &Self::menuEvent});
}

void AirAbstractMenuMediator::notifyOpenMenu() {
    dispatchToModules<AirMenuEvent>(AirMenuEvent::OPEN_MENU, QString(), m_view->getMenuId());
}

void AirAbstractMenuMediator::menuEvent(AirMenuEvent &event) {
    // The menu hears its own announcements too and would otherwise close as soon as it opens.
    if (event.menuId == m_view->getMenuId()) return;
    if (event.type() == AirMenuEvent::OPEN_MENU)
        closeMenu();
    else
        deselectMenuItem();
}

void AirAbstractMenuMediator::menuClickedItemHandler(const QString &id, const Ref<AirMenuPanelItem> &) {
    const auto item = getMenuItem(id);
    // A second tap on a selected item undoes it: the selection goes and the module is shown
    // without a view.
    if (properties.toggle && item && item->selected()) {
        deselectMenuItem();
        dispatchToModules(
            Ref<Event>(AirBrowseShortcut::browseToModule(m_browseModel->currentModuleOrigin())));
        return;
    }
    browseToView(id);
    selectMenuItem(id);
}

void AirAbstractMenuMediator::browseToView(const QString &id) {
    // An id without a view sends nothing, though the item still gets selected.
    if (const auto view = AirModuleViewOrigin::getModuleViewOriginById(id))
        dispatchToModules(Ref<Event>(AirBrowseShortcut::browseToView(view)));
}

void AirAbstractMenuMediator::viewChanged() {
    if (m_browseModel->currentViewOrigin()) return;
    // The records are cleared along with the panel, because menuSelected() reads them and not the
    // panel.
    for (const auto &record : getMenuItemsData()) record->selected = false;
    deselectMenuItem();
}

} // namespace air
