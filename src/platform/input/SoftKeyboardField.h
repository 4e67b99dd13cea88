#pragma once

#include <QLocale>

#include "platform/display/TextField.h"

namespace platform {

// A text field that says which keyboard it wants, on a device that draws one.
class SoftKeyboardField : public TextField {
public:
    Qt::InputMethodHints hints;
    Qt::EnterKeyType returnKey = Qt::EnterKeyDefault;
    QLocale locale;
};

} // namespace platform
