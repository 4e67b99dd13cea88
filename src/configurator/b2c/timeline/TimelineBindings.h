#pragma once

namespace b2c {

// The list of what has been chosen, beside the steps.
void bindTimeline(Context &root);

} // namespace b2c
