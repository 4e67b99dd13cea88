#pragma once

namespace b2cphone {

// Opening a configuration, by its model or by its link.
void bindOpening(Context &root);

} // namespace b2cphone
