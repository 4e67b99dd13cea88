#pragma once

#include "configurator/air/component/menu/AirAbstractMenuView.h"

namespace b2c {

// The categories at the left edge: a panel for the car's outside and one for its inside, of which one shows.
class B2CToolBoxMenuLeftView : public AirAbstractMenuView {
public:
    void createInternalExternalMenus(const AirMenuItems &interior, const AirMenuItems &exterior,
                                     const QString &idPrefix, bool isExterior);
    void updateExternalMenuMode(bool isExterior); // the one leaves, then the other comes
    void updateColorUniverse();

    void showSelected(const QString &id, bool animate); // with its group open
    // On the stage, once it stands; none for an entry that is absent or folded away.
    std::optional<double> middleOf(const QString &id) const;

    // The menu is there already when the interface is first shown: that call does nothing.
    void show(double seconds = 0.35, double delay = 0, const Callback<> &callback = {}) override;
    void hide(double seconds = 0.35, double delay = 0, const Callback<> &callback = {}) override;

private:
    Ref<AirMenuPanel> addPanel(const QString &id, const AirMenuItems &entries);

    Ref<AirMenuPanel> m_menuInternal, m_menuExternal;
    bool m_firstTimeShow = true;
};

} // namespace b2c
