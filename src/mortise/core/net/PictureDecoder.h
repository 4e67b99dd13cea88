#pragma once

#include "platform/core/Handler.h"

namespace mortise {

// Decodes a picture away from the event loop and comes back on it, with an empty image and the reason when
// the bytes are none, or not all of it. One that is larger than any screen comes smaller.
void decodePicture(const QByteArray &bytes, const Callback<const QImage &, const QString &> &decoded);

bool isCutOff(const QByteArray &bytes); // the connection broke before the end of the picture

// Lets go of pictures where they were decoded: giving their memory back takes about a millisecond each.
void releasePictures(std::vector<QImage> pictures);

} // namespace mortise
