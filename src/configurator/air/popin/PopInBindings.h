#pragma once

namespace air {

// The frames that questions and messages are shown in.
void bindPopIn(Context &root);

} // namespace air
