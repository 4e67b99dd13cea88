#pragma once

#include "configurator/air/component/menu/AirMenuPanelItem.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/b2c/toolbox/ToolBoxGridModel.h"

namespace b2c {

// The entries of the left menu: the categories in which the car has something to offer.
class AirToolBoxMenuModel : public ConfiguratorModuleActor {
public:
    void init(const QString &selectedId); // once the managers have their data

    const AirMenuItems &getExternalMenuLeftItemsData() const { return m_external; }
    const AirMenuItems &getInternalMenuLeftItemsData() const { return m_internal; }
    bool externalMenuMode() const { return m_browseModel->externalVisualizationViewEnabled(); }

private:
    AirMenuItems entries(bool isExterior) const;
    void addColors(AirMenuItems &menu) const;
    Ref<AirMenuItemVo> entry(AirModuleViewOrigin view, const QString &icon, qsizetype index) const;

    Inject<ToolBoxGridModel> m_grids;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<AirConfigXmlManager> m_config;
    AirMenuItems m_external, m_internal;
    QString m_selectedId;
};

} // namespace b2c
