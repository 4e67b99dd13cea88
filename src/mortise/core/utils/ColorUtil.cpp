/*
 * Tints an object by replacing its colour transform. Both alpha values are carried over from the
 * old one, so a half-transparent object stays half-transparent.
 */
#include "mortise/core/utils/ColorUtil.h"

namespace mortise {

void ColorUtil::setColor(const Ref<IDisplayObject> &object, QRgb color) {
    const ColorTransform before = object->colorTransform();
    ColorTransform tint = ColorTransform::tint(color);
    tint.alpha = before.alpha;
    tint.alphaOffset = before.alphaOffset;
    object->setColorTransform(tint);
}

void ColorUtil::resetColor(const Ref<IDisplayObject> &object) { object->setColorTransform({}); }

} // namespace mortise
