/*
 * Hands requests on to the simulator extension and turns the statuses that come back into module
 * events. An offer is not returned by the call that asks for it: the extension reports a status
 * later, and statusReported() picks the event to send. The default offer has its own cycle, from
 * resetQueryString() through setParam() to updateDefaultOffer(), which defaultOfferReset in the
 * model tracks. The offers of several versions are read together as JSON and spread over the ids
 * in codeList.
 */
#include "configurator/b2c/finance/AirFinanceManager.h"

#include <QJsonDocument>

#include "configurator/b2c/simulator/OfferRequest.h"
#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

// Text that is no valid JSON, an empty one included, gives an empty object instead of an error.
static KestraValues parsed(const QString &json) {
    return valuesOf(QJsonDocument::fromJson(json.toUtf8()).object());
}

void AirFinanceManager::initialize() {
    m_extension = make<KestraFinancialExtension>(m_context.ref());
    // Listening starts before the first call, or a status sent while the view is set up would be
    // missed.
    m_extension->addEventListener(KestraFinancialExtension_Event::STATUS,
                                  Handler{this, &AirFinanceManager::statusReported});
    const QString address = m_config->getProperty(u"financeSimulatorUrl"_s);
    // The address comes first, then x, y, width and height: 0, 0, 1, 1 unless updateSimulator()
    // has already stored another rectangle.
    m_extension->callViewMethod(u"initializeView"_s, QVariantList{address} + rectangleNumbers());
}

void AirFinanceManager::endVisit() {
    // The extension itself stays, so isInitialized() remains true; the lowered flag makes the step
    // load the page anew next time.
    m_simulatorIsLoaded = false;
    if (m_extension) m_extension->reset();
}

void AirFinanceManager::dispose() {
    endVisit();
    ConfiguratorModuleActor::dispose();
}

// The page

QVariantList AirFinanceManager::rectangleNumbers() const {
    return {m_rectangle.x(), m_rectangle.y(), m_rectangle.width(), m_rectangle.height()};
}

void AirFinanceManager::updateSimulator(const QRectF &rectangle) {
    // Kept even when there is no extension yet, for initialize() to pass on.
    m_rectangle = rectangle;
    if (m_extension) m_extension->callViewMethod(u"updateView"_s, rectangleNumbers());
}

void AirFinanceManager::loadSimulator() {
    if (m_extension) m_extension->reloadSimulator();
    // Says that loading was asked for, not that the page has come.
    m_simulatorIsLoaded = true;
    m_model->forceReloadSimulator = false;
}

void AirFinanceManager::updatePDFControls() {
    if (!m_extension) return;
    m_extension->setColorOfPDFButtons(
        u'#' + KestraParametersParser::hexDigits(ConfiguratorVarsSingleton::getInstance().modelColor));
    m_extension->setTranslationForSendingPDFDocument(
        KestraDictionaryKeys::PDF_PANEL_BUTTON_CLOSE_DICTIONARY_KEY,
        ConfiguratorBundleUtil::getString(u"nexil.b2c.popinWebview.close"_s));
}

// The default offer

void AirFinanceManager::resetQueryString() {
    if (!m_extension) return;
    m_extension->resetQueryString();
    // Until updateDefaultOffer() lowers it, this flag marks the stored offer as outdated, and the
    // finance commands ask for a new one.
    m_model->defaultOfferReset = true;
}

void AirFinanceManager::setDelayedUpdateDefaultOffer(bool delayed) {
    if (m_extension) m_extension->setDelayedUpdateDefaultOffer(delayed);
}

void AirFinanceManager::setParam(const QString &key, const QString &value) {
    if (m_extension) m_extension->setParam(key, value);
}

void AirFinanceManager::updateDefaultOffer() {
    if (!m_extension) return;
    m_extension->updateDefaultOffer();
    m_model->defaultOfferReset = false;
}

QString AirFinanceManager::getDefaultOfferTextElement(const QString &name) {
    return m_extension ? m_extension->getDefaultOfferTextElement(name) : QString();
}

QString AirFinanceManager::getLegalSentence(bool noFormatting) {
    return m_extension ? m_extension->getLegalSentence(noFormatting) : QString();
}

KestraValues AirFinanceManager::getSimulatorParameters() {
    return m_extension ? parsed(m_extension->getSimulatorParameters()) : KestraValues();
}

// The offers of other versions

