#pragma once

#include <QJsonObject>

#include "configurator/b2c/simulator/KestraNames.h"
#include "platform/core/Retry.h"
#include "platform/net/HttpLoader.h"

namespace b2c {

using KestraSets = QMap<QString, KestraValues>; // by the id of the set

QJsonObject toJson(const KestraValues &values);
KestraValues valuesOf(const QJsonObject &object);

// Asks the finance company for offers, one question at a time: a new one replaces the one that is running.
class OfferRequest : public IDisposable {
public:
    static inline int patience = 10000; // milliseconds

    void created() override;

    // The answer always comes, and later. A set that the company makes no offer for is empty in it; one
    // without a sound offer is missing. After an answer with nothing in it the company is asked again until
    // there is something, which is a second answer.
    void ask(const QString &address, const KestraSets &sets, const Callback<const KestraSets &> &answer);
    void cancel();
    void dispose() override;

private:
    void arrived(const QByteArray &body);

    const Ref<HttpLoader> m_loader = make<HttpLoader>();
    HttpRequest m_question;
    QStringList m_asked; // the sets
    Callback<const KestraSets &> m_answer;
    Retry m_retry{5000, 60000};
};

} // namespace b2c
