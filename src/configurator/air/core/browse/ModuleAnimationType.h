#pragma once

#include "configurator/air/core/browse/AirModuleOrigin.h"

namespace air {

// From where the next module enters the screen.
ENUMERATION(SlideAnimationType, FROM_BOTTOM, FROM_TOP, FROM_RIGHT, FROM_LEFT, FADE_IN);

class IAirModuleAnimationType : public virtual Object {
public:
    virtual SlideAnimationType getAnimationType(AirModuleOrigin previous, AirModuleOrigin next) const = 0;
};

// The steps stand side by side in the order in which a visitor takes them; the recap lies below them.
class ModuleAnimationType : public IAirModuleAnimationType {
public:
    SlideAnimationType getAnimationType(AirModuleOrigin previous, AirModuleOrigin next) const override;
};

} // namespace air
