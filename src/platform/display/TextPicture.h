#pragma once

#include "platform/display/Canvas.h"
#include "platform/display/TextLayout.h"

namespace platform {

// Draws a laid-out text, sharp at any scale. From the second drawing at one scale on it keeps the pixels:
// most texts are drawn once, into the picture of their widget, and the others again and again.
class TextPicture {
public:
    // In a box that clips it; what lies outside is never drawn.
    void draw(Canvas &canvas, const TextLayout &text, QPointF origin, const QRectF &box);
    void clear() { *this = {}; } // the text, its place in the box or the box is another

private:
    QImage m_image;
    QPoint m_place; // of the image, in pixels from the box's corner
    double m_scaleX = 0, m_scaleY = 0;
};

} // namespace platform
