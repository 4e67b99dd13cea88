/*
 * Lets a test play an HTTP server on a free local port and wait for what follows. Bytes gather for
 * each connection until a head and its whole body are there; then answer() is asked and its reply
 * is written. Nothing is received or sent unless an event loop runs, as it does within
 * waitUntil(), and answer has to be set before the first request arrives.
 */
#pragma once

#include <functional>

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QTcpServer>
#include <QTcpSocket>

// A server on this machine whose answers the test gives, byte by byte. An empty one is silence.
class CannedServer : public QTcpServer {
public:
    std::function<QByteArray(const QByteArray &head, const QByteArray &body)> answer;

    CannedServer() {
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, this, [this] {
            QTcpSocket *socket = nextPendingConnection();
            connect(socket, &QTcpSocket::readyRead, this, [this, socket, received = QByteArray()]() mutable {
                received += socket->readAll();
                const qsizetype end = received.indexOf("\r\n\r\n");
                if (end < 0) return;
                const QByteArray head = received.left(end), body = received.mid(end + 4);
                const qsizetype length = head.toLower().indexOf("content-length: ");
                // The header's name, colon and blank take 16 characters. A body shorter than
                // announced waits for the next readyRead.
                if (length >= 0 && body.size() < head.mid(length + 16).split('\r')[0].toInt()) return;
                received.clear();
                const QByteArray reply = answer(head, body);
                if (reply.isEmpty()) return;
                socket->write(reply);
                // Closes only after the written bytes have gone out.
                if (!reply.contains("keep-alive")) socket->disconnectFromHost();
            });
        });
    }

    QString url(const QString &path = u"/"_s) const {
        return u"http://127.0.0.1:%1%2"_s.arg(serverPort()).arg(path);
    }

    static QByteArray reply(const QByteArray &status, const QByteArray &type, const QByteArray &body) {
        return "HTTP/1.1 " + status + "\r\nContent-Type: " + type +
               "\r\nContent-Length: " + QByteArray::number(body.size()) + "\r\nConnection: close\r\n\r\n" +
               body;
    }
};

// Runs the event loop until the condition holds; false when it never does.
template <class F> bool waitUntil(F condition) {
    QElapsedTimer timer;
    timer.start();
    while (!condition() && timer.elapsed() < 60000) // the machine may be busy
        QCoreApplication::processEvents(QEventLoop::AllEvents, 20);
    // Asked once more, so that a condition met in the last round counts.
    return condition();
}
