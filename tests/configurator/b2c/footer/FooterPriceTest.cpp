/*
 * Checks the texts that the footer shows for a car's price, its monthly payment and its promotion.
 * The fixture wires up the models by hand, with a small text bundle and a car that costs 20,000,
 * or 21,500 without its promotion. Each test changes the version or the finance model and asks for
 * the data again, so a check builds on the changes made before it.
 */
#include <gtest/gtest.h>

#include "configurator/air/component/text/AirB2CStyles.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/b2c/footer/FooterPriceDataModel.h"
#include "configurator/b2c/navigation/B2CBrowseModel.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/ResourceManager.h"

using namespace b2c;

namespace {

Ref<DPrice> price(double amount) {
    const auto price = make<DPrice>();
    price->referencePrice = amount;
    return price;
}

// Holds its own injector, so the models start afresh for each test. The resource manager is shared
// by the whole process, and its locales have to be put back at the end.
struct FooterPriceTest : testing::Test {
    FooterPriceTest() {
        injector->mapValue(make<ContextBus>());
        injector->mapValue(make<ModuleBus>());
        // These three are mapped to null: the tests run with no view controller, state model or
        // navigation history.
        injector->mapValue<IAirApplicationViewController>(nullptr);
        injector->mapValue<IAirApplicationStateModel>(nullptr);
        injector->mapValue<HistoryNavigationModel>(nullptr);
        injector->mapSingleton<DataTypesCoreModel>();
        injector->mapSingleton<IConfiguratorCoreModel, AirConfiguratorCoreModel>();
        injector->mapSingleton<IAirBrowseModel, B2CBrowseModel>();
        injector->mapSingleton<FinanceModel>();
        injector->mapSingleton<AirPriceModel>();
        injector->mapSingleton<FooterPriceDataModel>();

        // The labels are single words that tell which key was used. The made-up locale keeps real
        // texts out of the results.
        texts.addResourceBundle("xx_XX", ConfiguratorConst::BUNDLE_NAME,
                                {{AirPromotionBundleConst::LABEL_PRICE_FOOTER, "footer"},
                                 {AirPromotionBundleConst::LABEL_PRICE_RECAP, "recap"},
                                 {AirPromotionBundleConst::LABEL_PRICE_BUTTON_INFO, "info"}});
        texts.setLocaleChain({"xx_XX"});

        const auto infos = make<DConfiguratorInfos>();
        infos->modelInfos = make<DModelInfos>();
        infos->modelInfos->modelName = "Solene";
        infos->pricingInfos = make<DPricingInfos>();
        const auto format = infos->pricingInfos->dPriceFormatInfos = make<DPriceFormatInfos>();
        format->currencySymbol = "€";
        format->currencyPosition = CurrencyPosition::RIGHT;
        format->thousandSeparator = " ";
        // The text behind the amount is handed out separately as the tax, so 20000 gives "20 000
        // €" and "TTC".
        format->ttcPriceFormat = "{0} TTC";
        const auto coreModel = injector->get<IConfiguratorCoreModel>();
        coreModel->setInitConfiguration(infos);
        PriceHelper::currentPriceType = PriceType::TTC;

        coreModel->currentCart = make<CartVO>();
        coreModel->currentVCD = make<DSimpleVCD>();
        coreModel->currentVCD->versionName = "Life 90";
        // The same object as in the current version, so what a test changes here reaches the
        // footer's model directly.
        version = coreModel->currentVCD->VCDPrice = make<DVCDPrice>();
        version->price = price(20000);
        version->priceWithoutPromotion = price(21500);
    }
    ~FooterPriceTest() override {
        texts.setLocaleChain(locales);
        injector->dispose();
    }
    // Asks the model again at each call, so a change made just before is taken into account.
    Ref<FooterPriceDataVO> data() {
        return injector->get<FooterPriceDataModel>()->getFooterPriceDataForCurrentModel();
    }

