/*
 * Edits a text whose formats are kept as spans that store just their ends. An edit splits the
 * spans at both borders of its stretch, changes the whole spans between them, and joins neighbours
 * that became alike. The last span ends at the text's length.
 */
#include "platform/display/StyledText.h"

namespace platform {

void StyledText::append(const QString &text, const TextFormat &format) {
    if (text.isEmpty()) return;
    m_text += text;
    if (!m_spans.empty() && m_spans.back().format == format)
        m_spans.back().end = length();
    else
        m_spans.push_back({length(), format});
}

// With ends 5 and 9, split(7) gives ends 5, 7 and 9 and returns 2. Where a span already begins, or
// at the text's end, nothing is inserted.
size_t StyledText::split(int index) {
    size_t i = 0;
    while (i < m_spans.size() && m_spans[i].end <= index) ++i;
    const int begin = i == 0 ? 0 : m_spans[i - 1].end;
    if (i == m_spans.size() || begin == index) return i;
    m_spans.insert(m_spans.begin() + static_cast<std::ptrdiff_t>(i), {index, m_spans[i].format});
    return i + 1;
}

void StyledText::join() {
    size_t last = 0;
    for (size_t i = 1; i < m_spans.size(); ++i) {
        if (m_spans[i].format == m_spans[last].format)
            m_spans[last].end = m_spans[i].end;
        else
            m_spans[++last] = m_spans[i];
    }
    // Without the check an empty list would grow to one span.
    if (!m_spans.empty()) m_spans.resize(last + 1);
}

void StyledText::replace(int begin, int end, const QString &text, const TextFormat &format) {
    const auto first = static_cast<std::ptrdiff_t>(split(begin));
    // Splitting at the end comes second because it inserts nothing before first, which therefore
    // stays valid.
    const auto last = static_cast<std::ptrdiff_t>(split(end));
    const int grown = static_cast<int>(text.size()) - (end - begin);
    m_spans.erase(m_spans.begin() + first, m_spans.begin() + last);
    // Replacing 2 to 5 by one character makes grown -2, and the spans behind move by that.
    for (auto span = m_spans.begin() + first; span != m_spans.end(); ++span) span->end += grown;
    if (!text.isEmpty())
        m_spans.insert(m_spans.begin() + first, {begin + static_cast<int>(text.size()), format});
    m_text.replace(begin, end - begin, text);
    join();
}

void StyledText::setFormat(int begin, int end, const TextFormat &format) {
    if (begin >= end) return;
    const size_t first = split(begin), last = split(end);
    for (size_t i = first; i < last; ++i) m_spans[i].format.merge(format);
    join();
}

const TextFormat *StyledText::formatAt(int index) const {
    if (m_spans.empty()) return nullptr;
    const auto span =
        std::find_if(m_spans.begin(), m_spans.end(), [=](const Span &s) { return s.end > index; });
    return span == m_spans.end() ? &m_spans.back().format : &span->format;
}

TextFormat StyledText::commonFormat(int begin, int end) const {
    std::optional<TextFormat> common;
    int from = 0;
    for (const Span &span : m_spans) {
        // An empty range inside a span takes that span's format; on a border between two it
        // matches neither.
        if (from < end && span.end > begin) {
            if (common)
                common->keepCommon(span.format);
            else
                common = span.format;
        }
        from = span.end;
    }
    return common.value_or(TextFormat());
}

} // namespace platform
