/*
 * Turns named calls into changes of parameters, requests for offers and loads of the page, and
 * answers getters from what was stored last. A call is first tried as an order, then as a getter
 * for the single offer or for the sets. Getters don't wait: an update empties the old offers, and
 * a status tells when the new ones can be read. The single offer and the sets have separate
 * requests, so they don't replace each other, while keeping a choice shares the request of the
 * single offer.
 */
#include "configurator/b2c/simulator/KestraSimulator.h"

#include <QColor>
#include <QJsonDocument>

namespace b2c {

namespace {

using Element = KestraDefaultOfferResponse;

// The single offer is asked for as a group of one under this id, and its answer is looked up by
// the same id.
const QString DEFAULT_SET = u"default"_s;

QString jsonOf(const KestraValues &values) {
    return QString::fromUtf8(QJsonDocument(toJson(values)).toJson(QJsonDocument::Compact));
}

// Of a name that comes twice, the later value counts.
KestraValues fromPairs(const QStringList &pairs) {
    KestraValues values;
    // A name left without a value at the end is dropped: Price, 20000, Deposit gives only Price =
    // 20000.
    for (qsizetype i = 0; i + 1 < pairs.size(); i += 2) values[pairs[i]] = pairs[i + 1];
    return values;
}

QString elementOf(const KestraValues &offer, const QString &name) { return offer.value(name, u""_s); }

} // namespace

void KestraSimulator::created() {
    view->settled.add(Handler{this, [this] { report(KestraEvent::DEFAULT_OFFER_RELOADED); }});
    view->pdfClosed.add(Handler{this, [this] { report(KestraEvent::KESTRAPROXY_PDF_CLOSED); }});
    view->keepAsked.add(Handler{this, &KestraSimulator::keep});
    // The offer is asked for again together with the page, since it may be missing for the same
    // reason.
    view->retryAsked.add(Handler{this, [this] {
                                     updateDefaultOffer();
                                     loadPage();
                                 }});
}

void KestraSimulator::dispose() {
    reset();
    m_ready = nullptr;
    IDisposable::dispose();
}

// The four functions

QVariant KestraSimulator::call(const QString &function, const QVariant &argument) {
    // The argument is a list for the generic and view functions and plain text for the other two;
    // it is read both ways, and each branch uses the reading that fits.
    const QVariantList list = argument.toList();
    const QString method = list.value(0).toString(), text = argument.toString();
    if (function == GENERIC_FUNCTION) {
        Arguments arguments;
        // The list holds the method, one entry that isn't used here, and then the arguments, hence
        // mid(2).
        for (const QVariant &each : list.mid(2))
            arguments << (each.typeId() == QMetaType::Double ? toText(each.toDouble()) : each.toString());
        // Orders must be tried first: SetMultiDefaultOfferUseBaseParams also contains "Multi" and
        // would otherwise go to callForSets, which doesn't know it.
        if (carryOut(method, arguments)) return {};
        return method.contains(u"Multi") ? callForSets(method, arguments)
                                         : tellOfDefaultOffer(method, arguments.value(0));
    }
    if (function == VIEW_FUNCTION) callView(method, list.mid(1));
    // QColor::rgb() sets the alpha byte; the mask takes it off, so #FF8000 becomes 0xFF8000 and
    // not 0xFFFF8000.
    if (function == COLOR_FUNCTION) view->buttonColor = QColor(text).rgb() & 0xFFFFFF;
    if (function == TRANSLATION_FUNCTION)
        view->translations[text.section(SEPARATOR, 0, 0)] = text.section(SEPARATOR, 1);
    return {};
}

// Offers need no page, so it is ready at once; the page waits until somebody wants to see it.
void KestraSimulator::callView(const QString &method, const QVariantList &arguments) {
    const bool isFirst = method == u"initializeView";
    if (isFirst) {
        m_address = QUrl(arguments.value(0).toString());
        m_ready = Clock::after(0, Handler{this, [this] { report(KestraEvent::KESTRAPROXY_READY); }});
    }
    // The first call has the address in front of its four numbers, so isFirst shifts each index by
    // one: the width is argument 3 there and argument 2 later. A missing number counts as 0, and
    // an area without width or height hides the view.
    const auto number = [&](int index) { return arguments.value(isFirst + index).toDouble(); };
    view->place({number(0), number(1), number(2), number(3)});
}

bool KestraSimulator::carryOut(const QString &method, const Arguments &arguments) {
    const bool flag = arguments.value(0) == u"true";
    if (method == u"SetParam" || method == u"SetQueryString") {
        m_parameters.insert(fromPairs(arguments));
        // In delayed mode the parameters only gather until UpdateDefaultOffer is called; switching
        // the mode off doesn't ask by itself.
        if (!m_isDelayed) updateDefaultOffer();
    } else if (method == u"ResetQueryString") {
        // Clears only what will be asked next. Offers, running requests and the page stay, unlike
        // with Reset.
        m_parameters.clear();
        m_sets.clear();
    } else if (method == u"Reset") {
        reset();
    } else if (method == u"UpdateDefaultOffer") {
        updateDefaultOffer();
    } else if (method == u"LoadSimulator" || method == u"ReloadSimulator") {
        loadPage();
    } else if (method == u"SetDelayedUpdateDefaultOffer") {
        m_isDelayed = flag;
    } else if (method == u"SetCalcMode") {
        m_isCalcMode = flag;
    } else if (method == u"SetMultiDefaultOfferUseBaseParams") {
        m_setsUseParameters = flag;
    } else {
        return false;
    }
    return true;
}

QVariant KestraSimulator::tellOfDefaultOffer(const QString &method, const QString &argument) const {
    if (method == u"GetDefaultOfferTextElement" || method == u"GetDefaultOfferAttribute")
        return elementOf(m_offer, argument);
    if (method == u"GetDefaultOfferText") return elementOf(m_offer, Element::TEXT);
    if (method == u"GetDefaultOfferTextMonthlyPaymentText")
        return elementOf(m_offer, Element::MONTHLYPAYMENTTEXT);
    if (method == u"GetDefaultOfferTextMonthlyPaymentValue")
        return elementOf(m_offer, Element::ATTRIBUTEMONTHLYPAYMENT);
    if (method == u"GetLegalSentence") {
        const QString sentence = elementOf(m_offer, Element::LEGALTEXT);
        // With "true" the sentence is returned as plain text, otherwise escaped and wrapped in a
        // paragraph. An empty sentence stays empty, so the caller can still test for it.
        return argument == u"true" || sentence.isEmpty() ? sentence
                                                         : u"<p>%1</p>"_s.arg(sentence.toHtmlEscaped());
    }
    if (method == u"GetSimulatorParameters" && !m_parameters.isEmpty()) return jsonOf(m_parameters);
    if (method == u"GetParam") return elementOf(m_parameters, argument);
    // m_asked is what the last update or kept choice was asked with, whereas GetParam reads the
    // present parameters; the two differ while updates are delayed.
    if (method == u"GetDefaultOfferRequestParam") return elementOf(m_asked, argument);
    if (method == u"GetDefaultOfferURL") return pageAddress();
    if (method == u"GetDelayedUpdateDefaultOffer") return m_isDelayed;
    if (method == u"GetCalcMode") return m_isCalcMode;
    return {};
}

QVariant KestraSimulator::callForSets(const QString &method, const Arguments &arguments) {
    const QString first = arguments.value(0), second = arguments.value(1);
    if (method == u"AddMultiDefaultOfferSet") {
        const KestraValues set = fromPairs(arguments);
        // A set with an id that is already there replaces the former one whole; their values
        // aren't merged.
        m_sets[set[KestraParam::ID]] = set;
        return set[KestraParam::ID];
    }
    if (method == u"UpdateMultiDefaultOffer") {
        updateSets();
        // Says only that the question has been sent; the offers can be read after
        // MULTI_DEFAULT_OFFER_RELOADED.
        return true;
    }
    if (method == u"GetMultiDefaultOfferTextElement") {
        // Here the element comes first and the set's id second. Without an id the result is a JSON
        // object with that element for each set that has an offer.
        if (!second.isEmpty()) return elementOf(m_offers.value(second), first);
        KestraValues all;
        for (auto offer = m_offers.begin(); offer != m_offers.end(); ++offer)
            all[offer.key()] = elementOf(*offer, first);
        return jsonOf(all);
    }
    // Removes the set from later questions; an offer that has already come for it stays until the
    // next update.
    if (method == u"ResetMultiDefaultOfferSet") return m_sets.remove(first) > 0;
    if (method == u"GetMultiDefaultOfferRequestParam") return elementOf(m_sets.value(first), second);
    if (method == u"GetMultiDefaultOfferText") return elementOf(m_offers.value(first), Element::TEXT);
    if (method == u"GetMultiDefaultOfferTextMonthlyPaymentText")
        return elementOf(m_offers.value(first), Element::MONTHLYPAYMENTTEXT);
    return {};
}

// The finance company

QString KestraSimulator::offersAddress() const {
    // Replaces the last part of the page's path, so /a/page gives /a/offers, without the page's
    // query.
    return m_address.resolved(QUrl(u"offers"_s)).toString(QUrl::FullyEncoded);
}

QString KestraSimulator::pageAddress() const {
    QByteArrayList query;
    // Name and value are encoded separately, so that an & or = inside a value doesn't split it:
    // A&B becomes A%26B.
    for (auto each = m_parameters.begin(); each != m_parameters.end(); ++each)
        query << QUrl::toPercentEncoding(each.key()) + '=' + QUrl::toPercentEncoding(*each);
    QUrl address = m_address;
    address.setQuery(QString::fromLatin1(query.join('&')));
    return address.toString(QUrl::FullyEncoded);
}

void KestraSimulator::updateDefaultOffer() {
    m_offer.clear();
    m_asked = m_parameters;
    m_offerRequest->ask(offersAddress(), {{DEFAULT_SET, m_asked}},
                        Handler{this, [this](const KestraSets &offers) {
                                    m_offer = offers.value(DEFAULT_SET);
                                    // An entry that is there but empty means that the company
                                    // makes no offer for this car. A missing entry means that the
                                    // request failed, for which the view offers a retry instead.
                                    view->isCarDeclined = offers.contains(DEFAULT_SET) && m_offer.isEmpty();
                                    report(KestraEvent::DEFAULT_OFFER_RELOADED);
                                }});
}

void KestraSimulator::updateSets() {
    KestraSets sets;
    for (auto set = m_sets.begin(); set != m_sets.end(); ++set) {
        if (m_setsUseParameters) sets[set.key()] = m_parameters;
        // Comes after the common parameters so that the set's own values win: with Deposit 2000 in
        // the parameters and 3000 in the set, 3000 is asked for.
        sets[set.key()].insert(*set);
    }
    m_offers.clear();
    m_setsRequest->ask(offersAddress(), sets, Handler{this, [this](const KestraSets &offers) {
                                                          m_offers = offers;
                                                          // Sets without an offer are dropped, so
                                                          // GetMultiDefaultOfferTextElement doesn't list them.
                                                          m_offers.removeIf([](const auto &offer) {
                                                              return offer.value().isEmpty();
                                                          });
                                                          report(KestraEvent::MULTI_DEFAULT_OFFER_RELOADED);
                                                      }});
}

// The page only names the choices: the payment comes from the company, for the price that we know.
void KestraSimulator::keep(const KestraValues &choices) {
    // Works on a copy: if no offer comes for the choices, the former parameters and offer remain
    // valid together.
    KestraValues wanted = m_parameters;
    wanted.insert(choices);
    m_offerRequest->ask(offersAddress(), {{DEFAULT_SET, wanted}},
                        Handler{this, [this, wanted](const KestraSets &offers) {
                                    const KestraValues offer = offers.value(DEFAULT_SET);
                                    view->tellKept(!offer.isEmpty());
                                    // OfferRequest has already planned to ask again when nothing
                                    // usable came. Cancelling prevents a late answer from storing
                                    // choices that the visitor was told were not kept.
                                    if (offer.isEmpty()) return m_offerRequest->cancel();
                                    m_parameters = m_asked = wanted;
                                    m_offer = offer;
                                    report(KestraEvent::MEMORIZE_IN_TIMELINE);
                                }});
}

void KestraSimulator::loadPage() { view->load(pageAddress()); }

void KestraSimulator::reset() {
    // The requests are stopped before the values are cleared, so that no late answer fills them
    // again. The address and the three mode flags outlive a reset.
    m_offerRequest->cancel();
    m_setsRequest->cancel();
    m_parameters = m_asked = m_offer = {};
    m_sets = m_offers = {};
    view->forgetPage();
}

void KestraSimulator::report(const QString &status) {
    statusHandler(jsonOf({{u"result"_s, status}}), u"status"_s);
}

} // namespace b2c
