#pragma once

#include "configurator/air/component/menu/AirMenuPanel.h"
#include "configurator/air/component/menu/AirMenuPanelIndicator.h"
#include "configurator/air/core/view/AirConfiguratorView.h"

namespace air {

// An edge menu: a panel, perhaps a component above it, and the tab that stands for them while they are away.
class AirAbstractMenuView : public AirConfiguratorView {
public:
    static constexpr double MARGIN_TOP = 50; // between the objects of the column

    AirAbstractMenuView();

    const QString &alignment() const { return m_alignment; }
    void configure(const QString &alignment) { m_alignment = alignment; } // before anything is built

    virtual void createMenu(const AirMenuItems &records, const QString &id = {}); // and opens it
    void createOptionalComponent(const Ref<IAirMenuOptionalComponent> &component);
    Ref<AirMenuPanelIndicator> createIndicator(); // the same one each time
    virtual void openMenu();
    virtual void closeMenu();
    void closeIndicator();

    bool hasMenu() const { return bool(m_menu); }
    QString getMenuId() const { return m_menu ? m_menu->id : u"notAssigned"_s; }
    virtual void selectMenuItem(const QString &id, double seconds = 0.25); // no id: none
    Ref<AirMenuPanelItem> getMenuItem(const QString &id) const;
    Ref<AirMenuPanelItem> getMenuItemByIndexInMenu(int index) const;
    std::optional<QRectF> getMenuItemBounds(const QString &id) const;
    void setOptionalComponentColorSelected(int color);

    // Of the parts that exist now; a signal of a missing part is never sent.
    Signal<QString, Ref<AirMenuPanelItem>> menuItemClickedSignal() const;
    Signal<bool> optionalComponentSelectedSignal() const;
    Signal<> indicatorCloseCompleteSignal() const;

    // The whole menu, open or not, back from its edge and off it. The callback is never called.
    void show(double seconds = 0.35, double delay = 0, const Callback<> &callback = {}) override;
    void hide(double seconds = 0.35, double delay = 0, const Callback<> &callback = {}) override;

    void dispose() override;

protected:
    void align(QList<Ref<IDisplayObject>> column) const; // in the middle of the edge; empty ones are skipped

    const Ref<AirViewLayer> m_container = make<AirViewLayer>();
    Ref<AirMenuPanel> m_menu; // of several panels, the one in use
    Ref<AirMenuPanelIndicator> m_indicator;
    Ref<IAirMenuOptionalComponent> m_optionalComponent;

private:
    bool isLeft() const { return m_alignment == AirMenuAlignment::ALIGNMENT_LEFT; }

    QString m_alignment;
    const Ref<MenuSlide> m_slide = make<MenuSlide>(this, m_container);
};

} // namespace air
