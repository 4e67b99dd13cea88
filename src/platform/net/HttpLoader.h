#pragma once

#include <QByteArray>
#include <QNetworkCookie>
#include <QObject>

#include "platform/events/Signal.h"

class QNetworkAccessManager;
class QNetworkReply;

namespace platform {

// Each kind has connections of its own, and a greatest size.
enum class LoadKind {
    Data,    // calls, settings, texts
    Picture, // they come by the dozen and may be drawn first: nothing else waits behind them
    Car,     // the large pictures that the visitor looks at: they don't wait behind the small ones
    Report,  // nobody waits for the web statistics
};

struct HttpRequest {
    QString url; // sent as it stands. Without a scheme it is a file of the application folder
    QByteArray method = "GET";
    QList<std::pair<QByteArray, QByteArray>> headers{};
    QByteArray body{};
    int timeout = 60000; // in milliseconds without a byte coming or going; 0 waits for ever
    LoadKind kind = LoadKind::Data;
};

// Loads one address at a time; a new load replaces the running one. Of complete, ioError and securityError
// one comes, and the status before it. A running load keeps its loader alive; dispose() ends it in silence.
class HttpLoader : public IDisposable {
public:
    const Signal<int> status;      // of HTTP; files have none
    const Signal<double> progress; // 0 to 1, when the length is known
    const Signal<const QByteArray &> complete;
    const Signal<const QString &> ioError; // no connection or file, too slow or large, or a status of 400 up
    const Signal<const QString &> securityError; // a bad certificate, unsafe redirection or other scheme

    void load(const HttpRequest &request);
    void cancel();
    void dispose() override;
    bool isLoading() const { return m_running != nullptr; }

    // Of the load that was reported last.
    const QByteArray &bytes() const { return m_bytes; }
    const QString &url() const { return m_url; } // after redirections
    const QByteArray &contentType() const { return m_contentType; }
    int httpStatus() const { return m_status; }                              // 0 when no answer came
    const QList<QNetworkCookie> &newCookies() const { return m_newCookies; } // that the answer has set

private:
    void loadFile();
    void limit(const HttpRequest &request);
    void giveUp(const QString &reason);
    void finish();

    std::unique_ptr<QObject> m_running; // lives as long as the load does
    QNetworkReply *m_reply = nullptr;
    QByteArray m_bytes, m_contentType;
    QList<QNetworkCookie> m_newCookies;
    QString m_url, m_reasonToGiveUp;
    int m_status = 0;
    int m_loads = 0; // counts, to notice that a load was replaced
};

// Calls, settings and texts go this way. Pictures share its cookies.
QNetworkAccessManager &network();

} // namespace platform
