/*
 * Styles texts with the current sheet, fits them to a width and cuts them to a number of lines.
 * Every change of the shown text goes through MortiseText::changeText; m_label keeps the text as
 * given, while m_fullText and m_color let truncate show it again, whole or cut.
 */
#include "configurator/air/component/text/AirConfiguratorText.h"

#include <QRegularExpression>

#include "configurator/air/component/text/AirStyleTextManager.h"
#include "configurator/air/core/model/Contrast.h"

namespace air {

AirConfiguratorText::AirConfiguratorText(const Ref<TextField> &field, bool multiline, Align align,
                                         bool selectable)
    : MortiseText(field, multiline, align, selectable) {
    setStyleSheet(AirStyleTextManager::getInstance().currentStyleSheet());
}

void AirConfiguratorText::changeText(const QString &text, bool upperCase, const std::optional<QRgb> &color) {
    m_label = text;
    m_color = color;
    // The adjusted colour is stored, because truncate hands it to the base class directly.
    if (m_color) m_color = Contrast::ofText(*m_color);
    MortiseText::changeText(text, upperCase, m_color);
}

void AirConfiguratorText::fitWidth(double room) {
    const Ref<TextField> field = textfield();
    // Wrapping goes off first, so that width() tells what the text needs on one line.
    field->setWordWrap(false);
    if (width() <= room) return;
    field->setWordWrap(true);
    setWidth(room);
    // The lines now break at room, and the box shrinks to the longest; rounding up keeps that line
    // from breaking again.
    setWidth(std::ceil(textWidth()) + 2 * TextField::GUTTER);
}

void AirConfiguratorText::truncate(int lines, const QString &ellipsis) {
    const QString whole = m_fullText;
    if (lines < 0) {
        if (std::exchange(m_truncated, false)) MortiseText::changeText(whole, false, m_color);
        return;
    }
    m_truncated = true;
    const Ref<TextField> field = textfield();
    // The ellipsis itself can need another line, and then takes a word with it.
    for (qsizetype excess = 0; field->numLines() > lines && excess < whole.size();) {
        const QString shown = field->text();
        // Lines count from 0, so this is where the first line too many begins.
        qsizetype end = field->lineOffset(lines);
        while (end > 0 && shown[end - 1].isSpace()) --end;
        const QStringView rest = QStringView(shown).mid(end);
        // Line breaks come from tags, which truncateHtmlText does not count, and an earlier
        // ellipsis is not in the markup. A rest of 12 with one break and "..." adds 8; at least 1
        // is added, so the loop ends.
        const qsizetype known = rest.count(u'\n') + (excess > 0 ? ellipsis.size() : 0);
        excess += std::max<qsizetype>(rest.size() - known, 1);
        MortiseText::changeText(truncateHtmlText(whole, static_cast<int>(excess), ellipsis), false, m_color);
        // The base class was given the cut text; the next call needs the whole one.
        m_fullText = whole;
    }
}

QString AirConfiguratorText::truncateHtmlText(const QString &html, int count, const QString &ellipsis) {
    static const QRegularExpression entity(u"&#?\\w{1,6};$"_s);
    // "&", "#", six characters and ";" make nine.
    constexpr qsizetype LONGEST_ENTITY = 9;
    QString text = html;
    qsizetype cut = text.size();
    for (qsizetype at = cut; at > 0 && count > 0;) {
        if (text[at - 1] == u'>') { // a tag stays
            at = std::max<qsizetype>(text.lastIndexOf(u'<', at - 1), 0);
            continue;
        }
        qsizetype length = 1;
        if (text[at - 1] == u';') {
            const qsizetype begin = std::max<qsizetype>(at - LONGEST_ENTITY, 0);
            length = std::max(entity.match(text.mid(begin, at - begin)).capturedLength(), length);
        }
        // Tags behind the cut stay, so elements still close: a bold "abc" less 2 becomes a bold
        // "a...".
        cut = at -= length;
        text.remove(at, length);
        --count;
    }
    // The ellipsis follows the last letter, and the lines that were emptied go.
    static const QRegularExpression breakAtEnd(u"(?:<br\\s*/?>|</(?:p|li)>)(?:<[^>]*>)*$"_s);
    static const QRegularExpression emptyLine(u"<br\\s*/?>|<(p|li)\\b[^>]*>(?:<(?!/\\1>)[^>]*>)*</\\1>"_s);
    // Paragraphs "ab" and "c" less 1 become the single paragraph "ab...", not an ellipsis on a
    // line of its own.
    if (const auto match = breakAtEnd.match(text.left(cut)); match.hasMatch()) cut = match.capturedStart();
    return text.left(cut) + ellipsis + text.mid(cut).remove(emptyLine);
}

} // namespace air
