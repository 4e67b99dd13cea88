#pragma once

#include "platform/core/Handler.h"

namespace mortise {

// Decodes a picture away from the event loop and comes back on it, with an empty image and the reason when
// the bytes are none.
void decodePicture(const QByteArray &bytes, const Callback<const QImage &, const QString &> &decoded);

} // namespace mortise
