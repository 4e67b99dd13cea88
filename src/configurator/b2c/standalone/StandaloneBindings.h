#pragma once

namespace b2c {

// One module alone, for whoever works on it: the application starts as always, and once it knows the range it
// shows that module with a model of its own, in place of the home screen.
void bindStandalone(Context &root);

QStringList standaloneModuleNames();

} // namespace b2c
