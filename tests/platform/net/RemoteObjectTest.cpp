/*
 * Calls a canned gateway through RemoteObject and checks what comes back to the caller: a result,
 * a fault of the call's own, or one given to the object's common handler. The server decodes each
 * call and picks its reply by the operation's name; what it does not know it echoes as an array of
 * the arguments. The later tests replace or wrap server.answer to vary connections, session
 * numbers and cookies, and take the word "session" in the answer as the sign that a lost session
 * was noticed.
 */
#include <gtest/gtest.h>

#include <QNetworkAccessManager>
#include <QNetworkCookieJar>

#include "platform/data/AmfClasses.h"
#include "platform/data/AmfObjects.h"
#include "platform/net/CannedServer.h"
#include "platform/net/RemoteObject.h"

using namespace platform;

namespace {

struct Refusal : RecordOf<Refusal> {
    FIELD(QString, reason);
};
// Initialised before main() runs, so the class is known before any test encodes or decodes a
// Refusal. The comma lets the call stand in an initialiser.
const bool registered = (AmfClasses::add<Refusal>(u"test."_s), true);

// What calls the server, as a delegate does.
struct Caller : IDisposable {
    QStringList heard;
    void onResult(const Value &result) { heard << toText(result); }
    void onFault(const Fault &fault) { heard << "own: " + fault.faultString + toText(fault.rootCause); }
    void onAnyFault(const Fault &fault) { heard << "any: " + fault.faultString; }
};

struct RemoteObjectTest : testing::Test {
    RemoteObjectTest() {
        remote->setEndpoint(server.url("/amf"));
        remote->fault().add(Handler{caller, &Caller::onAnyFault});
        server.answer = [this](const QByteArray &, const QByteArray &body) {
            const RemoteCall call = decodeCall(body);
            if (call.operation == "page")
                return CannedServer::reply("200 OK", "text/html",
                                           "<style>a{}</style><h1>Please log&nbsp;in</h1>");
            if (call.operation == "broken")
                return CannedServer::reply("500 Internal Server Error", "text/html", "<b>Out of order</b>");
            if (call.operation == "garbled")
                return CannedServer::reply("200 OK", AMF_CONTENT_TYPE, "garbled");
            // A right answer without its last two bytes, so decoding starts well and then runs out
            // of data.
            if (call.operation == "cut")
                return CannedServer::reply("200 OK", AMF_CONTENT_TYPE, encodeResult(call, "text").chopped(2));
            if (call.operation == "silent") return QByteArray();
            // Not empty, so the server writes it and then closes: the connection ends without any
            // HTTP status.
            if (call.operation == "hangUp") return QByteArray("\r\n");
            if (call.operation == "refuse" || call.operation == "refuseWith500") {
                auto cause = make<Refusal>();
                cause->reason = "no model";
                const bool fails = call.operation == "refuseWith500";
                // The same fault goes out under either status; the test expects the fault in the
                // body to count for more than the 500.
                return CannedServer::reply(fails ? "500 Error" : "200 OK", AMF_CONTENT_TYPE,
                                           encodeFault(call, {"code", "refused", "detail", cause}));
            }
            EXPECT_EQ(call.destination, "api");
            return CannedServer::reply(
                "200 OK", AMF_CONTENT_TYPE,
                encodeResult(
                    call, make<AmfArray>(std::vector<Value>(call.arguments.begin(), call.arguments.end()))));
        };
    }
    // Makes one call and returns what the caller heard, a result or a fault. Nothing may be heard
    // before call() returns, since callers may still be setting themselves up; after that the
    // event loop runs until something comes.
    QString answer(const QString &operation, const QList<Value> &arguments = {},
                   bool ignoresCookies = false) {
        caller->heard.clear();
        remote->call(operation, arguments, Handler{caller, &Caller::onResult},
                     Handler{caller, &Caller::onFault}, false, ignoresCookies);
        EXPECT_TRUE(caller->heard.isEmpty());
        EXPECT_TRUE(waitUntil([this] { return !caller->heard.isEmpty(); }));
        return caller->heard.join(u'|');
    }

    CannedServer server;
    Ref<RemoteObject> remote = make<RemoteObject>("api");
    Ref<Caller> caller = make<Caller>();
};

} // namespace

