#pragma once

#include "configurator/air/component/tabs/AirTabBarButton.h"
#include "configurator/air/component/tabs/AirTabContainerProperties.h"

namespace air {

// A row of equal tabs on a band. The band turns white with the selected tab, so that both and the content
// below are one surface.
class AirTabBar : public MortiseSprite {
public:
    void build(const AirTabBarProperties &properties);
    void addButton(const QString &id, const QString &markup);
    void addCustomButton(const Ref<IAirButton> &button) { m_customButton = button; }
    void render(); // once, after all buttons

    void selectTabById(const QString &id, double seconds = 0.35, double delay = 0,
                       const Callback<> &callback = {}); // tells the signal, as a tap does
    void select(const QString &id);                      // only the look
    void deselect();
    Ref<AirTabBarButton> selectedTab() const { return m_selectedTab; }
    // The tab's id and whether it was selected already; before any look changes.
    const Signal<QString, bool> &selectedSignal() const { return m_selected; }

    double tabsWidth() const; // with the custom button
    double height() const override { return m_height; }

    void dispose() override;

private:
    Ref<AirTabBarButton> tab(const QString &id) const;
    double customButtonRoom() const;
    void drawOutline();
    void clicked(Event &event);

    AirTabBarProperties m_properties;
    QList<Ref<AirTabBarButton>> m_tabs;
    Ref<AirTabBarButton> m_selectedTab;
    Ref<IAirButton> m_customButton;
    const Ref<MortiseSprite> m_row = make<MortiseSprite>();
    Ref<Bitmap> m_band;
    double m_rowWidth = 0, m_height = 0;
    Signal<QString, bool> m_selected;
};

} // namespace air