    ResourceManager &texts = ResourceManager::getInstance();
    // Has to stay below the manager, from which it is initialised. Both are set before the
    // constructor's body changes the locales, so this keeps the former ones.
    const QStringList locales = texts.localeChain();
    Ref<Injector> injector = make<Injector>();
    Ref<DVCDPrice> version;
};

} // namespace

TEST_F(FooterPriceTest, NamesThePriceAndTheMonthlyPayment) {
    const auto finance = injector->get<FinanceModel>();
    EXPECT_EQ(data()->modelName + '/' + data()->equipMotor, "Solene/Life 90");
    EXPECT_EQ(data()->price + '/' + data()->tax, "20 000 €/TTC");
    EXPECT_TRUE(data()->financement.isEmpty()); // no offer yet

    finance->defaultOffer->monthlyPayment = "249";
    EXPECT_EQ(data()->financement, "249 €");
    // The payment of 249 is still in the offer, but a reset offer must not be shown.
    finance->defaultOfferReset = true;
    EXPECT_TRUE(data()->financement.isEmpty());
}

TEST_F(FooterPriceTest, APromotionShowsAsFarAsItMay) {
    EXPECT_FALSE(data()->promoAvailable);

    version->promotion = make<DPromotion>();
    version->promotion->promotionType = PromotionType::FIXED_PRICE;
    version->promotion->localizedLegalNotice = "Until Sunday.";
    // Exactly one of the two flags is on in each round. That is enough for the promotion to be
    // available, but showing it takes both.
    for (const bool isForThePublic : {false, true}) {
        version->promotion->frontOfficeVisible = isForThePublic;
        version->promotion->discountVehicle = !isForThePublic;
        EXPECT_TRUE(data()->promoAvailable);
        EXPECT_FALSE(data()->promoVisible);
        EXPECT_EQ(data()->labelInfoPriceButton, "info");
    }

    // The other flag is still on from the last round, so now both are.
    version->promotion->discountVehicle = true;
    EXPECT_TRUE(data()->promoVisible);
    // The promotion's value is the difference between the two prices: 21,500 less 20,000 is 1,500.
    EXPECT_EQ(data()->priceWithoutPromo + '/' + data()->promoValue, "21 500 €/1 500 €");
    EXPECT_EQ(data()->labelPricePromo, "footer");
    // The label depends on the step the visitor is in, and the recap has one of its own.
    injector->get<IAirBrowseModel>()->setupCurrentOrigin(AirModuleOrigin::RECAP);
    EXPECT_EQ(data()->labelPricePromo, "recap");

    EXPECT_FALSE(data()->financementLegal.isEmpty());
    version->promotion->localizedLegalNotice.clear();
    EXPECT_TRUE(data()->promoVisible);
    EXPECT_TRUE(data()->financementLegal.isEmpty()) << "the link would lead to no terms";
    // With both prices at 20,000 the difference is nothing, so there is no former price worth
    // showing.
    version->priceWithoutPromotion = price(20000);
    EXPECT_FALSE(data()->promoVisible) << "instead of the same price";
    version->promotion->frontOfficeVisible = false;
    EXPECT_FALSE(data()->promoAvailable) << "there is nothing to tell";
}

TEST_F(FooterPriceTest, WhatHasNoNumberStaysEmpty) {
    version->promotion = make<DPromotion>();
    version->promotion->promotionType = PromotionType::PERCENTAGE_DISCOUNT;
    // A percentage without a figure has to give an empty text and not the word "NaN".
    version->promotion->percentageDiscount = NaN;
    version->promotion->frontOfficeVisible = version->promotion->discountVehicle = true;
    EXPECT_EQ(data()->promoValue, "");
    version->price = nullptr;
    EXPECT_FALSE(data()->promoAvailable) << "an offer of what?";
    // Without any price object the texts are empty, and asking for them must still work.
    injector->get<IConfiguratorCoreModel>()->currentVCD->VCDPrice = nullptr;
    EXPECT_EQ(data()->price + data()->tax, "");
}
