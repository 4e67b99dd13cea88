/*
 * Gathers complete bundle keys, which go to the lookup as they stand, for instance as the label
 * keys of PopInCommand's buttons. AirPopInHelper's keys are different: they get their beginning
 * added there, so these can't be passed to it.
 */
#pragma once

#include <QString>

namespace air {

// The keys of the texts in the application's own pop-ins.
struct PopinsBundleModel {
    static inline const QString CANCEL = u"nexil.application.popin.controls.cancel"_s;
    // The same key as the confirming button in AirPopInHelper, so a change to its text shows in
    // both places.
    static inline const QString CONFIRM = u"nexil.application.popin.controls.confirm"_s;
    // Not the key behind AirPopInHelper's close button, which ends in "controls.close": the two
    // labels are translated separately.
    static inline const QString CLOSE = u"nexil.b2c.popinWebview.close"_s;

    static inline const QString APP_INFO_POPIN_TITLE = u"nexil.b2c.popin.information.title"_s;
    static inline const QString APP_INFO_VERSION = u"nexil.b2c.popin.information.version"_s;
    static inline const QString APP_INFO_LANGUAGE = u"nexil.b2c.popin.information.language"_s;

    static inline const QString QUITAPP_POPIN_TITLE = u"nexil.b2c.popin.quitApp.title"_s;
    static inline const QString QUITAPP_POPIN_DESCRIPTION = u"nexil.b2c.popin.quitApp.description"_s;
    // Quitting has button labels of its own instead of the general CONFIRM and CANCEL.
    static inline const QString QUITAPP_POPIN_VALIDATE = u"nexil.b2c.popin.quitApp.validate"_s;
    static inline const QString QUITAPP_POPIN_CANCEL = u"nexil.b2c.popin.quitApp.cancel"_s;

    static inline const QString RATE_POPIN_TITLE = u"nexil.b2c.rate.title"_s;
    static inline const QString RATE_POPIN_DESCRIPTION = u"nexil.b2c.rate.description"_s;
    // The three answers differ in name from their keys: yes is "rateit", remind "rateitlater" and
    // no "dontrateit".
    static inline const QString RATE_POPIN_BUTTON_YES = u"nexil.b2c.rate.rateit"_s;
    static inline const QString RATE_POPIN_BUTTON_REMIND = u"nexil.b2c.rate.rateitlater"_s;
    static inline const QString RATE_POPIN_BUTTON_NO = u"nexil.b2c.rate.dontrateit"_s;

    static inline const QString SHARE_NETWORK_POPIN_TITLE = u"nexil.b2c.popin.share.network.title"_s;
    static inline const QString SHARE_NETWORK_POPIN_DESCRIPTION =
        u"nexil.b2c.popin.share.network.description"_s;
    static inline const QString SHARE_NETWORK_POPIN_NAME = u"nexil.b2c.popin.share.network.nameplaceholder"_s;
    static inline const QString SHARE_NETWORK_POPIN_NAME_ERROR = u"nexil.b2c.popin.share.network.nameerror"_s;
    static inline const QString SHARE_NETWORK_POPIN_EMAIL =
        u"nexil.b2c.popin.share.network.emailplaceholder"_s;
    static inline const QString SHARE_NETWORK_POPIN_EMAIL_ERROR =
        u"nexil.b2c.popin.share.network.emailerror"_s;
    // Both success texts lie under "nexil.b2c.network.popin", not under
    // "nexil.b2c.popin.share.network" like the rest of this group, so they can't be derived from
    // its beginning.
    static inline const QString SHARE_NETWORK_POPIN_SUCCESS_TITLE =
        u"nexil.b2c.network.popin.validation.title"_s;
    static inline const QString SHARE_NETWORK_POPIN_SUCCESS_DESCRIPTION =
        u"nexil.b2c.network.popin.validation.text"_s;
};

} // namespace air
