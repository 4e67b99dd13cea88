#include "platform/device/SingleInstance.h"

#include <QDataStream>
#include <QDeadlineTimer>
#include <QDir>
#include <QLocalSocket>
#include <QThread>

namespace platform {

constexpr int PATIENCE = 5000; // milliseconds

SingleInstance::SingleInstance(const QString &folder)
    : m_socket(folder + u"/running.socket"_s)
    , m_lock(folder + u"/running.lock"_s) {
    QDir().mkpath(folder);
    m_lock.setStaleLockTime(0); // stale when its process is gone, never by age
    if (!m_lock.tryLock()) {
        m_isFirst =
            m_lock.error() != QLockFile::LockFailedError; // a folder that can't be written stops nobody
        return;
    }
    QLocalServer::removeServer(m_socket); // left by a crash
    m_server.setSocketOptions(QLocalServer::UserAccessOption);
    QObject::connect(&m_server, &QLocalServer::newConnection, &m_server, [this] { accept(); });
    m_server.listen(m_socket);
}

void SingleInstance::accept() {
    while (QLocalSocket *socket = m_server.nextPendingConnection()) {
        QObject::connect(socket, &QLocalSocket::disconnected, socket, &QObject::deleteLater);
        QObject::connect(socket, &QLocalSocket::readyRead, socket, [this, socket] {
            QDataStream stream(socket);
            QStringList arguments;
            stream.startTransaction();
            stream >> arguments;
            if (stream.commitTransaction()) invoked.dispatch(arguments);
        });
    }
}

bool SingleInstance::handOver(const QStringList &arguments) const {
    QLocalSocket socket;
    for (const QDeadlineTimer deadline(PATIENCE); !deadline.hasExpired(); QThread::msleep(50)) {
        socket.connectToServer(m_socket); // the first one may be about to listen
        if (!socket.waitForConnected(PATIENCE)) continue;
        QDataStream stream(&socket);
        stream << arguments;
        return socket.waitForBytesWritten(PATIENCE);
    }
    return false;
}

} // namespace platform
