#pragma once

#include "platform/display/DisplayObjectContainer.h"
#include "platform/display/Graphics.h"

namespace platform {

// A drawing without children. Like a bitmap it takes no input of its own.
class Shape : public DisplayObject {
public:
    virtual Graphics &graphics() { return m_graphics; }

protected:
    QRectF drawnBounds() const override { return m_graphics.bounds(); }
    void draw(Canvas &canvas) const override { m_graphics.draw(canvas); }
    bool drawnHit(QPointF point) const override { return m_graphics.hit(point); }
    bool isBox() const override { return m_graphics.isBox(); }

private:
    Graphics m_graphics{*this};
};

// A container with a drawing of its own underneath, which takes input.
class Sprite : public DisplayObjectContainer {
public:
    virtual Graphics &graphics() { return m_graphics; }

    virtual bool buttonMode() const { return m_buttonMode; } // shows the hand over it
    virtual void setButtonMode(bool button) { m_buttonMode = button; }

    // Follows the pointer, within bounds given in the parent's coordinates.
    void startDrag(bool lockCenter = false, const std::optional<QRectF> &bounds = {});
    void stopDrag();

protected:
    QRectF drawnBounds() const override { return m_graphics.bounds(); }
    void draw(Canvas &canvas) const override { m_graphics.draw(canvas); }
    bool drawnHit(QPointF point) const override { return m_graphics.hit(point); }
    bool isBox() const override { return m_graphics.isBox(); }

private:
    Graphics m_graphics{*this};
    bool m_buttonMode = false;
};

} // namespace platform
