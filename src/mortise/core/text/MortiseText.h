#pragma once

#include "mortise/core/display/MortiseSprite.h"
#include "platform/display/TextField.h"

namespace mortise {

// A text in a view: markup, styled by a sheet or a format, cut to a number of lines, live or drawn once into
// pixels.
class MortiseText : public MortiseSprite {
public:
    using Align = TextField::AutoSize;

    // Takes the place of the given field, in whole pixels, and the field itself as a child.
    explicit MortiseText(const Ref<TextField> &field = {}, bool multiline = false, Align align = Align::Left,
                         bool interactive = false);

    void changeText(const QString &text, bool upperCase = false, const std::optional<QRgb> &color = {},
                    bool bitmapRender = false);
    // The format counts only for a field without a style sheet; its alignment is always the component's.
    void changeTextByTextFormat(const QString &text, const std::optional<TextFormat> &format = {},
                                bool upperCase = false, const std::optional<QRgb> &color = {},
                                bool bitmapRender = false);

    // Cuts the text to so many lines, with "..." at its end; -1 shows the whole text again.
    virtual void truncate(int lines = -1);

    Ref<TextField> textfield() const { return m_field; }
    Align align() const { return m_align; }
    void setAlign(Align align);
    bool bitmapRender() const { return m_bitmapRender; }
    void setBitmapRender(bool bitmap) { m_bitmapRender = bitmap; } // for a later truncate()
    Ref<StyleSheet> styleSheet() const { return m_field->styleSheet(); }
    void setStyleSheet(const Ref<StyleSheet> &sheet) { m_field->setStyleSheet(sheet); }
    double textWidth() const { return m_field->textWidth(); }
    double textHeight() const { return m_field->textHeight(); }

    // The field's box, in whole pixels: a text is never scaled.
    void setWidth(double width) override { m_field->setWidth(toInt(width)); }
    void setHeight(double height) override { m_field->setHeight(toInt(height)); }
    void setX(double x) override { MortiseSprite::setX(toInt(x)); }
    void setY(double y) override { MortiseSprite::setY(toInt(y)); }

    void dispose() override;

protected:
    void applyFormat(TextFormat format);
    void render(); // shows the field, or a picture of it

    QString m_fullText; // what truncate(-1) brings back
    bool m_truncated = false;

private:
    void dropPicture();

    Ref<TextField> m_field;
    Align m_align;
    Ref<Bitmap> m_picture;
    bool m_bitmapRender = false;
};

} // namespace mortise
