/*
 * Keeps a press within the field: the touch event goes no further, so the form isn't dragged by
 * it, and the mouse press places the caret.
 */
#include "configurator/air/component/form/AirDesktopTextInput.h"

namespace air {

AirDesktopTextInput::AirDesktopTextInput(const QString &id, const QString &defaultValue, int width, int lines)
    : AirFramedInput(id, defaultValue, QSizeF(width, HEIGHT), lines) {
    addEventListener(TouchEvent::TOUCH_BEGIN,
                     Handler{this, [](Event &event) { event.stopImmediatePropagation(); }});
    addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, &AirDesktopTextInput::editAt});
}

} // namespace air
