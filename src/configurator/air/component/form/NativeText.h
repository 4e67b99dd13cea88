#pragma once

#include "configurator/air/component/form/IForm.h"
#include "mortise/core/display/MortiseSprite.h"
#include "platform/input/SoftKeyboardField.h"

namespace air {

// The device's keyboard came or went. It bubbles from the text that it is for.
class SoftKeyboardEvent : public Event {
public:
    static inline const QString SOFT_KEYBOARD_ACTIVATE = u"softKeyboardActivate"_s;
    static inline const QString SOFT_KEYBOARD_DEACTIVATE = u"softKeyboardDeactivate"_s;

    explicit SoftKeyboardEvent(const QString &type)
        : Event(type, true) {}
};

// The text of a field, joined to the device's keyboard and input method. Whatever else can be set (length,
// allowed characters, password, format) is set on stageText().
class NativeText : public MortiseSprite {
public:
    explicit NativeText(int numberOfLines = 1);
    void created() override;

    const Ref<SoftKeyboardField> &stageText() const { return m_field; }
    QString text() const { return m_field->text(); }
    void setText(const QString &text) { m_field->setText(text); } // never markup
    void setSoftKeyboardType(SoftKeyboardType type);

    // One line stands in the middle of its background; several fill it, inside the margin.
    static double margin();
    void setWidth(double width) override { m_field->setWidth(toInt(width)); }
    void setHeight(double) override {}
    void setHeightBG(double height);

    // Frozen, it is a picture: a finger on it drags the form and selects nothing.
    void freeze() { setLive(false); }
    void unfreeze() { setLive(true); }
    bool hasFocus() const;
    void assignFocus();
    void releaseFocus();
    void selectRange(int anchor, int active) { m_field->setSelection(anchor, active); }

    void dispose() override;

private:
    void setLive(bool live);
    void keyboardChanged();

    const Ref<SoftKeyboardField> m_field = make<SoftKeyboardField>();
    std::unique_ptr<QObject> m_keyboardWatch = std::make_unique<QObject>(); // the connection ends with it
    bool m_hasKeyboard = false;
};

} // namespace air
