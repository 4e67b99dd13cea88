#pragma once

#include <QImage>
#include <QString>

namespace demo::car {

// Capitals, digits, "_" and "/" drawn with a round pen: the pictures need no fonts, so they look the same
// everywhere. x and y count in dots from the text's upper left corner; a character is 5 by 7 and takes 6
// across. Returns how far inside the pen's stroke a point lies, in dots; negative outside.
float inked(const QString &text, float x, float y);

void writeLabel(QImage &image, const QString &text);

} // namespace demo::car
