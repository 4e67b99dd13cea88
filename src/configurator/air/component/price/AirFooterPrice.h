/*
 * Holds the parts and the state of a price block that its owner drives from outside. init() builds
 * it; after that new data goes through setFooterPriceVo(), texts and colours through the update
 * methods, and places through validate(), in that order. The signals report taps on the parts and
 * the end of each layout.
 */
#pragma once

#include "configurator/air/component/buttons/IAirTechMentionButton.h"
#include "configurator/air/component/price/FinancementBlock.h"
#include "configurator/air/component/price/IAirPromotion.h"

namespace air {

class AirFooterPrice : public MortiseSprite, public virtual IAirFooterPrice {
public:
    void init(double width, const Ref<FooterPriceDataVO> &data,
              const Ref<FooterPriceThemeVO> &theme) override;
    // init() sets the theme after the data and both blocks, so a theme means that all of them are
    // there.
    bool initialized() const override { return static_cast<bool>(m_theme); }

    Ref<FooterPriceDataVO> footerPriceVo() const override { return m_data; }
    // Only adds and removes parts; their words follow with updateTheme(), their places with
    // validate().
    void setFooterPriceVo(const Ref<FooterPriceDataVO> &data) override;

    // An empty theme keeps the last one. With colorsOnly the legal links keep their words and
    // boxes.
    void updateTheme(const Ref<FooterPriceThemeVO> &theme = {}, bool colorsOnly = false) override;
    void updatePrice(bool colorsOnly = false) override;
    void updateFinancement(bool colorsOnly = false) override;
    void updateName(bool colorsOnly = false) override;
    void updateEquipMotor(bool colorsOnly = false) override;
    void resetFinancement() override;
    void validate() override;

    void showTechMentionButton() override;
    // Belongs to no button until showTechMentionButton() has made one, so ask for it after that.
    Signal<> techMentionButtonUpdateSignal() const override;
    // Null before init(), and a child of this block only while the promotion shows.
    Ref<IDisplayObject> promoPriceBlock() const override { return m_promotion; }

    Signal<> redrawSignal() const override { return m_redraw; }
    Signal<MouseEvent &> priceClickedSignal() const override { return m_priceClicked; }
    Signal<MouseEvent &> infoPriceClickedSignal() const override { return m_infoPriceClicked; }
    Signal<MouseEvent &> financementClickedSignal() const override { return m_financementClicked; }
    Signal<MouseEvent &> legalClickedSignal() const override { return m_legalClicked; }
    Signal<MouseEvent &> financeLegalClickedSignal() const override { return m_financeLegalClicked; }

    // The width that it was given, wherever its texts end.
    double width() const override { return m_width; }
    void dispose() override;

private:
    using Text = Ref<AirConfiguratorText>;

    double column() const { return m_width / 2; }
    // Reads m_data, so it can't be asked before setFooterPriceVo().
    bool promotionIsShown() const { return m_data->promoAvailable && m_data->promoVisible; }
    void setShown(const Ref<IDisplayObject> &part, bool shown);
    void tellClicks(const Ref<IDisplayObject> &part, const Signal<MouseEvent &> &signal);
    void updateLegalLink(const Text &link, const QString &text, const AirConfiguratorTextVO &style,
                         bool colorsOnly);
    void showOffer(bool hasMonthlyPayment);
    void placeFinancement();
    // Where its column begins.
    double placePrice(double top);
    double placePromotion(double top);
    // Measures the text of m_financeLegal, which has to be fitted before.
    double termsX(double priceX) const;
    double placeCar(double top, double priceX); // where it ends

    double m_width = 0;
    Ref<FooterPriceDataVO> m_data;
    Ref<FooterPriceThemeVO> m_theme;

    const Text m_modelName = make<AirConfiguratorText>(nullptr, true);
    const Text m_equipMotor = make<AirConfiguratorText>(nullptr, true);
    const Text m_price = make<AirConfiguratorText>();
    const Text m_tax = make<AirConfiguratorText>(nullptr, true);
    const Text m_rent = make<AirConfiguratorText>(nullptr, true);
    const Text m_legal = make<AirConfiguratorText>(nullptr, true);
    const Text m_financeLegal = make<AirConfiguratorText>(nullptr, true);
    const Ref<AirButtonMore> m_more = make<AirButtonMore>();
    // This and the promotion are made by init(), the button after them only by
    // showTechMentionButton().
    Ref<IFinancementBlock> m_financement;
    Ref<IAirPromotionBlocPrice> m_promotion;
    Ref<IAirTechMentionButton> m_techMention;

    Signal<> m_redraw;
    Signal<MouseEvent &> m_priceClicked, m_infoPriceClicked, m_financementClicked;
    Signal<MouseEvent &> m_legalClicked, m_financeLegalClicked;
};

} // namespace air
