/*
 * Holds a text with its formats and shows it in a box, with selection, caret, scrolling and text
 * being composed. Setters change the content or the settings and call changed, which drops the
 * layout and the picture; the next measurement or drawing builds them again. Places in the text
 * are indices into the content, while places on screen go through origin, which accounts for
 * gutter and scroll. The scroll position always stands at the top of a line, and whatever moves
 * the caret has to drop an outdated layout before it reveals the caret.
 */
#include "platform/display/TextField.h"

#include "platform/display/Canvas.h"
#include "platform/display/DisplayEvents.h"
#include "platform/display/TextLayout.h"
#include "platform/display/TextPicture.h"

namespace platform {

namespace {

constexpr QRgb SELECTION = 0xFFBFD7EA;

// What a text looks like that says nothing about itself.
TextFormat plainFormat() {
    // The alignment stays unset, so that lines without one of their own follow the field's
    // autoSize.
    TextFormat format;
    format.font = QString();
    format.size = 12;
    format.color = 0x000000;
    format.bold = format.italic = format.underline = format.bullet = false;
    format.indent = format.leftMargin = format.rightMargin = format.leading = format.letterSpacing = 0;
    format.kerning = true;
    return format;
}

} // namespace

// The field's state. Whoever changes something that layout reads must reset lines, and whoever
// changes only what the picture shows must clear picture.
struct TextField::Private {
    StyledText content;
    QString html; // as it was set; null when the text came otherwise
    Ref<StyleSheet> styles;
    TextFormat format; // for new text

    // The size as it was set. An auto-sized box ignores the height, and without word wrap the
    // width too, but both are kept for when autoSize is switched off.
    double width = 100, height = 100;
    AutoSize autoSize = AutoSize::None;
    bool wordWrap = false, multiline = false;
    QPointF scroll;

    bool editable = false, selectable = false, wheel = true, password = false, caretShown = false,
         typed = false;
    int maxChars = 0, tabIndex = -1;
    QString restrict;
    // Places between characters, from 0 to the content's length, with the caret on either side of
    // the anchor.
    int anchor = 0, caret = 0;
    // Never part of content: shownText puts it in the place of the selection, in a copy.
    QString composition;
    int compositionCaret = 0;

    // Made when first asked for.
    mutable std::unique_ptr<TextLayout> lines;
    // Depends on the scroll position and the box as well as on the lines, so it is cleared more
    // often than they are.
    mutable TextPicture picture;

    bool isFitted() const { return autoSize != AutoSize::None; }
    int begin() const { return std::min(anchor, caret); }
    int end() const { return std::max(anchor, caret); }
    // While composing, the caret stands inside the composition, which begins where the selection
    // begins: with a selection from 4 to 7 and a composition caret of 2, it is at 6.
    int shownCaret() const { return composition.isEmpty() ? caret : begin() + compositionCaret; }
    int within(int index) const { return std::clamp(index, 0, content.length()); }

