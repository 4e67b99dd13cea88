#pragma once

namespace b2c {

// Colours, rims, upholstery, universes and customizations: a module that the 360° step adds once it has slid
// in. Its menus lie in the application's menu layer, its lists in the left side panel.
void bindToolBox(Context &root);

} // namespace b2c
