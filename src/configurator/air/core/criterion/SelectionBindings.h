#pragma once

namespace air {

// From a tap on a criterion to the changed cart.
void bindSelection(Context &root);

} // namespace air
