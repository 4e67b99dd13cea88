/*
 * Works out which tabs the options header shows and which entries stand below each of them. Both
 * come from the options manager, with texts from the bundle; a tab appears only if its category
 * holds something.
 */
#include "configurator/b2c/options/AirOptionsModel.h"

#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

using Manager = B2COptionsManager;
using Entries = QList<HeaderNavigationVO>;

// Adds the common prefix, so callers pass only the end of the text's key, such as packs.title.
HeaderNavigationVO entry(const QString &id, const QString &key) {
    return {id, ConfiguratorBundleUtil::getString(u"nexil.b2c.options."_s + key)};
}

} // namespace

Entries AirOptionsModel::headerTabBarData() const {
    const auto holdsAny = [&](const QString &category) {
        return getNumOptionsForCategory(category, false) > 0;
    };
    Entries tabs;
    // The order matters, since the header opens the first tab in this list: with no options but
    // some packs, it starts on packs.
    if (holdsAny(Manager::ALL_OPTIONS_CODE)) tabs << entry(navOptionsTabId, u"options.title"_s);
    if (holdsAny(Manager::ALL_ACCESSORIES_CODE) && m_config->isHeadingActiveById(u"accessories"_s))
        tabs << entry(navAccessoriesTabId, u"accessories.title"_s);
    if (holdsAny(Manager::PACK_CODE)) tabs << entry(navPacksTabId, u"packs.title"_s);
    return tabs;
}

Entries AirOptionsModel::subNavigation(const QString &tabId) const {
    // The entry for everything stands first because the header selects the first one when a tab
    // opens.
    if (tabId == navOptionsTabId)
        return Entries{entry(Manager::ALL_OPTIONS_CODE, u"all"_s)} + m_manager->optionNavItems();
    if (tabId == navAccessoriesTabId)
        return Entries{entry(Manager::ALL_ACCESSORIES_CODE, u"all"_s)} + m_manager->accessoryNavItems();
    if (tabId == navPacksTabId) return {entry(Manager::PACK_CODE, u"packs.content"_s)};
    // An unknown tab gets no entries, and the header then selects no category.
    return {};
}

int AirOptionsModel::getNumOptionsForCategory(const QString &category, bool filter) const {
    return m_manager->getOptionListByCategory(category, filter).size();
}

QString AirOptionsModel::warningMessage() const {
    return ConfiguratorBundleUtil::getBundleSpanWrapper(u"nexil.option.warning.message"_s,
                                                        u"optionsWarningMessage"_s);
}

} // namespace b2c