    const TextLayout &layout() const;
    StyledText shownText() const;
    double boxWidth() const { return isFitted() && !wordWrap ? textWidth() + 2 * GUTTER : width; }
    double boxHeight() const;
    double textWidth() const { return content.length() == 0 ? 0 : layout().width(); }
    double textHeight() const { return content.length() == 0 ? 0 : layout().height(); }
    // Where the layout's 0,0 lies in the box. Scrolled to a line at 30, it is at -28, so that line
    // appears at 2, just below the gutter.
    QPointF origin() const { return QPointF(GUTTER, GUTTER) - scroll; }
    size_t lineFrom(double y) const;
    void scrollTo(QPointF place);
    void revealCaret();
};

StyledText TextField::Private::shownText() const {
    StyledText shown;
    if (password) {
        TextFormat format = content.length() > 0 ? content.spans().front().format : this->format;
        // One mark for each character keeps the length, so selection and caret indices fit the
        // shown text as they are.
        shown.append(QString(content.length(), QChar(0x2022)), format);
    } else {
        shown = content;
    }
    if (!composition.isEmpty()) {
        // The composition looks like the text around it, or like new text in an empty field, and
        // is underlined to tell it apart.
        TextFormat format = content.length() > 0 ? *content.formatAt(begin()) : this->format;
        format.underline = true;
        shown.replace(begin(), end(), composition, format);
    }
    return shown;
}

const TextLayout &TextField::Private::layout() const {
    if (lines) return *lines;
    TextFormat defaults = plainFormat();
    // With no characters there is no span to carry the format, yet the empty line still needs its
    // size for the caret.
    if (content.length() == 0) defaults.merge(format); // otherwise the text was set with it
    const auto wrapWidth = wordWrap ? std::optional(width - 2 * GUTTER) : std::nullopt;
    const bool isChanged = password || !composition.isEmpty();
    lines = std::make_unique<TextLayout>(isChanged ? shownText() : content, defaults, wrapWidth, editable);
    // A box that fits its text aligns the lines within the widest of them; otherwise they align
    // within the set width less both gutters.
    lines->align(isFitted() && !wordWrap ? lines->width() : width - 2 * GUTTER,
                 autoSize == AutoSize::Center  ? TextAlign::Center
                 : autoSize == AutoSize::Right ? TextAlign::Right
                                               : TextAlign::Left);
    return *lines;
}

double TextField::Private::boxHeight() const {
    if (!isFitted()) return height;
    // An empty field that can't be edited shrinks to its gutters, 4 pixels high.
    return (editable ? layout().height() : textHeight()) + 2 * GUTTER; // one types into a line
}

// The first line in sight is always whole.
size_t TextField::Private::lineFrom(double y) const {
    // Stopping before the last line makes that one the answer when no line begins at or below y,
    // so the layout must have at least one line. With lines at 0, 15 and 30, a y of 16 gives the
    // line at 30, and so does 40.
    const auto &lines = layout().lines();
    const auto found =
        std::find_if(lines.begin(), lines.end() - 1, [=](const auto &line) { return line.y >= y; });
    return static_cast<size_t>(found - lines.begin());
}

void TextField::Private::scrollTo(QPointF place) {
    // Only text beyond the inner box can be scrolled to. The vertical place is then moved down to
    // the top of a line: lines of 15 in a text of 60 and an inner height of 40 leave a reach of
    // 20, which ends at the line at 30, so the last line is shown whole.
    const double reachX = std::max(0.0, layout().width() - (boxWidth() - 2 * GUTTER));
    const double reachY = std::max(0.0, layout().height() - (boxHeight() - 2 * GUTTER));
    const QPointF next(std::clamp(place.x(), 0.0, reachX),
                       layout().lines()[lineFrom(std::clamp(place.y(), 0.0, reachY))].y);
    // The layout doesn't depend on the scroll position and stays. Calling invalidate is left to
    // the callers.
    if (std::exchange(scroll, next) != next) picture.clear();
}

// Scrolls by the least that brings the caret into sight. With an inner width of 96 and the caret
// at 150, the scroll must lie between 54 and 150, so 0 becomes 54 and 60 stays.
void TextField::Private::revealCaret() {
    const QRectF box = layout().caret(shownCaret());
    const double width = std::max(0.0, boxWidth() - 2 * GUTTER);
    const double height = std::max(0.0, boxHeight() - 2 * GUTTER);
    scrollTo({std::clamp(scroll.x(), box.left() - width, box.left()),
              std::clamp(scroll.y(), std::min(box.top(), box.bottom() - height), box.top())});
}

TextField::TextField()
    : d(std::make_unique<Private>()) {}
TextField::~TextField() = default;

void TextField::changed() {
    d->lines = nullptr;
    d->picture.clear();
    invalidate();
}

double TextField::width() const { return d->boxWidth(); }
double TextField::height() const { return d->boxHeight(); }

void TextField::setWidth(double width) {
    // Infinity and NaN are ignored, as they would spoil every later measurement.
    if (width == d->width || !std::isfinite(width)) return;
    d->width = width;
    changed();
}

void TextField::setHeight(double height) {
    if (height == d->height || !std::isfinite(height)) return;
    d->height = height;
    // Lines don't depend on the height, so the layout is kept and only the picture is made anew.
    d->picture.clear();
    invalidate();
}

QString TextField::text() const { return d->content.text(); }

void TextField::setText(const QString &text) {
    d->content = {};
    d->scroll = {};
    appendText(text);
}

void TextField::appendText(const QString &text) {
    QString lines = text;
    // Pairs go first, so that "\r\n" becomes one line break and not two.
    lines.replace(QLatin1String("\r\n"), QLatin1String("\n")).replace(u'\r', u'\n');
    // Markup no longer describes the text, so htmlText falls back to the escaped plain text.
    d->html = QString();
    d->typed = false;
    d->content.append(lines, d->format);
    changed();
    // Pulls the selection back into the new text: a caret at 8 ends at 3 when only three
    // characters are left. It comes after changed, since revealing the caret needs the new layout.
    setSelection(d->anchor, d->caret);
}

QString TextField::htmlText() const { return d->html.isNull() ? text().toHtmlEscaped() : d->html; }

void TextField::setHtmlText(const QString &html) {
    // Null means that the text didn't come from markup, so null markup is stored as an empty
    // string.
    d->html = html.isNull() ? u""_s : html;
    d->typed = false;
    d->content = readMarkup(html, d->format, d->styles.get());
    d->scroll = {};
    changed();
    setSelection(d->anchor, d->caret);
}

Ref<StyleSheet> TextField::styleSheet() const { return d->styles; }

void TextField::setStyleSheet(const Ref<StyleSheet> &sheet) {
    if (sheet == d->styles) return;
    d->styles = sheet;
    // Styles are applied while markup is read, so it is read again. Formats that setTextFormat
    // laid over the text since are lost, and the scroll position returns to the start.
    if (!d->html.isEmpty()) setHtmlText(d->html);
}

TextFormat TextField::defaultTextFormat() const { return d->format; }
void TextField::setDefaultTextFormat(const TextFormat &format) { d->format = format; }

TextFormat TextField::textFormat(int begin, int end) const {
    if (d->content.length() == 0) return d->format;
    return d->content.commonFormat(begin, end < 0 ? d->content.length() : end);
}

void TextField::setTextFormat(const TextFormat &format, int begin, int end) {
    d->content.setFormat(d->within(begin), end < 0 ? d->content.length() : d->within(end), format);
    changed();
}

void TextField::setTextColor(QRgb color) {
    TextFormat colored;
    // Colours are kept without alpha.
    colored.color = color & 0xFFFFFF;
    // Goes into the default format too, so that text set later has the same colour.
    d->format.merge(colored);
    setTextFormat(colored);
}

TextField::AutoSize TextField::autoSize() const { return d->autoSize; }
void TextField::setAutoSize(AutoSize mode) {
    if (mode == d->autoSize) return;
    d->autoSize = mode;
    changed();
}

bool TextField::wordWrap() const { return d->wordWrap; }
void TextField::setWordWrap(bool wrap) {
    if (wrap == d->wordWrap) return;
    d->wordWrap = wrap;
    changed();
}

bool TextField::multiline() const { return d->multiline; }
void TextField::setMultiline(bool multiline) { d->multiline = multiline; }

double TextField::textWidth() const { return d->textWidth(); }
double TextField::textHeight() const { return d->textHeight(); }
int TextField::numLines() const { return static_cast<int>(d->layout().lines().size()); }

QString TextField::lineText(int line) const {
    const auto &found = d->layout().lines().at(static_cast<size_t>(line));
    return d->content.text().mid(found.begin, found.length);
}

int TextField::lineOffset(int line) const { return d->layout().lines().at(static_cast<size_t>(line)).begin; }

TextField::LineMetrics TextField::lineMetrics(int line) const {
    const auto &found = d->layout().lines().at(static_cast<size_t>(line));
    return {found.x + GUTTER, found.width, found.height(), found.ascent, found.descent, found.leading};
}

bool TextField::isEditable() const { return d->editable; }
void TextField::setEditable(bool editable) {
    d->editable = editable;
    // The layout is built with this setting, and an empty auto-sized field changes its height with
    // it.
    changed();
}
bool TextField::isSelectable() const { return d->selectable; }
void TextField::setSelectable(bool selectable) { d->selectable = selectable; }
bool TextField::isMouseWheelEnabled() const { return d->wheel; }
void TextField::setMouseWheelEnabled(bool enabled) { d->wheel = enabled; }
bool TextField::displayAsPassword() const { return d->password; }
void TextField::setDisplayAsPassword(bool password) {
    d->password = password;
    changed();
}
int TextField::maxChars() const { return d->maxChars; }
void TextField::setMaxChars(int count) { d->maxChars = count; }
QString TextField::restrict() const { return d->restrict; }
void TextField::setRestrict(const QString &allowed) { d->restrict = allowed; }
int TextField::tabIndex() const { return d->tabIndex; }
void TextField::setTabIndex(int index) { d->tabIndex = index; }

int TextField::anchor() const { return d->anchor; }
int TextField::caret() const { return d->caret; }

void TextField::setSelection(int anchor, int caret) {
    anchor = d->within(anchor);
    caret = d->within(caret);
    if (anchor == d->anchor && caret == d->caret) return;
    d->anchor = anchor;
    d->caret = caret;
    // A field that is only for show must not scroll because its selection was adjusted to a new
    // text.
    if (d->editable || d->selectable) d->revealCaret();
    invalidate();
}

QString TextField::selectedText() const { return d->content.text().mid(d->begin(), d->end() - d->begin()); }

// Puts text in the place of the selection, or at the caret when nothing is selected; empty text
// just deletes. The text is taken as it is: maxChars, restrict and multiline aren't consulted
// here.
void TextField::replaceSelectedText(const QString &text) {
    const int begin = d->begin(), end = d->end();
    // New text continues the format of the character before it, or at the very start that of the
    // first character.
    const TextFormat *around = d->content.formatAt(std::max(0, begin - 1));
    const TextFormat format = around ? *around : d->format;
    d->content.replace(begin, end, text, format);
    d->html = QString();
    d->typed = true;
    changed();
    // The selection collapses behind the new text: two characters put in at 5 leave the caret at
    // 7.
    d->anchor = d->caret = begin + static_cast<int>(text.size());
    d->revealCaret();
}

bool TextField::isTyped() const { return d->typed; }
void TextField::setTyped(bool typed) { d->typed = typed; }

bool TextField::isBlank() const { return d->content.length() == 0 && d->composition.isEmpty(); }

void TextField::setComposition(const QString &text, int caret) {
    // An empty text ends a composition; without one there is nothing to redo.
    if (text.isEmpty() && d->composition.isEmpty()) return;
    d->composition = text;
    d->compositionCaret = std::clamp(caret, 0, static_cast<int>(text.size()));
    changed();
    d->revealCaret();
}

void TextField::showCaret(bool shown) {
    if (shown == d->caretShown) return;
    d->caretShown = shown;
    invalidate();
}

// Relative to the field's own box, and so is the point that indexAt takes.
QRectF TextField::caretBox() const { return d->layout().caret(d->shownCaret()).translated(d->origin()); }
int TextField::indexAt(QPointF point) const { return d->layout().indexAt(point - d->origin()); }

void TextField::scrollBy(int lines) {
    const double before = d->scroll.y();
    const auto &all = d->layout().lines();
    const int line = std::clamp(static_cast<int>(d->lineFrom(before)) + lines, 0, numLines() - 1);
    // The reference to the lines remains good, since scrollTo clears only the picture.
    d->scrollTo({d->scroll.x(), all[static_cast<size_t>(line)].y});
    if (d->scroll.y() != before) invalidate();
}

QRectF TextField::drawnBounds() const { return {0, 0, d->boxWidth(), d->boxHeight()}; }
bool TextField::drawnHit(QPointF point) const { return drawnBounds().contains(point); }

void TextField::draw(Canvas &canvas) const {
    const QRectF box = drawnBounds();
    // Painted first, to lie behind the text. During a composition the indices refer to content and
    // not to the shown text, so no selection is drawn.
    if (d->anchor != d->caret && d->composition.isEmpty())
        for (const QRectF &line : d->layout().area(d->begin(), d->end()))
            canvas.fillBox(line.translated(d->origin()) & box, QColor::fromRgb(SELECTION));
    if (d->content.length() > 0 || !d->composition.isEmpty())
        d->picture.draw(canvas, d->layout(), d->origin(),
                        d->scroll.y() > 0 ? box.adjusted(0, GUTTER, 0, 0) : box); // hides the line above
    if (d->caretShown) {
        const QRectF caret = caretBox();
        // One pixel wide and cut to the box, so a caret that is scrolled out doesn't show beside
        // the field.
        canvas.fillBox(QRectF(caret.x(), caret.y(), 1, caret.height()) & box, QColor::fromRgb(0x1A1A1A));
    }
}

} // namespace platform
