#pragma once

namespace b2c {

// The timeline follows the cart, empties it, and leads to where a criterion is chosen.
void mapTimeLineCartCommands(Context &timeline);

} // namespace b2c
