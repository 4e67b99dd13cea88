/*
 * Turns HTML-like markup into styled text in one pass from left to right. A stack holds the open
 * elements, each with its complete format; characters gather in m_pending, and flush hands them
 * over in the format of the innermost element, so open and close flush before they change the
 * stack. Blocks become line breaks: opening one writes the break, while closing one only sets
 * m_paragraphEnded and leaves the break to what follows. What cannot be read as a tag or an entity
 * is kept as text.
 */
#include "platform/display/StyledText.h"

namespace platform {

namespace {

constexpr int DEFAULT_SIZE = 12;
constexpr size_t MOST_SPANS = 2000; // drawing a line takes the square of its changes of type

// Names are lower case here; a name that begins with a capital gives the capital letter.
QString namedEntity(const QString &name) {
    static const QHash<QString, char16_t> entities = [] {
        QHash<QString, char16_t> all{
            {"quot", '"'},      {"amp", '&'},       {"apos", '\''},     {"lt", '<'},
            {"gt", '>'},        {"oelig", 0x153},   {"scaron", 0x161},  {"yuml", 0xFF},
            {"fnof", 0x192},    {"circ", 0x2C6},    {"tilde", 0x2DC},   {"ensp", 0x2002},
            {"emsp", 0x2003},   {"thinsp", 0x2009}, {"ndash", 0x2013},  {"mdash", 0x2014},
            {"lsquo", 0x2018},  {"rsquo", 0x2019},  {"sbquo", 0x201A},  {"ldquo", 0x201C},
            {"rdquo", 0x201D},  {"bdquo", 0x201E},  {"dagger", 0x2020}, {"bull", 0x2022},
            {"hellip", 0x2026}, {"permil", 0x2030}, {"lsaquo", 0x2039}, {"rsaquo", 0x203A},
            {"euro", 0x20AC},   {"trade", 0x2122},  {"larr", 0x2190},   {"uarr", 0x2191},
            {"rarr", 0x2192},   {"darr", 0x2193},   {"minus", 0x2212},  {"infin", 0x221E},
            {"asymp", 0x2248},  {"ne", 0x2260},     {"le", 0x2264},     {"ge", 0x2265}};
        // U+00A0 to U+00BF, then U+00DF to U+00FF.
        const QStringList signs = u"nbsp iexcl cent pound curren yen brvbar sect uml copy ordf laquo "
                                  "not shy reg macr deg plusmn sup2 sup3 acute micro para middot "
                                  "cedil sup1 ordm raquo frac14 frac12 frac34 iquest"_s.split(' ');
        const QStringList letters = u"szlig agrave aacute acirc atilde auml aring aelig ccedil egrave "
                                    "eacute ecirc euml igrave iacute icirc iuml eth ntilde ograve "
                                    "oacute ocirc otilde ouml divide oslash ugrave uacute ucirc "
                                    "uuml yacute thorn yuml"_s.split(' ');
        // The place in the list gives the code, so the order counts: "copy" stands at index 9 and
        // becomes 0xA9.
        for (qsizetype i = 0; i < signs.size(); ++i) all[signs[i]] = static_cast<char16_t>(0xA0 + i);
        for (qsizetype i = 0; i < letters.size(); ++i) all[letters[i]] = static_cast<char16_t>(0xDF + i);
        return all;
    }();
    const auto found = entities.constFind(name.toLower());
    if (found == entities.constEnd()) return {};
    const QString character = QChar(*found);
    return name.front().isUpper() ? character.toUpper() : character;
}

QString numericEntity(QStringView number) {
    const bool hexadecimal = number.startsWith(u'x', Qt::CaseInsensitive);
    bool isNumber = false;
    const uint code = number.mid(hexadecimal ? 1 : 0).toUInt(&isNumber, hexadecimal ? 16 : 10);
    // Control characters, surrogates and numbers beyond Unicode give an empty text, at which
    // readEntity leaves the entity as it was written.
    const bool isCharacter = isNumber && code >= 0x20 && code <= 0x10FFFF && !QChar::isSurrogate(code);
    return isCharacter ? QString::fromUcs4(reinterpret_cast<const char32_t *>(&code), 1) : QString();
}

bool isParagraph(const QString &tag) {
    static const QSet<QString> tags{"p",  "li", "ul", "ol", "div", "table", "tr",
                                    "h1", "h2", "h3", "h4", "h5",  "h6"};
    return tags.contains(tag);
}

// Unlike isSpace this leaves out the no-break space, so one that was asked for by name is not
// trimmed away.
bool isBlank(QChar character) {
    return character == u' ' || character == u'\t' || character == u'\r' || character == u'\n';
}

struct Tag {
    QString name; // lower case
    bool closes = false;
    QHash<QString, QString> attributes;
};

class MarkupReader {
public:
    MarkupReader(const QString &markup, const TextFormat &format, const StyleSheet *styles)
        : m_markup(markup)
        , m_lastCommentEnd(markup.lastIndexOf(QLatin1String("-->")))
        , m_styles(styles)
        , m_open{{QString(), format}} {}

