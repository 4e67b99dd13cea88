/*
 * A tooltip list and its entries. An entry lays out its icon and label and turns a tap into its
 * clickedSignal, which the list passes on as its own itemClickedSignal. The list computes its size
 * from the entries, so contentWidth() is asked of each before setSize() gives all of them the same
 * width and height.
 */
#pragma once

#include "configurator/air/component/bar/IAirTooltipList.h"
#include "configurator/air/component/bar/IconLabelItem.h"
#include "mortise/core/resources/BitmapAsset.h"

namespace air {

class AirTooltipListItem : public IconLabelItem, public virtual IAirTooltipListItem {
public:
    AirTooltipListItem(const AirTooltipListItemVO &vo, double iconWidth);

    const AirTooltipListItemVO &vo() const override { return m_vo; }
    // Measured from the entry's left edge, so it includes the padding and the icon column before
    // the label.
    double contentWidth() const { return m_label->x() + m_label->width(); }
    // Must follow each change of size, since the line, icon and label are placed here and nowhere
    // else vertically.
    void setSize(double width, double height);

    const Signal<Ref<IAirTooltipListItem>> clickedSignal;

protected:
    void tapped() override { clickedSignal.dispatch(Ref<IAirTooltipListItem>(this)); }

private:
    AirTooltipListItemVO m_vo;
};

class AirTooltipList : public MortiseSprite, public virtual IAirTooltipList {
public:
    AirTooltipList();

    void init(double width, double height, const Items &items = {}, bool up = true,
              int iconWidth = 40) override;
    bool initialized() const override { return m_initialized; }
    const Items &itemsVO() const override { return m_items; }
    void setItemsVO(const Items &items) override;
    bool isUp() const override { return m_isUp; }
    // Redraws at once when there are entries; otherwise the direction is only kept for the next
    // setItemsVO().
    void setUp(bool up) override;
    void validate() override;
    void clear() override;

    void setPosition(double x, double y) override;
    void show(const Callback<> &complete = {}) override;
    void hide(const Callback<> &complete = {}, bool animated = true) override;

    const Signal<Ref<IAirTooltipListItem>> &itemClickedSignal() const override { return m_clicked; }
    const Signal<> &showSignal() const override { return m_shown; }
    const Signal<> &hideSignal() const override { return m_hidden; }
    const Signal<> &initializedSignal() const override { return m_initializedSignal; }
    const Signal<> &redrawSignal() const override { return m_redrawn; }

    // Of the list itself, without its shadow.
    double width() const override { return m_size.width(); }
    // Includes the arrow.
    double height() const override { return m_size.height(); }

    void dispose() override;

private:
    void drawGround();
    double away() const; // where it comes from and goes to
    void itemClicked(const Ref<IAirTooltipListItem> &item) { m_clicked.dispatch(item); }

    Items m_items;
    std::vector<Ref<AirTooltipListItem>> m_entries;
    QSizeF m_size{0, 0};
    // The resting place, kept apart from x and y because a tween moves y away from it.
    QPointF m_place;
    // Read only while entries are made, so a new value needs new entries.
    int m_iconWidth = 40;
    bool m_initialized = false, m_isUp = true;
    Ref<BitmapShadowAsset> m_ground;
    Signal<Ref<IAirTooltipListItem>> m_clicked;
    Signal<> m_shown, m_hidden, m_initializedSignal, m_redrawn;
};

} // namespace air
