#pragma once

#include "configurator/air/component/menu/AirMenuTypes.h"
#include "configurator/air/component/menu/MenuSlide.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "mortise/core/resources/BitmapAsset.h"

namespace air {

// The switch between the car from outside, on top, and from inside. A tap on either button changes the
// choice. Its place and size include the shadow.
class AirMenuVisualizationSlider : public MortiseSprite, public virtual IAirMenuOptionalComponent {
public:
    explicit AirMenuVisualizationSlider(bool selected, double cellWidth = 70, double cellHeight = 70,
                                        QRgb backgroundColor = 0xBBBBBB, int blockColor = -1,
                                        QRgb iconColor = AirColorConst::WHITE,
                                        QRgb selectedIconColor = AirColorConst::WHITE);

    bool selected() const { return m_selected; } // the exterior
    void setSelected(bool selected);             // tells nobody
    const Signal<bool> &selectedSignal() const override { return m_selectedSignal; }

    void open(double seconds = 0.35, double delay = 0) override;                       // never delayed
    void close(double seconds = 0.35, double delay = 0, bool animate = true) override; // always at one pace
    bool isOpened() const override { return m_isOpened; }
    void setOpened(bool opened) { m_isOpened = opened; }

    void setIndicatorColorSelected(int color) override;
    const Ref<BitmapShadowAsset> &background() const { return m_background; }

    void dispose() override;

    bool openFromLeft = true;

private:
    struct Icons {
        Ref<Bitmap> plain, chosen;
    };

    QRectF cell(bool exterior) const;
    Icons addIcons(const QString &symbol, bool exterior, QRgb color, QRgb chosenColor);
    void showIcons();
    void clicked();

    const QSizeF m_cell;
    const Ref<MortiseSprite> m_container = make<MortiseSprite>();
    const Ref<MenuSlide> m_slide = make<MenuSlide>(this, m_container);
    Ref<BitmapShadowAsset> m_background;
    Ref<Bitmap> m_block;
    Icons m_exterior, m_interior;
    bool m_selected, m_isOpened = false;
    Signal<bool> m_selectedSignal;
};

} // namespace air
