#pragma once

#include "configurator/b2c/options/AirOptionsModel.h"
#include "configurator/b2c/options/HeaderRows.h"

namespace b2c {

// The tabs, and below them the families of the current one.
class AirOptionsHeaderView : public MortiseSprite {
public:
    AirOptionsHeaderView(double width, const QList<HeaderNavigationVO> &tabs);

    // Each tells it on the view itself, as an AirOptionsEvent.
    void selectTab(const QString &id);
    void selectSubItem(const QString &id);

    void updateSubNav(const QList<HeaderNavigationVO> &entries) { m_subNav->update(entries); }
    const QString &currentTab() const { return m_currentTab; }
    Signal<QString> tabBarClickSignal() const { return m_tabBar->clickedSignal; }
    Signal<QString> subNvaClickSignal() const { return m_subNav->clickedSignal; }

private:
    const Ref<HeaderTabBar> m_tabBar;
    const Ref<HeaderSubNav> m_subNav;
    QString m_currentTab;
};

class AirOptionsHeaderMediator : public Mediator {
    Inject<AirOptionsHeaderView> m_view;
    Inject<AirOptionsModel> m_model;

public:
    void onRegister() override;

private:
    void tabSelected();
    void selectCategory(const QString &id);
};

} // namespace b2c
