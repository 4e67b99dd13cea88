/*
 * Empties a sprite child by child, and frees a bitmap's pixels on request.
 */
#include "mortise/core/display/MortiseSprite.h"

namespace mortise {

void MortiseSprite::dispose() {
    // The count is read anew each round, since disposing a child may change the list.
    while (numChildren() > 0)
        if (const auto child = removeChildAt(0).as<IDisposable>()) child->dispose();
    IDisposable::dispose();
}

void MortiseSprite::disposeBitmap(const Ref<Bitmap> &bitmap) {
    if (!bitmap || !bitmap->bitmapData()) return;
    bitmap->bitmapData()->dispose();
    bitmap->setBitmapData(nullptr);
}

} // namespace mortise
