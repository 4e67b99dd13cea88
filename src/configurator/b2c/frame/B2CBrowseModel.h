#pragma once

#include "configurator/air/core/browse/AirBrowseModel.h"

namespace b2c {

// Asks for the step header after a slide, until there is one.
class B2CBrowseModel : public AirBrowseModel {
protected:
    void endSlideLayerAnimation() override;
};

// The showroom's own steps, beside those of every edition.
class ModuleOriginSignature : public AirModuleOriginSignature {
public:
    ModuleOriginSignature();
};

} // namespace b2c
