#pragma once

#include "mortise/core/display/MortiseSprite.h"

namespace air {

// A layer of the application as others see it: a place to put views into.
class IAirViewLayer : public virtual IDisplayObjectContainer, public virtual IDisposable {};

// A container that takes no input itself: a tap beside its children reaches what lies below.
class AirViewLayer : public MortiseSprite, public virtual IAirViewLayer {
public:
    AirViewLayer() { setMouseEnabled(false); }
};

} // namespace air
