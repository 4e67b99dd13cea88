#pragma once

#include "configurator/air/core/view/AirConfiguratorView.h"
#include "platform/display/Symbol.h"

namespace b2c {

// The busy sign: turns around its own origin.
class AirGlobalLoader : public AirConfiguratorView {
public:
    AirGlobalLoader();
    void changeColorMode(bool modelColor); // the current model's colour, or white

private:
    Ref<IDisplayObject> m_segment;
};

} // namespace b2c
