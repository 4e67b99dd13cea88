#pragma once

#include "platform/display/DisplayObject.h"
#include "platform/display/TextFormat.h"

namespace platform {

// A block of text: plain or with markup, to show or to edit. Its box has a gutter of 2 pixels on every side.
// Markup knows span, p, font, b, i, u, a, br, li and entities in any letter case; it loads nothing.
class TextField : public DisplayObject {
public:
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
    TextFormat textFormat(int begin = 0,
                          int end = -1) const; // what differs inside the stretch reads as not set
    void setTextFormat(const TextFormat &format, int begin = 0, int end = -1);
    void setTextColor(QRgb color); // over the whole text, whatever its styles say

    AutoSize autoSize() const;
    void setAutoSize(AutoSize mode);
    bool wordWrap() const;
    void setWordWrap(bool wrap); // wrapped text keeps its width and grows in height
    bool multiline() const;
    void setMultiline(bool multiline);

    // Measures of the laid-out text, without gutters.
    double textWidth() const;
    double textHeight() const;
    int numLines() const;
    QString lineText(int line) const;
    int lineOffset(int line) const; // its first character
    struct LineMetrics {
        double x, width, height, ascent, descent, leading;
    };
    LineMetrics lineMetrics(int line) const;

    // Editing.
    bool isEditable() const;
    void setEditable(bool editable);
    bool isSelectable() const;
    void setSelectable(bool selectable);
    void setDisplayAsPassword(bool password);
    void setMaxChars(int count);
    void setRestrict(const QString &allowed); // such as "A-Z 0-9^O"; a null text allows everything
    void setSelection(int begin, int end);
    int caret() const;

protected:
    QRectF drawnBounds() const override;
    void draw(Canvas &canvas) const override;
    bool drawnHit(QPointF point) const override;

private:
    friend class TextInputController;
    struct Private;
    std::unique_ptr<Private> d;
};

} // namespace platform
