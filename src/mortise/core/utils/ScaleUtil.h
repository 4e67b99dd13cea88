#pragma once

#include "platform/display/IDisplayObject.h"

namespace mortise {

class ScaleUtil {
public:
    // Scales the object evenly until it covers the box (fill) or fits inside it, and returns the factor.
    static double scale(const Ref<IDisplayObject> &object, double width, double height, bool fill = true,
                        bool center = false);
};

} // namespace mortise
