/*
 * Holds string constants in three groups: style classes of the edition's sheet, style classes of
 * the promotion block, and language bundle keys for promotion texts. A key selects a text and a
 * class styles it, so constants of different groups are used together but cannot replace each
 * other. As static inline members they are one shared object each, however many sources include
 * the header, and a global defined after the include is initialised later, so it can be built from
 * them.
 */
#pragma once

#include <QString>

namespace air {

// The classes of the showroom edition's style sheet.
struct AirB2CStyles {
    // The value is what has to match the sheet, and it does not always follow the constant's name:
    // this one ends in "Line".
    static inline const QString GRID_COMPONENT_ITEM_LABEL = u"gridComponentItemLabelLine"_s;
    static inline const QString GRID_COMPONENT_ITEM_PRICE = u"gridComponentItemPrice"_s;
    static inline const QString TOOLTIP_LIST_ITEM = u"tooltipListItem"_s;
    static inline const QString HORIZONTAL_BAR_ITEM = u"horizontalBarItem"_s;
    static inline const QString EXPAND_CONTAINER_LIST_ITEM_TITLE = u"expandContainerListItemTitle"_s;
    static inline const QString EXPAND_CONTAINER_LIST_ITEM_PRICE = u"expandContainerListItemPrice"_s;
    static inline const QString EXPAND_CONTAINER_LIST_ITEM_FINANCEMENT =
        u"expandContainerListItemFinancement"_s;
    static inline const QString EXPAND_CONTAINER_LIST_ITEM_DETAIL = u"expandContainerListItemDetail"_s;
    static inline const QString EXPAND_CONTAINER_LIST_TITLE = u"expandContainerListTitle"_s;
    static inline const QString EXPAND_CONTAINER_BANNER_TITLE = u"expandContainerBannerTitle"_s;
    static inline const QString EXPAND_CONTAINER_BANNER_PRICE = u"expandContainerBannerPrice"_s;
    static inline const QString EXPAND_CONTAINER_BANNER_FINANCEMENT = u"expandContainerBannerFinancement"_s;
    // From here on the value has "Banner" in it although the name has not; the same goes for the
    // number available.
    static inline const QString EXPAND_CONTAINER_MODIFY_BUTTON = u"expandContainerBannerModifyButton"_s;
    static inline const QString EXPAND_CONTAINER_NUM_AVAILABLE = u"expandContainerBannerNumAvailable"_s;
    static inline const QString OFFCANVAS_TITLE = u"offCanvasTitle"_s;
    // The name says choice, the value says button; search the sheet for the value.
    static inline const QString VERTICAL_LIST_MORE_CHOICE = u"verticalListMoreButton"_s;
    static inline const QString VERTICAL_LIST_ITEM_LABEL = u"verticalListItemLabel"_s;
    static inline const QString VERTICAL_LIST_ITEM_PRICE = u"verticalListItemPrice"_s;
    // These four values begin with "popinMultimedia", not with the name's options and sheet.
    static inline const QString OPTIONS_MULTIMEDIA_SHEET_TITLE = u"popinMultimediaTitle"_s;
    static inline const QString OPTIONS_MULTIMEDIA_SHEET_PRICE = u"popinMultimediaPrice"_s;
    static inline const QString OPTIONS_MULTIMEDIA_SHEET_SUBTITLE = u"popinMultimediaSubTitle"_s;
    static inline const QString OPTIONS_MULTIMEDIA_SHEET_DESCRIPTION = u"popinMultimediaDescription"_s;
    static inline const QString FOOTER_PRICE_MODEL = u"footerPriceModel"_s;
    static inline const QString FOOTER_PRICE_EQUIP_MOTOR = u"footerPriceEquipMotor"_s;
    static inline const QString FOOTER_PRICE_LEGAL = u"footerPriceLegal"_s;
    static inline const QString FOOTER_PRICE_BUTTON_INFO = u"footerPriceButtonInfo"_s;
    static inline const QString FOOTER_PRICE_PRICE = u"footerPricePrice"_s;
    static inline const QString FOOTER_PRICE_TAX = u"footerPriceTax"_s;
    static inline const QString FOOTER_PRICE_FINANCEMENT_TITLE = u"footerPriceFinancementTitle"_s;
    static inline const QString FOOTER_PRICE_FINANCEMENT_PRICE = u"footerPriceFinancementPrice"_s;
    static inline const QString FOOTER_PRICE_FINANCEMENT_UPPER_TEXT = u"footerPriceFinancementUpperText"_s;
    static inline const QString FOOTER_PRICE_FINANCEMENT_LEGAL = u"footerPriceFinancementLegal"_s;
};

// The classes of the promotion price block.
struct AIrPromotionCSSConst {
    // This and the next are the plain pair; the pairs below tell the price without the promotion
    // from the promotion itself.
    static inline const QString LABEL_PRICE = u"promoBlocLabel"_s;
    static inline const QString VALUE_PRICE = u"promoBlocPrice"_s;
    // "Nopromo" stands last here but before "Price" in the value below, so the names cannot be put
    // together from a common prefix.
    static inline const QString LABEL_WITHOUT_PROMO = u"promoBlocLabelNopromo"_s;
    static inline const QString VALUE_WITHOUT_PROMO = u"promoBlocNopromoPrice"_s;
    // Written with a small p in "promo", unlike the "Promo" of VALUE_PROMO; keep each as it is.
    static inline const QString LABEL_PROMO = u"promoBlocLabelpromo"_s;
    static inline const QString VALUE_PROMO = u"promoBlocPromoPrice"_s;
    static inline const QString LABEL_TAX = u"promoBlocTax"_s;
};

// The texts around promotions, as keys of the language bundle.
struct AirPromotionBundleConst {
    // Footer and recap have a key each, so their wording can differ.
    static inline const QString LABEL_PRICE_FOOTER = u"nexil.promo.bloc.footer.label.price"_s;
    static inline const QString LABEL_PRICE_RECAP = u"nexil.promo.bloc.recap.label.price"_s;
    // AIrPromotionCSSConst has a constant of the same name that holds a class. Both are QString,
    // so the compiler does not notice when one is passed for the other.
    static inline const QString LABEL_WITHOUT_PROMO = u"nexil.promo.insteadOf"_s;
    static inline const QString LABEL_PROMO = u"nexil.promo.discountOf"_s;
    static inline const QString LABEL_PRICE_BUTTON_INFO = u"nexil.promo.button.legal"_s;
};

} // namespace air
