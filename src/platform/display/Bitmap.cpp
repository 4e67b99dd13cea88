/*
 * Puts a shared pixel store on show and keeps itself on that store's list, so that a change of the
 * pixels repaints it. Constructor, destructor and later swaps all go through setBitmapData(),
 * which moves the entry from the old store to the new one.
 */
#include "platform/display/Bitmap.h"

#include "platform/display/Canvas.h"

namespace platform {

Bitmap::Bitmap(const Ref<BitmapData> &pixels, bool smoothing)
    : m_smoothing(smoothing) {
    Bitmap::setBitmapData(pixels);
}

Bitmap::~Bitmap() { Bitmap::setBitmapData(nullptr); }

void Bitmap::setBitmapData(const Ref<BitmapData> &pixels) {
    if (pixels == m_pixels) return;
    // Comes before the assignment, while m_pixels still leads to the old store's list.
    if (m_pixels) std::erase(m_pixels->m_bitmaps, this);
    m_pixels = pixels;
    if (m_pixels) m_pixels->m_bitmaps.push_back(this);
    invalidate();
}

void Bitmap::setSmoothing(bool smoothing) {
    if (smoothing == m_smoothing) return;
    m_smoothing = smoothing;
    invalidate();
}

QRectF Bitmap::drawnBounds() const { return m_pixels ? QRectF(m_pixels->rect()) : QRectF(); }

void Bitmap::draw(Canvas &canvas) const {
    if (m_pixels) canvas.drawImage(drawnBounds(), m_pixels->image(), m_smoothing);
}

bool Bitmap::drawnHit(QPointF point) const { return drawnBounds().contains(point); }

} // namespace platform
