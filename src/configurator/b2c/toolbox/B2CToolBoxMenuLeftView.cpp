/*
 * Holds two menu panels, inside and outside, and lets m_menu point to the one in use.
 * createInternalExternalMenus() has to come first, since switching, colouring and selecting use
 * the panels without a check. Selection and positions then refer to the current panel alone, while
 * the colour goes to both.
 */
#include "configurator/b2c/toolbox/B2CToolBoxMenuLeftView.h"

#include "configurator/b2c/toolbox/ToolBoxConstants.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

void B2CToolBoxMenuLeftView::createInternalExternalMenus(const AirMenuItems &interior,
                                                         const AirMenuItems &exterior,
                                                         const QString &idPrefix, bool isExterior) {
    m_menuInternal = addPanel(idPrefix + u"Internal"_s, interior);
    m_menuExternal = addPanel(idPrefix + u"External"_s, exterior);
    m_menu = isExterior ? m_menuExternal : m_menuInternal;
    m_menu->open();
}

Ref<AirMenuPanel> B2CToolBoxMenuLeftView::addPanel(const QString &id, const AirMenuItems &entries) {
    const auto panel = make<AirMenuPanel>(id, alignment());
    panel->update(entries);
    // A side without entries still gets its panel, only hidden, so both pointers are set and
    // switching needs no special case.
    panel->setVisible(!entries.isEmpty());
    m_container->addChild(panel);
    return panel;
}

void B2CToolBoxMenuLeftView::updateExternalMenuMode(bool isExterior) {
    const auto wanted = isExterior ? m_menuExternal : m_menuInternal;
    // Without this, a repeated call for the same side would close the panel and open it again.
    if (m_menu == wanted) return;
    m_menu->close();
    m_menu = wanted;
    // The panel may still carry a selection from the last time it was in use.
    m_menu->deselectItems();
    // The slide time is passed twice, the second time as the delay, so the new panel waits until
    // the old one has left.
    m_menu->open(ToolBoxMenuLook::SLIDE_SECONDS, ToolBoxMenuLook::SLIDE_SECONDS);
}

// The hidden panel is coloured too, so that it is right when its turn comes.
void B2CToolBoxMenuLeftView::updateColorUniverse() {
    for (const auto &panel : {m_menuInternal, m_menuExternal})
        panel->setActiveColor(ConfiguratorVarsSingleton::getInstance().modelColor);
}

void B2CToolBoxMenuLeftView::showSelected(const QString &id, bool animate) {
    const auto item = getMenuItem(id);
    if (!item) return;
    m_menu->selectItem(id, 0);
    // Open groups are folded first, so that only the group of this entry is open afterwards. An
    // entry with children opens them, another one opens the group it belongs to.
    m_menu->hideAllChildMenu(true, animate);
    item->childs.isEmpty() ? m_menu->openParentMenu(item, animate) : m_menu->openChildMenu(item, animate);
}

std::optional<double> B2CToolBoxMenuLeftView::middleOf(const QString &id) const {
    // Before the panels exist there is no m_menu, and the answer is empty. Otherwise a view at 0,
    // a panel at 80, an entry at 120 and a height of 60 give 230.
    const auto top = m_menu ? m_menu->topOf(getMenuItem(id)) : std::nullopt;
    if (!top) return {};
    return y() + m_menu->y() + *top + AirMenuPanel::ITEM_HEIGHT / 2;
}

void B2CToolBoxMenuLeftView::show(double seconds, double delay, const Callback<> &callback) {
    // The exchange clears the flag in the same step, so just one call is swallowed, and its
    // callback is not run either.
    if (!std::exchange(m_firstTimeShow, false)) AirAbstractMenuView::show(seconds, delay, callback);
}

void B2CToolBoxMenuLeftView::hide(double seconds, double delay, const Callback<> &callback) {
    // Once the menu has been hidden, the next show() must really bring it back, even if it is the
    // first one.
    m_firstTimeShow = false;
    AirAbstractMenuView::hide(seconds, delay, callback);
}

} // namespace b2c
