#pragma once

#include <functional>

#include <QByteArray>
#include <QHash>
#include <QObject>
#include <QPointer>
#include <QString>
#include <QTcpServer>
#include <QUrlQuery>

namespace demo {

struct HttpRequest {
    QByteArray method;
    QString path; // decoded
    QUrlQuery query;
    QHash<QByteArray, QByteArray> headers; // names in lower case
    QByteArray body;

    QString value(const QString &key) const { return query.queryItemValue(key, QUrl::FullyDecoded); }
};

struct HttpResponse {
    int status = 200;
    QByteArray type = "text/plain; charset=utf-8";
    QByteArray body;

    bool cutOff = false;   // for tests: the connection ends after half of the body
    QByteArray range = {}; // of a part: "FIRST-LAST/SIZE"

    static HttpResponse html(const QString &page) { return {200, "text/html; charset=utf-8", page.toUtf8()}; }
    static HttpResponse notFound() { return {404, "text/plain; charset=utf-8", "Not found"}; }
};

using HttpReply = std::function<void(const HttpResponse &)>;
using HttpHandler = std::function<void(const HttpRequest &, const HttpReply &)>;

// A small HTTP/1.1 server for this machine only. The handler may reply at once or later, from this thread;
// each connection has one request under way at a time.
class HttpServer : public QObject {
public:
    explicit HttpServer(HttpHandler handler, QObject *parent = nullptr);

    // The wanted port, or any free one when it is taken or 0. False when none can be had.
    bool listen(quint16 port);
    void close();
    quint16 port() const { return m_server.serverPort(); }

private:
    QTcpServer m_server;
    HttpHandler m_handler;
};

} // namespace demo
