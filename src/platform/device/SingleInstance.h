#pragma once

#include <QLocalServer>
#include <QLockFile>

#include "platform/events/Signal.h"

namespace platform {

// One process for a folder. A later one hands its arguments to the first, and ends.
class SingleInstance {
public:
    explicit SingleInstance(const QString &folder);

    bool isFirst() const { return m_isFirst; }
    bool handOver(const QStringList &arguments) const; // false: the first one can't be reached

    const Signal<const QStringList &> invoked; // in the first one

private:
    void accept();

    // It lies in the folder, and is reached by way of the open folder: a socket's path may only be about a
    // hundred letters long.
    struct Socket {
        explicit Socket(const QString &folder);
        ~Socket();

        const int folder;
        const QString path;
    };

    const Socket m_socket;
    QLockFile m_lock;
    QLocalServer m_server;
    bool m_isFirst = true;
};

} // namespace platform