    StyledText read() {
        while (m_at < m_markup.size()) {
            const QChar character = m_markup[m_at];
            if (m_paragraphEnded && isBlank(character)) { // between two tags of a page
                ++m_at;
                continue;
            }
            if (character == u'<' && readTag()) continue;
            if (character == u'&' && readEntity()) continue;
            ++m_at;
            if (character == u'\r') {
                if (m_at < m_markup.size() && m_markup[m_at] == u'\n') ++m_at;
                breakLine();
            } else if (character == u'\n') {
                breakLine();
            } else {
                add(QStringView(&character, 1));
            }
        }
        // A break still put off is dropped here, so a text that ends with a closed paragraph has
        // no empty line after it.
        flush();
        return std::move(m_result);
    }

private:
    // The format already includes that of all the elements around it, so closing one needs no more
    // than taking it off the stack.
    struct Element {
        QString name;
        TextFormat format;
        StyleSheet::Display display = StyleSheet::Display::Inline;
    };

    void add(QStringView text) {
        // Comes before the put-off break is looked at, or text that is not shown would cause that
        // break to be written.
        if (m_open.back().display == StyleSheet::Display::None) return;
        if (m_paragraphEnded) breakLine();
        m_pending += text;
    }

    void breakLine() {
        m_paragraphEnded = false;
        m_pending += u'\n';
    }

    void flush() {
        const auto &spans = m_result.spans();
        // From 2000 spans on, text takes the format of the last span: nothing is lost, but the
        // look changes no more. All that is pending gets one format, whatever its length.
        m_result.append(m_pending, spans.size() < MOST_SPANS ? m_open.back().format : spans.back().format);
        m_pending.clear();
    }

    bool isAtLineBegin() const {
        const QString &before = m_pending.isEmpty() ? m_result.text() : m_pending;
        return before.isEmpty() || before.endsWith(u'\n');
    }

    bool readEntity() {
        // Looks at the ten characters after the "&", so a name has two to nine of them. With no
        // ";" that near, the "&" is plain text.
        const QStringView ahead = QStringView(m_markup).mid(m_at + 1, 10);
        const qsizetype length = ahead.indexOf(u';');
        if (length < 2) return false;
        const QStringView name = ahead.left(length);
        const QString text =
            name.startsWith(u'#') ? numericEntity(name.mid(1)) : namedEntity(name.toString());
        if (text.isEmpty()) return false;
        add(text);
        m_at += length + 2;
        return true;
    }

    // Moves past the tag; stays where it is when there is none, as in "a < b". What was taken for one and has
    // no end holds no other: else a text of unfinished tags would be searched to its end for each.
    bool readTag() {
        if (QStringView(m_markup).mid(m_at).startsWith(u"<!--")) {
            if (m_at > m_lastCommentEnd) return false;
            m_at = m_markup.indexOf(QLatin1String("-->"), m_at) + 3;
            return true;
        }
        // A scan that starts at 0 and stops at a "<" at 3 sets this to 3: that one is still tried,
        // one before it is not.
        if (m_at < m_endOfNone) return false;
        qsizetype at = m_at + 1;
        const std::optional<Tag> tag = scanTag(at);
        if (!tag) {
            m_endOfNone = at;
            return false;
        }
        m_at = at;
        if (tag->closes)
            close(tag->name);
        else
            open(*tag);
        return true;
    }

    // Moves the position along even when it fails, for readTag to remember. A quoted value may
    // hold "<" or ">", since scanValue takes it whole before this loop sees them.
    std::optional<Tag> scanTag(qsizetype &at) const {
        Tag tag;
        if (peek(at) == u'/') {
            tag.closes = true;
            skipBlanks(++at);
        }
        if (!peek(at).isLetter()) return std::nullopt;
        tag.name = scanWord(at).toLower();
        for (;;) {
            skipBlanks(at);
            if (at >= m_markup.size() || peek(at) == u'<') return std::nullopt;
            if (peek(at) == u'>') break;
            const QString name = scanWord(at).toLower();
            if (name.isEmpty()) {
                ++at; // a stray sign, or the "/" of "<br/>"
                continue;
            }
            skipBlanks(at);
            if (peek(at) != u'=') continue;
            skipBlanks(++at);
            tag.attributes[name] = scanValue(at);
        }
        ++at;
        return tag;
    }

    // Past the end this gives the null character, which is no blank, letter or digit, so the loops
    // over those stop by themselves. The unquoted value in scanValue ends at signs and has to
    // compare the size.
    QChar peek(qsizetype at) const { return at < m_markup.size() ? m_markup[at] : QChar(); }
    void skipBlanks(qsizetype &at) const {
        while (peek(at).isSpace()) ++at;
    }
    QString scanWord(qsizetype &at) const {
        const qsizetype begin = at;
        while (peek(at).isLetterOrNumber() || peek(at) == u'-' || peek(at) == u':') ++at;
        return m_markup.mid(begin, at - begin);
    }
    QString scanValue(qsizetype &at) const {
        const QChar quote = peek(at);
        if (quote == u'"' || quote == u'\'') {
            const qsizetype end = m_markup.indexOf(quote, at + 1);
            if (end >= 0) {
                // With quotes at 5 and 9 the value is the three characters from 6, and reading
                // goes on at 10. Without a closing quote the value is read as an unquoted one.
                const qsizetype begin = std::exchange(at, end + 1) + 1;
                return m_markup.mid(begin, end - begin);
            }
        }
        const qsizetype begin = at;
        while (at < m_markup.size() && !peek(at).isSpace() && peek(at) != u'>' && peek(at) != u'<') ++at;
        return m_markup.mid(begin, at - begin);
    }

