#pragma once

#include "configurator/air/component/grid/AirGridVisualItem.h"
#include "configurator/air/component/pager/AirPageable.h"

namespace air {

// Cells on pages of rows and columns, for a pager to show. Where a page goes on, a cell leads there; a phone
// has no room for that.
// Items that are aside wait behind a "plus" cell. Names are plain text; cells show copies of the items'
// pictures.
class AirGridList : public AirPageable {
public:
    static constexpr double SEPARATOR_SIZE = 1; // pixels between cells

    AirGridList(double width, double height, int columns, int rows, bool showPrice = false,
                bool labelExpandOnClick = true, const QString &labelStyle = u"gridComponentItemLabelGrid"_s,
                const QString &priceLabelStyle = {});

    // None of the three places anything: arrangeItems() follows.
    void createItems(const List<GridItemVO> &items); // in place of the present ones
    void updateItems(const List<GridItemVO> &items); // the same, but cells that stay are kept
    virtual void refreshItemsState(const List<GridItemVO> &items);
    void arrangeItems(bool showForbidden = false);
    void removeAllItems();

    void revealFirstPageItems(); // lights them up, one after the other
    void setExtendedLabelItemCode(const QString &code) { m_extendedLabel.toggle(cell(code)); }
    void updateItemBitmapById(const QString &code, const Ref<Bitmap> &picture);
    void deselectSelectedItem(); // takes the pressed look away
    void updateChosenItem(const QString &code);

    void updatePage(int index) override;
    void preparePageToBitmap() override;
    double width() const override { return m_size.width(); }
    double height() const override { return m_size.height(); }
    void dispose() override;

    // Each carries a cell's code.
    const Signal<QString> itemClickedSignal, itemRemoveClickedSignal;
    const Signal<QString> labelClickedSignal; // when labels don't expand
    const Signal<QString> eventSignal;        // CODE_PLUS or CODE_MINUS

    bool allowMultipleChoice = false;
    bool stopPropagation = false; // for the cells that are made from now on

protected:
    using Cell = AirGridVisualItem;

    // Also for the cells that lead on. A grid with cells of its own makes one and has it filled.
    virtual Ref<Cell> createItem(const GridItemVO &item) { return fill(make<Cell>(stopPropagation), item); }
    Ref<Cell> fill(const Ref<Cell> &cell, const GridItemVO &item);
    Ref<Cell> cell(const QString &code) const { return m_cellsByCode.value(code); }

    virtual void itemClickHandler(const QString &code);
    virtual void itemLabelClickHandler(const QString &code);
    virtual void itemPressHandler(const QString &code) { m_pressedCode = code; }
    virtual void itemRemoveClickHandler(const QString &code) { itemRemoveClickedSignal.dispatch(code); }

private:
    QSizeF cellSize() const;
    void showPriceAndState(Cell &cell, const GridItemVO &item) const;
    Ref<Cell> sign(const QString &code);
    void append(const Ref<Cell> &cell); // to the last page
    void addPage();
    void removePages();

    const QSizeF m_size;
    const int m_columns, m_rows;
    const bool m_showPrice, m_labelExpandOnClick;
    const QString m_labelStyle, m_priceLabelStyle;

    QList<Ref<Cell>> m_cells; // of the items, on a page or not
    QHash<QString, Ref<Cell>> m_cellsByCode;
    QList<Ref<Cell>> m_signs; // next, previous, plus, minus; those on no page wait for another arrangement
    QString m_pressedCode;
    ExtendedLabel m_extendedLabel;
};

} // namespace air
