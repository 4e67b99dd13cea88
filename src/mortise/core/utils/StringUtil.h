#pragma once

#include <QDateTime>
#include <QString>

namespace mortise {

// Operations on texts. An absent text is a null one, and stays null where a text comes back.
class StringUtil {
public:
    static QString replace(const QString &text, const QString &search, const QString &replacement);
    static QString remove(const QString &text, const QString &part) { return replace(text, part, {}); }
    static QString reverse(const QString &text);
    static bool contains(const QString &text, const QString &part) { return text.contains(part); }
    static bool beginsWith(const QString &text, const QString &prefix) { return text.startsWith(prefix); }
    static bool endsWith(const QString &text, const QString &suffix) { return text.endsWith(suffix); }
    static bool isChar(const QString &text); // one ASCII letter
    static QString trim(const QString &text);
    static QString trimLeft(const QString &text);
    static QString trimRight(const QString &text);

    static QString upFirstChar(const QString &text); // the others become lower case
    static QString upWords(const QString &text);
    static QString upWordsWithChar(const QString &text, const QString &separator = u"-"_s);

    // Replaces [weekday], [year], [month], [day] and [date], in French.
    static QString replaceDate(const QString &text, const QDateTime &date);
    static QString formatNumber(const QString &number); // "1234567.891" gives "1 234 567,891"
    static QString timeInChrono(double seconds);        // "01:15"

    static bool hasValue(const QString &text) { return !text.isEmpty(); }
    static bool isNotEmptyString(const QString &text) { return !text.isEmpty(); }
    static bool isEmptyString(const QString &text) { return text.isEmpty(); }

    static QString stripHtmlTags(const QString &text); // a "<" that nothing closes stays
    static QString additionIPs(const QString &address,
                               const QString &mask); // the network part of the address

    // Cuts at the end of a word, so that the text and the suffix fit the limit.
    static QString truncate(const QString &text, uint limit, const QString &suffix = u"..."_s);
};

} // namespace mortise
