#pragma once

namespace air {

// The showroom's display player.
void bindProjection(Context &root);

} // namespace air
