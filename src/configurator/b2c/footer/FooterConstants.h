/*
 * Gives the footer's texts their bundle keys, so that code names a text here while its wording
 * stays in the bundle. FooterPriceDataModel looks the price texts up when it fills a record, and
 * replaces the placeholders {0}, {1} and {2} with figures where it expects them. A key is looked
 * up exactly as written, so one changed here must change in the bundle too. The constants are
 * inline, which gives the program one object for each, however many sources include them.
 */
#pragma once

namespace b2c {

// The footer's texts.
struct B2CFooterBundleModel {
    static inline const QString FOOTER_MENU_SHARE_CONFIG = u"nexil.footer.share.config"_s;
    static inline const QString FOOTER_MENU_TRY_ASK = u"nexil.footer.try.ask"_s;
    static inline const QString FOOTER_MENU_GARAGE_ADD = u"nexil.footer.garage.add"_s;
    static inline const QString FOOTER_MENU_BROCHURE = u"nexil.footer.brochure"_s;
    static inline const QString FOOTER_MENU_BROCHURE_MODEL = u"nexil.footer.brochure.model"_s;
    static inline const QString FOOTER_MENU_BROCHURE_PAPER = u"nexil.footer.brochure.paper"_s;
    static inline const QString FOOTER_MENU_BROCHURE_PERSO = u"nexil.footer.brochure.perso"_s;
    static inline const QString FOOTER_MENU_DEALOR_LOACTOR = u"nexil.footer.delear-locator"_s;
    static inline const QString FOOTER_MENU_SHARE_EMAIL = u"nexil.b2c.footer.share.email"_s;
    static inline const QString FOOTER_MENU_SHARE_FACEBOOK = u"nexil.b2c.footer.share.facebook"_s;
    static inline const QString FOOTER_MENU_SHARE_TWITTER = u"nexil.b2c.footer.share.twitter"_s;
    static inline const QString FOOTER_MENU_SHARE_PHOTO = u"nexil.b2c.footer.share.save"_s;
    static inline const QString FOOTER_MENU_SHARE_NETWORK = u"nexil.b2c.footer.share.network"_s;
    static inline const QString FOOTER_PRICE_INFO_LEGAL = u"nexil.b2c.footer.legal.left"_s;
    static inline const QString FOOTER_PRICE_INFO_FINANCEMENT_LEGAL = u"nexil.b2c.footer.legal.right"_s;
    static inline const QString FOOTER_PRICE_INFO_FINANCEMENT_UPPER_TEXT =
        u"nexil.b2c.footer.financement.prefix"_s;
    // Takes the rented total for {0}, the battery's length for {1} and its mileage per twelve
    // units of length for {2}; rentOf fills all three.
    static inline const QString FOOTER_PRICE_INFO_RENT = u"nexil.b2c.footer.rent"_s;
    // Stands alone, without a figure, when nothing is rented yet but a battery is offered or may
    // be rented.
    static inline const QString FOOTER_PRICE_INFO_RENT_REQUIRED =
        u"nexil.recap.basket-price.label.legalElvo"_s;
    // Stands before two different totals: the rentals when no battery terms are known, and the
    // services paid at once.
    static inline const QString FOOTER_PRICE_INFO_SERVICES =
        u"nexil.recap.basket-price.label.totalPriceElvo"_s;
    static inline const QString FOOTER_PRICE_INFO_FINANCEMENT_TITLE = u"nexil.b2c.footer.financement"_s;
    static inline const QString LEGAL_POPIN_BUTTON_CLOSE = u"nexil.b2c.popinWebview.close"_s;
    static inline const QString LEGAL_POPIN_CONTENT = u"nexil.b2c.footer.legal.popin-left"_s;
    static inline const QString LEGAL_POPIN_CONTENT2 = u"nexil.b2c.footer.legal.popin-left2"_s;
    static inline const QString LEGAL_POPIN_TITLE = u"nexil.b2c.footer.legal.popin.title"_s;
};

} // namespace b2c
