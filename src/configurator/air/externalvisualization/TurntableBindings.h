#pragma once

namespace air {

// The car that turns under the finger.
void bindTurntable(Context &root);

} // namespace air
