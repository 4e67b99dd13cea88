#pragma once

#include "configurator/air/component/form/AirFramedInput.h"

namespace air {

// A field under a finger: frozen, so that the form can be dragged by it, but from a tap until the focus goes.
class AirTouchInput : public AirFramedInput {
public:
    void freeze() override { m_text->freeze(); }
    void unfreeze() override { m_text->unfreeze(); }
    void unfreezeIfFocus() override;

protected:
    AirTouchInput(const QString &id, const QString &hint, QSizeF size, int lines);

private:
    void tapped(MouseEvent &event);
};

class AirTextInput : public AirTouchInput, public virtual IAirTextInput {
public:
    explicit AirTextInput(const QString &id = {}, const QString &defaultValue = {}, int width = 100);

    void setSoftKeyboardType(SoftKeyboardType type) override { m_text->setSoftKeyboardType(type); }
};

// Several lines that wrap. Only the first text and setHtmlText() are markup, whose first link is underlined.
class AirTextArea : public AirTouchInput, public virtual IAirTextArea {
public:
    explicit AirTextArea(const QString &id = {}, const QString &markup = {});

    QString htmlText() const { return stageText()->htmlText(); }
    void setHtmlText(const QString &markup);
};

} // namespace air
