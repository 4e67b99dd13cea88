#pragma once

namespace b2c {

// Binds what happens when the visitor closes the window.
void bindClosing(Context &root);
bool isClosing(); // until the window has gone, or stays after all

// The same, but nothing holds it up for longer than a few seconds.
void endApplication(Context &root);

} // namespace b2c
