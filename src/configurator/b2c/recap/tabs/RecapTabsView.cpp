/*
 * Supplies the recap's tabs and reacts to their changes. The model offers the summary in any case
 * and the other two tabs only if they have groups, and the view keeps the container at least as
 * tall as the room below the header. The mediator selects the first tab and, whenever a page has
 * fully appeared, notes whether it is the list and queues its tracking; from the second page on it
 * also dispatches the choice.
 */
#include "configurator/b2c/recap/tabs/RecapTabsView.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2c/recap/data/RecapTexts.h"
#include "configurator/b2c/recap/tabs/RecapEquipmentView.h"
#include "configurator/b2c/recap/tabs/RecapSummaryView.h"
#include "configurator/b2c/recap/tabs/RecapTechView.h"

namespace b2c {

Ref<AirTabContainerProperties> B2CRecapTabsModel::getTabContainerProperties() {
    if (m_properties) return m_properties;
    m_properties = AirAbstractTabsModel::getTabContainerProperties();
    m_properties->tabBarProperties.buttonToggleMode = false;
    auto &content = m_properties->tabContentBrowserProperties;
    content.marginTop = byHeight(8);
    content.marginBottom = byHeight(20);
    return m_properties;
}

QList<AirTabButtonVo> B2CRecapTabsModel::getTabs() {
    const auto label = [](const QString &key) { return keySpan(key, u"tabBarButton"_s); };
    QList<AirTabButtonVo> tabs{
        {u"1"_s, label(B2CRecapBundleModel::TAB_RECAP), ClassHandle::of<RecapSummaryView>(), true}};
    // The ids stay with the kind of tab, not with its position: without equipment, the technical
    // tab is second but keeps id 3.
    if (!m_manager->getStandardOptionsVo().groups.isEmpty())
        tabs << AirTabButtonVo{u"2"_s, label(B2CRecapBundleModel::TAB_EQUIPEMENTS),
                               ClassHandle::of<RecapEquipmentView>()};
    if (!m_manager->getTechSpecVo().groups.isEmpty())
        tabs << AirTabButtonVo{u"3"_s, label(B2CRecapBundleModel::TAB_SPEC),
                               ClassHandle::of<RecapTechView>()};
    return tabs;
}

double B2CRecapTabsModel::tabContentAreaHeigtht() {
    // On a stage 800 high, tabs that start at 300 with buttons of 50 leave 450.
    const auto properties = getTabContainerProperties();
    return MortiseAssetsManager::getInstance().stageHeight() - properties->startY -
           properties->tabBarProperties.buttonHeight;
}

double RecapTabsView::highestY() { return byDensity(56); }

// Even the shortest page fills the screen, or the tabs would sink away from the finger that has tapped them.
void RecapTabsView::layout() {
    // Set before the base class lays out, so that its layout already works with this minimum.
    m_tabContainer->setMinHeight(MortiseAssetsManager::getInstance().stageHeight() - highestY());
    AirAbstractTabsView::layout();
}

void RecapTabsMediator::onRegister() {
    AirAbstractTabsMediator::onRegister();
    // Added before selectTab() below, so that the first page's completion is heard and uses up the
    // silent first round in contentChanged().
    m_view->tabContainer()->stateStatusSignal().add(Handler{this, &RecapTabsMediator::contentChanged});
    m_view->tabContainer()->addEventListener(MouseEvent::CLICK, Handler{this, &RecapTabsMediator::tabTapped},
                                             true); // before the tab changes
    m_view->selectTab(getTabs().first().id, 0);
    addContextListener(RecapEvent::SHOW_LIST, Handler{this, &RecapTabsMediator::showList});
}

// The bar has nothing to do for the open tab, whose page may still lie below the screen.
void RecapTabsMediator::tabTapped(MouseEvent &event) {
    // At this point the old selection still stands, so isSelected() means that the tapped tab was
    // already open. A tap on another tab is told by contentChanged() once its page has appeared.
    if (const auto tab = event.target().as<AirTabBarButton>(); tab && tab->isSelected()) tellChoice();
}

void RecapTabsMediator::showList() {
    if (!m_showsList) m_view->selectTab(getTabs().first().id, 0.35);
}

void RecapTabsMediator::contentChanged(const QString &state, const Ref<AirTabAbstractContent> &content) {
    if (state != AirTabContentState::SHOW_COMPLETE) return;
    // exchange() returns the former value: false at the first page, which stays silent, and true
    // from then on.
    if (std::exchange(m_hasShown, true)) tellChoice();
    m_showsList = bool(content.as<RecapSummaryView>());
    const auto track = [this](const QString &showroomPage, const QString &page) {
        // Both ids are queued in this order. The handler keeps its own copy of the id, because the
        // loop variable is gone when it runs.
        for (const QString &id : {showroomPage, page})
            m_browseModel->afterSlide(Handler{this, [this, id] {
                                                  dispatchToModules<AirAnalyticsEvent>(
                                                      AirAnalyticsEvent::TRACK_PAGE, id);
                                              }});
    };
    if (m_showsList)
        track(AnalyticsPages::B2C_RECAP_SUMMARY, AirAnalyticsPages::RECAP_BASKET);
    else if (content.as<RecapEquipmentView>())
        track(AnalyticsPages::B2C_RECAP_EQUIPEMENT, AirAnalyticsPages::RECAP_EQUIPMENTS);
    else
        track(AnalyticsPages::B2C_RECAP_TECHNICAL, AirAnalyticsPages::RECAP_TECHNICAL_FEATURES);
}

} // namespace b2c
