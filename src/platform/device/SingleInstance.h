#pragma once

#include <QFile>
#include <QLocalServer>

#include "platform/events/Signal.h"

namespace platform {

// One process for a folder. A later one hands its arguments to the first, and ends. That takes a folder whose
// path has at most 90 letters: a socket's can't be longer.
class SingleInstance {
public:
    explicit SingleInstance(const QString &folder);

    bool isFirst() const { return m_isFirst; }
    bool handOver(const QStringList &arguments) const; // false: the first one can't be reached

    const Signal<const QStringList &> invoked; // in the first one

private:
    void accept();

    const QString m_socket;
    QFile m_lock; // held as long as it is open
    QLocalServer m_server;
    bool m_isFirst;
};

} // namespace platform
