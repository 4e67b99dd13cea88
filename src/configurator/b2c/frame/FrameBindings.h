#pragma once

namespace b2c {

// The root view: its layers, side panels, help bubbles and films.
void bindFrame(Context &root);

} // namespace b2c
