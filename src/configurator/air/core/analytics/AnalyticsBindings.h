#pragma once

namespace air {

// The web statistics, as far as they tell what was before others change it.
void bindAnalytics(Context &root);

// The pages of the steps: each is told once it was asked for, and before what its opening leads to.
void bindShowroomAnalytics(Context &root);

} // namespace air
