#pragma once

#include "platform/display/Sprite.h"

namespace air {

// A sentence in the middle of the screen, readable over any picture. Fingers go through it.
Ref<Sprite> makePictureNotice(const QString &textKey);

} // namespace air
