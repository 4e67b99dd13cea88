#pragma once

#include "configurator/air/component/form/AirInputAbstract.h"
#include "configurator/air/component/form/NativeText.h"

namespace air {

// What all fields to type into share: a white box, a frame that darkens with the focus, and a hint.
class AirFramedInput : public AirInputAbstract, public virtual IAirEditable {
public:
    static constexpr double HEIGHT = 52; // of one line, by density

    QString value() const override { return m_text->text(); }
    void setValue(const QString &text) override;
    void setDefaultValue(const QString &hint) override;
    void setValidateType(const QString &type) override;
    Ref<TextField> stageText() const override { return m_text->stageText(); }

    bool hasFocus() const { return m_text->hasFocus(); }
    void setFocus() override;
    void setReadOnly(); // its text can be selected and copied, no more

    // The frame's; a text is never scaled.
    double width() const override { return m_size.width(); }
    void setWidth(double width) override { resize({width, height()}); }
    double height() const override { return m_size.height(); }
    void setHeight(double height) override { resize({width(), height}); }

protected:
    AirFramedInput(const QString &id, const QString &hint, QSizeF size, int lines);

    void setActive(bool active) override;
    void editAt(MouseEvent &event); // takes the focus, with the caret nearest to the pointer
    void showState();

    const Ref<NativeText> m_text;

private:
    void resize(QSizeF size);

    const Ref<NativeText> m_hint;
    QSizeF m_size;
};

} // namespace air
