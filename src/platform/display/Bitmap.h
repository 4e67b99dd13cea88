#pragma once

#include "platform/display/BitmapData.h"
#include "platform/display/DisplayObject.h"

namespace platform {

// Shows pixels. It takes no input of its own: a hit goes to its container.
class Bitmap : public DisplayObject {
public:
    explicit Bitmap(const Ref<BitmapData> &pixels = {}, bool smoothing = false);
    ~Bitmap() override;

    Ref<BitmapData> bitmapData() const { return m_pixels; }
    virtual void setBitmapData(const Ref<BitmapData> &pixels);
    bool smoothing() const { return m_smoothing; }
    void setSmoothing(bool smoothing);

protected:
    QRectF drawnBounds() const override;
    void draw(Canvas &canvas) const override;
    bool drawnHit(QPointF point) const override;
    bool isBox() const override { return true; }

private:
    friend class BitmapData;
    Ref<BitmapData> m_pixels;
    bool m_smoothing;
};

} // namespace platform
