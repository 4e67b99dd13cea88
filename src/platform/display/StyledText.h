#pragma once

#include "platform/display/TextFormat.h"

namespace platform {

// A text and how its stretches look. Lines are parted by "\n"; what concerns a whole paragraph is read from
// the format at its begin.
class StyledText {
public:
    struct Span {
        int end; // and begins where the one before it ends
        TextFormat format;
    };

    const QString &text() const { return m_text; }
    const std::vector<Span> &spans() const { return m_spans; }
    int length() const { return static_cast<int>(m_text.size()); }

    void append(const QString &text, const TextFormat &format);
    void replace(int begin, int end, const QString &text, const TextFormat &format);
    void setFormat(int begin, int end, const TextFormat &format); // merges it over what is there

    const TextFormat *formatAt(int index) const; // none in an empty text; of the last character at the end
    TextFormat commonFormat(int begin, int end) const; // what differs reads as not set

private:
    size_t split(int index); // makes a span begin there; its place
    void join();             // neighbours that look alike

    QString m_text;
    std::vector<Span> m_spans;
};

// Reads markup: span, p, font, b, i, u, a, br, li and entities, in any letter case. Line feeds count as line
// breaks. Tags it doesn't know are left out; "&" and "<" that begin nothing stand for themselves.
StyledText readMarkup(const QString &markup, const TextFormat &format, const StyleSheet *styles = nullptr);

} // namespace platform
