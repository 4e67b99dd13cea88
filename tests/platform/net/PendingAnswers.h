#pragma once

#include <QNetworkAccessManager>
#include <QNetworkReply>

#include "platform/net/CannedServer.h"
#include "platform/net/HttpLoader.h"

// Until all requests to this server have ended. Earlier tests may have left requests to others behind.
inline bool waitForAnswersOf(const QString &server) {
    return waitUntil([port = QUrl(server).port()] {
        const auto replies = platform::network().findChildren<QNetworkReply *>();
        return std::none_of(replies.begin(), replies.end(), [port](const QNetworkReply *reply) {
            return reply->url().port() == port && !reply->isFinished();
        });
    });
}
