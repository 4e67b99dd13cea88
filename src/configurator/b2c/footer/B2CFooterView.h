#pragma once

#include "configurator/air/component/price/IAirFooterPrice.h"
#include "configurator/b2c/footer/HorizontalBarWrapper.h"

namespace b2c {

// The price block above the lead bar. It slides inside its module, which stays where the step has put it.
class B2CFooterView : public MortiseSprite {
public:
    // Makes both parts, or brings them up to date.
    void setUp(const ICommonFooterModel &model, const Ref<FooterPriceDataVO> &data,
               const Ref<FooterPriceThemeVO> &theme);
    const Ref<IAirFooterPrice> &footerPrice() const { return m_price; }
    const Ref<B2CHorizontalBarWrapper> &leadBar() const { return m_bar; }

    void showLeads(const ICommonFooterModel &model);
    void pin(const ICommonFooterModel &model);
    void setPriceVisible(bool visible);
    void showGradient(double depth); // the shade that white words stand on
    void hideGradient();
    void updateFooterPriceData(const Ref<FooterPriceDataVO> &data);
    void updateFooterPriceTheme(const Ref<FooterPriceThemeVO> &theme);
    void updateFooterFinancement();
    void resetFooterFinancement();

    // A slide that another one replaces, or that is reset, never completes.
    void hideTop(const Callback<> &complete);
    void hideBottom(const Callback<> &complete);
    void resetAnimationPosition();

    double height() const override;

private:
    void validate();
    double left() const;
    void drawGradient();

    const Ref<Sprite> m_gradient = make<Sprite>();
    const Ref<IAirFooterPrice> m_price = MortiseFactory::getInstance().getImplementation<IAirFooterPrice>();
    const Ref<B2CHorizontalBarWrapper> m_bar = make<B2CHorizontalBarWrapper>();
    ICommonFooterModel::Pin m_pin = ICommonFooterModel::Pin::Bottom;
    double m_width = 0;
};

} // namespace b2c
