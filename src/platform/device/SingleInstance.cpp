#include "platform/device/SingleInstance.h"

#include <QCoreApplication>
#include <QDataStream>
#include <QDeadlineTimer>
#include <QDir>
#include <QLocalSocket>
#include <QThread>
#include <cerrno>
#include <sys/file.h>

namespace platform {

constexpr int PATIENCE = 5000; // milliseconds

SingleInstance::SingleInstance(const QString &folder)
    : m_socket(folder + u"/running.socket"_s)
    , m_lock(folder + u"/running.lock"_s) {
    QDir().mkpath(folder);
    if (!m_lock.open(QIODevice::ReadWrite | QIODevice::Unbuffered)) m_lock.open(QIODevice::ReadOnly);
    // Only the system knows whether a process still holds it, whatever the file says. Where nothing can be
    // written several may run, but not beside one that can write.
    const int kind = QFileInfo(folder).isWritable() ? LOCK_EX : LOCK_SH;
    m_isFirst = flock(m_lock.handle(), kind | LOCK_NB) == 0 || errno != EWOULDBLOCK;
    if (!m_isFirst) return;
    // Former versions read there whether it is dead.
    if (m_lock.resize(0)) m_lock.write(QByteArray::number(QCoreApplication::applicationPid()) + '\n');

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
