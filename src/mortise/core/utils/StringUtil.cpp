/*
 * Reshapes texts: replaces, trims, capitalises, cuts to length, and writes dates and numbers the
 * French way. The functions share no state; the word lists and patterns are built at their first
 * use and then kept. The larger ones rest on the smaller: trim on its two halves, upWordsWithChar
 * on upWords and that on upFirstChar, truncate on trimRight.
 */
#include "mortise/core/utils/StringUtil.h"

#include <QRegularExpression>

#include "platform/core/Number.h"

namespace mortise {

QString StringUtil::replace(const QString &text, const QString &search, const QString &replacement) {
    // An empty search puts the replacement between the characters and not at the ends: "abc" with
    // "-" gives "a-b-c".
    if (search.isEmpty()) return text.split(QString(), Qt::SkipEmptyParts).join(replacement);
    return QString(text).replace(search, replacement);
}

QString StringUtil::reverse(const QString &text) {
    QString reversed = text;
    std::reverse(reversed.begin(), reversed.end());
    return reversed;
}

bool StringUtil::isChar(const QString &text) {
    return text.size() == 1 && text[0].unicode() < 128 && text[0].isLetter();
}

QString StringUtil::trim(const QString &text) { return trimLeft(trimRight(text)); }

QString StringUtil::trimLeft(const QString &text) {
    const auto first = std::find_if_not(text.begin(), text.end(), [](QChar c) { return c.isSpace(); });
    return text.isNull() ? text : text.mid(first - text.begin());
}

QString StringUtil::trimRight(const QString &text) {
    const auto last = std::find_if_not(text.rbegin(), text.rend(), [](QChar c) { return c.isSpace(); });
    // The distance from the last non-space to rend() is the length to keep: 2 for "ab ".
    return text.isNull() ? text : text.left(text.rend() - last);
}

QString StringUtil::upFirstChar(const QString &text) {
    return text.left(1).toUpper() + text.mid(1).toLower();
}

QString StringUtil::upWords(const QString &text) {
    QStringList words = text.split(u' ');
    // The split keeps empty parts, so double spaces survive the join.
    for (QString &word : words) word = upFirstChar(word);
    return words.join(u' ');
}

QString StringUtil::upWordsWithChar(const QString &text, const QString &separator) {
    QStringList parts = text.split(separator);
    // "jean-paul dupont" splits into "jean" and "paul dupont", and comes back as "Jean-Paul
    // Dupont".
    for (QString &part : parts) part = upWords(part);
    return parts.join(separator);
}

QString StringUtil::replaceDate(const QString &text, const QDateTime &date) {
    static const QStringList weekdays{"Dimanche", "Lundi",    "Mardi", "Mercredi",
                                      "Jeudi",    "Vendredi", "Samedi"};
    static const QStringList months{"Janvier", "Février", "Mars",      "Avril",   "Mai",      "Juin",
                                    "Juillet", "Août",    "Septembre", "Octobre", "Novembre", "Décembre"};
    const QDate local = date.toLocalTime().date();
    const QString day = QString::number(local.day()), year = QString::number(local.year());
    const QString month = months[local.month() - 1];
    // dayOfWeek() runs from 1 for Monday to 7 for Sunday; the remainder by 7 brings Sunday to the
    // front of the list.
    return QString(text)
        .replace(u"[weekday]"_s, weekdays[local.dayOfWeek() % 7])
        .replace(u"[year]"_s, year)
        .replace(u"[month]"_s, month)
        .replace(u"[day]"_s, day)
        .replace(u"[date]"_s, day + u' ' + month + u' ' + year);
}

QString StringUtil::formatNumber(const QString &number) {
    const QStringList parts = number.split(u'.');
    QString grouped = parts[0];
    // Going from right to left keeps the places still to come valid: "1234567" is split at 4, then
    // at 1. Stopping above 0 spares "123456" a leading space.
    for (auto at = grouped.size() - 3; at > 0; at -= 3) grouped.insert(at, u' ');
    return trim(parts.size() > 1 ? grouped + u',' + parts[1] : grouped);
}

QString StringUtil::timeInChrono(double seconds) {
    // Minutes are not carried into hours: 75 gives "01:15" and 3675 gives "61:15".
    return u"%1:%2"_s.arg(toInt(std::floor(seconds / 60)), 2, 10, QChar(u'0'))
        .arg(toInt(std::floor(std::fmod(seconds, 60))), 2, 10, QChar(u'0'));
}

QString StringUtil::stripHtmlTags(const QString &text) {
    static const QRegularExpression tag(u"<[^>]*>"_s);
    return QString(text).remove(tag);
}

QString StringUtil::additionIPs(const QString &address, const QString &mask) {
    const QStringList parts = address.split(u'.'), masks = mask.split(u'.');
    QStringList network;
    for (int i = 0; i < 4; ++i)
        network << QString::number(toInt(parseInteger(parts.value(i))) & toInt(parseInteger(masks.value(i))));
    return network.join(u'.');
}

QString StringUtil::truncate(const QString &text, uint limit, const QString &suffix) {
    const uint room =
        limit - static_cast<uint>(suffix.size()); // a limit below the suffix's length cuts nothing
    if (static_cast<uint>(text.size()) <= room) return text.isNull() ? u""_s : text;
    static const QRegularExpression lastWord(u"(\\w+|\\s+)$"_s);
    QString kept = text.left(room);
    // With "Hello world" and a limit of 10, room is 7 and kept is "Hello w". The next character is
    // no space, so the broken "w" goes, and the result is "Hello...".
    if (!text[room].isSpace()) kept.remove(lastWord);
    return trimRight(kept) + suffix;
}

} // namespace mortise
