#pragma once

namespace air {

// Back to the first screen: after a fault, or when the visitor has gone.
void bindRestart(Context &root);

} // namespace air
