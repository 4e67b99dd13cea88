/*
 * Checks how PriceHelper writes amounts, picks the HT or reference price, converts currencies and
 * words discounts. The fixture loads the label texts and gives the core model a market, and
 * PriceHelper then answers from static fields. Those fields outlive a test, so each one starts
 * from the fixture's market and price type, and a test that needs another state sets it before it
 * asks.
 */
#include <gtest/gtest.h>

#include "configurator/common/core/model/ConfiguratorCoreModel.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/ResourceManager.h"

using namespace b2c;

namespace {

// NaN stands for an amount that isn't there. With HT as the price type, price(1234.5) therefore
// falls back to the reference, while price(1, 2) gives 2.
Ref<DPrice> price(double reference, double ht = NaN) {
    const auto price = make<DPrice>();
    price->referencePrice = reference;
    price->htPrice = ht;
    return price;
}

// The rate belongs to the second symbol; left at NaN, the market has nothing to convert with.
Ref<DConfiguratorInfos> market(const char *symbol, const char *second, double rate = NaN) {
    const auto infos = make<DConfiguratorInfos>();
    infos->pricingInfos = make<DPricingInfos>();
    infos->pricingInfos->conversionRate = rate;
    const auto format = infos->pricingInfos->dPriceFormatInfos = make<DPriceFormatInfos>();
    format->currencySymbol = symbol;
    format->ratedCurrencySymbol = second;
    format->currencyPosition = CurrencyPosition::RIGHT;
    format->decimalFractionDigits = 2;
    format->decimalSeparator = ",";
    format->thousandSeparator = " ";
    format->htPriceFormat = "{0} HT";
    return infos;
}

struct PriceHelperTest : testing::Test {
    PriceHelperTest() {
        auto &texts = ResourceManager::getInstance();
        // The texts go under the first locale of the chain, where a lookup without a locale of its
        // own starts.
        texts.addResourceBundle(texts.localeChain().first(), ConfiguratorConst::BUNDLE_NAME,
                                {{"nexil.label.percent", "{0} %"}, {"nexil.label.price", "{0}{1}"}});
        model->setInitConfiguration(market("€", "€"));
        // Static and changed by a test below, so it is set again for each test.
        PriceHelper::currentPriceType = PriceType::HT;
    }
    Ref<ConfiguratorCoreModel> model = make<ConfiguratorCoreModel>();
};

} // namespace

TEST_F(PriceHelperTest, WritesAmountsAsTheMarketDoes) {
    // A reference to the format in use: the changes further down count from the next call on,
    // without a new market.
    auto &format = *PriceHelper::priceFormatInfos;
    EXPECT_EQ(PriceHelper::getPrice(price(1234.5)), "1 234,50 €");
    EXPECT_EQ(PriceHelper::getPrice(price(-1234567)), "-1 234 567,00 €");
    EXPECT_EQ(PriceHelper::getPrice(price(1, 2)), "2,00 €");
    EXPECT_TRUE(PriceHelper::getPrice(price(NaN)).isNull());
    for (const QString &unknown : {QString(), u""_s})
        EXPECT_EQ(PriceHelper::getFinancementPrice("249.9", unknown), "249,90 €");

    format.currencyPosition = CurrencyPosition::LEFT;
    format.decimalFractionDigits = 0;
    format.thousandSeparator = ",";
    // No digits are wanted, so 1233.5 is rounded to 1234 before it is grouped. The second argument
    // asks for the symbol.
    EXPECT_EQ(PriceHelper::getFormatedPrice(1233.5, true), "€1,234");
    EXPECT_EQ(PriceHelper::getFormatedPrice(999), "999");
    EXPECT_EQ(PriceHelper::getFinancementPrice("249", "CHF"), "CHF 249");
    const QString arabic = u"\u062F.\u062C"_s, mark = u"\u200E"_s; // or the digits would change places
    EXPECT_EQ(PriceHelper::getFinancementPrice("21990", arabic), mark + arabic + mark + u" 21,990"_s);
    // A percentage keeps its decimal although the market now wants none. As a double 8.1f lies
    // slightly above 8.1, and that excess must not show.
    EXPECT_EQ(PriceHelper::getPercentage(8.1f), "8,1 %");
}

TEST_F(PriceHelperTest, TheLabelNamesTheTax) {
    const auto option = make<DOption>();
    EXPECT_EQ(PriceHelper::getItemPriceLabel(option), "");
    option->price = price(100);
    EXPECT_EQ(PriceHelper::getItemPriceLabel(option), "100,00 € HT");
    EXPECT_EQ(PriceHelper::getCurrentTaxeExtension(), "HT");
    PriceHelper::currentPriceType = PriceType::REFERENCE;
    EXPECT_EQ(PriceHelper::getItemPriceLabel(option), "100,00 €");
    EXPECT_EQ(PriceHelper::getCurrentTaxeExtension(), "");
}

// The rate of one market must not change the prices of the next.
TEST_F(PriceHelperTest, OnlyTheSecondCurrencyIsConverted) {
    model->setInitConfiguration(market("kr", "€", 0.1));
    EXPECT_EQ(PriceHelper::getPriceValue(price(50)), 50);
    PriceHelper::currentCurrency = "€";
    EXPECT_EQ(PriceHelper::getPriceValue(price(50)), 5);

    // Same symbol without a rate, no symbol with rate 0 or 1, and another symbol with rate 0: each
    // has to wipe out the 0.1 of the market before.
    for (const auto &[second, rate] : {std::pair("€", NaN), std::pair("", 0.0), std::pair("", 1.0),
                                       std::pair("$", 0.0)}) { // there is no second one
        model->setInitConfiguration(market("€", second, rate));
        PriceHelper::currentCurrency = second;
        EXPECT_EQ(PriceHelper::getPriceValue(price(50)), 50);
        EXPECT_TRUE(std::isnan(PriceHelper::conversionRate)) << "or it could be chosen";
    }
}

TEST_F(PriceHelperTest, ADiscountIsAnAmountOrAShare) {
    DPromotion promotion;
    promotion.promotionType = PromotionType::PERCENTAGE_DISCOUNT;
    promotion.percentageDiscount = 12.5;
    EXPECT_EQ(PriceHelper::getDiscountValue(promotion), "12,5 %");
    promotion.promotionType = PromotionType::FIXED_PRICE;
    const auto version = make<DVCDPrice>();
    // The amount is what the promotion takes off: 10500 - 9000 = 1500, written in the market's
    // format.
    version->price = price(9000);
    version->priceWithoutPromotion = price(10500);
    EXPECT_EQ(PriceHelper::getDiscountValue(promotion, version), "1 500,00 €");
}
