#pragma once

#include <QTextLayout>

#include "platform/display/StyledText.h"

namespace platform {

// A styled text broken into lines. Lines stand on whole pixels; the first begins at the top.
class TextLayout {
public:
    struct Line {
        int begin, length; // without the line break
        double x, y, width, ascent, descent, leading;
        double height() const { return ascent + descent + leading; }

    private:
        friend class TextLayout;
        size_t paragraph;
        int index; // within the paragraph
    };

    // The defaults set every property; the text changes some. Without a wrap width lines end only where the
    // text breaks them. What is being written breaks only where it must, so that no word jumps back.
    TextLayout(const StyledText &text, const TextFormat &defaults, std::optional<double> wrapWidth,
               bool isBeingWritten = false);

    const std::vector<Line> &lines() const { return m_lines; }
    double width() const; // of the widest line, in whole pixels
    double height() const;

    // Places the lines in a box so wide. The side is for paragraphs that name none.
    void align(double width, TextAlign side);

    void draw(QPainter &painter, const std::function<QColor(const QColor &)> &tinted) const;

    int indexAt(QPointF point) const;             // the nearest place between characters
    QRectF caret(int index) const;                // has no width
    QList<QRectF> area(int begin, int end) const; // what a selection covers, a box a line

private:
    struct Paragraph {
        int begin;
        TextFormat format; // of its first character
        std::unique_ptr<QTextLayout> layout;
        double left() const;
    };
    // Glyphs or an underline, seen from the begin of the line; an underline from its baseline.
    struct Run {
        size_t line;
        QGlyphRun glyphs;
        QRgb color;
        QRectF underline;
    };

    Paragraph shape(const StyledText &text, int begin, int end) const;
    void breakLines(size_t paragraph, std::optional<double> wrapWidth, bool isBeingWritten);
    void findRuns() const;
    QTextLine shaped(const Line &line) const;
    const Line &lineOf(int index) const;

    std::vector<StyledText::Span> m_spans; // with the defaults filled in
    std::vector<Paragraph> m_paragraphs;
    std::vector<Line> m_lines;
    mutable std::vector<Run> m_runs; // found at the first drawing
};

} // namespace platform
