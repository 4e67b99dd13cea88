#pragma once

namespace b2cphone {

// The legal text about consumption and CO2.
void bindLegal(Context &root);

} // namespace b2cphone
