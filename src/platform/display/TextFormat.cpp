/*
 * Reads style sheets and colours and combines text formats. A property of a format may be unset,
 * and that runs through everything here: reading leaves out what it can't make sense of, merge
 * lets only set properties win, and keepCommon unsets what differs. A style sheet turns each style
 * into a format when it is set, so later lookups by name only fetch the result. Names are compared
 * without regard to case.
 */
#include "platform/display/TextFormat.h"

#include <QRegularExpression>

namespace platform {

namespace {

// Brings a CSS name into the spelling that formatOf looks up: "font-size" becomes "fontSize".
QString camelCase(const QString &cssName) {
    QStringList words = cssName.trimmed().toLower().split(QLatin1Char('-'));
    for (qsizetype i = 1; i < words.size(); ++i)
        if (!words[i].isEmpty()) words[i][0] = words[i][0].toUpper();
    return words.join(QString());
}

// Translates style properties into a format. What is missing or has no usable value stays unset,
// so that merging the result leaves the underlying format alone there.
TextFormat formatOf(const StyleSheet::Properties &properties) {
    const auto text = [&](const char *key) {
        const QString value = properties.value(QLatin1String(key)).trimmed();
        // The word "undefined" counts as not set.
        return value == u"undefined" ? QString() : value;
    };
    const auto number = [&](const char *key) -> std::optional<double> {
        const double value = parseNumber(text(key));
        // An unset size can be inherited, while a NaN would go on into the layout.
        return std::isnan(value) ? std::nullopt : std::optional(value);
    };
    // Set to something: whether it is the one value that switches the property on.
    const auto is = [&](const char *key, const char *on) -> std::optional<bool> {
        const QString value = text(key);
        if (value.isEmpty()) return std::nullopt;
        // Any other value is a real false and not unset: "font-weight: normal" switches off a bold
        // that surrounds it, while a style without font-weight leaves it on.
        return value.compare(QLatin1String(on), Qt::CaseInsensitive) == 0;
    };

    TextFormat format;
    if (const QString family = text("fontFamily"); !family.isEmpty()) format.font = family;
    format.size = number("fontSize");
    format.color = parseColor(text("color"));
    format.bold = is("fontWeight", "bold");
    format.italic = is("fontStyle", "italic");
    format.underline = is("textDecoration", "underline");
    format.align = parseAlign(text("textAlign"));
    format.indent = number("textIndent");
    format.leftMargin = number("marginLeft");
    format.rightMargin = number("marginRight");
    format.leading = number("leading");
    format.letterSpacing = number("letterSpacing");
    format.kerning = is("kerning", "true");
    return format;
}

} // namespace

std::optional<QRgb> parseColor(const QString &text) {
    const QString name = text.trimmed();
    const bool marked = name.startsWith(QLatin1Char('#'));
    bool isNumber = false;
    // Hexadecimal digits count with or without the "#", so "FF8000" and "#FF8000" are the same
    // colour. Only what isn't such a number is tried as a colour name.
    const auto value = name.mid(marked ? 1 : 0).toULongLong(&isNumber, 16);
    // Anything above the lower 24 bits, such as an alpha in front, is dropped.
    if (isNumber) return static_cast<QRgb>(value & 0xFFFFFF);
    // After a "#" only digits will do. Names are checked first, because an invalid QColor would
    // read as black.
    if (marked || !QColor::isValidColor(name)) return std::nullopt;
    return QColor(name).rgb() & 0xFFFFFF;
}

std::optional<TextAlign> parseAlign(const QString &text) {
    static const QHash<QString, TextAlign> names{{u"left"_s, TextAlign::Left},
                                                 {u"center"_s, TextAlign::Center},
                                                 {u"right"_s, TextAlign::Right},
                                                 {u"justify"_s, TextAlign::Justify}};
    const auto found = names.constFind(text.trimmed().toLower());
    return found == names.constEnd() ? std::nullopt : std::optional(*found);
}

// Calls the function with each pair of matching properties, whatever their types. A property added
// to TextFormat has to be listed here, or merge and keepCommon will pass it over.
template <class F> static void eachProperty(TextFormat &mine, const TextFormat &other, F &&function) {
    function(mine.font, other.font);
    function(mine.size, other.size);
    function(mine.color, other.color);
    function(mine.bold, other.bold);
    function(mine.italic, other.italic);
    function(mine.underline, other.underline);
    function(mine.align, other.align);
    function(mine.indent, other.indent);
    function(mine.leftMargin, other.leftMargin);
    function(mine.rightMargin, other.rightMargin);
    function(mine.leading, other.leading);
    function(mine.letterSpacing, other.letterSpacing);
    function(mine.kerning, other.kerning);
    function(mine.bullet, other.bullet);
}

void TextFormat::merge(const TextFormat &over) {
    eachProperty(*this, over, [](auto &mine, const auto &other) {
        // Tests whether the property is set, not its value: a false or a 0 in the other format
        // wins as well.
        if (other) mine = other;
    });
}

void TextFormat::keepCommon(const TextFormat &other) {
    eachProperty(*this, other, [](auto &mine, const auto &theirs) {
        // Unset against set also counts as a difference, so a property once dropped stays unset
        // through further calls: sizes of 12, 14 and 12 end as unset.
        if (mine != theirs) mine.reset();
    });
}

// Adds rules to those already there; clear has to be called for a fresh start.
void StyleSheet::parseCSS(const QString &css) {
    static const QRegularExpression comment(uR"(/\*.*?\*/)"_s,
                                            QRegularExpression::DotMatchesEverythingOption);
    static const QRegularExpression rule(uR"(([^{}]+)\{([^{}]*)\})"_s);

    // Comments go first, as a brace or semicolon inside one would break up the rules.
    const QString text = QString(css).remove(comment);
    for (auto match = rule.globalMatch(text); match.hasNext();) {
        const auto found = match.next();
        Properties properties;
        for (const QString &declaration : found.captured(2).split(QLatin1Char(';'))) {
            // Only the first colon parts name and value, so the value may hold more of them.
            // Pieces without a name or a colon, like the empty one after the last semicolon, are
            // skipped.
            const qsizetype colon = declaration.indexOf(QLatin1Char(':'));
            if (colon > 0)
                properties[camelCase(declaration.left(colon))] = declaration.mid(colon + 1).trimmed();
        }
        // In "p, .note {color: red}" both names get the declarations, each on top of its own
        // earlier ones.
        for (const QString &selector : found.captured(1).split(QLatin1Char(','))) {
            const QString name = selector.trimmed();
            // setStyle replaces a style as a whole, so the earlier properties are fetched and
            // overwritten one by one. A later rule wins only where it says something.
            Properties all = getStyle(name);
            for (auto property = properties.cbegin(); property != properties.cend(); ++property)
                all[property.key()] = property.value();
            setStyle(name, all);
        }
    }
}

// An unknown name gives empty properties, which lets parseCSS treat new and known styles alike.
StyleSheet::Properties StyleSheet::getStyle(const QString &name) const {
    return m_styles.value(name.toLower()).properties;
}

void StyleSheet::setStyle(const QString &name, const Properties &properties) {
    const QString key = name.toLower();
    // Listed once, in the spelling it was first set with, while the key is in lower case.
    if (!m_styles.contains(key)) m_names << name;
    const QString display = properties.value(u"display"_s).toLower();
    // The format is worked out here from the properties, so a change to a copy from getStyle has
    // no effect until it is set again.
    m_styles[key] = {properties, formatOf(properties),
                     display == u"none"    ? Display::None
                     : display == u"block" ? Display::Block
                                           : Display::Inline};
}

void StyleSheet::clear() {
    // Both go together, since setStyle adds a name only when its key isn't in m_styles.
    m_names.clear();
    m_styles.clear();
}

TextFormat StyleSheet::format(const QString &name) const { return m_styles.value(name.toLower()).format; }
StyleSheet::Display StyleSheet::display(const QString &name) const {
    return m_styles.value(name.toLower()).display;
}

} // namespace platform
