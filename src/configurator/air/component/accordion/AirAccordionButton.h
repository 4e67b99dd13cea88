#pragma once

#include "configurator/air/core/model/AirColorConst.h"
#include "mortise/core/display/MortiseSprite.h"

namespace air {

// A window on a strip of two signs: the minus slides down into it, and the plus back up.
class AirPlusIcon : public MortiseSprite {
public:
    explicit AirPlusIcon(int frameHeight = -1);

    void setMinus(bool minus);
    void changeColor(QRgb color) { setColorTransform(ColorTransform::tint(color)); }
    void setFrameHeight(int height);

private:
    const Ref<MortiseSprite> m_strip = make<MortiseSprite>();
    Ref<IDisplayObject> m_minus, m_plus;
    int m_frameHeight = 0;
    bool m_isMinus = false;
};

// The header of an accordion's item: sign, title, hairline.
class AirAccordionButton : public MortiseSprite {
public:
    static constexpr int PADDING_Y = 6;
    static constexpr QRgb COLOR_TEXT = AirColorConst::GREY_MEDIUM;

    // The title is plain text, cut to one line.
    AirAccordionButton(const QString &title, double width, QRgb textColor = COLOR_TEXT,
                       bool withoutIcon = false);

    void setSelected(bool selected);

private:
    Ref<AirPlusIcon> m_icon;
};

} // namespace air
