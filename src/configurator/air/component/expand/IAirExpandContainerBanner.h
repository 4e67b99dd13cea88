#pragma once

#include "configurator/air/component/expand/ExpandContainerVO.h"

namespace air {

// A card that shows the present choice, or invites one, and opens into the list of all choices. It only tells
// of taps: its owner opens and closes it, and chooses. Its height follows the motion, and counts the shadow.
class IAirExpandContainerBanner : public virtual IDisplayObject, public virtual IDisposable {
public:
    using Item = Ref<ExpandContainerListItemVO>;

    static constexpr double IMAGE_WIDTH_RATIO = 0.27; // what the picture takes of the closed card

    virtual void init(double width, double height, const Ref<ExpandContainerBannerVO> &vo) = 0;
    virtual bool initialized() const = 0;
    virtual Ref<ExpandContainerBannerVO> vo() const = 0;
    virtual double backgroundShadowTopHeight() const = 0;

    // Each takes half a second, during which the banner takes no input.
    virtual void open() = 0;
    virtual void close() = 0;
    virtual bool isOpen() const = 0; // from the start of open() to the start of close()
    virtual void setEnabled(bool enabled) = 0;

    virtual void updateList(const Ref<ExpandContainerListVO> &list) = 0; // one without items keeps the rows
    virtual void updateTitle() = 0;
    virtual void setSelected(bool selected) = 0; // a tick in place of the arrow; rows as their items say
    virtual void updatePrices() = 0;             // from the items
    virtual void updatePricesForItem(const QString &id, const QString &price, const QString &monthPrice) = 0;
    virtual void updateImageforItem(const QString &id, const Ref<BitmapData> &image) = 0;
    virtual void updateImage(const Ref<BitmapData> &image) = 0; // none changes nothing
    virtual void removeBannerImage() = 0;
    virtual void swapBitmap(bool toBitmap) = 0; // the rows move as pictures, while the page scrolls

    virtual Signal<> initializedSignal() const = 0;
    virtual Signal<> listInitializedSignal() const = 0;
    virtual Signal<> listUpdatedSignal() const = 0;
    virtual Signal<> listRedrawnSignal() const = 0;
    virtual Signal<> toggledSignal() const = 0; // a motion begins
    virtual Signal<> animUpdateSignal() const = 0;
    virtual Signal<> animCompleteSignal() const = 0;

    virtual Signal<> bannerClickedSignal() const = 0;
    virtual Signal<> closeClickedSignal() const = 0;
    virtual Signal<> moreChoiceClickedSignal() const = 0;
    virtual Signal<Item> itemSelectedSignal() const = 0;
    virtual Signal<Item> itemClickedPromoSignal() const = 0;
    virtual Signal<Ref<FinanceOffer>> legalsClickedSignal() const = 0; // the offer may be none
};

} // namespace air
