#pragma once

namespace air {

// The pictures of the car: where they come from, and which are loaded when.
void bindPictures(Context &root);

} // namespace air
