#pragma once

namespace mortise {

// On a large screen the stage is shown 6/5, 8/5 or 12/5 as large: there multiples of 5 are whole pixels, and
// edges on them are sharp.
constexpr int WHOLE_PIXELS = 5;

} // namespace mortise
