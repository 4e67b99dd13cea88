/*
 * Turns the current car and the visitor's kept choices into parameters for the simulator, and the
 * simulator's texts into a FinanceOffer. The requests share a pattern: bring the record up to
 * date, hand over parameters or sets, then ask for one update. For sets, codeList must name what
 * was asked for, since the manager sorts the later answer by it.
 */
#include "configurator/b2c/finance/AirFinanceService.h"

#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

// The record outlives a request, so it is refreshed before each use, or the former car's data
// would be sent.
void AirFinanceService::refreshRecord() {
    m_record.update(m_coreModel->currentVCD, ConfiguratorVarsSingleton::getInstance().storeBrand);
}

// Nothing else of what was kept carries over: car and price may be others by now. The deposit is the same
// money in whatever currency the prices are shown.
KestraValues AirFinanceService::keptChoices() const {
    KestraValues choices;
    const auto &kept = m_model->simulatorParamsValidated;
    const auto &cart = m_coreModel->currentCart;
    // Without a financed cart the simulator's own terms apply, even if validated choices are still
    // stored.
    if (!cart || !cart->financed()) return choices;
    for (const QString &name : KestraParam::CHOICES) choices[name] = kept.value(name);
    // A deposit that isn't a number is not converted. The currency kept beside it says what the
    // amount was given in.
    if (const double deposit = parseNumber(kept.value(KestraParam::DEPOSIT)); !std::isnan(deposit))
        choices[KestraParam::DEPOSIT] =
            toText(PriceHelper::getConverted(deposit, kept.value(KestraParam::CURRENCY)));
    return choices;
}

void AirFinanceService::reloadFinanceOffer() {
    m_manager->resetQueryString();
    refreshRecord();
    KestraValues parameters = KestraParametersParser::parse(m_record);
    // Order decides here: kept choices replace parsed values of the same name, and the dealer set
    // after them replaces both.
    parameters.insert(keptChoices());
    parameters[KestraParam::DEALER] = KestraParametersParser::DEALER;

    // The delay covers the whole loop, while the parameters are incomplete; the one explicit
    // update comes when all are set.
    m_manager->setDelayedUpdateDefaultOffer(true);
    for (auto each = parameters.cbegin(); each != parameters.cend(); ++each)
        m_manager->setParam(each.key(), *each);
    m_manager->setDelayedUpdateDefaultOffer(false);
    m_manager->updateDefaultOffer();
}

// Without an extension all texts are empty, and the finance commands take an empty monthly payment
// for no offer.
Ref<FinanceOffer> AirFinanceService::getCurrentKestraOffer() {
    using Element = KestraDefaultOfferResponse;
    const auto read = [this](const QString &name) { return m_manager->getDefaultOfferTextElement(name); };
    const auto offer = make<FinanceOffer>();
    offer->product = read(Element::ATTRIBUTEPRODUCT);
    offer->currency = read(Element::ATTRIBUTECURRENCY);
    offer->monthlyPayment = read(Element::ATTRIBUTEMONTHLYPAYMENT);
    offer->deposit = read(Element::ATTRIBUTEDEPOSIT);
    offer->duration = read(Element::ATTRIBUTEDURATION);
    offer->mileage = read(Element::ATTRIBUTEMILEAGE);
    offer->legalMentions->h1Part = read(Element::H1);
    offer->legalMentions->h2Part = read(Element::H2);
    offer->legalMentions->textPart = read(Element::TEXT);
    offer->legalMentions->legalTextPart = read(Element::LEGALTEXT);
    offer->legalMentions->shortOfferBody = read(Element::SHORTOFFERBODY);
    return offer;
}

void AirFinanceService::loadMultipleDefaultOffer(const Map<QString, DFinancialOfferParameters> &offers) {
    m_manager->resetQueryString();
    m_manager->codeList.clear();
    refreshRecord();
    for (const auto &[code, offer] : offers) {
        // A version without an offer is neither sent nor awaited: {A: offer, B: null} leaves
        // codeList at {A}.
        if (!offer) continue;
        m_manager->addMultiDefaultOfferSet(code, *offer, m_record);
        m_manager->codeList << code;
    }
    m_manager->updateMultiDefaultOffer();
}

void AirFinanceService::loadNextDefaultOffer(const Ref<DSimpleVCD> &vcd) {
    const QString &id = KestraParametersParser::SINGLE_DEFAULT_OFFER_ID;
    m_manager->codeList = {id};
    refreshRecord();
    // The query string isn't reset before this, so the current car's default offer stays valid if
    // the visitor cancels.
    m_manager->addMultiDefaultOfferSet(id, *FinanceVCDParameters::offerParametersOf(vcd), m_record,
                                       keptChoices());
    m_manager->updateMultiDefaultOffer();
}

} // namespace b2c
