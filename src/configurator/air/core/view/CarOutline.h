#pragma once

#include "platform/display/Bitmap.h"
#include "platform/display/Sprite.h"

namespace air {

// The shape of a car in the middle of a box, where its picture can't come. Fingers go through it.
class CarOutline : public Sprite {
public:
    explicit CarOutline(QSizeF box);

    static Ref<Bitmap> picture(QSizeF size); // for those who take pictures only; it has no ground
};

} // namespace air
