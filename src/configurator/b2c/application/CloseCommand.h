#pragma once

namespace b2c {

// Binds what happens when the visitor closes the window.
void bindClosing(Context &root);

} // namespace b2c
