/*
 * Holds the application's texts and finds them again by locale, bundle and key. parseProperties()
 * undoes the escapes and gives a table, addResourceBundle() files it, and getString() fills in the
 * parameters at each lookup, so a stored text keeps its {0} places. Decoding and filling both run
 * on replaceEach().
 */
#include "mortise/core/resources/ResourceManager.h"

#include <QRegularExpression>

namespace mortise {

// Walks the matches once and copies the gaps between them. What is put in is not searched again: a
// parameter "{1}" put in the place of {0} stays "{1}".
template <class F>
static QString replaceEach(const QRegularExpression &pattern, const QString &text, F replacement) {
    QString result;
    qsizetype end = 0;
    for (auto matches = pattern.globalMatch(text); matches.hasNext();) {
        const auto match = matches.next();
        result += QStringView(text).mid(end, match.capturedStart() - end);
        result += replacement(match);
        end = match.capturedEnd();
    }
    // Both patterns used here match at least one character, so an end of 0 means that nothing
    // matched.
    return end == 0 ? text : result + text.mid(end);
}

// Bundles write special characters as \u00A0.
static QString decodeCharacters(const QString &text) {
    static const QRegularExpression code(u"\\\\u([0-9a-fA-F]{4})"_s);
    return replaceEach(code, text,
                       [](const auto &match) { return QChar(match.captured(1).toUShort(nullptr, 16)); });
}

Properties parseProperties(const QString &text) {
    static const QRegularExpression escaped(u"\\\\+([#=!:])"_s);
    QString clean = text;
    // The carriage returns must go first, because the next replacement looks for a line feed right
    // after "&nbsp;".
    clean.replace(escaped, u"\\1"_s).remove(u'\r');
    clean.replace(u"=&nbsp;\n"_s, u"= \n"_s);
    Properties properties;
    // Characters are decoded only after the split, so a coded line feed cannot cut a text in two.
    // Of a repeated key the last line counts.
    for (const QString &line : clean.split(u'\n'))
        if (const auto equals = line.indexOf(u'='); equals > 0)
            properties.insert(line.left(equals), decodeCharacters(line.mid(equals + 1)));
    return properties;
}

ResourceManager &ResourceManager::getInstance() {
    static auto *instance = new ResourceManager;
    return *instance;
}

void ResourceManager::addResourceBundle(const QString &locale, const QString &bundleName,
                                        const Properties &content) {
    // A bundle of the same locale and name is replaced as a whole, not merged.
    m_bundles[locale].insert(bundleName, content);
}

QString ResourceManager::getString(const QString &bundleName, const QString &key,
                                   const QStringList &parameters, const QString &locale) const {
    for (const QString &candidate : locale.isEmpty() ? m_localeChain : QStringList(locale)) {
        const Properties bundle = m_bundles.value(candidate).value(bundleName);
        const auto found = bundle.find(key);
        if (found != bundle.end()) return substitute(*found, parameters);
    }
    return {};
}

QString substitute(const QString &text, const QStringList &parameters) {
    static const QRegularExpression place(u"\\{(\\d+)\\}"_s);
    // Once a parameter overdraws this, it stays negative and all later places remain as they are.
    // With a parameter of 600000 characters, "{0}{0}" gets it once, leaving 400000, and ends in
    // "{0}".
    qsizetype room = 1000000; // a text could ask for a long parameter again and again
    return replaceEach(place, text, [&](const auto &match) {
        const int number = match.captured(1).toInt();
        const bool isGiven = number < parameters.size() && (room -= parameters[number].size()) >= 0;
        return isGiven ? parameters[number] : match.captured();
    });
}

} // namespace mortise
