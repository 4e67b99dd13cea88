/*
 * Scales by the larger or the smaller ratio: 100 by 50 in a box of 200 by 200 has 2 and 4, so it
 * fills at 400 by 200 and fits at 200 by 100.
 */
#include "mortise/core/utils/ScaleUtil.h"

namespace mortise {

double ScaleUtil::scale(const Ref<IDisplayObject> &object, double width, double height, bool fill,
                        bool center) {
    const double byWidth = width / object->width(), byHeight = height / object->height();
    const double factor = fill ? std::max(byWidth, byHeight) : std::min(byWidth, byHeight);
    // Both sizes are worked out before either is set.
    const double newWidth = object->width() * factor, newHeight = object->height() * factor;
    object->setWidth(newWidth);
    object->setHeight(newHeight);
    if (center) {
        object->setX(half(width - newWidth));
        object->setY(half(height - newHeight));
    }
    return factor;
}

} // namespace mortise
