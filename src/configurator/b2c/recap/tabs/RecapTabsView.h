#pragma once

#include "configurator/air/component/tabs/AirAbstractTabsView.h"
#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/b2c/recap/data/RecapEvents.h"
#include "configurator/b2c/recap/data/RecapManager.h"

namespace b2c {

class B2CRecapTabsModel : public AirAbstractTabsModel {
public:
    // Always the same ones: the information panel writes into them where the tabs begin.
    Ref<AirTabContainerProperties> getTabContainerProperties() override;
    QList<AirTabButtonVo> getTabs() override; // those that hold anything
    double tabContentAreaHeigtht();           // what the screen leaves under the tab bar

    const int footerMarginBottom = toInt(byHeight(30));

private:
    Inject<RecapManager> m_manager;
    Ref<AirTabContainerProperties> m_properties;
};

class RecapTabsView : public AirAbstractTabsView {
public:
    static double highestY(); // on the screen: under the header

private:
    void layout() override;
};

class RecapTabsMediator : public AirAbstractTabsMediator {
public:
    void onRegister() override;

private:
    AirAbstractTabsView &tabsView() override { return *m_view; }
    QList<AirTabButtonVo> getTabs() override { return m_model->getTabs(); }
    Ref<AirTabContainerProperties> getProperties() override { return m_model->getTabContainerProperties(); }
    void contentChanged(const QString &state, const Ref<AirTabAbstractContent> &content);
    void tabTapped(MouseEvent &event);
    void showList();
    void tellChoice() { dispatch<RecapEvent>(RecapEvent::TAB_CHOSEN); }

    Inject<RecapTabsView> m_view;
    Inject<B2CRecapTabsModel> m_model;
    Inject<IAirBrowseModel> m_browseModel;
    bool m_hasShown = false; // the first tab, which nobody has tapped
    bool m_showsList = false;
};

} // namespace b2c
