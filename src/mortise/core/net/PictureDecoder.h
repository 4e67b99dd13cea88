#pragma once

#include <QImage>

#include "platform/core/Handler.h"

namespace mortise {

// Decodes a picture away from the event loop and comes back on it, with an empty image and the reason when
// the bytes are none, or not all of it. One that has more pixels than its place, or than any screen, comes
// smaller.
void decodePicture(const QByteArray &bytes, const Callback<const QImage &, const QString &> &decoded,
                   QSize place = {});

// Looks only whether they are a picture, and all of it. The reason is empty when they are.
void checkPicture(const QByteArray &bytes, const Callback<const QString &> &checked);

bool isCutOff(const QByteArray &bytes); // the connection broke before the end of the picture

// For pictures that are kept as they came, which takes a tenth of the memory or less, and are decoded when
// somebody looks at them. That is a matter of milliseconds as long as the pixels have a place already: an
// earlier picture of the same size, which nobody else holds.
QImage decodeNow(const QByteArray &bytes, QImage former = {});

} // namespace mortise
