#pragma once

#include "configurator/air/core/model/AirAllCustomizationsModel.h"
#include "configurator/b2c/toolbox/ToolBoxGridModel.h"

namespace b2c {

// The view points from which the current level has something to customize.
class AirToolBoxCustomizationModel : public ConfiguratorActor {
public:
    void init(); // once the managers have their data

    bool customizationExternalEnabled() const { return !m_external.isEmpty(); }
    bool customizationInternalEnabled() const { return !m_internal.isEmpty(); }
    const List<QString> &getExternalBookmarksAvailable() const { return m_external; }
    const List<QString> &getInternalBookmarksAvailable() const { return m_internal; }
    bool hasExternalBookmarkAvailable(const QString &id) const { return m_external.contains(id); }
    bool hasInternalBookmarkAvailable(const QString &id) const { return m_internal.contains(id); }

    QString bookmarkSelected;

private:
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirAllCustomizationsModel> m_allCustomizations;
    Inject<ToolBoxGridModel> m_grids;
    List<QString> m_external, m_internal;
};

} // namespace b2c