TEST_F(RemoteObjectTest, ACallGetsItsResultOrAFaultThatSaysWhatHappened) {
    EXPECT_EQ(answer("echo", {"a", 1, Value()}), "[\"a\", 1, absent]");
    // The fault's text is followed directly by its cause, hence "refusedRefusal". The cause
    // arrives as a Refusal with its field, not as a nameless object.
    EXPECT_EQ(answer("refuse"), "own: refusedRefusal(reason: \"no model\")");
    EXPECT_EQ(answer("refuseWith500"), "own: refusedRefusal(reason: \"no model\")");

    // Keeps the silent case short; it would otherwise wait for the object's usual time.
    remote->setTimeout(200);
    // Each text is a part that the fault must contain after the common beginning, which names the
    // operation and the endpoint. The empty text of hangUp is contained in anything, so there only
    // the beginning is checked.
    const struct {
        const char *operation, *text;
    } cases[] = {
        {"page", "this is no AMF message"},       {"broken", "HTTP 500. "},
        {"garbled", "Undecodable AMF at byte"},   {"cut", "the data ends too early"},
        {"silent", "The connection went silent"}, {"hangUp", ""},
    };
    for (const auto &[operation, text] : cases) {
        const QString fault = answer(operation);
        EXPECT_TRUE(fault.startsWith(
            QString("own: %1 got no usable answer from \"%2\". ").arg(operation, remote->endpoint())))
            << fault.toStdString();
        EXPECT_TRUE(fault.contains(text)) << fault.toStdString();
    }
    remote->setEndpoint("http://127.0.0.1:1/amf");
    EXPECT_TRUE(answer("echo").contains("refused"));
    remote->setEndpoint({});
    EXPECT_TRUE(answer("echo").contains("No endpoint is set"));
}

TEST_F(RemoteObjectTest, AFaultWithoutAHandlerOfItsOwnGoesToTheObjects) {
    // Without a fault handler of its own the call falls back on the one the fixture added to
    // remote->fault().
    remote->call("refuse", {}, Handler{caller, &Caller::onResult});
    EXPECT_TRUE(waitUntil([this] { return !caller->heard.isEmpty(); }));
    EXPECT_EQ(caller->heard, QStringList("any: refused"));
}

TEST_F(RemoteObjectTest, OverlappingCallsOfOneOperationEachGetTheirOwnAnswer) {
    const auto other = make<Caller>(), gone = make<Caller>();
    // Three calls of the same name are under way at once, so the name cannot tell their answers
    // apart; the arguments 1, 2 and 3 show whose answer came to whom.
    remote->call("echo", {1}, Handler{caller, &Caller::onResult});
    remote->call("echo", {2}, Handler{other, &Caller::onResult});
    remote->call("echo", {3}, Handler{gone, &Caller::onResult});
    // Disposed of while its call is still running: the answer must not reach it, nor disturb the
    // other two.
    gone->dispose();
    EXPECT_TRUE(waitUntil([&] { return !caller->heard.isEmpty() && !other->heard.isEmpty(); }));
    EXPECT_EQ(caller->heard, QStringList("[1]"));
    EXPECT_EQ(other->heard, QStringList("[2]"));
    EXPECT_TRUE(gone->heard.isEmpty());
}

TEST_F(RemoteObjectTest, WhatIsSavedOrSentGoesOutOnceThoughAKeptConnectionCloses) {
    const auto answerAsUsual = server.answer;
    int sent = 0;
    server.answer = [&](const QByteArray &head, const QByteArray &body) {
        // Leaves the connection open, so that the next call can be sent over it.
        if (decodeCall(body).operation == "echo")
            return answerAsUsual(head, body).replace("Connection: close", "Connection: keep-alive");
        ++sent;
        // Cuts the connection after the call has been received but before any answer. A sender
        // that quietly tried again over a new connection would bring sent to 2, and an order would
        // be saved twice.
        for (auto *socket : server.findChildren<QTcpSocket *>()) socket->abort();
        return QByteArray();
    };
    for (const char *operation : {"saveOrder", "sendMail"}) {
        sent = 0;
        // Run for each operation, because the cut before has left no open connection to reuse.
        EXPECT_EQ(answer("echo"), "[]");
        EXPECT_TRUE(answer(operation).startsWith("own: ")) << operation;
        EXPECT_EQ(sent, 1) << operation;
    }
}

