/*
 * Collects, for outside and inside, the bookmarks whose constellations name a family that the
 * manager of that side has, each bookmark once.
 */
#include "configurator/b2c/toolbox/AirToolBoxCustomizationModel.h"

namespace b2c {

void AirToolBoxCustomizationModel::init() {
    m_allCustomizations->externalBookmarksAvailable = m_external = List<QString>::of();
    m_allCustomizations->internalBookmarksAvailable = m_internal = List<QString>::of();

    const auto own = m_coreModel->currentCart->equipmentLevel;
    // A level without entries of its own falls back to those under "all"; the two are not mixed.
    const QString level = own && m_allCustomizations->hasEquipmentLevel(own->code) ? own->code : u"all"_s;
    for (const auto &[key, constellations] : m_allCustomizations->getAllConstellations()) {
        if (key->equipmentLevel != level) continue;
        const bool isOutside = !key->bookmarkId.contains(u"Int");
        // The list is shared with m_allCustomizations, so what is added here shows there too.
        const auto &bookmarks = isOutside ? m_external : m_internal;
        for (const auto &constellation : constellations)
            if (m_grids->customizationsManager(isOutside)->hasFamily(constellation->equipmentClass) &&
                !bookmarks.contains(key->bookmarkId))
                bookmarks.add(key->bookmarkId);
    }
}

} // namespace b2c
