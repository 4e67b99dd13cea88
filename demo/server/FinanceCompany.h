#pragma once

#include <QJsonObject>

#include "demo/server/Catalogue.h"
#include "demo/server/HttpServer.h"

namespace demo {

// The finance company, below /m/:
//     index.html?PARAMETERS       the page where a visitor moves deposit and duration
//     offers                      POST {id: parameters}: {id: offer}, without those that it can't make
//     simulation.pdf?PARAMETERS   one offer on paper
class FinanceCompany {
public:
    FinanceCompany(const Catalogue &catalogue, const QString &folder);

    std::optional<HttpResponse> answer(const HttpRequest &request) const; // none: not its address
    QJsonObject offer(const QJsonObject &parameters) const;               // empty without a price

private:
    const Market &marketOf(const QJsonObject &parameters) const;
    QJsonObject wordsOf(const QJsonObject &parameters) const;
    HttpResponse offers(const QByteArray &question) const;
    HttpResponse page(const QJsonObject &parameters) const;
    HttpResponse pdf(const QJsonObject &parameters) const;

    const Catalogue &m_catalogue;
    QByteArray m_page;
    QJsonObject m_words; // by language
};

} // namespace demo
