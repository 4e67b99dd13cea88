#pragma once

namespace air {

// The configuration in progress, and what the steps share beside it.
void bindModels(Context &root);

} // namespace air
