#pragma once

#include "platform/display/TextField.h"
#include "platform/events/Signal.h"

namespace air {

struct AirRecapFormType {
    static inline const QString TEXT_INPUT = u"TEXTINPUT"_s;
    static inline const QString TEXT_AREA = u"TEXTAREA"_s;
    static inline const QString COMBOBOX = u"COMBOBOX"_s;
    static inline const QString LABEL = u"LABEL"_s;
};

struct AirRecapFormSize {
    static inline const QString MEDIUM = u"MEDIUM"_s;
    static inline const QString LARGE = u"LARGE"_s;
};

// What the form checks; a field never does.
struct AirRecapFormValidateType {
    static inline const QString EMAIL = u"EMAIL"_s;
    static inline const QString TEXT = u"TEXT"_s; // more than white space
    static inline const QString NONE = u"NONE"_s;
};

enum class SoftKeyboardType { Default, Email, Number, Url };

// Any field of a form, so that a form can read, check, grey out and freeze all of its fields alike.
class IForm : public virtual IDisplayObject, public virtual IDisposable {
public:
    virtual QString id() const = 0;
    virtual QString value() const = 0;
    virtual void setValue(const QString &value) = 0;
    virtual QString type() const = 0; // an AirRecapFormType
    virtual void setType(const QString &type) = 0;
    virtual QString validateType() const = 0; // an AirRecapFormValidateType
    virtual void setValidateType(const QString &type) = 0;
    virtual bool isRequired() const = 0;
    virtual void setRequired(bool required) = 0;

    // A frozen field is a picture of its text. A form freezes all when it begins to scroll, and at the end
    // calls unfreezeIfFocus() on all.
    virtual void freeze() = 0;
    virtual void unfreeze() = 0;
    virtual void unfreezeIfFocus() = 0;
    virtual void refreshStageText() = 0;
    virtual Signal<> needScrollSignal() const = 0; // the owner's: fields only keep it
    virtual void setNeedScrollSignal(const Signal<> &signal) = 0;
    virtual Ref<TextField> stageText() const = 0; // what is typed into, if anything

    virtual void deactivate() = 0; // grey, and deaf to input
    virtual void activate() = 0;
    virtual bool isEnabled() const = 0;
};

// A field to type into. Its value is plain text. Changes, keys and the focus bubble through it.
class IAirEditable : public virtual IForm {
public:
    virtual void setDefaultValue(const QString &hint) = 0; // shown while it is empty; never its value
    virtual void setFocus() = 0;                           // nothing off the stage
};

class IAirTextInput : public virtual IAirEditable {
public:
    virtual void setSoftKeyboardType(SoftKeyboardType type) = 0;
};

class IAirTextArea : public virtual IAirEditable {};

// A caption, whose value is markup. Colour and style count from the next value on.
class IAirLabel : public virtual IForm {
public:
    virtual void setColor(QRgb color) = 0;
    virtual void setStyle(const QString &style) = 0;
};

} // namespace air
