/*
 * Holds the parts of an edge menu, which are a panel, an optional component and an indicator, and
 * lines them up along the screen's edge. Parts come into being on demand, and a call that concerns
 * an absent one does nothing or returns an empty value. Opening closes the indicator and opens the
 * panel; closing does the reverse, one after the other. Showing and hiding the whole menu is
 * separate from this and goes through m_slide.
 */
#include "configurator/air/component/menu/AirAbstractMenuView.h"

#include "configurator/air/component/menu/AirMenuVisualizationSlider.h"

namespace air {

namespace {
constexpr double INDICATOR_SECONDS = 0.25, PANEL_SECONDS = 0.35;
}

AirAbstractMenuView::AirAbstractMenuView() { MortiseSprite::addChild(m_container); }

void AirAbstractMenuView::createMenu(const AirMenuItems &records, const QString &id) {
    if (records.isEmpty()) return;
    if (!m_menu) {
        m_menu = make<AirMenuPanel>(id, m_alignment);
        m_container->addChild(m_menu);
    }
    m_menu->update(records);
    // Opens before selecting, and selects with no duration, so the choice is marked from the
    // start.
    openMenu();
    for (const auto &record : records)
        if (record->selected) selectMenuItem(record->id, 0);
    // Needs the panel's height, so it follows update(). The component comes first and thus on top;
    // it has to be created before this call to get its place.
    align({m_optionalComponent, m_menu});
}

void AirAbstractMenuView::createOptionalComponent(const Ref<IAirMenuOptionalComponent> &component) {
    m_optionalComponent = component;
    m_container->addChild(component);
    component->open();
}

Ref<AirMenuPanelIndicator> AirAbstractMenuView::createIndicator() {
    // One indicator serves all closings, so its click handler is connected just once.
    if (m_indicator) return m_indicator;
    m_indicator = make<AirMenuPanelIndicator>(m_alignment);
    m_container->addChild(m_indicator);
    m_indicator->clickedSignal().add(Handler{this, &AirAbstractMenuView::closeIndicator});
    m_indicator->open();
    align({m_indicator});
    return m_indicator;
}

void AirAbstractMenuView::openMenu() {
    if (m_menu) {
        closeIndicator();
        m_menu->open();
    }
    // createOptionalComponent() may have opened it already.
    if (m_optionalComponent && !m_optionalComponent->isOpened()) m_optionalComponent->open();
}

void AirAbstractMenuView::closeMenu() {
    if (m_menu) {
        m_menu->close(PANEL_SECONDS);
        // The panel's time serves as the indicator's delay, so it appears after 0.35 seconds, when
        // the panel has gone. Without a panel the indicator is left alone.
        if (m_indicator) m_indicator->open(INDICATOR_SECONDS, PANEL_SECONDS);
    }
    if (m_optionalComponent) m_optionalComponent->close();
}

void AirAbstractMenuView::closeIndicator() {
    if (m_indicator) m_indicator->close();
}

void AirAbstractMenuView::selectMenuItem(const QString &id, double seconds) {
    if (m_menu) m_menu->selectItem(id, seconds);
}

Ref<AirMenuPanelItem> AirAbstractMenuView::getMenuItem(const QString &id) const {
    return m_menu ? m_menu->getMenuItemById(id) : nullptr;
}

Ref<AirMenuPanelItem> AirAbstractMenuView::getMenuItemByIndexInMenu(int index) const {
    return m_menu ? m_menu->getMenuItemByIndexInMenu(index) : nullptr;
}

std::optional<QRectF> AirAbstractMenuView::getMenuItemBounds(const QString &id) const {
    const auto item = getMenuItem(id);
    if (!item) return {};
    // Adds the panel's position to the item's, which gives the place in the container: a panel at
    // y 200 with an item at 60 makes 260. An item can only be found in an existing panel, so
    // m_menu isn't null here.
    return QRectF(m_menu->x() + item->x(), m_menu->y() + item->y(), item->width(), item->height());
}

void AirAbstractMenuView::setOptionalComponentColorSelected(int color) {
    if (m_optionalComponent) m_optionalComponent->setIndicatorColorSelected(color);
}

Signal<QString, Ref<AirMenuPanelItem>> AirAbstractMenuView::menuItemClickedSignal() const {
    // A handler added to this empty signal would hear nothing, so connect after createMenu() has
    // made the panel. The two signals below work the same way.
    if (!m_menu) return {};
    return m_menu->itemSelectedSignal();
}

Signal<bool> AirAbstractMenuView::optionalComponentSelectedSignal() const {
    return m_optionalComponent ? m_optionalComponent->selectedSignal() : Signal<bool>();
}

Signal<> AirAbstractMenuView::indicatorCloseCompleteSignal() const {
    return m_indicator ? m_indicator->closeCompleteSignal() : Signal<>();
}

void AirAbstractMenuView::show(double seconds, double delay, const Callback<> &) {
    m_slide->slideIn(isLeft(), seconds, delay);
}

void AirAbstractMenuView::hide(double seconds, double delay, const Callback<> &) {
    m_slide->slideOut(isLeft(), seconds, delay);
}

void AirAbstractMenuView::align(QList<Ref<IDisplayObject>> column) const {
    // Callers pass their members as they are, some of them perhaps null; those must not count for
    // a margin.
    column.removeIf([](const auto &object) { return !object; });
    const auto &assets = MortiseAssetsManager::getInstance();
    double total = (column.size() - 1) * MARGIN_TOP;
    for (const auto &object : column) {
        const auto panel = object.as<AirMenuPanel>();
        // The panel counts with its minimised height, so unfolded items don't shift the column. On
        // a stage of 800, a component of 100, a minimised panel of 300 and a margin of 10 make
        // 410: the column starts at 195 and the panel at 305.
        total += panel ? panel->heightMinimize() : object->height();
    }
    double y = half(assets.stageHeight() - total);
    for (const auto &object : column) {
        if (m_alignment == AirMenuAlignment::ALIGNMENT_RIGHT) object->setX(toInt(assets.stageWidth()));
        if (const auto slider = object.as<AirMenuVisualizationSlider>()) { // its place includes its shadow
            const double shadow = slider->background()->shadowLeftWidth();
            // Lets the shadow fall outside the stage, so the visible part touches the edge. With a
            // shadow of 10 and a width of 120, x is -10 on the left, and 890 on the right of a
            // stage 1000 wide.
            slider->setX(isLeft() ? -shadow : slider->x() - slider->width() + shadow);
        }
        object->setY(y);
        y += object->height() + MARGIN_TOP;
    }
}

void AirAbstractMenuView::dispose() {
    m_slide->dispose();
    // With the parts gone, later calls for them find null and do nothing.
    m_menu = nullptr;
    m_indicator = nullptr;
    m_optionalComponent = nullptr;
    AirConfiguratorView::dispose();
}

} // namespace air
