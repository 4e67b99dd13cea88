/*
 * Checks the credit and lease calculation against figures worked out separately, then the offers a
 * finance company makes from a request, and last the word list of the finance page. The first test
 * reads the terms straight from the calculation. The next two pass string fields to the company
 * and look into the JSON object it returns.
 */
#include "demo/server/Financing.h"

#include <QFile>
#include <QJsonDocument>

#include "demo/server/FinanceCompany.h"

using demo::Financing;

// The payments were found another way: in exact fractions, by running the account month by month and halving
// the interval until it ended at the final payment.
TEST(Financing, PaymentsAgreeWithAnAccountRunMonthByMonth) {
    // NAN leaves a term open, and a value out of range is replaced by an allowed one: 1e9 down
    // becomes 9000, 600 months become 60. The cost is all that is paid less the amount financed:
    // 48 × 367.02 − 16000 = 1616.96.
    const struct {
        Financing terms;
        double payment, finalPayment, cost, yearlyRate;
    } cases[] = {
        {{Financing::Credit, 20000, NAN, NAN, NAN}, 367.02, 0, 1616.96, 4.91}, // 4000 down, 48 months
        {{Financing::Credit, 31250, -5, 1, NAN}, 1368.18, 0, 1586.32, 4.91},   // 0 down, 24 months
        {{Financing::Lease, 30000, 3000, 36, 15000}, 397.16, 15000, 2297.76, 3.66},
        {{Financing::Lease, 30000, 1e9, 600, 10000}, 218.41, 10800, 2904.60, 3.66}, // 9000 down, 60 months
    };
    for (const auto &each : cases) {
        EXPECT_DOUBLE_EQ(each.terms.payment, each.payment);
        EXPECT_DOUBLE_EQ(each.terms.finalPayment, each.finalPayment);
        EXPECT_DOUBLE_EQ(each.terms.cost, each.cost);
        EXPECT_DOUBLE_EQ(each.terms.yearlyRate, each.yearlyRate);
    }
}

TEST(Financing, OffersSpeakTheCountrysLanguageAndMoney) {
    const demo::Catalogue catalogue(SOURCE_DIR "/demo/catalogue");
    const demo::FinanceCompany company(catalogue, SOURCE_DIR);
    const auto said = [&](const char *country, const char *currency, const char *type = "") {
        const QJsonObject offer = company.offer(
            {{"Country", country}, {"Currency", currency}, {"Price", "20000"}, {"OfferType", type}});
        EXPECT_FALSE(offer["Text"].toString().contains('{') || offer["LegalText"].toString().isEmpty());
        // simplified() makes one plain space of any run of whitespace, non-breaking spaces
        // included, so the expected strings can be written with plain ones.
        return offer["Text"].toString().simplified();
    };
    EXPECT_TRUE(said("fr", "€").contains("empruntez 16 000 €, remboursés en 48 mensualités de 367,02 €"));
    EXPECT_TRUE(said("gb", "£").contains("48 monthly payments of £367.02"));
    EXPECT_TRUE(said("gb", "€", "lease").contains("a price of €23,000 and 7,500 miles"));
    EXPECT_TRUE(said("fr", "", "lease").contains("Option d’achat finale : 10 400 €"));
    EXPECT_TRUE(company.offer({{"Price", "NaN"}}).isEmpty());
}

TEST(Financing, OffersAreForThePriceWithTaxAndTellWhatTheyLeaveOut) {
    const demo::Catalogue catalogue(SOURCE_DIR "/demo/catalogue");
    const demo::FinanceCompany company(catalogue, SOURCE_DIR);
    const auto offer = [&](const char *country, const char *price, const char *type, const char *model) {
        return company.offer(
            {{"Country", country}, {"Price", price}, {"PriceType", type}, {"IdVehicle", model}});
    };
    // At 20 % tax 10079.17 comes to 12095.00, so both requests must lead to the same text.
    const QString withTax = offer("gb", "12095", "TTC", "MIREN")["Text"].toString();
    EXPECT_EQ(offer("gb", "10079.17", "HT", "MIREN")["Text"].toString(), withTax);
    EXPECT_EQ(offer("de", "16806.72", "HT", "MIREN")["AmountFinanced"], "16000.00"); // of 20000, at 19 %
    EXPECT_EQ(offer("gb", "12095", "TTC", "MIRENELVO")["Text"].toString(),
              withTax + " Battery and services come on top.");
}

TEST(Financing, ThePageSpeaksEveryLanguageInFull) {
    QFile file(SOURCE_DIR "/demo/finance/words.json");
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    const QJsonObject words = QJsonDocument::fromJson(file.readAll()).object();
    // keys() comes sorted, so the order in the file doesn't matter. A part that a language lacks
    // gives an empty list, which differs from the French one.
    for (const QString &language : words.keys())
        for (const QString &part : words["fr"].toObject().keys())
            EXPECT_EQ(words[language][part].toObject().keys(), words["fr"][part].toObject().keys())
                << language.toStdString() << ' ' << part.toStdString();
}
