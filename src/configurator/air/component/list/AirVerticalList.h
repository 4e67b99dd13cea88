/*
 * Keeps two views of the same data: m_items holds the records with their order and states, m_rows
 * finds a row by its code. layout() walks the first and looks up the second to fill the scroll
 * area. The flags and heights are plain values that act when rows are made or laid out, so setting
 * them doesn't redraw anything. The scroll methods pass straight to m_scroll and therefore need
 * build() to have run.
 */
#pragma once

#include "configurator/air/component/list/IAirVerticalList.h"
#include "configurator/air/component/list/VerticalListRows.h"
#include "configurator/air/component/scroll/IAirScroll.h"

namespace air {

// Its children are, from back to front, the scroll area, the title and the fade; the rows live
// inside the scroll area.
class AirVerticalList : public MortiseSprite, public virtual IAirVerticalList {
public:
    // Used unscaled for the side margins and the title's top, but scaled by density for the space
    // between rows.
    static constexpr double MARGE_X = 11, MARGE_Y = 11;

    bool withForbiddenItems() const override { return m_withForbiddenItems; }
    // Read in build() alone; a later change creates or removes no row.
    void setWithForbiddenItems(bool with) override { m_withForbiddenItems = with; }
    bool addButtonClear() const override { return m_addButtonClear; }
    // Read in build(), which creates the row, and again at each layout(), which shows or hides it.
    void setAddButtonClear(bool add) override { m_addButtonClear = add; }
    // Static, so a change from one list reaches the rows that another makes afterwards.
    void setHeightItem(int height) override { HEIGHT_ITEM = height; }
    void setHeightItemMore(int height) override { HEIGHT_ITEM_MORE = height; }

    void build(double width, double height, bool showPrice = false, bool labelExpandOnClick = true,
               const QString &labelStyle = u"gridComponentItemLabelGrid"_s,
               const QString &priceStyle = {}) override;
    double margeX() const override { return MARGE_X; }
    // Rows 300 wide make a list 322 wide.
    double width() const override { return m_size.width() + 2 * MARGE_X; }

    void updateTitle(const QString &title) override;
    void setContainerScrollOffsetY(double y) override;
    void setLabelClear(const QString &label) override;

    void updateDatas(const List<GridItemVO> &items, const QString &title, const QString &plusLabel = {},
                     const QString &minusLabel = {}) override;
    void updateStates(const List<GridItemVO> &items) override;
    void updatePrices() override;
    void setImage(const Ref<Bitmap> &image, const QString &code) override;
    // Null, not just empty, before build() and after removeAllItems().
    List<GridItemVO> listItemsVO() const override { return m_items; }
    // Also true for a row that is kept but not on display, such as a forbidden one.
    bool isInList(const QString &code) const override { return m_rows.contains(code); }

    void addItemFromItemVo(const Ref<GridItemVO> &item, int index) override;
    void removeItemFromCode(const QString &code) override;
    void removeAllItems() override;
    void layout(bool animate = false) override;

    void scrollTo(double y, double seconds = 0) override { m_scroll->scrollTo(y, seconds); }
    void showChosen(const QString &code) override;
    double scrollToChosen() override;
    void stopScroll() override { m_scroll->stopScroll(); }

    const Signal<QString> &itemClickedSignal() const override { return m_itemClicked; }
    const Signal<QString> &labelClickedSignal() const override { return m_labelClicked; }
    const Signal<QString> &removeClickedSignal() const override { return m_removeClicked; }
    const Signal<QString> &eventSignal() const override { return m_event; }

    void dispose() override;

    // For the rows that are made from now on.
    QString labelStyle, priceLabelStyle;
    bool stopPropagation = false;

private:
    using Row = AirVerticalListGridItem;
    using EndRow = AirVerticalListPlusMinusItem;

    Ref<Row> createRow(const GridItemVO &item);
    Ref<EndRow> createEndRow(const QString &code);
    void showPrice(Row &row, const GridItemVO &item) const;
    void destroyRow(const QString &code);
    void place(const Ref<IDisplayObject> &row, double y, bool animate);
    // In the same coordinates as m_scroll->y(), so the two can be compared directly.
    double titleEnd() const { return m_title->y() + m_title->height(); }
    void moveRowsTo(double y);
    void buildFade();
    void showFade();
    void rowClicked(const QString &code);
    void labelClicked(const QString &code);
    void endRowClicked(const QString &code);

    static inline int HEIGHT_ITEM = 161, HEIGHT_ITEM_MORE = 60;

    // The rows' width without the margins, and the height of the whole list with its title.
    QSizeF m_size{0, 0};
    bool m_withForbiddenItems = true, m_addButtonClear = false;
    // m_showsForbidden is what the visitor asked for; layout() may show the forbidden items
    // without it. New data, new states and added items reset it.
    bool m_showPrice = false, m_labelExpandOnClick = false, m_showsForbidden = false;

    Ref<AirConfiguratorText> m_title;
    Ref<IAirScroll> m_scroll;
    Ref<Bitmap> m_spacer;                      // keeps a margin under the last row, and a lane for the thumb
    const Ref<Sprite> m_fade = make<Sprite>(); // while rows go on below, also where the last one looks whole
    // Null unless their flag was set at build().
    Ref<EndRow> m_more, m_less, m_clear;

    // Gives the order of the rows, which the hash below can't, as a QHash has none.
    List<GridItemVO> m_items;
    QHash<QString, Ref<Row>> m_rows; // by code
    ExtendedLabel m_extendedLabel;
    Signal<QString> m_itemClicked, m_labelClicked, m_removeClicked, m_event;
};

} // namespace air
