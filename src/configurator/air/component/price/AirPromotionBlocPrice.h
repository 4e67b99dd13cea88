/*
 * Declares the promoted price block and the promotion tag, both sprites that stand behind an
 * interface. Their setters change texts, and for the block's optional lines the child list too,
 * but place nothing; a caller sets what it needs and then calls layout(). build() has to run
 * before that, since it adds the lasting children and, for the tag, creates the backgrounds and
 * the icon.
 */
#pragma once

#include "configurator/air/component/price/IAirPromotion.h"
#include "configurator/air/component/text/AirConfiguratorText.h"

namespace air {

class AirPromotionBlocPrice : public MortiseSprite, public virtual IAirPromotionBlocPrice {
public:
    void build() override;
    void setMinWidth(double width) override { m_minWidth = toInt(width); }

    void setPriceLabel(const QString &markup) override { setLine(m_label, markup); }
    void setPriceValue(const QString &markup) override { m_price->changeText(markup); }
    void setPriceWithoutPromo(const QString &markup) override { setLine(m_formerPrice, markup); }
    void setPromoValue(const QString &markup) override { setLine(m_discount, markup); }
    void setPriceTax(const QString &markup) override { m_tax->changeText(markup); }
    void layout() override;

private:
    void setLine(const Ref<AirConfiguratorText> &line, const QString &markup);
    // Places the lines on the way; the width is that of the widest line without margins, the
    // height the bottom of the last one.
    QSizeF stackLines(); // what they take
    void drawFrame(QSizeF size, std::optional<double> separatorX = {});

    const Ref<AirConfiguratorText> m_label = make<AirConfiguratorText>();
    const Ref<AirConfiguratorText> m_price = make<AirConfiguratorText>();
    const Ref<AirConfiguratorText> m_formerPrice = make<AirConfiguratorText>();
    const Ref<AirConfiguratorText> m_discount = make<AirConfiguratorText>();
    const Ref<AirConfiguratorText> m_tax = make<AirConfiguratorText>(nullptr, true);
    double m_minWidth = 150;
};

class AirPromoTagLabel : public MortiseSprite, public virtual IAirPromoTagLabel {
public:
    void build(QRgb color) override;
    void setText(const QString &markup) override { m_label->changeText(markup); }
    void layout() override;
    int widthBg() const override { return toInt(m_background->width()); }
    void dispose() override;

private:
    void pressed();
    void released();

    // Null until build(), so layout() and widthBg() have to wait for it.
    Ref<Bitmap> m_background, m_pressedBackground;
    const Ref<AirConfiguratorText> m_label = make<AirConfiguratorText>();
    Ref<IDisplayObject> m_icon;
};

} // namespace air
