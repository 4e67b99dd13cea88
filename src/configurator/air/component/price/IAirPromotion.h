#pragma once

#include "configurator/air/core/model/AirColorConst.h"
#include "mortise/core/display/MortiseSprite.h"

namespace air {

constexpr double TAX_ROOM = 120; // by density: a mention of the tax that needs more wraps

// A promoted price in a frame, with the former price and the discount. build() comes first; the texts are
// markup, and nothing moves before layout().
class IAirPromotionBlocPrice : public virtual IDisplayObject {
public:
    virtual void build() = 0;
    virtual void setMinWidth(double width) = 0;

    virtual void setPriceValue(const QString &markup) = 0;
    // The lines above and below it; there is none for an empty text.
    virtual void setPriceLabel(const QString &markup) = 0;
    virtual void setPriceWithoutPromo(const QString &markup) = 0;
    virtual void setPromoValue(const QString &markup) = 0;
    virtual void setPriceTax(const QString &markup) = 0;
    virtual void layout() = 0;

    QRgb colorBackground = 0xF4F4F4, colorBorder = AirColorConst::BLACK;
    double alphaBackground = 0;
};

struct AirPromotionBlocPriceHelper {
    // Words the block and lays it out: amounts in the main colour, labels and frame in the second.
    static void setBlocPrice(IAirPromotionBlocPrice &block, const QString &priceLabel, const QString &price,
                             const QString &priceWithoutPromo, const QString &promoValue, QRgb mainColor,
                             QRgb secondColor, double backgroundAlpha = 0);
};

// A small coloured tag that marks a promotion. Whoever shows it listens to its clicks.
class IAirPromoTagLabel : public virtual IDisplayObject, public virtual IDisposable {
public:
    virtual void build(QRgb color) = 0;
    virtual void setText(const QString &markup) = 0;
    virtual void layout() = 0;
    virtual int widthBg() const = 0;
};

} // namespace air
