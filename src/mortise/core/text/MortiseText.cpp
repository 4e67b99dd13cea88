/*
 * Lays a text out in a field and shows either that field or a picture drawn from it. Changing and
 * cutting the text both end in render(), which swaps the two as children. The field is kept while
 * its picture is on show, since sizes, format and style sheet are still read from it. m_fullText
 * holds the uncut text, which the field loses when it is cut.
 */
#include "mortise/core/text/MortiseText.h"

namespace mortise {

MortiseText::MortiseText(const Ref<TextField> &field, bool multiline, Align align, bool interactive)
    : m_field(field ? field : make<TextField>())
    , m_align(align) {
    m_field->setSelectable(interactive);
    m_field->setMouseWheelEnabled(false);
    m_field->setWordWrap(multiline);
    m_field->setMultiline(multiline);
    m_field->setAutoSize(align);
    // The component takes over the field's position before the field goes to 0, 0; the other way
    // round the position would be lost.
    MortiseSprite::setX(toInt(m_field->x()));
    MortiseSprite::setY(toInt(m_field->y()));
    m_field->setX(0);
    m_field->setY(0);
    MortiseSprite::addChild(m_field);
}

void MortiseText::setAlign(Align align) {
    m_align = align;
    m_field->setAutoSize(align);
}

void MortiseText::changeText(const QString &text, bool upperCase, const std::optional<QRgb> &color,
                             bool bitmapRender) {
    changeTextByTextFormat(text, {}, upperCase, color, bitmapRender);
}

void MortiseText::changeTextByTextFormat(const QString &text, const std::optional<TextFormat> &format,
                                         bool upperCase, const std::optional<QRgb> &color,
                                         bool bitmapRender) {
    m_bitmapRender = bitmapRender;
    m_fullText = upperCase ? text.toUpper() : text;
    m_field->setHtmlText(m_fullText);
    // The order matters: new text first, then its format, and the colour last, so that a given
    // colour wins over the format's.
    if (format && !styleSheet()) applyFormat(*format);
    if (color) m_field->setTextColor(*color);
    render();
}

void MortiseText::applyFormat(TextFormat format) {
    format.align = m_align == Align::Center  ? TextAlign::Center
                   : m_align == Align::Right ? TextAlign::Right
                                             : TextAlign::Left;
    m_field->setTextFormat(format);
}

void MortiseText::truncate(int lines) {
    const TextFormat format = m_field->textFormat();
    if (lines < 0) {
        // Only an earlier cut needs undoing. m_fullText is already in capitals if that was asked
        // for, so the flag need not be passed again.
        if (std::exchange(m_truncated, false)) changeTextByTextFormat(m_fullText, format);
        return;
    }
    // Set even when the text fits.
    m_truncated = true;
    if (m_field->numLines() <= lines) return;
    const QString ellipsis = u"..."_s;
    const QString text = m_field->text();
    // The offset is that of the first hidden line; one step back is the last visible character,
    // and three more make room for the dots. If that line starts at 40, end is 36, and 36
    // characters and the dots make 39. A very short text gives a negative end and leaves the dots
    // alone.
    qsizetype end = m_field->lineOffset(lines) - 1 - ellipsis.size();
    while (end > 0 && text[end].isSpace()) --end;
    // Plain text, not markup: a "<" in it is a "<".
    m_field->setText(text.left(std::max<qsizetype>(end, 0)) + ellipsis);
    applyFormat(format);
    render();
}

void MortiseText::render() {
    dropPicture();
    const int width = toInt(m_field->width()), height = toInt(m_field->height());
    // Without text or without a box there is nothing to draw, so the field itself is put back.
    if (!m_bitmapRender || (textWidth() == 0 && textHeight() == 0) || width <= 0 || height <= 0) {
        if (!m_field->parent()) addChild(m_field);
        return;
    }
    auto pixels = make<BitmapData>(width, height, true, 0);
    pixels->draw(m_field);
    m_picture = make<Bitmap>(pixels);
    m_picture->setX(m_field->x());
    m_picture->setY(m_field->y());
    addChild(m_picture);
    if (m_field->parent()) removeChild(m_field);
}

void MortiseText::dropPicture() {
    if (!m_picture) return;
    if (m_picture->parent()) removeChild(m_picture);
    // Clearing the member in the same step makes a second call do nothing.
    disposeBitmap(std::exchange(m_picture, nullptr));
}

void MortiseText::dispose() {
    if (m_field) m_field->setStyleSheet(nullptr);
    // From here on the getters that read the field, such as textWidth(), must not be called.
    m_field = nullptr;
    dropPicture();
    MortiseSprite::dispose();
}

} // namespace mortise
