#pragma once

namespace air {

// The way to the configurator server. No delegate may be asked for before the settings name it.
void bindRemote(Context &root);

} // namespace air
