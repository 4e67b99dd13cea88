/*
 * Sends sets of values as one JSON question and sorts the reply into offers, refusals and
 * failures. Loader errors take the same path as replies, as an empty body, so arrived() alone
 * decides what the caller hears and whether to ask again. The question is stored because a repeat
 * sends it unchanged.
 */
#include "configurator/b2c/simulator/OfferRequest.h"

#include <QJsonDocument>

namespace b2c {

QJsonObject toJson(const KestraValues &values) {
    QJsonObject object;
    for (auto each = values.begin(); each != values.end(); ++each) object[each.key()] = *each;
    return object;
}

KestraValues valuesOf(const QJsonObject &object) {
    KestraValues values;
    // Everything becomes text, so 199.5 and "199.5" are the same from here on; null and nested
    // objects become empty.
    for (auto each = object.begin(); each != object.end(); ++each)
        values[each.key()] = each->toVariant().toString();
    return values;
}

// Only the payment must be there. Amounts and currency go into markup as they are.
static bool isSound(const KestraValues &offer) {
    using Element = KestraDefaultOfferResponse;
    const auto number = [&](const QString &name) {
        bool isNumber = false;
        const double value = offer.value(name).toDouble(&isNumber);
        // NaN fails every comparison below, so text that isn't a number, or "inf", makes the offer
        // unsound without a separate check.
        return isNumber && std::isfinite(value) ? value : NaN;
    };
    const auto mayBe = [&](const QString &name) { return offer.value(name).isEmpty() || number(name) >= 0; };
    const QString currency = offer.value(Element::ATTRIBUTECURRENCY);
    return number(Element::ATTRIBUTEMONTHLYPAYMENT) > 0 && mayBe(Element::ATTRIBUTEDURATION) &&
           mayBe(Element::ATTRIBUTEDEPOSIT) && currency == currency.toHtmlEscaped();
}

void OfferRequest::created() {
    m_loader->complete.add(Handler{this, &OfferRequest::arrived});
    m_loader->ioError.add(Handler{this, [this] { arrived({}); }});
    m_loader->securityError.add(Handler{this, [this] { arrived({}); }});
}

void OfferRequest::ask(const QString &address, const KestraSets &sets,
                       const Callback<const KestraSets &> &answer) {
    QJsonObject question;
    for (auto set = sets.begin(); set != sets.end(); ++set) question[set.key()] = toJson(*set);
    m_answer = answer;
    m_asked = sets.keys();
    // A new question starts with a fresh count, so its first failure is reported again.
    m_retry.reset();
    m_question = {.url = address,
                  .method = "POST",
                  .headers = {{"Content-Type", "application/json"}},
                  .body = QJsonDocument(question).toJson(QJsonDocument::Compact),
                  .timeout = patience};
    m_loader->load(m_question);
}

void OfferRequest::cancel() {
    m_loader->cancel();
    m_retry.cancel();
}

void OfferRequest::arrived(const QByteArray &body) {
    KestraSets offers;
    const QJsonDocument answered = QJsonDocument::fromJson(body);
    const QJsonObject all = answered.object();
    const QStringList told = all.keys(); // of something else, when it tells of an error
    // A reply such as {"error": "busy"} has a key that nobody asked for, so the sets missing from
    // it count as failed and not as refused. An empty object {} refuses them all.
    const bool isAnswer = answered.isObject() && std::ranges::all_of(told, [this](const QString &id) {
                              return m_asked.contains(id);
                          });
    for (const QString &id : std::as_const(m_asked))
        if (const KestraValues offer = valuesOf(all[id].toObject());
            offer.isEmpty() ? isAnswer : isSound(offer))
            offers[id] = offer;
    // Read before the next try is planned, so that the first failure is told and the repeated ones
    // stay silent.
    const bool isKnown = offers.isEmpty() && m_retry.count() > 0;
    // Planned before the answer is given, so that the receiver can still cancel it.
    if (offers.isEmpty()) m_retry.later(Handler{this, [this] { m_loader->load(m_question); }});
    const auto answer = m_answer; // may ask the next question
    if (!isKnown) answer(offers);
}

void OfferRequest::dispose() {
    m_loader->dispose();
    IDisposable::dispose();
}

} // namespace b2c
