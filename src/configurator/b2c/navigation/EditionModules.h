#pragma once

#include "configurator/common/core/context/Modules.h"

// The modules that only this edition has; the others stand in Modules.h.
namespace b2c {

class IHomeModule : public virtual IConfiguratorModule {};
class IMyGarageModule : public virtual IConfiguratorModule {};
class IProductPlanModule : public virtual IConfiguratorModule {};
class IInitSettingsModule : public virtual IConfiguratorModule {};

} // namespace b2c
