#pragma once

#include "platform/display/Bitmap.h"
#include "platform/display/Sprite.h"
#include "platform/events/Signal.h"

namespace mortise {

// The base of every view and widget: a sprite that can be disposed. Interfaces of views that can be disposed
// inherit IDisposable virtually too.
class MortiseSprite : public Sprite, public virtual IDisposable {
public:
    // Removes its children, first to last, and disposes those that can be. It frees no pixels, and stays in
    // its own parent. A subclass lets go of what it owns, then calls this.
    void dispose() override;

    static void disposeBitmap(const Ref<Bitmap> &bitmap); // frees the pixels; the bitmap stays, empty
    template <class... Args> static void disposeSignal(const Signal<Args...> &signal) { signal.removeAll(); }
};

} // namespace mortise
