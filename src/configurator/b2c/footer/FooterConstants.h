#pragma once

namespace b2c {

// The footer's texts.
struct B2CFooterBundleModel {
    static inline const QString FOOTER_MENU_SHARE_CONFIG = QStringLiteral("nexil.footer.share.config");
    static inline const QString FOOTER_MENU_TRY_ASK = QStringLiteral("nexil.footer.try.ask");
    static inline const QString FOOTER_MENU_GARAGE_ADD = QStringLiteral("nexil.footer.garage.add");
    static inline const QString FOOTER_MENU_BROCHURE = QStringLiteral("nexil.footer.brochure");
    static inline const QString FOOTER_MENU_BROCHURE_MODEL = QStringLiteral("nexil.footer.brochure.model");
    static inline const QString FOOTER_MENU_BROCHURE_PAPER = QStringLiteral("nexil.footer.brochure.paper");
    static inline const QString FOOTER_MENU_BROCHURE_PERSO = QStringLiteral("nexil.footer.brochure.perso");
    static inline const QString FOOTER_MENU_DEALOR_LOACTOR = QStringLiteral("nexil.footer.delear-locator");
    static inline const QString FOOTER_MENU_SHARE_EMAIL = QStringLiteral("nexil.b2c.footer.share.email");
    static inline const QString FOOTER_MENU_SHARE_FACEBOOK =
        QStringLiteral("nexil.b2c.footer.share.facebook");
    static inline const QString FOOTER_MENU_SHARE_TWITTER = QStringLiteral("nexil.b2c.footer.share.twitter");
    static inline const QString FOOTER_MENU_SHARE_PHOTO = QStringLiteral("nexil.b2c.footer.share.save");
    static inline const QString FOOTER_MENU_SHARE_NETWORK = QStringLiteral("nexil.b2c.footer.share.network");
    static inline const QString FOOTER_PRICE_INFO_LEGAL = QStringLiteral("nexil.b2c.footer.legal.left");
    static inline const QString FOOTER_PRICE_INFO_FINANCEMENT_LEGAL =
        QStringLiteral("nexil.b2c.footer.legal.right");
    static inline const QString FOOTER_PRICE_INFO_FINANCEMENT_UPPER_TEXT =
        QStringLiteral("nexil.b2c.footer.financement.prefix");
    static inline const QString FOOTER_PRICE_INFO_FINANCEMENT_BY_MONTH =
        QStringLiteral("nexil.b2c.footer.financement.sufixPrice");
    static inline const QString FOOTER_PRICE_INFO_FINANCEMENT_TITLE =
        QStringLiteral("nexil.b2c.footer.financement");
    static inline const QString LEGAL_POPIN_BUTTON_CLOSE = QStringLiteral("nexil.b2c.popinWebview.close");
    static inline const QString LEGAL_POPIN_CONTENT = QStringLiteral("nexil.b2c.footer.legal.popin-left");
    static inline const QString LEGAL_POPIN_CONTENT2 = QStringLiteral("nexil.b2c.footer.legal.popin-left2");
    static inline const QString LEGAL_POPIN_TITLE = QStringLiteral("nexil.b2c.footer.legal.popin.title");
};

} // namespace b2c