// Some servers renew a number or a cookie with every answer, which says nothing.
TEST_F(RemoteObjectTest, ANewSessionIsNoticedByWhatTheServerKnowsItBy) {
    struct Answer {
        QString number;
        QByteArray cookies;
    };
    // A change counts only in what had stayed the same before. Numbers a, a, b: a was repeated, so
    // b means a new session; a, b, c, d change every time and mean nothing. The cookie id=1
    // outlasts an answer that does not renew it, so id=2 tells of a loss, whereas way is new in
    // each answer that follows. With ignoresCookies the change of id is passed over, but a, a, b
    // still counts.
    const struct {
        QList<Answer> answers;
        bool isLost; // with the last one
        bool ignoresCookies = false;
    } rows[] = {
        {{{"a"}, {"a"}, {"b"}}, true},
        {{{"a"}, {"b"}, {"c"}, {"d"}}, false},
        {{{"a", "id=1"}, {"a"}, {"a", "id=2"}}, true},
        {{{"a", "id=1"}, {"b"}, {"c", "id=2"}}, true},
        {{{"a", "id=1"}, {"a", "way=1"}, {"a", "way=2"}, {"a", "way=3"}}, false},
        {{{"a", "id=1"}, {"a"}, {"a", "id=2"}}, false, true},
        {{{"a", "id=1"}, {"a"}, {"b", "id=2"}}, true, true},
    };
    for (const auto &row : rows) {
        SCOPED_TRACE(&row - rows);
        // A new object for each row, so that numbers seen in one row are not compared with those
        // of the next.
        remote = make<RemoteObject>("api");
        remote->setEndpoint(server.url("/amf"));
        QString last;
        for (const Answer &next : row.answers) {
            // Looks at the answer before this one: the loss may show only with the last.
            EXPECT_FALSE(last.contains("session"));
            server.answer = [&](const QByteArray &, const QByteArray &body) {
                RemoteCall call = decodeCall(body);
                call.sessionId = next.number;
                // Rows without a cookie send this header with an empty value.
                return CannedServer::reply("200 OK\r\nSet-Cookie: " + next.cookies, AMF_CONTENT_TYPE,
                                           encodeResult(call, "text"));
            };
            last = answer("echo", {}, row.ignoresCookies);
        }
        EXPECT_EQ(last.contains("session"), row.isLost) << last.toStdString();
    }
}

TEST_F(RemoteObjectTest, CallsStayInTheirSessionWhateverOtherRequestsBegin) {
    const auto answerAsUsual = server.answer;
    QByteArray lastHead;
    server.answer = [&](const QByteArray &head, const QByteArray &body) {
        lastHead = head;
        // The picture is a GET without a body, which tells it from the calls; both answers set a
        // cookie of the same name.
        return body.isEmpty() ? CannedServer::reply("200 OK\r\nSet-Cookie: id=picture", "text/plain", "text")
                              : answerAsUsual(head, body).replace("200 OK", "200 OK\r\nSet-Cookie: id=call");
    };
    answer("echo");
    const auto picture = make<HttpLoader>();
    bool hasCome = false;
    picture->complete.add(Handler{picture, [&] { hasCome = true; }});
    picture->load({server.url("/picture")});
    ASSERT_TRUE(waitUntil([&] { return hasCome; }));
    answer("echo");
    // The second echo was the last request, so this is its head: it must bring back the id the
    // first call was given, not the picture's newer one.
    EXPECT_TRUE(lastHead.contains("id=call")) << lastHead.toStdString();
}

TEST_F(RemoteObjectTest, ASessionThatTheSettingsBeganCanBeLostToo) {
    // Put into the shared cookie jar as if an earlier request had received it. The first echo sets
    // no cookie and so leaves it in force; the second answers with another id, which has to be
    // noticed although no call ever received the first one.
    network().cookieJar()->setCookiesFromUrl({QNetworkCookie("id", "settings")}, server.url("/settings"));
    EXPECT_FALSE(answer("echo").contains("session"));
    const auto answerAsUsual = server.answer;
    server.answer = [&](const QByteArray &head, const QByteArray &body) {
        return answerAsUsual(head, body).replace("200 OK", "200 OK\r\nSet-Cookie: id=call");
    };
    EXPECT_TRUE(answer("echo").contains("session"));
}

// As a gateway of the older form answers.
TEST(Remoting, AnswersInTheOlderFormAreRead) {
    // fromHex() skips the blanks, which only group the digits; the names and texts between stand
    // as plain letters.
    const QByteArray head = QByteArray::fromHex("0000 0001 0001 61 00 ffffffff 0100"
                                                "0001 000b") +
                            "/1/onStatus" + QByteArray::fromHex("0004") + "null" +
                            QByteArray::fromHex("ffffffff");
    const QByteArray body =
        QByteArray::fromHex("03 000b") + "faultString" + QByteArray::fromHex("02 0002") + "no" +
        QByteArray::fromHex("0009") + "rootCause" +
        QByteArray::fromHex("0a 00000003 00 3ff0000000000000 0b 408f400000000000 0000 05 000009");
    const RemoteAnswer answer = decodeAnswer(head + body);
    ASSERT_TRUE(answer.fault);
    EXPECT_EQ(answer.fault->faultString, "no");
    // The body names only faultString and rootCause, so the detail stays null.
    EXPECT_TRUE(answer.fault->faultDetail.isNull());
    EXPECT_EQ(toText(answer.fault->rootCause), "[1, 1970-01-01T00:00:01.000Z, absent]");
}
