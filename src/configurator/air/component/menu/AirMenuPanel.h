#pragma once

#include "configurator/air/component/menu/AirMenuPanelItem.h"
#include "configurator/air/component/menu/AirMenuTypes.h"
#include "configurator/air/component/menu/MenuSlide.h"
#include "configurator/air/core/view/AirViewLayer.h"
#include "mortise/core/resources/BitmapAsset.h"

namespace air {

// The column of an edge menu: icons on a white, shadowed ground, and one level of children that open under
// their parent. It tells of taps; what is selected is its owner's decision.
class AirMenuPanel : public MortiseSprite {
public:
    using Item = Ref<AirMenuPanelItem>;

    // In pixels of the stage, for all panels that are built from then on.
    static inline double MENU_WIDTH = 70, ITEM_WIDTH = 70, ITEM_HEIGHT = 69;
    static inline double SPLIT_LINE_WIDTH = 40, SPLIT_LINE_HEIGHT = 1;
    static constexpr QRgb SPLIT_LINE_COLOR = 0xC4C4C4;
    static void scaleSizes(double factor); // of the values above

    explicit AirMenuPanel(const QString &id = {}, const QString &orientation = {});

    void update(const AirMenuItems &records); // once, before it opens
    void open(double seconds = 0.35, double delay = 0);
    void close(double seconds = 0.35, double delay = 0, bool animate = true); // animated, it ends deselected

    void selectItem(const QString &itemId, double seconds = 0.25); // and no other; none also closes the group
    void deselectItems() { selectItem({}, 0); }
    void selectSingleMenuItem(const QString &itemId) { selectSingle(itemId, true); }
    void deselectSingleMenuItem(const QString &itemId) { selectSingle(itemId, false); }
    void setActiveColor(QRgb color);

    void openChildMenu(const Item &item, bool animate = true);
    void openParentMenu(const Item &item, bool animate = false);
    void hideAllChildMenu(bool resizeBackground = true, bool animate = true);

    Item getMenuItemById(const QString &itemId) const;
    Item getMenuItemByIndexInMenu(int index) const;
    // Where it will stand when nothing moves any more; nowhere in a group that is closed.
    std::optional<double> topOf(const Item &item) const;
    double heightMinimize() const; // with no group open
    const Ref<BitmapShadowAsset> &background() const { return m_background; }
    const Signal<QString, Item> &itemSelectedSignal() const { return m_itemSelected; }

    // The side that touches the screen's edge, and the top, both without the shadow.
    double x() const override { return MortiseSprite::x() + m_anchor.x(); }
    void setX(double x) override { MortiseSprite::setX(x - m_anchor.x()); }
    double y() const override { return MortiseSprite::y() + m_anchor.y(); }
    void setY(double y) override { MortiseSprite::setY(y - m_anchor.y()); }

    void dispose() override;

    const QString id;

private:
    struct Row {
        Item item;
        Ref<Bitmap> line; // above the item; the first has none
        Item parent;
        double top = 0;
    };

    Item addRow(const AirMenuItemVo &record, AirMenuPanelItem::Type type, const Item &parent);
    void makeWindow();
    bool isUnfolded(const Item &parent) const { return !parent || parent == m_opened; }
    void arrange(bool animate);
    void fitBackground();
    void selectSingle(const QString &itemId, bool selected);
    Item lastItem(const std::function<bool(const AirMenuPanelItem &)> &fits) const;
    void clicked(Event &event);

    const bool m_isLeft;
    const Ref<AirViewLayer> m_container = make<AirViewLayer>();
    const Ref<MenuSlide> m_slide = make<MenuSlide>(this, m_container);
    QList<Row> m_rows; // from top to bottom, each parent before its children
    Item m_opened;
    Ref<BitmapShadowAsset> m_background;
    QPointF m_anchor;
    Signal<QString, Item> m_itemSelected;
};

} // namespace air
