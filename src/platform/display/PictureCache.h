#pragma once

#include <QImage>

#include "platform/display/ColorTransform.h"

namespace platform {

// Pictures as they are painted, scaled and recoloured, are kept from the second time on: what moves or
// changes at every frame is not worth it, and what stays is then a plain copy.
namespace PictureCache {

// The picture in this size, when it is known. Otherwise empty: it is cheaper to scale the part that shows.
QImage scaled(const QImage &image, QSize size);
// The picture, or a reduced one that is still at least this large. Painting it smaller then skips no pixels.
QImage reduced(const QImage &image, QSizeF size);
QImage recolored(const QImage &image, const ColorTransform &color);
void forget(const QImage &image); // it will not be painted again
void clear();                     // it never holds more than 64 MB

} // namespace PictureCache

} // namespace platform
