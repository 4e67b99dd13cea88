#include <gtest/gtest.h>

#include "platform/net/CannedServer.h"
#include "platform/net/HttpLoader.h"
#include "platform/net/PendingAnswers.h"

using namespace platform;

TEST(BusyHost, a_call_does_not_wait_behind_pictures_and_shares_their_cookies) {
    CannedServer server;
    int pictures = 0;
    QList<QByteArray> callHeads;
    server.answer = [&](const QByteArray &head, const QByteArray &) -> QByteArray {
        if (head.startsWith("GET /picture-first"))
            return CannedServer::reply("200 OK\r\nSet-Cookie: visit=7", "text/plain", "hi");
        if (head.startsWith("GET /picture"))
            ++pictures;
        else
            callHeads << head;
        return {};
    };
    QList<Ref<HttpLoader>> loaders;
    const auto load = [&](const QString &path, const QByteArray &method) {
        HttpRequest request{.url = server.url(path),
                            .kind = path.startsWith("/picture") ? LoadKind::Picture : LoadKind::Data};
        request.method = method;
        loaders << make<HttpLoader>();
        loaders.last()->load(request);
    };
    bool isStarted = false;
    load("/picture-first", "GET");
    loaders.last()->complete.add(Handler{loaders.last(), [&] { isStarted = true; }});
    ASSERT_TRUE(waitUntil([&] { return isStarted; }));
    for (int i = 0; i < 6; ++i) load("/picture", "GET");
    ASSERT_TRUE(waitUntil([&] { return pictures >= 6; }));
    load("/gateway", "POST");
    load("/texts", "GET");
    EXPECT_TRUE(waitUntil([&] { return callHeads.size() == 2; }));
    for (const QByteArray &head : callHeads) EXPECT_TRUE(head.contains("visit=7"));

    for (QTcpSocket *socket : server.findChildren<QTcpSocket *>())
        if (socket->state() == QTcpSocket::ConnectedState)
            socket->write(CannedServer::reply("200 OK", "text/plain", "late"));
    EXPECT_TRUE(waitForAnswersOf(server.url({})));
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
}