    void open(const Tag &tag) {
        if (tag.name == u"br") return breakLine();
        if (tag.name == u"img") return;
        // Drops the blanks that lay out the markup before a block, line breaks too; beginBlock
        // then writes the one break that is needed.
        if (isParagraph(tag.name))
            while (!m_pending.isEmpty() && isBlank(m_pending.back())) m_pending.chop(1);
        const bool isCell = tag.name == u"td" || tag.name == u"th";
        // Cells of a row share a line, parted by a blank: a cell "a" and a cell "b" give "a b".
        // The first in a line gets none. Added before the flush, the blank takes the format around
        // the cell.
        if (isCell && !m_paragraphEnded && !isAtLineBegin() && !m_pending.endsWith(u' ')) add(u" ");
        flush();
        Element element{tag.name, m_open.back().format};
        const bool isUnseen = tag.name == u"script" || tag.name == u"style";
        if (isUnseen || m_open.back().display == StyleSheet::Display::None)
            element.display = StyleSheet::Display::None;
        // Later steps win: the style of the tag, then that of the class, then what the tag itself
        // says. A "b" stays bold even if its class sets bold to false.
        style(element, tag.name);
        if (const QString name = tag.attributes.value(u"class"_s).trimmed(); !name.isEmpty())
            style(element, u'.' + name);
        look(element.format, tag);
        if (isBlock(element)) beginBlock();
        m_open.push_back(element);
        ++m_openNames[tag.name];
    }

    void close(const QString &name) {
        // The count ensures that the loop below meets the name and ends before it could take off
        // the first element, whose name is empty.
        if (!m_openNames.value(name)) return; // closes nothing
        flush();
        // What was opened inside and not closed ends here too.
        while (true) {
            const Element element = m_open.back();
            m_open.pop_back();
            --m_openNames[element.name];
            // The break is put off, as only what comes next shows whether it is needed. A block
            // that leaves its line empty asks for none.
            if (isBlock(element) && !isAtLineBegin()) m_paragraphEnded = true;
            if (element.name == name) return;
        }
    }

    void style(Element &element, const QString &name) const {
        if (!m_styles) return;
        element.format.merge(m_styles->format(name));
        if (const auto display = m_styles->display(name); display != StyleSheet::Display::Inline)
            element.display = display;
    }

    static void look(TextFormat &format, const Tag &tag) {
        const auto attribute = [&](const char *name) { return tag.attributes.value(QLatin1String(name)); };
        if (tag.name == u"b" || tag.name == u"strong") format.bold = true;
        if (tag.name == u"i" || tag.name == u"em") format.italic = true;
        if (tag.name == u"u") format.underline = true;
        if (tag.name == u"li") format.bullet = true;
        if (tag.name == u"p")
            if (const auto align = parseAlign(attribute("align"))) format.align = align;
        if (tag.name != u"font") return;
        if (const auto color = parseColor(attribute("color"))) format.color = color;
        if (const QString face = attribute("face"); !face.isEmpty()) format.font = face;
        const QString size = attribute("size").trimmed();
        const double pixels = parseNumber(size);
        if (std::isnan(pixels)) return;
        const bool isRelative = size.startsWith(u'+') || size.startsWith(u'-');
        // Where the size is 12, "+2" makes it 14 and "-2" makes it 10, while "14" is taken as it
        // is.
        format.size = isRelative ? format.size.value_or(DEFAULT_SIZE) + pixels : pixels;
    }

    static bool isBlock(const Element &element) {
        return isParagraph(element.name) || element.display == StyleSheet::Display::Block;
    }

    // The break put off by one block's end and the one before the next block are the same:
    // paragraphs "a" and "b" give "a\nb". At the begin of the text none is written.
    void beginBlock() {
        if (m_paragraphEnded || !isAtLineBegin()) {
            breakLine();
            flush();
        }
    }

    const QString &m_markup;
    const qsizetype m_lastCommentEnd; // below 0 when there is none
    const StyleSheet *m_styles;
    qsizetype m_at = 0;
    qsizetype m_endOfNone = 0;   // of the last one that was no tag
    std::vector<Element> m_open; // the first is the text itself
    // How many elements of each name are open; it must change together with m_open, or close would
    // stop too early or run past the first.
    QHash<QString, int> m_openNames;
    QString m_pending; // read, in the format of the innermost element
    bool m_paragraphEnded = false;
    StyledText m_result;
};

} // namespace

StyledText readMarkup(const QString &markup, const TextFormat &format, const StyleSheet *styles) {
    return MarkupReader(markup, format, styles).read();
}

} // namespace platform
