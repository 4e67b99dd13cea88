/*
 * Shows the option tabs with a row of categories below them and reports what is chosen. A click on
 * a tab goes to the view, whose event makes the mediator refill the row and select its first
 * entry; a click in the row goes to the mediator directly. Both paths end in a CATEGORY_SELECTED
 * event.
 */
#include "configurator/b2c/options/AirOptionsHeaderView.h"

#include "configurator/b2c/options/OptionsEvents.h"

namespace b2c {

AirOptionsHeaderView::AirOptionsHeaderView(double width, const QList<HeaderNavigationVO> &tabs)
    : m_tabBar(make<HeaderTabBar>(tabs))
    , m_subNav(make<HeaderSubNav>(width)) {
    addChild(m_tabBar);
    addChild(m_subNav);
    m_subNav->setY(m_tabBar->height());
}

void AirOptionsHeaderView::selectTab(const QString &id) {
    m_tabBar->select(id);
    // Set before the dispatch, because tabSelected() reads currentTab() to fill the row.
    m_currentTab = id;
    dispatch<AirOptionsEvent>(AirOptionsEvent::HEADER_TAB_SELECTED, id);
}

void AirOptionsHeaderView::selectSubItem(const QString &id) {
    m_subNav->select(id);
    dispatch<AirOptionsEvent>(AirOptionsEvent::HEADER_SUB_ITEM_SELECTED, id);
}

void AirOptionsHeaderMediator::onRegister() {
    m_view->tabBarClickSignal().add(Handler{m_view.ref(), &AirOptionsHeaderView::selectTab});
    m_view->subNvaClickSignal().add(Handler{this, &AirOptionsHeaderMediator::selectCategory});
    // Must be in place before selectTab() below, or the row would not be filled for the first tab.
    m_view->addEventListener(AirOptionsEvent::HEADER_TAB_SELECTED,
                             Handler{this, &AirOptionsHeaderMediator::tabSelected});
    const auto tabs = m_model->headerTabBarData();
    // Without any tab the options id is used, so the row still gets its entries.
    m_view->selectTab(tabs.isEmpty() ? AirOptionsModel::navOptionsTabId : tabs.first().id);
}

void AirOptionsHeaderMediator::tabSelected() {
    const auto entries = m_model->subNavigation(m_view->currentTab());
    m_view->updateSubNav(entries);
    if (!entries.isEmpty()) selectCategory(entries.first().id);
}

void AirOptionsHeaderMediator::selectCategory(const QString &id) {
    m_view->selectSubItem(id);
    dispatch<AirOptionsEvent>(AirOptionsEvent::CATEGORY_SELECTED, id);
}

} // namespace b2c
