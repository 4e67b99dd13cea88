/*
 * Declares the side panel: a container with background, arrow and content, and a bitmap that
 * replaces it during a slide. The owner builds it, sets its content and then displays or closes
 * it, following the signals. The back key only sends a request to close, and the owner has to
 * answer it with close().
 */
#pragma once

#include "configurator/air/core/view/IBackKeyTarget.h"
#include "configurator/b2c/frame/IOffCanvas.h"
#include "mortise/core/display/MortiseSprite.h"
#include "platform/input/InputEvents.h"

namespace b2c {

// It moves as a picture.
class OffCanvas : public MortiseSprite, public virtual IOffCanvas, public IBackKeyTarget {
public:
    void build(Side side, double arrowSize) override;
    void changeContent(const Ref<IDisplayObject> &content, double arrowY,
                       const Ref<MediatorMap> &mediatorMap) override;
    void removeContent() override;

    void display() override;
    void close() override;
    bool isOpened() const override { return m_isOpened; }
    double transitionProgress() const override;
    Signal<bool> transitionDisplaySignal() const override { return m_displayed; }
    Signal<bool> transitionCloseSignal() const override { return m_closed; }
    Signal<> closeAskedSignal() const override { return m_closeAsked; }
    bool takeBackKey() override;
    bool isOpen() const override { return m_isOpened; }

    // The arrow is not counted, though it sticks out.
    double width() const override { return m_background->width(); }
    double height() const override { return m_background->height(); }
    void setHeight(double height) override { m_background->setHeight(height); }
    void dispose() override;

private:
    void slide(double to, const Signal<bool> &progress, bool open);
    void placeArrow();

    Side m_side = Side::Left;
    const Ref<MortiseSprite> m_container = make<MortiseSprite>();
    // Null until build(), so size and places cannot be asked for earlier.
    Ref<Bitmap> m_background;
    const Ref<Shape> m_arrow = make<Shape>();
    // On the display list only during a slide; its x keeps the last place reached.
    const Ref<Bitmap> m_picture = make<Bitmap>();
    Ref<IDisplayObject> m_content;
    Ref<MediatorMap> m_mediatorMap;
    Signal<bool> m_displayed, m_closed;
    Signal<> m_closeAsked;
    // Changes when a slide starts, not when it ends.
    bool m_isOpened = false;
};

} // namespace b2c
