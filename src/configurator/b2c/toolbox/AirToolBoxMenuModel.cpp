/*
 * Turns what the grid managers offer into entries for the left menu, one list for the inside of
 * the car and one for the outside. init() must run first: it builds both lists, and the getters
 * then only hand them out. Selection and model colour are fixed in the entries as they are built,
 * so a later change to either doesn't reach them from here.
 */
#include "configurator/b2c/toolbox/AirToolBoxMenuModel.h"

#include "configurator/b2c/toolbox/ToolBoxConstants.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

using View = AirModuleViewOrigin;

// The id is stored first because entry() compares with it while the lists are built.
void AirToolBoxMenuModel::init(const QString &selectedId) {
    m_selectedId = selectedId;
    m_internal = entries(false);
    m_external = entries(true);
}

AirMenuItems AirToolBoxMenuModel::entries(bool isExterior) const {
    AirMenuItems menu;
    // The size is read before the entry is appended, so it is the entry's position: 0 for the
    // first, 1 for the second.
    const auto add = [&](bool isOffered, View view, const QString &icon) {
        if (isOffered) menu << entry(view, icon, menu.size());
    };
    add(m_grids->universesManager->itemsEnabled() &&
            m_config->isHeadingActiveById(AirHeadingConst::TOOLBOX_UNIVERS),
        View::VISUALIZATION_UNIVERSE, u"UniversIconDesign"_s);
    add(!m_grids->customizationsManager(isExterior)->families().isEmpty(), View::VISUALIZATION_CUSTOMIZATION,
        u"PersoIconDesign"_s);
    if (isExterior) {
        addColors(menu);
        add(m_grids->rimsManager->itemsEnabled(), View::VISUALIZATION_RIMS, u"WheelIconDsign"_s);
    } else {
        add(m_grids->saddleriesManager->itemsEnabled(), View::VISUALIZATION_SADDLERY,
            u"SaddeleryIconDesign"_s);
    }
    return menu;
}

// The first family of colours is an entry, and the others fold under it.
void AirToolBoxMenuModel::addColors(AirMenuItems &menu) const {
    const QStringList families = m_grids->colorsManager->familiesAvailables();
    AirMenuItems colors;
    for (const QString &family : families) {
        // Counts the entries already in the menu plus the colours collected so far: after two
        // entries, two families get 2 and 3.
        const qsizetype index = menu.size() + colors.size();
        // Bishade has its own view. Plain shade shares its view with other families, and gets the
        // icon for several colours only when another family stands beside it.
        if (family == EnumShade(EnumShade::BISHADE).name())
            colors << entry(View::VISUALIZATION_BICOLOR, u"ColorBishadeIconDesign"_s, index);
        else if (family == EnumShade(EnumShade::SHADE).name() && families.size() > 1)
            colors << entry(View::VISUALIZATION_COLOR, u"ColorsIconDesign"_s, index);
        else
            colors << entry(View::VISUALIZATION_COLOR, u"ColorIconDesign"_s, index);
    }
    // takeFirst() below needs at least one entry. Without colours the menu stays as it was.
    if (colors.isEmpty()) return;
    menu << colors.takeFirst();
    menu.last()->childs = colors;
}

Ref<AirMenuItemVo> AirToolBoxMenuModel::entry(View view, const QString &icon, qsizetype index) const {
    return make<AirMenuItemVo>(view.name(), icon, ConfiguratorVarsSingleton::getInstance().modelColor,
                               view.name() == m_selectedId, AirColorConst::WHITE, ToolBoxMenuLook::ICON_COLOR,
                               int(index));
}

} // namespace b2c
