/*
 * Breaks styled text into placed lines, paints them and maps between text indexes and points. The
 * constructor fills the defaults into the spans, cuts the text into paragraphs, gives each a
 * QTextLayout and copies its lines into one list with their heights; align then sets where they
 * stand sideways. Later calls read that list and ask the paragraph's QTextLayout for what lies
 * within a line, in indexes that count from the paragraph's begin. Even an empty text has one
 * paragraph and one line, on which the searches and the calls to back() rely.
 */
#include "platform/display/TextLayout.h"

#include <QGlyphRun>

#include "platform/display/Fonts.h"

namespace platform {

namespace {

constexpr double UNLIMITED = 1e6;
constexpr double BULLET_INDENT = 1.5;     // in sizes of the font
constexpr int FEWEST_JUSTIFIED_LINES = 4; // fewer show no edge, only wide gaps
constexpr int LONGEST_WORD = 5000;        // letters, which fill a screen

QFont fontOf(const TextFormat &format) {
    QFont font = Fonts::font(*format.font, *format.size, *format.bold, *format.italic);
    if (*format.letterSpacing != 0) font.setLetterSpacing(QFont::AbsoluteSpacing, *format.letterSpacing);
    if (!*format.kerning) font.setKerning(false);
    return font;
}

// Of the paragraph: its line break, the text's end, or within a word that no screen could show. Breaking one
// into lines takes the square of its length.
int endOf(const QString &text, int begin) {
    // The letter that exceeds the limit begins the next piece: of 6000 letters without a blank the
    // first piece takes 5000. A low surrogate is not parted from its high one; the cut then falls
    // one place later.
    for (int at = begin, letters = 0; at < text.size(); ++at) {
        if (text[at] == u'\n') return at;
        letters = text[at].isSpace() ? 0 : letters + 1;
        if (letters > LONGEST_WORD && !text[at].isLowSurrogate()) return at;
    }
    return static_cast<int>(text.size());
}

// Words stay whole, also where they stick out a little: a box is often made as wide as its widest word. Only
// what would leave a box of ordinary width is broken anywhere.
bool mustBreakWords(const QTextLayout &layout, double width, double fontSize) {
    constexpr double tolerance = 8, ordinary = 5;
    // At size 12 a box under 60 pixels keeps its words whole, however far they stick out. In a box
    // of 100 pixels a line of 107 stays, one of 109 is broken.
    if (width < ordinary * fontSize) return false;
    for (int i = 0; i < layout.lineCount(); ++i)
        if (layout.lineAt(i).naturalTextWidth() > width + tolerance) return true;
    return false;
}

// Which line to narrow and to what width. The index -1 matches no line number, so it narrows
// nothing.
struct ShorterLine {
    int index = -1;
    double width = 0;
};

// A short word that would end a paragraph alone in its line takes the one before it along, unless this leaves
// that one's neighbour alone.
ShorterLine companyForLastWord(const QTextLayout &layout, double width) {
    if (layout.lineCount() < 2) return {};
    const int index = layout.lineCount() - 2;
    const QTextLine line = layout.lineAt(index), last = layout.lineAt(index + 1);
    const double lastWidth = last.naturalTextWidth();
    if (lastWidth > width / 2 || layout.text().mid(last.textStart()).trimmed().contains(u' ')) return {};
    const QString words = layout.text().mid(line.textStart(), line.textLength()).trimmed();
    if (words.count(u' ') < 2) return {};
    const int gap = line.textStart() + static_cast<int>(words.lastIndexOf(u' '));
    const double end = line.cursorToX(gap), begin = line.cursorToX(gap + 1);
    if (line.naturalTextWidth() - end + lastWidth > width) return {};
    return {index, (end + begin) / 2};
}

} // namespace

double TextLayout::Paragraph::left() const {
    return *format.leftMargin + (*format.bullet ? std::round(BULLET_INDENT * *format.size) : 0);
}

TextLayout::TextLayout(const StyledText &text, const TextFormat &defaults, std::optional<double> wrapWidth,
                       bool isBeingWritten) {
    m_spans.reserve(text.spans().size() + 1);
    for (const auto &span : text.spans()) {
        // Defaults first, then the span's own values over them. From here on every property has a
        // value, so the optionals are read without asking.
        m_spans.push_back({span.end, defaults});
        m_spans.back().format.merge(span.format);
    }
    if (m_spans.empty()) m_spans.push_back({0, defaults});

    // The text's end counts as a begin too: an empty text gets its line, and "a\n" gets a second,
    // empty one for the caret to stand in.
    for (int begin = 0; begin <= text.length();) {
        const int end = endOf(text.text(), begin);
        m_paragraphs.push_back(shape(text, begin, end));
        breakLines(m_paragraphs.size() - 1, wrapWidth, isBeingWritten);
        const bool isWordCut = end < text.length() && text.text()[end] != u'\n';
        begin = isWordCut ? end : end + 1;
    }
    // Tighter lines must not cut the last one.
    if (Line &last = m_lines.back(); last.leading < 0) last.leading = 0;
    align(width(), TextAlign::Left);
}

TextLayout::Paragraph TextLayout::shape(const StyledText &text, int begin, int end) const {
    // The search leaves out the last span, which is thus the fallback: an empty paragraph at the
    // text's end lies past every span.
    auto span = std::find_if(m_spans.begin(), m_spans.end() - 1,
                             [=](const auto &candidate) { return candidate.end > begin; });
    Paragraph paragraph{begin, span->format, nullptr};
    paragraph.layout =
        std::make_unique<QTextLayout>(text.text().mid(begin, end - begin), fontOf(span->format));
    if (span->end >= end) return paragraph;

    QList<QTextLayout::FormatRange> fonts;
    // Ranges count from the paragraph's begin. A paragraph from 10 to 30 with spans ending at 15
    // and 40 gives 0 with length 5, then 5 with length 15.
    for (int from = begin; from < end; from = (span++)->end) {
        QTextCharFormat format;
        format.setFont(fontOf(span->format));
        fonts.push_back({from - begin, std::min(span->end, end) - from, format});
    }
    paragraph.layout->setFormats(fonts);
    return paragraph;
}

// Appends the lines below those already there, so paragraphs must come in the order of the text.
// They are broken once to be counted and measured, and again in full where that asks for another
// way.
void TextLayout::breakLines(size_t index, std::optional<double> wrapWidth, bool isBeingWritten) {
    const Paragraph &paragraph = m_paragraphs[index];
    const TextFormat &format = paragraph.format;
    QTextLayout &layout = *paragraph.layout;
    const double width =
        wrapWidth ? std::max(1.0, *wrapWidth - paragraph.left() - *format.rightMargin) : UNLIMITED;

    bool isJustified = false;
    const auto breakInto = [&](QTextOption::WrapMode mode, const ShorterLine &shorter = {}) {
        QTextOption option;
        option.setWrapMode(mode);
        option.setAlignment(isJustified ? Qt::AlignJustify : Qt::AlignLeft);
        layout.setTextOption(option);
        layout.beginLayout();
        double indent = *format.indent;
        for (QTextLine line = layout.createLine(); line.isValid(); line = layout.createLine()) {
            const double room = std::max(1.0, width - std::exchange(indent, 0));
            line.setLineWidth(line.lineNumber() == shorter.index ? shorter.width : room);
            // Every line stays at the origin, so that Qt's positions count from the line itself;
            // where it stands is kept in Line alone.
            line.setPosition({});
        }
        layout.endLayout();
    };
    breakInto(wrapWidth ? QTextOption::WordWrap : QTextOption::ManualWrap);
    if (wrapWidth && format.align == TextAlign::Justify && layout.lineCount() >= FEWEST_JUSTIFIED_LINES) {
        isJustified = true;
        breakInto(QTextOption::WordWrap);
    }
    // At most one of these follows. Justified text stays so when its words are broken, as
    // breakInto reads the flag again. Narrowing one line leaves those above it as they were.
    if (wrapWidth && mustBreakWords(layout, width, *format.size))
        breakInto(QTextOption::WrapAtWordBoundaryOrAnywhere);
    else if (wrapWidth && !isJustified && !isBeingWritten)
        if (const ShorterLine shorter = companyForLastWord(layout, width); shorter.index >= 0)
            breakInto(QTextOption::WordWrap, shorter);

    for (int i = 0; i < layout.lineCount(); ++i) {
        const QTextLine shaped = layout.lineAt(i);
        Line line;
        line.begin = paragraph.begin + shaped.textStart();
        line.length = shaped.textLength();
        line.x = 0;
        line.y = m_lines.empty() ? 0 : m_lines.back().y + m_lines.back().height();
        line.width = shaped.naturalTextWidth();
        line.ascent = std::round(shaped.ascent());
        line.descent = std::round(shaped.descent());
        line.leading = *format.leading;
        line.paragraph = index;
        line.index = i;
        m_lines.push_back(line);
    }
}

double TextLayout::width() const {
    double width = 0;
    for (const Line &line : m_lines) {
        const Paragraph &paragraph = m_paragraphs[line.paragraph];
        const double indent = line.index == 0 ? *paragraph.format.indent : 0;
        width = std::max(width, paragraph.left() + indent + line.width + *paragraph.format.rightMargin);
    }
    return std::ceil(width);
}

double TextLayout::height() const { return m_lines.back().y + m_lines.back().height(); }

// Changes only x, so it can be called again for another box without breaking lines or finding runs
// anew.
void TextLayout::align(double width, TextAlign side) {
    for (Line &line : m_lines) {
        const Paragraph &paragraph = m_paragraphs[line.paragraph];
        const double indent = line.index == 0 ? *paragraph.format.indent : 0;
        const double left = paragraph.left() + indent;
        const double free = std::max(0.0, width - left - line.width - *paragraph.format.rightMargin);
        const TextAlign align = paragraph.format.align.value_or(side);
        line.x = left + (align == TextAlign::Center ? free / 2 : align == TextAlign::Right ? free : 0);
    }
}

QTextLine TextLayout::shaped(const Line &line) const {
    return m_paragraphs[line.paragraph].layout->lineAt(line.index);
}

// Cuts each line where the span changes. Lines and spans both ascend, so one pass over the spans
// serves all lines.
void TextLayout::findRuns() const {
    auto span = m_spans.begin();
    for (size_t i = 0; i < m_lines.size(); ++i) {
        const Line &line = m_lines[i];
        const int end = line.begin + line.length;
        for (int from = line.begin; from < end;) {
            while (span->end <= from) ++span;
            const int to = std::min(end, span->end);
            const int start = m_paragraphs[line.paragraph].begin;
            const QTextLine text = shaped(line);
            for (const QGlyphRun &glyphs : text.glyphRuns(from - start, to - from))
                m_runs.push_back({i, glyphs, *span->format.color, {}});
            if (*span->format.underline) {
                const double a = text.cursorToX(from - start), b = text.cursorToX(to - start);
                const double left = std::min(a, b), right = std::min(std::max(a, b), line.width);
                // At size 32 the underline lies 4 pixels below the baseline and is 2 thick. It is
                // never thinner than 1, so draw can tell it from glyphs, whose rectangle is null.
                const double size = *span->format.size;
                const QRectF underline(left, std::round(size / 8), right - left,
                                       std::max(1.0, std::round(size / 16)));
                m_runs.push_back({i, {}, *span->format.color, underline});
            }
            from = to;
        }
    }
}

void TextLayout::draw(QPainter &painter, const std::function<QColor(const QColor &)> &tinted) const {
    if (m_runs.empty()) findRuns();
    for (const Run &run : m_runs) {
        const Line &line = m_lines[run.line];
        painter.setPen(tinted(QColor::fromRgb(run.color)));
        // Qt places glyphs by the exact ascent, the line has the rounded one. Adding the
        // difference, 0.4 for an ascent of 11.6, puts the baseline on the rounded place.
        if (run.underline.isNull())
            painter.drawGlyphRun({line.x, line.y + line.ascent - shaped(line).ascent()}, run.glyphs);
        else
            painter.fillRect(run.underline.translated(line.x, line.y + line.ascent).toAlignedRect(),
                             painter.pen().color());
    }
    for (const Line &line : m_lines) {
        const TextFormat &format = m_paragraphs[line.paragraph].format;
        if (!*format.bullet || line.index > 0) continue;
        painter.setPen(tinted(QColor::fromRgb(*format.color)));
        painter.setFont(fontOf(format));
        painter.drawText(QPointF(line.x - *format.size, line.y + line.ascent), u"•"_s);
    }
}

// The last line that begins at or before the index. Where a line wraps, the place belongs to the
// lower line; a line break belongs to the line it ends. An index below 0 gives the first line.
const TextLayout::Line &TextLayout::lineOf(int index) const {
    const auto after = std::find_if(m_lines.begin() + 1, m_lines.end(),
                                    [=](const Line &line) { return line.begin > index; });
    return *(after - 1);
}

int TextLayout::indexAt(QPointF point) const {
    const auto below = std::find_if(m_lines.begin(), m_lines.end() - 1,
                                    [&](const Line &line) { return line.y + line.height() > point.y(); });
    return m_paragraphs[below->paragraph].begin + shaped(*below).xToCursor(point.x() - below->x);
}

QRectF TextLayout::caret(int index) const {
    const Line &line = lineOf(index);
    const double x = shaped(line).cursorToX(index - m_paragraphs[line.paragraph].begin);
    return {line.x + x, line.y, 0, line.ascent + line.descent};
}

QList<QRectF> TextLayout::area(int begin, int end) const {
    QList<QRectF> boxes;
    for (const Line &line : m_lines) {
        // The end is left out: 3 to 12 over lines of ten letters gives 3 to 10 and 10 to 12. An
        // empty line gets no box.
        const int from = std::max(begin, line.begin), to = std::min(end, line.begin + line.length);
        if (from >= to) continue;
        const int start = m_paragraphs[line.paragraph].begin;
        const double a = shaped(line).cursorToX(from - start), b = shaped(line).cursorToX(to - start);
        boxes << QRectF(line.x + std::min(a, b), line.y, std::abs(b - a), line.ascent + line.descent);
    }
    return boxes;
}

} // namespace platform
