#pragma once

#include "mortise/core/display/MortiseSprite.h"
#include "platform/events/Signal.h"
#include "platform/mvc/MediatorMap.h"

namespace b2c {

// A side panel: takes its content's width, and points with an arrow at what opened it. It moves as a picture.
class OffCanvas : public MortiseSprite {
public:
    enum class Side { Left, Right };

    OffCanvas(Side side, double arrowSize);

    // The content is the sender's; its mediator lives in the sender's map.
    void changeContent(const Ref<IDisplayObject> &content, double arrowY,
                       const Ref<MediatorMap> &mediatorMap);
    void removeContent();

    void display();
    void close();
    bool isOpened() const { return m_isOpened; }
    double transitionProgress() const; // 0 closed, 1 open

    // Each step of a move; true at its end.
    Signal<bool> transitionDisplaySignal() const { return m_displayed; }
    Signal<bool> transitionCloseSignal() const { return m_closed; }

    double width() const override { return m_background->width(); }
    double height() const override { return m_background->height(); }
    void setHeight(double height) override { m_background->setHeight(height); }
    void dispose() override;

private:
    void slide(double to, const Signal<bool> &progress, bool open);
    void placeArrow();

    const Side m_side;
    const Ref<MortiseSprite> m_container = make<MortiseSprite>();
    Ref<Bitmap> m_background;
    const Ref<Shape> m_arrow = make<Shape>();
    const Ref<Bitmap> m_picture = make<Bitmap>();
    Ref<IDisplayObject> m_content;
    Ref<MediatorMap> m_mediatorMap;
    Signal<bool> m_displayed, m_closed;
    bool m_isOpened = false;
};

} // namespace b2c
