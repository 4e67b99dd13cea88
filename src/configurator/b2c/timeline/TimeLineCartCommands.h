#pragma once

namespace b2c {

// The timeline follows the cart, and empties it. EDIT_ITEM leads to where a criterion is chosen; no view of
// today sends it.
void mapTimeLineCartCommands(Context &timeline);

} // namespace b2c
