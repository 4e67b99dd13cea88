/*
 * Refreshes criteria from the server's news, flattens grouped criteria into single lists and
 * builds the request for the PDF recap. For the recap, getPdfRecapURLVariables starts the query,
 * addFinanceVariables may add an offer to it, and getPdfRecapURLRequest places the result in the
 * address or in the body, depending on the method. The refresh and getTariffs write into the
 * criteria they are given, so whoever else holds those objects sees the change.
 */
#include "configurator/common/core/model/ManagerHelper.h"

#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace common {

namespace {

// Encodes "+" too, which a form would read as a space.
void add(QUrlQuery &variables, const char *name, const QString &value) {
    variables.addQueryItem(QLatin1String(name), QString::fromLatin1(QUrl::toPercentEncoding(value)));
}

// Leaves an empty value out altogether, where add would send the name with nothing behind it.
void addText(QUrlQuery &variables, const char *name, const QString &value) {
    if (!value.isEmpty()) add(variables, name, value);
}

} // namespace

bool ManagerHelper::isOneOfAKind(DDataType type) {
    static const QList<DDataType> kinds{DDataType::EQUIPMENT_LEVEL, DDataType::GMP, DDataType::COLOR,
                                        DDataType::RIM, DDataType::SADDLERY};
    return kinds.contains(type);
}

DState ManagerHelper::refreshCriterion(DCriterion &criterion, const RefreshCriteriaProperties &news) {
    // A code that the server did not name gives an unset state, and the criterion then keeps the
    // one it has.
    const DState state = news.states.value(criterion.code);
    if (state) criterion.state = state;
    // Availability, prices and the standard mark depend on the suggested version, so they are only
    // touched when that has changed.
    if (!news.suggestionJustChanged) return state;

    // Tested with contains because value would return a default for a missing code and wipe what
    // is known.
    if (news.availableWithSuggestionCriteria.contains(criterion.code))
        criterion.availableWithSuggestion = news.availableWithSuggestionCriteria.value(criterion.code);
    // The casts pick out the criteria that have these fields at all; others skip the step.
    if (auto *priced = dynamic_cast<DPricedCriterion *>(&criterion))
        if (news.prices.contains(criterion.code)) priced->price = news.prices.value(criterion.code);
    if (auto *option = dynamic_cast<DOption *>(&criterion))
        if (news.standardCriteria.contains(criterion.code))
            option->standard = news.standardCriteria.value(criterion.code);
    return state;
}

List<DCriterion> ManagerHelper::getTariffs(const DServiceBaremeObject &service) {
    const List<DCriterion> tariffs(service.criteria);
    for (const auto &tariff : tariffs) {
        // Written on the tariff itself, which makes a second call harmless: the code is the same
        // again and a name once set is kept.
        tariff->codeBis = service.code;
        if (tariff->name.isEmpty()) tariff->name = service.name;
    }
    return tariffs;
}

List<DCriterion>
ManagerHelper::getAllCustomizationsCriteria(const Map<QString, List<DVisualization>> &customizations) {
    const auto all = List<DCriterion>::of();
    for (const auto &family : customizations.values()) all.addAll(family);
    return all;
}

List<DCriterion> ManagerHelper::getAllColorsCriteria(const Map<Value, DVisualizationObject> &colors) {
    const auto all = List<DCriterion>::of();
    // The map may hold a colour family without an object.
    for (const auto &family : colors.values())
        if (family) all.addAll(family->criteria);
    return all;
}

QUrlQuery ManagerHelper::getPdfRecapURLVariables(const List<QString> &selectedCodes, const QString &modelKey,
                                                 const QString &locale) {
    QUrlQuery variables;
    add(variables, "modelKey", modelKey);
    add(variables, "forceLocale", locale);
    // The name is repeated for each code, as in selectedCriteria=A&selectedCriteria=B.
    for (const QString &code : selectedCodes) addText(variables, "selectedCriteria", code);
    add(variables, "currentCurrency", PriceHelper::currentCurrency);
    add(variables, "currentType", PriceHelper::currentPriceType.name());
    return variables;
}

void ManagerHelper::addFinanceVariables(QUrlQuery &variables, const Ref<FinanceOffer> &offer,
                                        const QString &legalSentence) {
    if (offer) {
        // Empty mentions stand in for absent ones, so that addText leaves their four variables
        // out.
        const auto mentions = offer->legalMentions ? offer->legalMentions : make<FinanceLegalMentions>();
        addText(variables, "offer.detailedOffer.H1", mentions->h1Part);
        addText(variables, "offer.detailedOffer.H2", mentions->h2Part);
        addText(variables, "offer.detailedOffer.LegalText", mentions->legalTextPart);
        addText(variables, "offer.detailedOffer.Text", mentions->textPart);
        const double payment = parseNumber(offer->monthlyPayment);
        // Zero, negative and NaN payments all fail this test and are not sent. The number is
        // written anew, without the formatting of the offer's text.
        if (payment > 0) add(variables, "monthlyPayment", toText(payment));
        addText(variables, "offer.duration", offer->duration);
        addText(variables, "offer.product", offer->product);
    }
    // Tested for null, not for empty: an empty sentence that was set on purpose is still sent.
    if (!legalSentence.isNull()) add(variables, "offer.mervaneSentence", legalSentence);
}

HttpRequest ManagerHelper::getPdfRecapURLRequest(const QByteArray &method, const QUrlQuery &variables) {
    const QString address = getPDFRecapURL(ConfiguratorVarsSingleton::getInstance().brochureAsPdf, method);
    // Fully encoded text is plain ASCII, so the conversion to Latin-1 loses nothing.
    const QByteArray encoded = variables.toString(QUrl::FullyEncoded).toLatin1();
    HttpRequest request{QString::fromLatin1(QUrl(address).toEncoded()), method};
    // With GET the variables end up in the address and the body stays empty; any other method
    // sends the same text as a form.
    if (method == "GET") {
        request.url += QString::fromLatin1(encoded);
    } else {
        request.headers = {{"Content-Type", "application/x-www-form-urlencoded"}};
        request.body = encoded;
    }
    return request;
}

QString ManagerHelper::getPDFRecapURL(const QString &address, const QByteArray &method) {
    // The variables are joined with "&", so the configured address has to carry its "?" already.
    return method == "GET" ? address + u'&' : address;
}

} // namespace common
