#pragma once

namespace air {

// The help overlay, which opens on FAQEvent::SHOW.
void bindFAQ(Context &root);

} // namespace air
