#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/common/core/finance/FinanceOffer.h"

// What an expandable chooser shows. All labels are markup. Pictures are shared, and nobody frees them.
namespace air {

struct ExpandButtonColors {
    QRgb normal = AirColorConst::BLACK, pressed = AirColorConst::WHITE;
};

// One line of a choice's details: a feature, or a figure's name and its value.
struct ItemDetailDataVO {
    Ref<BitmapData> bullet;
    AirConfiguratorTextVO textLeft;
    std::optional<AirConfiguratorTextVO> textRight = {};
};

// What tells one choice from another.
struct ExpandContainerListItemData {
    QString id;
    Ref<BitmapData> image;
    Ref<BitmapData> standIn; // once it is known that the picture can't come
    AirConfiguratorTextVO titleText;
    AirConfiguratorTextVO priceText; // its colour is the promotion tag's too
    bool selected = false;

    AirConfiguratorTextVO monthPrice;
    AirConfiguratorTextVO legalsButton; // shows with this offer, and opens its terms:
    Ref<FinanceOffer> financeOffer;

    QString buttonText;
    ExpandButtonColors buttonColors;
    QList<ItemDetailDataVO> details;
    bool singleColumnDetails = false;

    bool promoAvailable = false;
    AirConfiguratorTextVO promoText;
    QString legalMentionElvo; // in its style already
};

// One choice, shared by the list that shows it and whoever keeps it up to date.
struct ExpandContainerListItemVO : public virtual Object, public ExpandContainerListItemData {
    Ref<ExpandContainerListItemVO> clone() const {
        const auto copy = make<ExpandContainerListItemVO>();
        static_cast<ExpandContainerListItemData &>(*copy) = *this;
        return copy;
    }
};

struct ExpandContainerListVO : public virtual Object {
    using Items = QList<Ref<ExpandContainerListItemVO>>;

    Ref<ExpandContainerListItemVO> getItemById(const QString &id) const {
        for (const auto &item : items)
            if (item->id == id) return item;
        return {};
    }

    QString state; // the owner's own mark
    AirConfiguratorTextVO titleText;
    Items items;
    Ref<ExpandContainerListItemVO> selectedItem; // as the closed banner shows it
    bool techMentionButtonAvailable = false;     // under each picture, for the motor of that id

    bool moreChoiceVisible = true; // the button under the list
    QString moreButtonText;
    ExpandButtonColors moreButtonColors;
};

struct ExpandContainerBannerVO : public virtual Object {
    AirConfiguratorTextVO titleText, availableText; // while nothing is chosen
    AirConfiguratorTextVO modifyText, legalsText;   // the links under a choice; without a label there is none
    Ref<BitmapData> image;
    bool imageAutoUpdate = true; // the picture follows the chosen item's
    Ref<ExpandContainerListVO> listVo;

    Ref<ExpandContainerListItemVO> selectedItem() const { return listVo ? listVo->selectedItem : nullptr; }
};

} // namespace air
