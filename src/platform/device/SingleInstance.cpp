#include "platform/device/SingleInstance.h"

#include <QCoreApplication>
#include <QDataStream>
#include <QDeadlineTimer>
#include <QDir>
#include <QEventLoop>
#include <QThread>
#include <QTimer>
#include <cerrno>
#include <sys/file.h>

namespace platform {

constexpr int PATIENCE = 5000; // milliseconds

SingleInstance::SingleInstance(const QString &folder)
    : m_folder(folder)
    , m_socket(folder + u"/running.socket"_s)
    , m_lock(folder + u"/running.lock"_s) {
    QDir().mkpath(folder);
    if (!m_lock.open(QIODevice::ReadWrite | QIODevice::Unbuffered)) m_lock.open(QIODevice::ReadOnly);
    becomeFirst();
}

void SingleInstance::becomeFirst() {
    // Only the system knows whether a process still holds it, whatever the file says. Where nothing can be
    // written several may run, but not beside one that can write.
    const int kind = QFileInfo(m_folder).isWritable() ? LOCK_EX : LOCK_SH;
    m_isFirst = flock(m_lock.handle(), kind | LOCK_NB) == 0 || errno != EWOULDBLOCK;
    if (!m_isFirst) return;
    // Former versions read there whether it is dead.
    if (m_lock.resize(0)) m_lock.write(QByteArray::number(QCoreApplication::applicationPid()) + '\n');

    QLocalServer::removeServer(m_socket); // left by a crash
    m_server.setSocketOptions(QLocalServer::UserAccessOption);
    QObject::connect(&m_server, &QLocalServer::newConnection, &m_server, [this] { accept(); });
    m_server.listen(m_socket);
}

// Queued, so that nothing is taken once the event loop has been told to end.
void SingleInstance::accept() {
    while (QLocalSocket *socket = m_server.nextPendingConnection()) {
        QObject::connect(socket, &QLocalSocket::disconnected, socket, &QObject::deleteLater);
        QObject::connect(
            socket, &QLocalSocket::readyRead, socket, [this, socket] { answer(socket); },
            Qt::QueuedConnection);
    }
}

// One byte says that they are taken.
void SingleInstance::answer(QLocalSocket *socket) {
    QDataStream stream(socket);
    QStringList arguments;
    stream.startTransaction();
    stream >> arguments;
    if (!stream.commitTransaction()) return;
    if (isEnding()) {
        if (!std::exchange(m_isAwaited, true)) awaited.dispatch(); // it will ask again and again
        return socket->disconnectFromServer();
    }
    m_isAwaited = false;
    stream << qint8(1);
    invoked.dispatch(arguments);
}

bool SingleInstance::handOver(const QStringList &arguments) {
    for (QDeadlineTimer deadline(PATIENCE); !deadline.hasExpired(); QThread::msleep(50)) {
        becomeFirst();
        if (m_isFirst) return false;
        QLocalSocket socket;
        socket.connectToServer(m_socket); // the first one may be about to listen
        if (!socket.waitForConnected(PATIENCE)) continue;
        QDataStream stream(&socket);
        stream << arguments;
        QEventLoop answer;
        QObject::connect(&socket, &QLocalSocket::readyRead, &answer, &QEventLoop::quit);
        QObject::connect(&socket, &QLocalSocket::disconnected, &answer, &QEventLoop::quit);
        QTimer::singleShot(PATIENCE, &answer, &QEventLoop::quit);
        answer.exec();
        if (socket.bytesAvailable()) return true;
        if (socket.state() == QLocalSocket::ConnectedState) return false; // it may still take them, once
        deadline.setRemainingTime(PATIENCE);                              // it is ending, which may take long
    }
    return false;
}

} // namespace platform
