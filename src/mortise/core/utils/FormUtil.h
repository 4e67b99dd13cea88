#pragma once

#include "platform/display/TextField.h"

namespace mortise {

// Checks of what people type into forms. Phone numbers and postal codes are French.
class FormUtil {
public:
    // What a text field lets in.
    static inline const QString RESTRICT_EMAIL = uR"(a-zA-Z0-9_\+-@.~)"_s;
    static inline const QString RESTRICT_EMAIL_FORMAT = uR"(a-zA-Z0-9_\+-.~)"_s;
    static inline const QString RESTRICT_NUM = uR"(0-9+\- )"_s;
    static inline const QString RESTRICT_NUM_PUR = u"0-9"_s;
    static inline const QString RESTRICT_INFO = uR"(a-zA-Z \- 'èéêëàâôöîïûüùç^_)"_s;
    static inline const QString RESTRICT_INFO_NUM = uR"(a-zA-Z0-9 ,\- 'èéêëàâôöîïûüùç)"_s;
    static inline const QString RESTRICT_INFO_STRICT = u"a-zA-Z0-9_."_s;
    static inline const QString RESTRICT_INFO_ALL = RESTRICT_INFO_NUM + u" /\"!@#%_.,"_s;

    static void initTextField(const Ref<TextField> &field, int tabIndex, int maxChars = 255,
                              const QString &restriction = RESTRICT_INFO_ALL);

    static bool isLength(const QString &text, int length);
    static bool isLengthMore(const QString &text, int length); // at least
    static bool isLengthLess(const QString &text, int length); // at most
    static bool isInt(const QString &text);                    // any number, fractions and the empty text too
    static bool isBigger(double a, double b) { return a >= b; }
    static bool isSmaller(double a, double b) { return a <= b; }
    static bool isBetween(double value, double low, double high) { return low <= value && value <= high; }
    static bool isEmpty(const QString &text);
    static bool isCp(const QString &text);
    static bool isMobile(const QString &text);
    static bool isTel(const QString &text);
    static bool isEmail(const QString &text); // holds an address; what lies around it is not looked at
    static bool isURL(const QString &text);   // http only
    static bool isEquals(const QString &a, const QString &b);
    static bool isDate(const QString &text = u"DD/MM/YYYY"_s);
    static bool isOlderThan(const QString &birthDate = u"DD/MM/YYYY"_s, int years = 18);

    struct Choice {
        QString label;
        double data;
    };
    // The numbers from one to the other in steps of one, up or down.
    static QList<Choice> getDataProviderByRange(double from = 0, double to = 1);
};

} // namespace mortise
