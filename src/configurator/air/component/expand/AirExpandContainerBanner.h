/*
 * Joins a closed face and an open list behind one interface. Calls and signals that concern single
 * rows are passed straight on to m_list, while the face, the window and its motion are kept here.
 * The content, list and title exist from construction, but the card, picture and icons only from
 * init on, so calls that touch those must wait for it.
 */
#pragma once

#include "configurator/air/component/expand/ExpandContainerList.h"
#include "configurator/air/component/expand/IAirExpandContainerBanner.h"

namespace air {

// The closed face lies above the list in one container, and the card shows a window of it.
class AirExpandContainerBanner : public MortiseSprite, public virtual IAirExpandContainerBanner {
public:
    void init(double width, double height, const Ref<ExpandContainerBannerVO> &vo) override;
    // True as soon as init has stored the object, thus already while the face is being built;
    // initializedSignal comes at the end of init.
    bool initialized() const override { return static_cast<bool>(m_vo); }
    Ref<ExpandContainerBannerVO> vo() const override { return m_vo; }
    double backgroundShadowTopHeight() const override { return m_card ? m_card->shadow().y() : 0; }

    void open() override { move(true); }
    void close() override { move(false); }
    bool isOpen() const override { return m_isOpen; }
    void setEnabled(bool enabled) override;

    void updateList(const Ref<ExpandContainerListVO> &list) override;
    void updateTitle() override;
    void setSelected(bool selected) override;
    void updatePrices() override;
    void updatePricesForItem(const QString &id, const QString &price, const QString &monthPrice) override {
        m_list->updatePricesForItem(id, price, monthPrice);
    }
    void updateImageforItem(const QString &id, const Ref<BitmapData> &image) override {
        m_list->updateImageforItem(id, image);
    }
    void updateImage(const Ref<BitmapData> &image) override;
    // Clears only the picture area: m_vo->image stays as it was. Needs the m_picture that init
    // makes.
    void removeBannerImage() override { m_picture->show(nullptr); }
    void swapBitmap(bool toBitmap) override { m_list->swapBitmap(toBitmap); }

    Signal<> initializedSignal() const override { return m_initialized; }
    // Can be asked for before init, since the list is made with the banner; it is dispatched when
    // the first list is shown.
    Signal<> listInitializedSignal() const override { return m_list->initializedSignal; }
    Signal<> listUpdatedSignal() const override { return m_listUpdated; }
    Signal<> listRedrawnSignal() const override { return m_listRedrawn; }
    Signal<> toggledSignal() const override { return m_toggled; }
    Signal<> animUpdateSignal() const override { return m_animUpdate; }
    Signal<> animCompleteSignal() const override { return m_animComplete; }

    Signal<> bannerClickedSignal() const override { return m_bannerClicked; }
    Signal<> closeClickedSignal() const override { return m_list->closeButtonClickedSignal; }
    Signal<> moreChoiceClickedSignal() const override { return m_list->moreButtonClickedSignal; }
    Signal<Item> itemSelectedSignal() const override { return m_list->itemClickedSignal; }
    Signal<Item> itemClickedPromoSignal() const override { return m_list->itemClickedPromoSignal; }
    // The rows and the closed face share this signal: faceClicked sends the chosen item's offer
    // through it as well.
    Signal<Ref<FinanceOffer>> legalsClickedSignal() const override { return m_list->itemLegalsClickedSignal; }

    // Follows the card, so it changes at each step of a move; 0 before init.
    double height() const override { return m_card ? m_card->height() : 0; }

private:
    void buildFace();
    void showList();
    void faceClicked(Event &event);
    void listRedrawn();

    void move(bool toList);
    void moved();
    QRectF restingWindow() const;
    void showWindow(const QRectF &window);
    void updateInput();

    QSizeF m_size;
    Ref<ExpandContainerBannerVO> m_vo;
    // m_isOpen tells where a move is heading, not that it has arrived: it is already true while
    // the list is still sliding in.
    bool m_isOpen = false, m_isMoving = false, m_isEnabled = true;

    Ref<BannerBackground> m_card;
    const Ref<MortiseSprite> m_content = make<MortiseSprite>();
    const Ref<ExpandContainerList> m_list = make<ExpandContainerList>();
    Ref<PictureArea> m_picture;
    const Ref<BannerTitleBloc> m_title = make<BannerTitleBloc>();
    const Ref<ModifyButton> m_modify = make<ModifyButton>(), m_legals = make<ModifyButton>();
    Ref<IDisplayObject> m_separator, m_arrow, m_tick;

    Signal<> m_initialized, m_listUpdated, m_listRedrawn, m_bannerClicked;
    Signal<> m_toggled, m_animUpdate, m_animComplete;
};

} // namespace air
