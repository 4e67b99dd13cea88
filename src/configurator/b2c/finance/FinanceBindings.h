#pragma once

namespace b2c {

// What the car costs a month: the offers, the question before a financed price changes, and the step.
void bindFinance(Context &root);

} // namespace b2c
