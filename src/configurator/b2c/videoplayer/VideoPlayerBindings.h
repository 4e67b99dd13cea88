#pragma once

namespace b2c {

// The one player, which shows a film in place of the application.
void bindVideoPlayer(Context &root);

} // namespace b2c
