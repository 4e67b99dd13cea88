/*
 * Holds six picture requests to one host open and checks that a POST, a GET and the car's request
 * still reach that host. A first picture is answered beforehand and brings a cookie, which the
 * three later requests have to carry although other loaders send them.
 */
#include <gtest/gtest.h>

#include "platform/net/CannedServer.h"
#include "platform/net/HttpLoader.h"
#include "platform/net/PendingAnswers.h"

using namespace platform;

TEST(BusyHost, calls_and_the_car_do_not_wait_behind_small_pictures_and_share_their_cookies) {
    CannedServer server;
    int pictures = 0;
    QList<QByteArray> callHeads;
    server.answer = [&](const QByteArray &head, const QByteArray &) -> QByteArray {
        // Has to be asked before the next test, since /picture-first also begins with /picture and
        // would be counted.
        if (head.startsWith("GET /picture-first"))
            return CannedServer::reply("200 OK\r\nSet-Cookie: visit=7", "text/plain", "hi");
        // reply() puts the status straight before its next header, so the line added here becomes
        // a header too.
        if (head.startsWith("GET /picture"))
            ++pictures;
        else
            callHeads << head;
        return {};
    };
    QList<Ref<HttpLoader>> loaders;
    const auto load = [&](const QString &path, const QByteArray &method, LoadKind kind) {
        HttpRequest request{.url = server.url(path), .kind = kind};
        request.method = method;
        loaders << make<HttpLoader>();
        loaders.last()->load(request);
    };
    bool isStarted = false;
    load("/picture-first", "GET", LoadKind::Picture);
    loaders.last()->complete.add(Handler{loaders.last(), [&] { isStarted = true; }});
    ASSERT_TRUE(waitUntil([&] { return isStarted; }));
    for (int i = 0; i < 6; ++i) load("/picture", "GET", LoadKind::Picture);
    ASSERT_TRUE(waitUntil([&] { return pictures >= 6; }));
    load("/gateway", "POST", LoadKind::Data);
    load("/texts", "GET", LoadKind::Data);
    load("/car", "GET", LoadKind::Car);
    EXPECT_TRUE(waitUntil([&] { return callHeads.size() == 3; }));
    for (const QByteArray &head : callHeads) EXPECT_TRUE(head.contains("visit=7"));

    // Ends the pictures left open, so that none runs on into a later test.
    for (QTcpSocket *socket : server.findChildren<QTcpSocket *>())
        if (socket->state() == QTcpSocket::ConnectedState)
            socket->write(CannedServer::reply("200 OK", "text/plain", "late"));
    EXPECT_TRUE(waitForAnswersOf(server.url({})));
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
}
