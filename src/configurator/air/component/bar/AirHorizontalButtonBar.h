/*
 * A row of tappable buttons on one shared ground that carries the shadow. The caller hands over
 * value objects, kept in m_items, while m_buttons holds the sprites that show them. A tap is
 * reported with the button itself, whose vo() gives the data. The shadow sizes are asked from the
 * ground at each call, so they follow what is drawn at the moment.
 */
#pragma once

#include "configurator/air/component/bar/IAirHorizontalButtonBar.h"
#include "configurator/air/component/bar/IconLabelItem.h"
#include "mortise/core/resources/BitmapAsset.h"

namespace air {

class AirHorizontalButtonBarItem : public IconLabelItem, public virtual IAirHorizontalButtonBarItem {
public:
    AirHorizontalButtonBarItem(const HButtonBarItemVO &vo, double width, double height);

    const HButtonBarItemVO &vo() const override { return m_vo; }
    bool isDisabled() const override { return m_disabled; }
    void setDisabled(bool disabled) override;

    const Signal<Ref<IAirHorizontalButtonBarItem>> clickedSignal;

protected:
    void tapped() override;

private:
    // A copy, so the button keeps its data when the caller's list changes or goes.
    HButtonBarItemVO m_vo;
    bool m_disabled = false;
};

class AirHorizontalButtonBar : public MortiseSprite, public virtual IAirHorizontalButtonBar {
public:
    void init(double width, double height, const Items &items = {}) override;
    bool initialized() const override { return m_initialized; }
    const Items &itemsVO() const override { return m_items; }
    void setItemsVO(const Items &items) override;
    void validate() override;
    void clear() override;
    void disableItem(const QString &id, bool disabled) override;

    // Without a ground the four shadow sizes are 0, so they can be asked before anything is drawn.
    double shadowTopHeight() const override { return m_ground ? m_ground->shadowTopHeight() : 0; }
    double shadowBottomHeight() const override { return m_ground ? m_ground->shadowBottomHeight() : 0; }
    double shadowLeftWidth() const override { return m_ground ? m_ground->shadowLeftWidth() : 0; }
    double shadowRightWidth() const override { return m_ground ? m_ground->shadowRightWidth() : 0; }
    void setBottomShadowVisible(bool visible) override;

    const Signal<Ref<IAirHorizontalButtonBarItem>> &itemClickedSignal() const override { return m_clicked; }
    const Signal<> &initializedSignal() const override { return m_initializedSignal; }
    const Signal<> &redrawSignal() const override { return m_redrawn; }

    double width() const override { return m_width; }
    double height() const override; // with the shadows that show above and below

    void dispose() override;

private:
    void drawGround();
    void clipGround();
    // Passes the button on unchanged, so that a host listens once to the bar and not to each
    // button.
    void itemClicked(const Ref<IAirHorizontalButtonBarItem> &item) { m_clicked.dispatch(item); }

    Items m_items;
    // The concrete type, since the interface offers neither clickedSignal nor setLast().
    std::vector<Ref<AirHorizontalButtonBarItem>> m_buttons;
    double m_width = 0, m_height = 0;
    bool m_initialized = false, m_bottomShadow = false;
    Ref<BitmapShadowAsset> m_ground;
    Signal<Ref<IAirHorizontalButtonBarItem>> m_clicked;
    Signal<> m_initializedSignal, m_redrawn;
};

} // namespace air
