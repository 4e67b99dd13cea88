/*
 * Finds the button that a tap presses by climbing from an object through its parents to the
 * nearest sprite in button mode.
 */
#include "platform/input/Taps.h"

#include "platform/display/Sprite.h"

namespace platform {

static bool isButton(const Ref<DisplayObjectContainer> &object) {
    const auto sprite = object.as<Sprite>();
    return sprite && sprite->buttonMode();
}

Ref<DisplayObjectContainer> buttonAround(const Ref<DisplayObjectContainer> &object) {
    Ref<DisplayObjectContainer> outer = object;
    while (outer && !isButton(outer)) outer = outer->parent();
    return outer;
}

} // namespace platform
