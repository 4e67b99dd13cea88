#pragma once

namespace b2c {

// Lets every feature bind its classes, singletons, commands and mediators to the root context.
void bindFeatures(Context &root);

} // namespace b2c