QString AirFinanceManager::addMultiDefaultOfferSet(const QString &id, const DFinancialOfferParameters &offer,
                                                   const FinanceVCDParameters &vcd,
                                                   const KestraValues &choices) {
    if (!m_extension || m_isLocked) return {};
    return m_extension->addMultiDefaultOfferSet(KestraParametersParser::setOf(id, offer, vcd, choices));
}

void AirFinanceManager::updateMultiDefaultOffer() {
    if (m_extension && !m_isLocked) m_extension->updateMultiDefaultOffer();
}

QVariant AirFinanceManager::getMultiDefaultOfferText(const QString &id) {
    return m_extension ? m_extension->getMultiDefaultOfferText(id) : QVariant();
}

void AirFinanceManager::loadSingleMultipleDefaultOffer(const LoadSingleDefaultOfferEvent::Vehicle &vehicle) {
    if (!m_extension) return;
    codeList = {KestraParametersParser::SINGLE_DEFAULT_OFFER_ID};
    // No updateDefaultOffer() follows, so defaultOfferReset stays true and the next PREPARE asks
    // for the current car's offer again.
    resetQueryString();
    m_extension->addMultiDefaultOfferSet(KestraParametersParser::setOf(vehicle));
    m_extension->updateMultiDefaultOffer();
}

void AirFinanceManager::tellMultiDefaultOffers() {
    using Element = KestraDefaultOfferResponse;
    // Uses the extension without a check, as the call comes from statusReported(), which the
    // extension's own event triggers. An answer holds one text for all sets, keyed by id, so eight
    // reads serve any number of offers.
    const auto read = [this](const QString &name) {
        return parsed(m_extension->getMultiDefaultOfferTextElement(name, {}));
    };
    const KestraValues payments = read(Element::ATTRIBUTEMONTHLYPAYMENT),
                       currencies = read(Element::ATTRIBUTECURRENCY),
                       durations = read(Element::ATTRIBUTEDURATION),
                       deposits = read(Element::ATTRIBUTEDEPOSIT), legalTexts = read(Element::LEGALTEXT),
                       h1 = read(Element::H1), h2 = read(Element::H2), texts = read(Element::TEXT);
    const auto offers = Map<QString, FinanceOffer>::of();
    for (const QString &id : QStringList(codeList)) {
        const auto offer = make<FinanceOffer>();
        offer->monthlyPayment = payments[id];
        offer->currency = currencies[id];
        offer->duration = durations[id];
        offer->deposit = deposits[id];
        offer->legalMentions->h1Part = h1[id];
        offer->legalMentions->h2Part = h2[id];
        offer->legalMentions->textPart = texts[id];
        offer->legalMentions->legalTextPart = legalTexts[id];
        // The single offer goes out alone and ends the method. With codeList {A, B} one event
        // carries a map of two; with only the single id one event carries that offer, and no map
        // follows.
        if (id == KestraParametersParser::SINGLE_DEFAULT_OFFER_ID)
            return dispatchToModules<FinanceEvent>(FinanceEvent::DEFAULT_OFFER_RELOADED_EVENT, offer);
        offers.put(id, offer);
    }
    dispatchToModules<ParseEquipmentsFinanceDataEvent>(
        ParseEquipmentsFinanceDataEvent::PARSE_EQUIPMENTS_FINANCE_DATA_EVENT, offers);
}

// A status that matches no branch is dropped.
void AirFinanceManager::statusReported(KestraFinancialExtension_Event &status) {
    const QString &name = status.message;
    if (name == KestraEvent::DEFAULT_OFFER_RELOADED)
        dispatchToModules<FinanceEvent>(FinanceEvent::DEFAULT_OFFER_RELOADED_EVENT);
    else if (name == KestraEvent::MULTI_DEFAULT_OFFER_RELOADED && !m_isLocked)
        tellMultiDefaultOffers();
    else if (name == KestraEvent::MEMORIZE_IN_TIMELINE)
        dispatchToModules<FinanceValidationEvent>(FinanceValidationEvent::VALIDATE_FINANCEMENT_EVENT);
    else if (name == KestraEvent::KESTRAPROXY_READY)
        dispatchToModules<FinanceEvent>(FinanceEvent::READY);
    else if (name == KestraEvent::KESTRAPROXY_PDF_CLOSED)
        dispatchToModules<FinanceEvent>(FinanceEvent::PDF_CLOSED);
}

} // namespace b2c
