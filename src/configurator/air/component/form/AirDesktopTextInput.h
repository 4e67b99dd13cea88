#pragma once

#include "configurator/air/component/form/AirFramedInput.h"

namespace air {

// A field under a mouse: always live, and a drag in it selects text instead of scrolling the form.
class AirDesktopTextInput : public AirFramedInput, public virtual IAirTextInput {
public:
    explicit AirDesktopTextInput(const QString &id = {}, const QString &defaultValue = {}, int width = 100)
        : AirDesktopTextInput(id, defaultValue, width, 1) {}

    void setSoftKeyboardType(SoftKeyboardType) override {}

protected:
    AirDesktopTextInput(const QString &id, const QString &defaultValue, int width, int lines);
};

// The same with several lines; its owner gives it a height.
class AirDesktopTextArea : public AirDesktopTextInput, public virtual IAirTextArea {
public:
    explicit AirDesktopTextArea(const QString &id = {}, const QString &defaultValue = {}, int width = 100)
        : AirDesktopTextInput(id, defaultValue, width, 2) {
        stageText()->setWordWrap(true);
    }
};

} // namespace air
