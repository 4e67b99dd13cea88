#include <gtest/gtest.h>

#include "platform/net/CannedServer.h"
#include "platform/net/HttpLoader.h"
#include "platform/net/PendingAnswers.h"

using namespace platform;

TEST(BusyHost, a_call_does_not_wait_behind_pictures_and_shares_their_cookies) {
    CannedServer server;
    int pictures = 0;
    QByteArray callHead;
    server.answer = [&](const QByteArray &head, const QByteArray &) -> QByteArray {
        if (head.startsWith("GET /start"))
            return CannedServer::reply("200 OK\r\nSet-Cookie: visit=7", "text/plain", "hi");
        if (head.startsWith("GET"))
            ++pictures;
        else
            callHead = head;
        return {};
    };
    QList<Ref<HttpLoader>> loaders;
    const auto load = [&](const QString &path, const QByteArray &method) {
        HttpRequest request{.url = server.url(path)};
        request.method = method;
        loaders << make<HttpLoader>();
        loaders.last()->load(request);
    };
    bool isStarted = false;
    load("/start", "GET");
    loaders.last()->complete.add(Handler{loaders.last(), [&] { isStarted = true; }});
    ASSERT_TRUE(waitUntil([&] { return isStarted; }));
    for (int i = 0; i < 6; ++i) load("/picture", "GET");
    ASSERT_TRUE(waitUntil([&] { return pictures >= 6; }));
    load("/gateway", "POST");
    EXPECT_TRUE(waitUntil([&] { return !callHead.isEmpty(); }));
    EXPECT_TRUE(callHead.contains("visit=7"));

    for (QTcpSocket *socket : server.findChildren<QTcpSocket *>())
        if (socket->state() == QTcpSocket::ConnectedState)
            socket->write(CannedServer::reply("200 OK", "text/plain", "late"));
    EXPECT_TRUE(waitForAnswersOf(server.url({})));
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
}
