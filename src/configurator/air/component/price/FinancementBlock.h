#pragma once

#include "configurator/air/component/price/IAirFooterPrice.h"

namespace air {

// Of its first line, from its top, in whole pixels.
double baselineOf(const Ref<AirConfiguratorText> &text);

// An arrow and a text after it.
class AirButtonMore : public MortiseSprite {
public:
    void created() override;
    void setText(const QString &markup, double gap = 4);

    const Ref<Bitmap> arrow = MortiseAssetsManager::getInstance().getBitmapById(u"FooterPriceFinanceArrow"_s);
    const Ref<AirConfiguratorText> text = make<AirConfiguratorText>();
};

class FinancementBlock : public MortiseSprite, public virtual IFinancementBlock {
public:
    void init(const Ref<FooterPriceDataVO> &data, const Ref<FooterPriceThemeVO> &theme) override;
    bool initialized() const override { return static_cast<bool>(m_theme); }
    void updateData(const Ref<FooterPriceDataVO> &data, const Ref<FooterPriceThemeVO> &theme = {}) override;
    void validate() override;
    double baseline() const override { return m_amount->y() + baselineOf(m_amount); }
    bool hasLink() const override { return bool(m_link); }

private:
    Ref<FooterPriceThemeVO> m_theme;
    const Ref<AirConfiguratorText> m_amount = make<AirConfiguratorText>();
    const Ref<AirConfiguratorText> m_upperText = make<AirConfiguratorText>();
    Ref<AirButtonMore> m_link; // these two only with a title
    Ref<Bitmap> m_rule;
};

} // namespace air
