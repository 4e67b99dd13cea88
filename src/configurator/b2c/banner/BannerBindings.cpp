/*
 * Registers the banner's model as a singleton in the root context.
 */
#include "configurator/b2c/banner/BannerBindings.h"

#include "configurator/b2c/banner/InfoBannerModule.h"

namespace b2c {

void bindBanner(Context &root) { root.injector().mapSingleton<B2CEcoBonusModel>(); }

} // namespace b2c
