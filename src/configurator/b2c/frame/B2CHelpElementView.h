#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/help/HelpEvents.h"

namespace b2c {

// One drawn explanation. Its origin is the point that it explains.
class B2CHelpElementView : public MortiseSprite {
public:
    B2CHelpElementView();

    void update(const Ref<B2CHelpVO> &help, QRgb color);
    void display();
    void hide(); // and leaves its container when it has faded
    bool isShown() const { return m_isShown; }
    void dispose() override;

private:
    void placeArrow(const B2CHelpVO &help, QRgb color);
    QSizeF textSize() const; // with its padding
    void placeText(double x, double y);
    void drawGround(QRgb color);

    const Ref<AirConfiguratorText> m_text;
    Ref<Bitmap> m_arrow;
    QPoint m_padding;
    bool m_isShown = false;
};

} // namespace b2c
