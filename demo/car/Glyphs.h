#pragma once

#include <QImage>
#include <QString>

namespace demo::car {

// Capitals, digits and "_" on a raster of 5 by 7: the pictures need no fonts, so they look the same
// everywhere. x and y count in dots from the text's upper left corner; a character takes 6 across.
bool isInked(const QString &text, float x, float y);

void writeLabel(QImage &image, const QString &text);

} // namespace demo::car
