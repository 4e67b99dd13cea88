/*
 * Checks a cart by the codes it lists. fullCart() builds the same cart anew on each call, and
 * codes() joins the codes of a cart into one string, so that a single comparison covers content,
 * duplicates and order. The removal and finance tests change a cart and look at it again, so their
 * expected values depend on the exact items that fullCart() puts in.
 */
#include <gtest/gtest.h>

#include "configurator/common/core/model/CartVO.h"
#include "configurator/common/core/model/PriceHelper.h"

using namespace b2c;

namespace {

template <class T = DOption> Ref<T> item(const char *code, DDataType type = {}) {
    const auto criterion = make<T>();
    criterion->code = code;
    criterion->type = type;
    return criterion;
}

// Three codes come up more than once: "twice" among the options, "technical" in both technical
// lists, and "pack" as a pack and as a visualization. A removal that went by the code alone, or
// that took each match, would show in the list.
Ref<CartVO> fullCart() {
    const auto cart = make<CartVO>();
    cart->equipmentLevel = item<DEquipmentLevel>("level");
    cart->motor = item<DMotor>("motor");
    for (const char *code : {"option", "twice", "twice"}) cart->options.add(item(code));
    cart->packs.add(item<DPack>("pack"));
    cart->services.add(item<DService>("service"));
    cart->serviceBaremeObjectsRental.add(item<DServiceBareme>("rental"));
    cart->serviceBaremeObjectsCash.add(item<DServiceBareme>("cash"));
    cart->technicalCriteria.add(item<DTechnicalCriterion>("technical"));
    cart->technicalCriteriaEquip.add(item<DTechnicalCriterion>("technical"));
    cart->visualizations.add(item<DVisualization>("pack")); // the code of a pack too
    return cart;
}

std::string codes(const CartVO &cart) {
    QStringList all;
    for (const QString &code : cart.getCodes()) all << code;
    return all.join(' ').toStdString();
}

} // namespace

TEST(CartTest, ListsItsCriteriaInTheOrderThatTheServerSees) {
    EXPECT_EQ(codes(*fullCart()),
              "level motor option twice twice pack service rental cash technical technical pack");
}

TEST(CartTest, AnExtraIsPaidWhicheverPriceTheServerKnows) {
    // The price type is static and stays HT after this test. The second pass sets referencePrice
    // alone, and the option still has to count as paid.
    PriceHelper::currentPriceType = PriceType::HT;
    for (const auto amount : {&DPrice::htPrice, &DPrice::referencePrice}) {
        const auto option = item("option");
        EXPECT_FALSE(CartVO::isPaidExtra(option));
        option->price = make<DPrice>();
        (*option->price).*amount = 90;
        EXPECT_TRUE(CartVO::isPaidExtra(option));
    }
}

TEST(CartTest, ARemovalTakesOneItemOfItsKind) {
    const struct {
        const char *code;
        DDataType type;
        const char *left;
    } cases[] = {
        {"twice", DDataType::OPTION,
         "level motor option twice pack service rental cash technical technical pack"},
        {"other", DDataType::EQUIPMENT_LEVEL,
         "level motor option twice twice pack service rental cash technical technical pack"},
        {"motor", DDataType::GMP,
         "level option twice twice pack service rental cash technical technical pack"},
        {"pack", DDataType::UNIVERSE,
         "level motor option twice twice service rental cash technical technical pack"},
        {"pack", DDataType::COLOR,
         "level motor option twice twice pack service rental cash technical technical"},
    };
    for (const auto &c : cases) {
        const auto cart = fullCart();
        // The item passed in is a new object, so the match rests on its code and type. "other"
        // fits no level and changes nothing, while "pack" goes from the packs for UNIVERSE and
        // from the visualizations for COLOR.
        cart->removeCriterion(*item(c.code, c.type));
        EXPECT_EQ(codes(*cart), c.left) << c.code;
    }
}

TEST(CartTest, TheFinancingStandsBehindWhatWasThereWhenItCame) {
    const auto cart = fullCart();
    cart->setFinanced(true);
    // getCodes() lists 12 entries for this cart, so the index is no plain count of them. Without
    // financing it is -1.
    EXPECT_EQ(cart->financeIndex(), 11);
    cart->setFinanced(false);
    EXPECT_EQ(cart->financeIndex(), -1);
}

TEST(CartTest, TheCashTariffsOfTheElectricRangeGoAlone) {
    const auto cart = make<CartVO>();
    for (const char *domain : {"Elvo", "ELVO", "Care"}) {
        cart->serviceBaremeObjectsCash.add(item<DServiceBareme>(domain));
        cart->serviceBaremeObjectsCash.last().as<DService>()->domainCode = domain;
    }
    // Case does not matter for the domain: Elvo and ELVO go, Care stays.
    cart->removeAllItemBaremesCashElvo();
    EXPECT_EQ(codes(*cart), "Care");
}
