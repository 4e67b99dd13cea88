/*
 * Loads addresses through one HttpLoader and compares what it reports, in order: a status if the
 * server gave one, then a single end. The fixture turns each signal into a text in reports; load()
 * starts a request, runs the event loop until an end has come and returns the texts joined by a
 * bar.
 */
#include <gtest/gtest.h>

#include <QTemporaryDir>
#include <QTimer>

#include "platform/device/Files.h"
#include "platform/net/CannedServer.h"
#include "platform/net/HttpLoader.h"

using namespace platform;

namespace {

struct HttpLoaderTest : testing::Test, IDisposable {
    HttpLoaderTest() {
        loader->status.add(Handler{this, [this](int code) { reports << QString::number(code); }});
        loader->complete.add(Handler{this, [this](const QByteArray &bytes) { end("complete " + bytes); }});
        loader->ioError.add(Handler{this, [this](const QString &) { end("ioError"); }});
        loader->securityError.add(Handler{this, [this](const QString &) { end("securityError"); }});
        server.answer = [this](const QByteArray &head, const QByteArray &body) {
            requests << QString::fromUtf8(head + "\n" + body);
            if (head.contains("/missing")) return CannedServer::reply("404 Not Found", "text/plain", "no");
            if (head.contains("/silent")) return QByteArray();
            return CannedServer::reply("200 OK", "text/plain", "text");
        };
    }
    // Complete, ioError and securityError meet here and release load(); a status does not.
    void end(const QByteArray &report) {
        reports << QString::fromUtf8(report);
        ended = true;
    }
    QString load(const HttpRequest &request) {
        reports.clear();
        ended = false;
        loader->load(request);
        EXPECT_FALSE(ended); // never within the call
        EXPECT_TRUE(waitUntil([this] { return ended; }));
        return reports.join(u'|');
    }

    CannedServer server;
    Ref<HttpLoader> loader = make<HttpLoader>();
    QStringList reports, requests;
    bool ended = false;
};

} // namespace

TEST_F(HttpLoaderTest, ReportsTheStatusAndThenOneEnd) {
    EXPECT_EQ(load({server.url("/a")}), "200|complete text");
    EXPECT_EQ(load({server.url("/missing")}), "404|ioError");
    EXPECT_EQ(loader->bytes(), "no");
    // Nothing is expected to listen on port 1, so no status comes before the error.
    EXPECT_EQ(load({"http://127.0.0.1:1/"}), "ioError");
    EXPECT_EQ(load({.url = server.url("/silent"), .timeout = 100}), "ioError");
    EXPECT_EQ(load({"gopher://127.0.0.1/"}), "securityError");
}

TEST_F(HttpLoaderTest, ATrickleAndAnEndlessAnswerEnd) {
    QByteArray piece;
    server.answer = [&](const QByteArray &, const QByteArray &) { return QByteArray(); };
    QTimer tap; // always another piece before the silence is over
    QObject::connect(&tap, &QTimer::timeout, &server, [&] {
        // Adds a piece only while less than a whole one is waiting, so a slow reader does not make
        // the buffer grow.
        for (auto *socket : server.findChildren<QTcpSocket *>())
            if (socket->bytesToWrite() < piece.size()) socket->write(piece);
    });
    const auto loadFrom = [&](const QByteArray &drops, int timeout, LoadKind kind) {
        // Without a Content-Length the body lasts until the connection closes, and the repeated
        // status lines are part of it.
        piece = "HTTP/1.1 200 OK\r\n\r\n" + drops;
        tap.start(5);
        return load({.url = server.url("/"), .timeout = timeout, .kind = kind});
    };
    // New bytes come every 5 ms, yet the 300 ms have to end the load: they limit the whole of it,
    // not the pauses.
    EXPECT_EQ(loadFrom("x", 300, LoadKind::Data), "200|ioError");
    // 60000 ms is as long as waitUntil() waits, so here the amount received has to end the load.
    EXPECT_EQ(loadFrom(QByteArray(1 << 20, 'x'), 60000, LoadKind::Picture), "200|ioError");
}

TEST_F(HttpLoaderTest, SendsWhatItIsGiven) {
    load({server.url("/i?&a=null&b=%2F+c//"), "POST", {{"pragma", "no-cache"}}, "body"});
    EXPECT_TRUE(requests[0].startsWith("POST /i?&a=null&b=%2F+c// HTTP/1.1")) << requests[0].toStdString();
    EXPECT_TRUE(requests[0].contains("pragma: no-cache"));
    EXPECT_TRUE(requests[0].endsWith("\nbody"));
}

TEST_F(HttpLoaderTest, AddressesWithoutSchemeAreFilesOfTheApplication) {
    // The folder is a setting of the whole process, so the old one is put back at the end.
    const QString before = Files::folder(Files::Folder::Application);
    QTemporaryDir folder;
    Files::setFolder(Files::Folder::Application, folder.path());
    QDir(folder.path()).mkdir("i18n");
    QFile file(folder.filePath("i18n/a.properties"));
    ASSERT_TRUE(file.open(QFile::WriteOnly));
    file.write("k=v");
    file.close();
    EXPECT_EQ(load({"i18n/a.properties"}), "complete k=v");
    EXPECT_EQ(load({"/i18n/a.properties"}), "complete k=v");
    EXPECT_EQ(load({"i18n/b.properties"}), "ioError");
    // From a folder such as /tmp/x this names /etc/hostname, outside the application's folder.
    EXPECT_EQ(load({"../../etc/hostname"}), "ioError");
    Files::setFolder(Files::Folder::Application, before);
}

TEST_F(HttpLoaderTest, ANewLoadReplacesTheRunningOneAndCancellingIsSilent) {
    // Still running when the next load takes its place; a report from it would show up in the text
    // compared.
    loader->load({server.url("/silent")});
    EXPECT_EQ(load({server.url("/b")}), "200|complete text");

    loader->status.addOnce(Handler{this, [this](int) { loader->cancel(); }});
    reports.clear();
    loader->load({server.url("/c")});
    // A cancelled load reports no end, so ended would stay false.
    EXPECT_TRUE(waitUntil([this] { return !loader->isLoading(); }));
    EXPECT_EQ(reports.join(u'|'), "200");
}
