#pragma once

namespace platform {

// How often the Clock has called somebody back so far. While nothing moves, this stands still.
qint64 clockWakeUps();

} // namespace platform
