#pragma once

namespace b2c {

// The form on which an installer chooses locale and server, where the packaged settings ask for one.
void bindFirstRun(Context &root);

} // namespace b2c
