/*
 * Checks what goes to the financing simulator and what is made of its answers. The first test
 * turns a version's prices into named parameters, using plain objects. The second sends a request
 * to a local server with canned answers and sorts the results into payment, no offer and fault.
 * The third puts two wrappers on one simulator and follows an offer from the request to both of
 * them.
 */
#include "configurator/b2c/finance/FinanceParameters.h"
#include "configurator/b2c/simulator/KestraSimulator.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "platform/net/CannedServer.h"
#include "visit/Visit.h"

namespace {

// NaN stands for a price without a figure before tax.
Ref<DPrice> price(double reference, double beforeTax = NaN) {
    const auto price = make<DPrice>();
    price->referencePrice = reference;
    price->htPrice = beforeTax;
    return price;
}

TEST(FinanceParameters, ThePriceFollowsItsTypeAndTheNovaTax) {
    const auto version = make<DSimpleVCD>();
    version->VCDPrice = make<DVCDPrice>();
    const auto offer = version->VCDPrice->financialOfferParameters = make<DFinancialOfferParameters>();
    offer->price = price(24000, 20000);
    offer->priceWithoutOptAndPromo = price(18000);
    offer->financialPrice = price(26000.5);
    offer->tax1 = 20;
    offer->country = offer->language = "FR";
    FinanceVCDParameters record;
    record.update(version, "corvane");
    // The leading zeros have to survive: the text is "00b200", six digits in lower case.
    record.color = 0x00B200;

    // The price type and the tax switch are static. pick parses the record anew at each call and
    // so follows them without another update.
    PriceHelper::currentPriceType = PriceType::HT;
    // Tells an empty parameter from a missing one: empty text stays empty between the bars, while
    // a name that isn't there reads "absent".
    const auto pick = [&](const QStringList &names) {
        QStringList values;
        for (const QString &name : names)
            values << KestraParametersParser::parse(record).value(name, "absent");
        return values.join('|');
    };
    // Price takes the figure before tax, 20000 and not 24000. The price without options has no
    // such figure and still gives its 18000. The last three are present but empty.
    EXPECT_EQ(pick({"PriceType", "Price", "PriceWoOptions", "tax1", "ConversionRate", "TotalAccessories"}),
              "HT|20000|18000|||");
    EXPECT_EQ(pick({"Country", "Lang", "Color"}), "fr|FR|00b200");
    PriceHelper::currentPriceType = PriceType::REFERENCE;
    PriceHelper::novaTaxAvailable = true;
    // With both switches changed, Price comes from the financial price, the price without options
    // reads "NaN", and the tax appears with one decimal.
    EXPECT_EQ(pick({"PriceType", "Price", "PriceWoOptions", "tax1"}), "|26000.5|NaN|20.0");

    EXPECT_EQ(KestraParametersParser::setOf("A", *offer, record, {}).size(), 66);
    EXPECT_EQ(KestraParametersParser::setOf({}).size(), 64);
}

TEST(Simulator, AnOfferNeedsOnlyItsPaymentAndNoOfferIsNoFault) {
    const QString none = "no offer", fault = "a fault";
    // Payments may be text or numbers, and an empty deposit is accepted. An empty, null or missing
    // "A" means no offer, while a negative deposit, a word for a payment or a body of the wrong
    // shape is a fault.
    const std::pair<QByteArray, QString> answers[] = {
        {R"({"A": {"MonthlyPayment": "199.50", "Deposit": "", "Duration": "48"}})", "199.50"},
        {R"({"A": {"MonthlyPayment": 199}})", "199"},
        {R"({"A": {"MonthlyPayment": "199", "Deposit": "-1"}})", fault},
        {R"({"A": {"MonthlyPayment": "soon"}})", fault},
        {R"({"A": {}})", none},
        {R"({"A": null})", none},
        {"{}", none},
        {R"({"error": "busy"})", fault},
        {"[]", fault},
        {"", fault}};
    CannedServer company;
    for (const auto &[body, expected] : answers) {
        company.answer = [reply = CannedServer::reply("200 OK", "application/json", body)](auto &&...) {
            return reply;
        };
        const auto request = make<OfferRequest>();
        // Each outcome puts some text in here, so the wait below ends for a fault as well.
        QString told;
        const auto tell = [&](const KestraSets &offers) {
            // A fault leaves out the id that was asked for. Without an offer the id is there but
            // has no payment.
            if (!offers.contains("A"))
                told = fault;
            else
                told = offers["A"].value("MonthlyPayment", none);
        };
        request->ask(company.url(), {{"A", {}}}, Handler{request, tell});
        EXPECT_TRUE(waitUntil([&] { return !told.isEmpty(); }));
        EXPECT_EQ(told, expected) << body.constData();
        request->dispose();
    }
}

TEST(Simulator, ItAnswersFromWhatHasArrivedAndTellsOnlyItsFirstWrapper) {
    const auto visit = make<Visit>();
    const auto native = make<KestraSimulator>();
    const auto first = make<KestraFinancialExtension>(native),
               second = make<KestraFinancialExtension>(native);
    QStringList heard;
    // Both wrappers write to the same list, so a status told to both would appear in it twice.
    for (const auto &wrapper : {first, second})
        wrapper->addEventListener(
            KestraFinancialExtension_Event::STATUS,
            Handler{visit, [&](KestraFinancialExtension_Event &status) { heard << status.message; }});
    first->callViewMethod("initializeView", {QString(visit->server.address() + "/m/index.html"), 0, 0, 1, 1});
    EXPECT_EQ(first->getSimulatorParameters(), "null");
    visit->rest(20);

    // Names and values alternate in one flat list, and a name may occur twice, as the deposit does
    // here.
    first->addMultiDefaultOfferSet({"id", "A", "Price", 20000.0, "Deposit", "1", "Deposit", "4000"});
    first->addMultiDefaultOfferSet({"id", "B", "Price", NaN});
    first->updateMultiDefaultOffer();
    // Asked straight after the update, it answers at once with what it has, which is nothing yet.
    EXPECT_EQ(first->getMultiDefaultOfferTextElement("MonthlyPayment", ""), "{}");
    ASSERT_TRUE(visit->waitFor([&] { return heard.size() > 1; }));
    EXPECT_EQ(heard,
              (QStringList{KestraEvent::KESTRAPROXY_READY, KestraEvent::MULTI_DEFAULT_OFFER_RELOADED}));
    // The second wrapper was told nothing but reads the same offers. B, whose price is NaN, has
    // none.
    EXPECT_EQ(second->getMultiDefaultOfferTextElement("MonthlyPayment", ""), R"({"A":"367.02"})");
    native->dispose();
}

} // namespace
