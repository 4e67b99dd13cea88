#pragma once

#include <QString>

namespace air {

// The classes of the showroom edition's style sheet.
struct AirB2CStyles {
    static inline const QString GRID_COMPONENT_ITEM_LABEL = QStringLiteral("gridComponentItemLabelLine");
    static inline const QString GRID_COMPONENT_ITEM_PRICE = QStringLiteral("gridComponentItemPrice");
    static inline const QString TOOLTIP_LIST_ITEM = QStringLiteral("tooltipListItem");
    static inline const QString HORIZONTAL_BAR_ITEM = QStringLiteral("horizontalBarItem");
    static inline const QString EXPAND_CONTAINER_LIST_ITEM_TITLE =
        QStringLiteral("expandContainerListItemTitle");
    static inline const QString EXPAND_CONTAINER_LIST_ITEM_PRICE =
        QStringLiteral("expandContainerListItemPrice");
    static inline const QString EXPAND_CONTAINER_LIST_ITEM_FINANCEMENT =
        QStringLiteral("expandContainerListItemFinancement");
    static inline const QString EXPAND_CONTAINER_LIST_ITEM_DETAIL =
        QStringLiteral("expandContainerListItemDetail");
    static inline const QString EXPAND_CONTAINER_LIST_TITLE = QStringLiteral("expandContainerListTitle");
    static inline const QString EXPAND_CONTAINER_BANNER_TITLE = QStringLiteral("expandContainerBannerTitle");
    static inline const QString EXPAND_CONTAINER_BANNER_PRICE = QStringLiteral("expandContainerBannerPrice");
    static inline const QString EXPAND_CONTAINER_BANNER_FINANCEMENT =
        QStringLiteral("expandContainerBannerFinancement");
    static inline const QString EXPAND_CONTAINER_MODIFY_BUTTON =
        QStringLiteral("expandContainerBannerModifyButton");
    static inline const QString EXPAND_CONTAINER_NUM_AVAILABLE =
        QStringLiteral("expandContainerBannerNumAvailable");
    static inline const QString OFFCANVAS_TITLE = QStringLiteral("offCanvasTitle");
    static inline const QString VERTICAL_LIST_MORE_CHOICE = QStringLiteral("verticalListMoreButton");
    static inline const QString VERTICAL_LIST_ITEM_LABEL = QStringLiteral("verticalListItemLabel");
    static inline const QString VERTICAL_LIST_ITEM_PRICE = QStringLiteral("verticalListItemPrice");
    static inline const QString OPTIONS_MULTIMEDIA_SHEET_TITLE = QStringLiteral("popinMultimediaTitle");
    static inline const QString OPTIONS_MULTIMEDIA_SHEET_PRICE = QStringLiteral("popinMultimediaPrice");
    static inline const QString OPTIONS_MULTIMEDIA_SHEET_SUBTITLE = QStringLiteral("popinMultimediaSubTitle");
    static inline const QString OPTIONS_MULTIMEDIA_SHEET_DESCRIPTION =
        QStringLiteral("popinMultimediaDescription");
    static inline const QString FOOTER_PRICE_MODEL = QStringLiteral("footerPriceModel");
    static inline const QString FOOTER_PRICE_EQUIP_MOTOR = QStringLiteral("footerPriceEquipMotor");
    static inline const QString FOOTER_PRICE_LEGAL = QStringLiteral("footerPriceLegal");
    static inline const QString FOOTER_PRICE_BUTTON_INFO = QStringLiteral("footerPriceButtonInfo");
    static inline const QString FOOTER_PRICE_PRICE = QStringLiteral("footerPricePrice");
    static inline const QString FOOTER_PRICE_TAX = QStringLiteral("footerPriceTax");
    static inline const QString FOOTER_PRICE_FINANCEMENT_TITLE =
        QStringLiteral("footerPriceFinancementTitle");
    static inline const QString FOOTER_PRICE_FINANCEMENT_PRICE =
        QStringLiteral("footerPriceFinancementPrice");
    static inline const QString FOOTER_PRICE_FINANCEMENT_UPPER_TEXT =
        QStringLiteral("footerPriceFinancementUpperText");
    static inline const QString FOOTER_PRICE_FINANCEMENT_LEGAL =
        QStringLiteral("footerPriceFinancementLegal");
};

// The classes of the promotion price block.
struct AIrPromotionCSSConst {
    static inline const QString LABEL_PRICE = QStringLiteral("promoBlocLabel");
    static inline const QString VALUE_PRICE = QStringLiteral("promoBlocPrice");
    static inline const QString LABEL_WITHOUT_PROMO = QStringLiteral("promoBlocLabelNopromo");
    static inline const QString VALUE_WITHOUT_PROMO = QStringLiteral("promoBlocNopromoPrice");
    static inline const QString LABEL_PROMO = QStringLiteral("promoBlocLabelpromo");
    static inline const QString VALUE_PROMO = QStringLiteral("promoBlocPromoPrice");
    static inline const QString LABEL_TAX = QStringLiteral("promoBlocTax");
};

// The texts around promotions, as keys of the language bundle.
struct AirPromotionBundleConst {
    static inline const QString LABEL_PRICE_FOOTER = QStringLiteral("nexil.promo.bloc.footer.label.price");
    static inline const QString LABEL_PRICE_RECAP = QStringLiteral("nexil.promo.bloc.recap.label.price");
    static inline const QString LABEL_WITHOUT_PROMO = QStringLiteral("nexil.promo.insteadOf");
    static inline const QString LABEL_PROMO = QStringLiteral("nexil.promo.discountOf");
    static inline const QString LABEL_PRICE_BUTTON_INFO = QStringLiteral("nexil.promo.button.legal");
};

} // namespace air
