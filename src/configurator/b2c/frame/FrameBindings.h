#pragma once

namespace b2c {

// The root view: its layers, side panels, help bubbles and films.
void bindFrameClasses(); // before the root view is made, which asks for them
void bindFrame(Context &root);

} // namespace b2c
