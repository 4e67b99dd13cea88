/*
 * Names the texts and styles of the manager's panels in one place. The first struct holds keys
 * that the views turn into text through ConfiguratorBundleUtil, the second the style names given
 * to labels and rows. A value here has to match its entry in the texts or the style sheet, so
 * changing one means changing both.
 */
#pragma once

#include <QString>

namespace b2c {

struct AirVendorManagerBundle {
    static inline const QString HOME_TITLE = u"nexil.preferences.title"_s;
    static inline const QString HOME_BUTTON_ADD_SALEMAN = u"nexil.preferences.button.addsaleman"_s;
    static inline const QString HOME_SORELCODE = u"nexil.preferences.sorelcode"_s;
    // Passed to the input as its default value, while the key above is the caption beside it.
    static inline const QString HOME_SORELCODE_DEFAULT_VALUE = u"nexil.preferences.sorelcode.label"_s;
    static inline const QString HOME_BUTTON_SORELCODE_SAVE = u"nexil.preferences.sorelcode.save"_s;
    static inline const QString HOME_BUTTON_SORELCODE_CANCEL = u"nexil.preferences.sorelcode.cancel"_s;
    static inline const QString HOME_NO_VENDORS = u"nexil.preferences.novendors"_s;

    static inline const QString FORM_ADD_TITLE = u"nexil.preferences.form.add.title"_s;
    static inline const QString FORM_EDIT_TITLE = u"nexil.preferences.form.edit.title"_s;
    static inline const QString FORM_BUTTON_CANCEL = u"nexil.preferences.form.button.cancel"_s;
    static inline const QString FORM_BUTTON_VALIDATE = u"nexil.preferences.form.button.validate"_s;
    // Used for both names, and for the IPN when that is required. These two error keys have
    // another prefix than the rest of the form.
    static inline const QString FORM_REQUIRED_ERROR_MESSAGE = u"nexil.recap.brochure.send.error.empty"_s;
    static inline const QString FORM_EMAIL_ERROR_MESSAGE = u"nexil.recap.brochure.send.error.email-error"_s;

    // The captions of the fields; with this ending, their hints.
    static inline const QString FORM_LASTNAME_LABEL = u"nexil.preferences.form.lastname"_s;
    static inline const QString FORM_FIRSTNAME_LABEL = u"nexil.preferences.form.firstname"_s;
    static inline const QString FORM_EMAIL_LABEL = u"nexil.preferences.form.email"_s;
    static inline const QString FORM_IPN_LABEL = u"nexil.preferences.form.ipn"_s;
    static inline const QString FORM_COMMENT_LABEL = u"nexil.preferences.form.comment"_s;
    static inline const QString FORM_SIGNATURE_LABEL = u"nexil.preferences.form.signature"_s;
    // Appended to a caption's key: the last name's hint is found under
    // "nexil.preferences.form.lastname.label".
    static inline const QString DEFAULT_VALUE = u".label"_s;

    // The keys of a message's title and body, kept together so that they can be passed as one
    // value.
    struct PopIn {
        QString title, message;
    };
    static inline const PopIn CONFIRM_DELETE{u"nexil.preferences.confirmMessage.title"_s,
                                             u"nexil.preferences.confirmMessage.message"_s};
    static inline const PopIn LIST_FULL{u"nexil.preferences.full.title"_s,
                                        u"nexil.preferences.full.message"_s};
    static inline const PopIn NOT_SAVED{u"nexil.preferences.notSaved.title"_s,
                                        u"nexil.preferences.notSaved.message"_s};
};

// Style names, not text keys: they must not go through the text lookup.
struct AirVendorManagerCSS {
    static inline const QString TITLE = u"vendorTitle"_s;
    static inline const QString VENDOR_LIST_ITEM_NAME = u"vendorListItemName"_s;
    static inline const QString VENDOR_LIST_ITEM_MAIL = u"vendorListItemMail"_s;
    static inline const QString VENDOR_EDIT_ERROR = u"vendorEditError"_s;
};

} // namespace b2c
