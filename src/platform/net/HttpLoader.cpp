#include "platform/net/HttpLoader.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>
#include <QNetworkCookieJar>
#include <QNetworkReply>
#include <QTimer>

#include "platform/device/Files.h"

namespace platform {

QNetworkAccessManager &network() {
    static QNetworkAccessManager *shared = new QNetworkAccessManager(QCoreApplication::instance());
    return *shared;
}

namespace {

QNetworkAccessManager *withSharedCookies() {
    auto *manager = new QNetworkAccessManager(&network());
    manager->setCookieJar(network().cookieJar());
    manager->cookieJar()->setParent(&network());
    return manager;
}

// A manager opens six connections to a host, and slow pictures or reports can take them all.
QNetworkAccessManager &networkFor(LoadKind kind) {
    static QNetworkAccessManager *pictures = withSharedCookies();
    static QNetworkAccessManager *cars = withSharedCookies();
    static QNetworkAccessManager *reports = new QNetworkAccessManager(&network());
    switch (kind) {
    case LoadKind::Picture: return *pictures;
    case LoadKind::Car: return *cars;
    case LoadKind::Report: return *reports;
    case LoadKind::Data: break;
    }
    return network();
}

// Where a connection closes before the answer, a manager sends the request again, though the server may have
// acted on it already. It asks the body to begin anew before; this one refuses, so it goes out only once.
class SingleUseBody : public QIODevice {
public:
    SingleUseBody(const QByteArray &bytes, QObject *parent)
        : QIODevice(parent)
        , m_bytes(bytes) {
        open(ReadOnly | Unbuffered);
    }
    qint64 size() const override { return m_bytes.size(); }
    bool reset() override { return false; }

protected:
    qint64 readData(char *data, qint64 most) override {
        const qint64 length = std::min(most, m_bytes.size() - pos());
        std::copy_n(m_bytes.constData() + pos(), length, data);
        return length;
    }
    qint64 writeData(const char *, qint64) override { return -1; }

private:
    const QByteArray m_bytes;
};

// On a new connection: a kept one may be dead already, which only a second try would mend.
QNetworkReply *sendOnce(QNetworkRequest http, const HttpRequest &request) {
    QNetworkAccessManager *manager = withSharedCookies();
    auto *body = new SingleUseBody(request.body, manager);
    http.setHeader(QNetworkRequest::ContentLengthHeader, request.body.size());
    http.setAttribute(QNetworkRequest::DoNotBufferUploadDataAttribute, true);
    QNetworkReply *reply = manager->sendCustomRequest(http, request.method, body);
    QObject::connect(reply, &QObject::destroyed, manager, &QObject::deleteLater);
    return reply;
}

// At the end of an answer of unknown length Qt calls what has come the whole, though it may have been cut.
bool saysItsEnd(const QNetworkReply &reply) {
    return reply.hasRawHeader("Content-Length") || reply.hasRawHeader("Transfer-Encoding") ||
           reply.hasRawHeader("Content-Encoding");
}

// The whole load may take twice the silence that it bears, however steadily it trickles.
constexpr int PATIENCES = 2;

qint64 mostBytes(LoadKind kind) {
    switch (kind) {
    case LoadKind::Picture:
    case LoadKind::Car: return 16 << 20;
    case LoadKind::Report: return 1 << 16;
    default: return 32 << 20;
    }
}

} // namespace

void HttpLoader::load(const HttpRequest &request) {
    cancel();
    m_bytes.clear();
    m_contentType.clear();
    m_newCookies.clear();
    m_url = request.url;
    m_status = 0;
    m_running = std::make_unique<QObject>();

    const QUrl url(request.url);
    if (url.scheme() != u"http" && url.scheme() != u"https") {
        QMetaObject::invokeMethod(
            m_running.get(), [self = Ref(this)] { self->loadFile(); }, Qt::QueuedConnection);
        return;
    }
    QNetworkRequest http(url);
    for (const auto &[name, value] : request.headers) http.setRawHeader(name, value);
    http.setTransferTimeout(request.timeout);
    m_reply = http.rawHeader("Connection") == "close"
                  ? sendOnce(http, request)
                  : networkFor(request.kind).sendCustomRequest(http, request.method, request.body);
    QObject::connect(m_reply, &QNetworkReply::downloadProgress, m_running.get(),
                     [this](qint64 received, qint64 total) {
                         if (total > 0 && saysItsEnd(*m_reply))
                             progress.dispatch(double(received) / double(total));
                     });
    QObject::connect(m_reply, &QNetworkReply::finished, m_running.get(),
                     [self = Ref(this)] { self->finish(); });
    limit(request);
}

void HttpLoader::limit(const HttpRequest &request) {
    m_reasonToGiveUp.clear();
    QObject::connect(m_reply, &QNetworkReply::readyRead, m_running.get(),
                     [this, most = mostBytes(request.kind)] {
                         if (m_reply->bytesAvailable() > most) giveUp(u"The answer is too large"_s);
                     });
    if (request.timeout > 0)
        QTimer::singleShot(PATIENCES * request.timeout, m_running.get(),
                           [this] { giveUp(u"The answer took too long"_s); });
}

void HttpLoader::giveUp(const QString &reason) {
    m_reasonToGiveUp = reason;
    m_reply->abort(); // which finishes it
}

void HttpLoader::cancel() {
    const Ref<HttpLoader> self(this); // the running load may be what keeps this alive
    ++m_loads;
    m_running.reset();
    if (QNetworkReply *reply = std::exchange(m_reply, nullptr)) reply->deleteLater(); // which aborts it
}

void HttpLoader::dispose() {
    cancel();
    IDisposable::dispose();
}

void HttpLoader::loadFile() {
    const Ref<HttpLoader> self(this);
    m_running.reset();
    if (!QUrl(m_url).scheme().isEmpty()) return securityError.dispatch(u"Only http and https are loaded"_s);
    try {
        m_bytes = Files::read(Files::Folder::Application, m_url);
    } catch (const Error &error) {
        return ioError.dispatch(error.message());
    }
    complete.dispatch(QByteArray(m_bytes));
}

void HttpLoader::finish() {
    const Ref<HttpLoader> self(this);
    QNetworkReply *reply = std::exchange(m_reply, nullptr);
    reply->deleteLater();
    m_running.reset();
    if (reply->isReadable()) m_bytes = reply->readAll();
    m_url = reply->url().toString(QUrl::FullyEncoded);
    m_contentType = reply->header(QNetworkRequest::ContentTypeHeader).toByteArray();
    m_newCookies = reply->header(QNetworkRequest::SetCookieHeader).value<QList<QNetworkCookie>>();
    m_status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();

    // Whoever hears a report may start the next load or cancel: both end the reports of this one.
    const int load = m_loads;
    const QByteArray bytes = m_bytes;
    const QNetworkReply::NetworkError error = reply->error();
    const QString text = !m_reasonToGiveUp.isEmpty()                      ? m_reasonToGiveUp
                         : error == QNetworkReply::OperationCanceledError ? u"The connection went silent"_s
                                                                          : reply->errorString();
    if (m_status) status.dispatch(m_status);
    if (load != m_loads) return;
    switch (error) {
    case QNetworkReply::NoError: return complete.dispatch(bytes);
    case QNetworkReply::SslHandshakeFailedError:
    case QNetworkReply::InsecureRedirectError: return securityError.dispatch(text);
    default: return ioError.dispatch(text);
    }
}

} // namespace platform
