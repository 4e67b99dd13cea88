#pragma once

#include "configurator/air/component/grid/GridItemVO.h"

namespace air {

// A title above a scrolling column of picture rows. It shows either the items that can be chosen and a "more"
// row, or the forbidden ones and a "less" row. Flags and heights are set first, then comes build().
// Titles and labels are markup; the items' names are plain text. Rows show copies of the items' pictures.
class IAirVerticalList : public virtual IDisplayObject, public virtual IDisposable {
public:
    virtual bool withForbiddenItems() const = 0; // else they never show
    virtual void setWithForbiddenItems(bool with) = 0;
    virtual bool addButtonClear() const = 0; // a row that ends a list with items; it can be hidden later
    virtual void setAddButtonClear(bool add) = 0;
    virtual void setHeightItem(int height) = 0;     // for all lists
    virtual void setHeightItemMore(int height) = 0; // of the more, less and clear rows; for all lists

    // The rows' width and the whole height. Once built, it only scrolls back to the top.
    virtual void build(double width, double height, bool showPrice = false, bool labelExpandOnClick = true,
                       const QString &labelStyle = u"gridComponentItemLabelGrid"_s,
                       const QString &priceStyle = {}) = 0;
    virtual double margeX() const = 0; // on each side of the rows; width() counts it

    virtual void updateTitle(const QString &title) = 0;   // a higher one pushes the rows down
    virtual void setContainerScrollOffsetY(double y) = 0; // where the rows begin; never inside the title
    virtual void setLabelClear(const QString &label) = 0;

    // The list keeps the caller's own list: it reads the states there, and adds to and removes from it.
    virtual void updateDatas(const List<GridItemVO> &items, const QString &title,
                             const QString &plusLabel = {}, const QString &minusLabel = {}) = 0;
    virtual void updateStates(const List<GridItemVO> &items) = 0; // and leaves the forbidden ones
    virtual void showChosen(const QString &code) = 0;             // until then, if it is in sight
    virtual void updatePrices() = 0; // they have changed, or the way in which they are shown
    virtual void setImage(const Ref<Bitmap> &image, const QString &code) = 0;
    virtual List<GridItemVO> listItemsVO() const = 0;
    virtual bool isInList(const QString &code) const = 0;

    // These three leave layout() to the caller.
    virtual void addItemFromItemVo(const Ref<GridItemVO> &item, int index) = 0;
    virtual void removeItemFromCode(const QString &code) = 0;
    virtual void removeAllItems() = 0;
    virtual void layout(bool animate = false) = 0;

    virtual void scrollTo(double y, double seconds = 0) = 0;
    // So that its tick is in sight, as updateDatas() does. Tells how far the list is scrolled then.
    virtual double scrollToChosen() = 0;
    virtual void stopScroll() = 0;

    // Each carries a row's code.
    virtual const Signal<QString> &itemClickedSignal() const = 0;
    virtual const Signal<QString> &labelClickedSignal() const = 0; // when labels don't expand
    virtual const Signal<QString> &removeClickedSignal() const = 0;
    virtual const Signal<QString> &eventSignal() const = 0; // CODE_PLUS, CODE_MINUS or CODE_CLEAR
};

} // namespace air
