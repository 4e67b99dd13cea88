#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include <variant>

namespace b2c {

// What the recap manager makes of the server's answer. Texts are plain, but those of the summary list.
// toString() gives one line for the log.

// A technical figure, or a priced line of the cart.
struct AirLabelDataVo {
    static inline const QString TYPE_DEFAULT = u"TYPE_DEFAULT"_s;
    static inline const QString TYPE_PACK = u"TYPE__PACK"_s;
    static inline const QString TYPE_DETAIL_PACK = u"TYPE_DETAIL_PACK"_s; // an option of the pack above
    static inline const QString TYPE_DETAIL_PACK_LAST = u"TYPE_DETAIL_PACK_LAST"_s;
    static inline const QString TYPE_PAID_ONCE = u"TYPE_PAID_ONCE"_s; // among services that are rented
    static inline const QString FREE = u"-"_s;                        // the value of what costs nothing

    QString code, label, value;
    QString type = TYPE_DEFAULT;

    QString toString() const;
};

// A picture between texts of the bundle: the CO2 class.
struct AirTextImageDataVo {
    QString title, description, legal;
    QString urlImage;
    QString id; // under which the picture is announced
};

struct AirTechSpecGroupVo {
    QString title;
    QList<std::variant<AirLabelDataVo, AirTextImageDataVo>> items;

    QList<AirTextImageDataVo> pictures() const {
        QList<AirTextImageDataVo> found;
        for (const auto &item : items)
            if (const auto *picture = std::get_if<AirTextImageDataVo>(&item)) found << *picture;
        return found;
    }
    QString toString() const;
};

struct AirTechSpecVo {
    QString title;
    QList<AirTechSpecGroupVo> groups;

    QString toString() const;
};

struct AirStandardEquipmentGroupVo {
    QString title;
    QStringList items;

    QString toString() const;
};

struct AirStandardEquipmentVo {
    QString title;
    QList<AirStandardEquipmentGroupVo> groups;

    QString toString() const;
};

struct AirRecapCartPriceVo {
    QString totalPrice; // with its tax label
    QList<AirLabelDataVo> details;
    bool promotion = false;
    // Services that come on top of the total, most of them by the month. The last three are empty where
    // nothing is rented.
    QList<AirLabelDataVo> elvo;
    QString totalPriceElvo, elvoMilieage, elvoDuration;
};

struct RecapListItemVO : public virtual Object {
    QString id;             // the criterion's code, or the version's name
    QString name;           // plain text
    Ref<BitmapData> thumb;  // once it has come, or what stands in for it
    bool isMissing = false; // it doesn't come
    bool isCar = false;     // the whole one
    bool isPaid = false;    // neither free nor part of a pack
    bool isInPack = false;  // of one that is listed itself
    AirConfiguratorTextVO content, price, tax;
    std::optional<QRgb> backgroundColor;

    // The picture fills the box, so that all in a column are alike. Only the car's shows whole in a box of
    // any shape, on white like its own ground.
    void showThumb(Bitmap &picture, QSizeF box) const;
};

struct RecapListFamilyVO {
    static inline const QString VERSION = u"equipmotors"_s; // the id of the one that holds the car itself

    QString id;
    AirConfiguratorTextVO header;
    QList<Ref<RecapListItemVO>> items;
};

struct RecapListVO {
    QList<RecapListFamilyVO> families; // also those without items

    // Without a cart it is one whose picture doesn't come.
    Ref<RecapListItemVO> car() const {
        for (const auto &family : families)
            if (family.id == RecapListFamilyVO::VERSION && !family.items.isEmpty())
                return family.items.first();
        const auto none = make<RecapListItemVO>();
        none->isMissing = true;
        return none;
    }
};

struct RecapNovataxVO {
    QString tax1; // the rate
    QString priceWithoutOptions, optionsPrice;
    QString tax2;                                                 // bonus or malus
    QString financialOfferParameters1, financialOfferParameters2; // the financed amount with and without tax
};

} // namespace b2c
