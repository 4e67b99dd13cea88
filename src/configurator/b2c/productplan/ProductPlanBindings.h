#pragma once

namespace b2c {

// The page on which a model presents itself before it is configured, and the way there.
void bindProductPlan(Context &root);

} // namespace b2c
