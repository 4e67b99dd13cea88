#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/help/HelpEvents.h"

namespace b2c {

// One drawn explanation. Its origin is the point that it explains.
class IB2CHelpElementView : public virtual IDisplayObjectContainer, public virtual IDisposable {
public:
    virtual void update(const Ref<B2CHelpVO> &help, QRgb color) = 0;
    virtual void display() = 0;
    virtual void hide() = 0; // and leaves its container when it has faded
    virtual bool isShown() const = 0;
};

class B2CHelpElementView : public MortiseSprite, public virtual IB2CHelpElementView {
public:
    B2CHelpElementView();

    void update(const Ref<B2CHelpVO> &help, QRgb color) override;
    void display() override;
    void hide() override;
    bool isShown() const override { return m_isShown; }
    void dispose() override;

private:
    void clicked(MouseEvent &event);
    void placeArrow(const B2CHelpVO &help, QRgb color);
    QSizeF textSize() const; // with its padding
    void placeText(double x, double y);
    void drawGround(QRgb color);

    const Ref<Sprite> m_label = make<Sprite>(); // the text on its ground
    const Ref<AirConfiguratorText> m_text;
    Ref<Bitmap> m_arrow;
    Weak<DisplayObject> m_button;
    QPoint m_padding;
    bool m_isShown = false;
};

} // namespace b2c
