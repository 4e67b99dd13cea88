#pragma once

namespace b2c {

// The pop-ins about the application itself: its information, and the question whether to quit.
void bindAppPopins(Context &root);

} // namespace b2c
