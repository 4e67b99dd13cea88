#pragma once

namespace b2c {

// The showroom's salespeople and dealer code, and the screens that edit them. Desktops and Android only.
void bindVendorManager(Context &root);

} // namespace b2c
