/*
 * Plays the finance company on three paths: offers as JSON for a batch of parameter sets, a page,
 * and a PDF of one offer. offer() does the calculation for both the JSON and the PDF, so the same
 * parameters give the same terms in each. For any other path answer() returns nothing, and
 * DemoServer asks the next service. The page and the words are read once, at construction.
 */
#include "demo/server/FinanceCompany.h"

#include <QBuffer>
#include <QFile>
#include <QJsonDocument>
#include <QPdfWriter>
#include <QTextDocument>

#include "demo/server/Financing.h"
#include "demo/server/Ink.h"
#include "demo/server/Pricing.h"

namespace demo {

namespace {

constexpr double UsualMiles = 7500; // a year, as with the battery's rent

// A file that cannot be opened counts as empty, so the server starts without it.
QByteArray read(const QString &path) {
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

double numberOf(const QJsonValue &value) {
    bool isNumber = false;
    const double number = value.toVariant().toString().toDouble(&isNumber);
    return isNumber && std::isfinite(number) ? number : NAN;
}

QString written(double number, int decimals, const Market &market) {
    QString text = QString::number(number, 'f', decimals).replace('.', market.decimal);
    // Works from the right, so that places still to come do not shift. "12345.50" has 8
    // characters; less 3 for the decimals and 3 for a group, the separator goes in at 2, giving 12
    // and 345.50.
    for (qsizetype i = text.size() - (decimals ? decimals + 1 : 0) - 3; i > 0; i -= 3)
        text.insert(i, market.thousands);
    // Separators that are spaces must not let a line break inside a number.
    return text.replace(' ', QChar::Nbsp);
}

// The figures as they stand in sentences.
QJsonObject shown(const Financing &terms, const Market &market, const QString &currency) {
    const auto money = [&](double amount) -> QString {
        // Whole amounts go without decimals: 250 stays "250", while 249.5 becomes "249.50".
        const QString digits = written(amount, amount == std::round(amount) ? 0 : 2, market);
        return market.currencyLeads ? currency + digits : digits + QChar::Nbsp + currency;
    };
    return {{"price", money(terms.price)},
            {"deposit", money(terms.deposit)},
            {"financed", money(terms.financed)},
            {"payment", money(terms.payment)},
            {"final", money(terms.finalPayment)},
            {"total", money(terms.total)},
            {"cost", money(terms.cost)},
            {"months", QString::number(terms.months)},
            {"mileage", written(terms.mileage, 0, market) + QChar::Nbsp + market.distanceUnit()},
            {"rate", written(terms.rate, 2, market)},
            {"yearlyRate", written(terms.yearlyRate, 2, market)}};
}

// A sentence names its figures in braces, such as {payment}; a name that is not among the figures
// stays as it stands.
QString filled(QString sentence, const QJsonObject &figures) {
    for (auto figure = figures.begin(); figure != figures.end(); ++figure)
        sentence.replace('{' + figure.key() + '}', figure->toString());
    return sentence;
}

} // namespace

FinanceCompany::FinanceCompany(const Catalogue &catalogue, const QString &folder)
    : m_catalogue(catalogue)
    , m_page(read(folder + "/demo/finance/index.html"))
    , m_words(QJsonDocument::fromJson(read(folder + "/demo/finance/words.json")).object()) {}

std::optional<HttpResponse> FinanceCompany::answer(const HttpRequest &request) const {
    QJsonObject parameters;
    // When a name occurs twice in the query, the last value wins.
    for (const auto &[name, value] : request.query.queryItems(QUrl::FullyDecoded)) parameters[name] = value;
    if (request.path == "/m/offers") return offers(request.body);
    if (request.path == "/m/index.html") return page(parameters);
    if (request.path == "/m/simulation.pdf") return pdf(parameters);
    return {};
}

const Market &FinanceCompany::marketOf(const QJsonObject &parameters) const {
    return m_catalogue.marketIn(parameters["Country"].toString().toUpper());
}

// A language without words gives an empty object, and the offer then has its figures but no
// sentences.
QJsonObject FinanceCompany::wordsOf(const QJsonObject &parameters) const {
    return m_words[marketOf(parameters).language].toObject();
}

// An empty object means that there is no offer: offers() leaves the set out and pdf() answers 404.
QJsonObject FinanceCompany::offer(const QJsonObject &parameters) const {
    const Market &market = marketOf(parameters);
    // Financed is what is paid, also when the visitor looks at prices without tax.
    double price = numberOf(parameters["Price"]);
    // Tax is added first, so that the conversion and the limits below apply to the full price.
    if (parameters["PriceType"].toString() == "HT") price = Pricing(market).withTax(price);
    // The price comes in the country's own money, also when he looks at the second.
    const bool isConverted =
        market.conversionRate > 0 && parameters["Currency"].toString() == market.secondCurrency;
    // From here on all amounts are in the second currency: with a rate of 1.2, a price of 20000
    // becomes 24000.
    if (isConverted) price *= market.conversionRate;
    // Put as a negation so that NAN, from a missing or unreadable price, is turned down too; every
    // comparison with it is false.
    if (!(price >= 1000 && price <= 1e7)) return {};

    // Any other type, or none, is treated as credit.
    const bool isLease = parameters["OfferType"].toString() == "lease";
    const double mileage = numberOf(parameters["Mileage"]);
    // Of the missing values only the mileage is filled in here, and only in markets that count in
    // miles.
    const Financing terms(isLease ? Financing::Lease : Financing::Credit, price,
                          numberOf(parameters["Deposit"]), numberOf(parameters["Duration"]),
                          std::isnan(mileage) && market.miles ? UsualMiles : mileage);
    const QString type = isLease ? "lease" : "credit";
    const QString currency = isConverted ? market.secondCurrency : market.currency;
    const QJsonObject figures = shown(terms, market, currency);
    // Plain figures with a point and no grouping, such as 1234.50, for programs to read. The same
    // amounts in the market's own notation are under "Shown".
    const auto amount = [](double value) { return QString::number(value, 'f', 2); };
    QJsonObject offer{{"OfferType", type},
                      {"Currency", currency},
                      {"MonthlyPayment", amount(terms.payment)},
                      {"Deposit", QString::number(terms.deposit, 'f', 0)},
                      {"MaxDeposit", QString::number(terms.maxDeposit, 'f', 0)},
                      {"Duration", QString::number(terms.months)},
                      {"Mileage", isLease ? QString::number(terms.mileage) : QString()},
                      {"AmountFinanced", amount(terms.financed)},
                      {"BuyBack", amount(terms.finalPayment)},
                      {"CreditCost", amount(terms.cost)},
                      {"TAEG", amount(terms.yearlyRate)},
                      {"Shown", figures}};
    // The keys of the words become keys of the offer, so one named like a figure above would
    // replace it. pdf() relies on H1, H2, Text and LegalText from here.
    const QJsonObject sentences = wordsOf(parameters)[type].toObject();
    for (auto sentence = sentences.begin(); sentence != sentences.end(); ++sentence)
        offer[sentence.key()] = filled(sentence->toString(), figures);
    if (const Model *model = m_catalogue.model(parameters["IdVehicle"].toString());
        model && model->isElectric()) {
        // An unknown vehicle gets no battery sentence. It is also added to the text, because the
        // PDF prints that and not "Battery".
        offer["Battery"] = wordsOf(parameters)["page"].toObject()["battery"];
        offer["Text"] = offer["Text"].toString() + ' ' + offer["Battery"].toString();
    }
    return offer;
}

// Answers stand under the keys of their questions, so the caller must expect some to be absent. A
// body that is not a JSON object gives an empty one.
HttpResponse FinanceCompany::offers(const QByteArray &question) const {
    const QJsonObject sets = QJsonDocument::fromJson(question).object();
    QJsonObject all;
    for (auto set = sets.begin(); set != sets.end(); ++set)
        if (const QJsonObject one = offer(set->toObject()); !one.isEmpty()) all[set.key()] = one;
    return {200, "application/json", QJsonDocument(all).toJson(QJsonDocument::Compact)};
}

// The page reads its parameters itself: nothing of the request goes into it but the inks that suit its
// colour, on it and, for large letters, beside it.
HttpResponse FinanceCompany::page(const QJsonObject &parameters) const {
    const QJsonDocument words(wordsOf(parameters)["page"].toObject());
    QString page = QString::fromUtf8(m_page);
    // The parameter comes without the '#', which in an address would begin the fragment.
    const QColor color('#' + parameters["Color"].toString());
    page.replace("{ink}", inkOn(color));
    page.replace("{letters}", contrastToWhite(color) >= 3 ? "var(--accent)" : "inherit");
    // The words go in last, so that nothing in them is taken for one of the other placeholders.
    return HttpResponse::html(page.replace("{words}", QString::fromUtf8(words.toJson())));
}

HttpResponse FinanceCompany::pdf(const QJsonObject &parameters) const {
    const QJsonObject terms = offer(parameters);
    if (terms.isEmpty()) return HttpResponse::notFound();
    // The model and version come straight from the request, so they are escaped to appear as text
    // and not as HTML. Both arguments are filled in at once, so a "%1" within the text stays as it
    // is.
    const auto element = [](const QString &tag, const QString &text) {
        return QString("<%1>%2</%1>").arg(tag, text.toHtmlEscaped());
    };
    QTextDocument document;
    document.setDefaultFont(QFont("Open Sans", 11));
    document.setHtml(element("h1", parameters["ModelC"].toString()) +
                     element("p", parameters["VersionC"].toString()) + element("h2", terms["H1"].toString()) +
                     element("h3", terms["H2"].toString()) + element("p", terms["Text"].toString()) +
                     element("p", terms["LegalText"].toString()));
    // Declared before the writer, which writes into it and must not outlive it.
    QBuffer file;
    file.open(QIODevice::WriteOnly);
    QPdfWriter writer(&file);
    // Printing ends the PDF, so the buffer is complete when it is read below.
    document.print(&writer);
    return {200, "application/pdf", file.data()};
}

} // namespace demo
