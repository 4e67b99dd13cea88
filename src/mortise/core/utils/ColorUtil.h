#pragma once

#include "platform/display/IDisplayObject.h"

namespace mortise {

class ColorUtil {
public:
    static void setColor(const Ref<IDisplayObject> &object, QRgb color); // paints all of it; its alpha stays
    static void resetColor(const Ref<IDisplayObject> &object);           // its own colours, fully opaque
};

} // namespace mortise
