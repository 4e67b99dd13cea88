/*
 * Makes the factory answer requests for IHomeModule with the B2C home module.
 */
#include "configurator/b2c/home/HomeBindings.h"

#include "configurator/b2c/home/B2CHomeModule.h"

namespace b2c {

void bindHome(Context &) { MortiseFactory::getInstance().setClass<IHomeModule, B2CHomeModule>(); }

} // namespace b2c
