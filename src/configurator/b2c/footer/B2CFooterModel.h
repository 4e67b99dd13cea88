#pragma once

#include "configurator/air/core/help/AirHintModel.h"
#include "configurator/b2c/footer/CommonFooterModel.h"
#include "configurator/b2c/footer/FooterEvents.h"
#include "configurator/b2c/footer/FooterPriceDataModel.h"

namespace b2c {

// The one footer: its lead bar, and the words and colours of its price block. It tells every change with a
// B2CFooterPriceEvent.
class B2CFooterModel : public B2CAbstractCommonFooterModel {
public:
    Ref<FooterPriceDataVO> getFooterPriceDataForCurrentModel(); // written anew; tells nobody
    const Ref<FooterPriceDataVO> &currentFooterPriceData() const { return m_data; }
    void updateFooterPriceData(); // all but the monthly payment
    void updateFooterFinance(const QString &monthlyPayment);
    void resetFooterFinance();
    void updateLabelPromo(AirModuleOrigin step);

    // White on a picture that fills the screen, else black and the model's colour.
    bool needsWhiteTheme() const;
    Ref<FooterPriceThemeVO> getSuitableFooterTheme() const;
    void updateTheme();
    void updateFooterPriceUniverseTheme();

    bool showTechMentionButton() const;
    static Ref<AirPopInVO> legalPopinVo();

private:
    Inject<FooterPriceDataModel> m_priceData;
    Ref<FooterPriceDataVO> m_data;
};

// In the 360° step, a bubble says that a promotion can be tapped.
class B2CFooterHelpModel : public AirHintModel {
public:
    static inline const QString HELP_PROMO = u"B2CFooterHelpModel.HELP_PROMO"_s;

    void init();
    void placeAt(QPointF place);
    void show();
};

} // namespace b2c
