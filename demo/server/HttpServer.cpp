/*
 * Reads HTTP requests from local sockets, hands them to one handler and writes back its responses.
 * Each socket gets a Connection, which gathers bytes until a request is whole, calls the handler
 * and lets later bytes pile up until the reply. That reply passes through partOf, which cuts out a
 * wanted range, and on to answer, which writes it and either ends the connection or turns to what
 * has come in meanwhile.
 */
#include "demo/server/HttpServer.h"

#include <QRegularExpression>
#include <QTcpSocket>
#include <QUrl>

namespace demo {

namespace {

constexpr qsizetype MaxHead = 64 * 1024;
constexpr qsizetype MaxBody = 16 * 1024 * 1024;

QByteArray reason(int status) {
    static const QHash<int, QByteArray> names{{200, "OK"},
                                              {206, "Partial Content"},
                                              {302, "Found"},
                                              {400, "Bad Request"},
                                              {404, "Not Found"},
                                              {413, "Too Large"},
                                              {416, "Range Not Satisfiable"},
                                              {500, "Internal Server Error"},
                                              {503, "Service Unavailable"}};
    return names.value(status, "Status");
}

// Players seek by asking for "bytes=FIRST-" or "bytes=FIRST-LAST". Any other range gets the whole.
HttpResponse partOf(HttpResponse response, const QByteArray &range) {
    // Neither "bytes=-500" nor a list of ranges matches, so these get the whole body.
    static const QRegularExpression form(R"(^bytes=(\d+)-(\d*)$)");
    const auto match = form.match(QString::fromLatin1(range));
    if (response.status != 200 || !match.hasMatch()) return response;
    const qsizetype size = response.body.size(), first = match.captured(1).toLongLong();
    const qsizetype last = match.captured(2).isEmpty()
                               ? size - 1
                               : std::min<qsizetype>(match.captured(2).toLongLong(), size - 1);
    const bool exists = first <= last;
    response.status = exists ? 206 : 416;
    response.range = (exists ? QByteArray::number(first) + '-' + QByteArray::number(last) : QByteArray("*")) +
                     '/' + QByteArray::number(size);
    response.body = exists ? response.body.mid(first, last - first + 1) : QByteArray();
    return response;
}

class Connection : public QObject {
public:
    // As the socket's child, the connection goes when the socket is deleted after its disconnect.
    Connection(QTcpSocket *socket, const HttpHandler &handler)
        : QObject(socket)
        , m_socket(socket)
        , m_handler(handler) {
        connect(socket, &QTcpSocket::readyRead, this, &Connection::read);
        connect(socket, &QTcpSocket::disconnected, socket, &QObject::deleteLater);
    }

private:
    void read() {
        m_buffer += m_socket->readAll();
        if (!m_busy) takeRequest();
    }

    // Takes one request from the buffer, or leaves the buffer untouched until more bytes come; the
    // head is then parsed anew.
    void takeRequest() {
        const qsizetype end = m_buffer.indexOf("\r\n\r\n");
        if (end < 0) {
            if (m_buffer.size() > MaxHead) fail(413);
            return;
        }
        const QList<QByteArray> lines = m_buffer.left(end).split('\n');
        const QList<QByteArray> first = lines.first().trimmed().split(' ');
        if (first.size() != 3) return fail(400);
        HttpRequest request;
        request.method = first[0];
        for (qsizetype i = 1; i < lines.size(); ++i) {
            const qsizetype colon = lines[i].indexOf(':');
            request.headers[lines[i].left(colon).trimmed().toLower()] = lines[i].mid(colon + 1).trimmed();
        }
        const qsizetype length = request.headers.value("content-length", "0").toLongLong();
        // Checked before the body is awaited, so that too large a one is refused without being
        // gathered. A missing length counts as 0.
        if (length < 0 || length > MaxBody) return fail(413);
        if (m_buffer.size() < end + 4 + length) return;
        request.body = m_buffer.mid(end + 4, length);
        // What follows belongs to the next request and stays.
        m_buffer.remove(0, end + 4 + length);

        // Without a "?" the mark is the end of the address, which leaves the query empty.
        const qsizetype mark = first[1].indexOf('?') < 0 ? first[1].size() : first[1].indexOf('?');
        request.path = QUrl::fromPercentEncoding(first[1].left(mark));
        // Forms write a space as "+".
        request.query = QUrlQuery(QString::fromUtf8(first[1].mid(mark + 1).replace('+', "%20")));
        m_keepAlive = request.headers.value("connection").toLower() != "close";
        // Set before the call: a handler that replies at once clears it in answer, and setting it
        // afterwards would block the connection for good.
        m_busy = true;
        const QByteArray range = request.headers.value("range");
        // The client may have left before a late reply; the pointer is then null and the response
        // is dropped.
        m_handler(request, [self = QPointer(this), range](const HttpResponse &response) {
            if (self) self->answer(partOf(response, range));
        });
    }

    void answer(const HttpResponse &response) {
        QByteArray head = "HTTP/1.1 " + QByteArray::number(response.status) + ' ' + reason(response.status);
        head += "\r\nContent-Type: " + response.type;
        head += "\r\nContent-Length: " + QByteArray::number(response.body.size());
        if (!response.range.isEmpty()) head += "\r\nContent-Range: bytes " + response.range;
        head += m_keepAlive ? "\r\nConnection: keep-alive\r\n\r\n" : "\r\nConnection: close\r\n\r\n";
        m_socket->write(head);
        // The head has announced the full length, so the client can tell that something is
        // lacking.
        if (response.cutOff) {
            m_socket->write(response.body.left(response.body.size() / 2));
            return m_socket->disconnectFromHost();
        }
        m_socket->write(response.body);
        if (!m_keepAlive) return m_socket->disconnectFromHost();
        m_busy = false;
        // Bytes already gathered bring no new readyRead. The call is queued because a handler that
        // replies at once is still inside read here.
        if (!m_buffer.isEmpty())
            QMetaObject::invokeMethod(
                this, [this] { read(); }, Qt::QueuedConnection);
    }

    void fail(int status) {
        m_busy = true; // whatever still comes in is not read
        m_keepAlive = false;
        answer({status, "text/plain", reason(status)});
    }

    QTcpSocket *m_socket;
    HttpHandler m_handler;
    QByteArray m_buffer;
    bool m_busy = false;
    bool m_keepAlive = true;
};

} // namespace

HttpServer::HttpServer(HttpHandler handler, QObject *parent)
    : QObject(parent)
    , m_handler(std::move(handler)) {
    // One signal may stand for several waiting sockets.
    connect(&m_server, &QTcpServer::newConnection, this, [this] {
        while (QTcpSocket *socket = m_server.nextPendingConnection()) new Connection(socket, m_handler);
    });
}

bool HttpServer::listen(quint16 port) {
    return m_server.listen(QHostAddress::LocalHost, port) || m_server.listen(QHostAddress::LocalHost, 0);
}

void HttpServer::close() {
    m_server.close();
    // The sockets are children of the server, and abort brings the signal that deletes them.
    for (QTcpSocket *socket : m_server.findChildren<QTcpSocket *>()) socket->abort();
}

} // namespace demo
