#pragma once

#include "platform/display/Sprite.h"

namespace air {

// A sentence below the header and its banner, readable over any picture and clear of the car. Fingers go
// through it.
Ref<Sprite> makePictureNotice(const QString &textKey);

} // namespace air
