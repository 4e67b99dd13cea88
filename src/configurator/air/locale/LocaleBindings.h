#pragma once

namespace air {

// The language: its texts, and what the server knows of it.
void bindLocale(Context &root);

} // namespace air
