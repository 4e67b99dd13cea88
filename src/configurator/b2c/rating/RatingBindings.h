#pragma once

namespace b2c {

// After some days and starts, the recap asks for a rating. Bind it after the start, whose steps it follows.
void bindRating(Context &root);

} // namespace b2c
