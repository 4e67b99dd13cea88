#pragma once

namespace b2c {

// The last step: the whole car on a page, its export to the dealer, and its document.
void bindRecap(Context &root);

} // namespace b2c
