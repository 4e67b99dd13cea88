#pragma once

#include "platform/display/DisplayObject.h"
#include "platform/display/TextFormat.h"

namespace platform {

// A block of text: plain or with markup, to show or to edit. Its box has a gutter of 2 pixels on every side.
// Markup knows span, p, font, b, i, u, a, br, li and entities in any letter case; it loads nothing.
class TextField : public DisplayObject {
public:
    // Whether the box takes the size of the text, and on which side shorter lines stand that name none
    // themselves. The box grows to the right and downwards from its place.
    enum class AutoSize { None, Left, Center, Right };
    static constexpr double GUTTER = 2;

    TextField();
    ~TextField() override;

    // The box. Unlike other objects', its size is a layout size: writing it never scales.
    double width() const override;
    void setWidth(double width) override;
    double height() const override;
    void setHeight(double height) override;

    QString text() const; // without markup, lines parted by "\n"
    void setText(const QString &text);
    QString htmlText() const; // as it was set
    void setHtmlText(const QString &html);
    void appendText(const QString &text);

    Ref<StyleSheet> styleSheet() const;
    void setStyleSheet(const Ref<StyleSheet> &sheet);
    TextFormat defaultTextFormat() const;
    void setDefaultTextFormat(const TextFormat &format); // for text set from now on
    // Of a stretch, or of everything from a place on. What differs inside it reads as not set.
    TextFormat textFormat(int begin = 0, int end = -1) const;
    void setTextFormat(const TextFormat &format, int begin = 0, int end = -1);
    void setTextColor(QRgb color); // over the whole text, whatever its styles say

    AutoSize autoSize() const;
    void setAutoSize(AutoSize mode);
    bool wordWrap() const;
    void setWordWrap(bool wrap); // wrapped text keeps its width and grows in height
    bool multiline() const;
    void setMultiline(bool multiline); // whether typing can begin a new line

    // Measures of the laid-out text, without gutters. An empty text measures 0.
    double textWidth() const;
    double textHeight() const;
    int numLines() const;
    QString lineText(int line) const; // without the line break
    int lineOffset(int line) const;   // its first character
    struct LineMetrics {
        double x, width, height, ascent, descent, leading;
    };
    LineMetrics lineMetrics(int line) const;

    // What the user may do. TextInputController does it.
    bool isEditable() const;
    void setEditable(bool editable);
    bool isSelectable() const; // what one can edit always is
    void setSelectable(bool selectable);
    bool isMouseWheelEnabled() const; // scrolls text that is longer than its box
    void setMouseWheelEnabled(bool enabled);
    bool displayAsPassword() const;
    void setDisplayAsPassword(bool password);
    int maxChars() const; // 0: no limit
    void setMaxChars(int count);
    // The characters that can be typed, such as "A-Z 0-9^O"; a null text allows everything.
    QString restrict() const;
    void setRestrict(const QString &allowed);
    int tabIndex() const; // the tab key goes through the fields in this order, leaving out those with -1
    void setTabIndex(int index);

    // The selection runs from the anchor to the caret, in either direction.
    int anchor() const;
    int caret() const;
    void setSelection(int anchor, int caret);
    QString selectedText() const;
    void replaceSelectedText(const QString &text);
    bool isTyped() const; // changed by hand since it was set
    void setTyped(bool typed);
    void setComposition(const QString &text, int caret); // typed, not yet accepted; shown at the caret
    bool isBlank() const;                                // nothing shows, also nothing that is being composed
    void showCaret(bool shown);
    QRectF caretBox() const;
    int indexAt(QPointF point) const; // the place between characters nearest to it
    void scrollBy(int lines);

protected:
    QRectF drawnBounds() const override;
    void draw(Canvas &canvas) const override;
    bool drawnHit(QPointF point) const override;

private:
    struct Private;
    void changed(); // the text needs a new layout

    std::unique_ptr<Private> d;
};

} // namespace platform
