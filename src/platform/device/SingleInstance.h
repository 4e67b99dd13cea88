#pragma once

#include <functional>

#include <QFile>
#include <QLocalServer>
#include <QLocalSocket>

#include "platform/events/Signal.h"

namespace platform {

// One process for a folder. A later one hands its arguments to the first, and ends; while the first is about
// to end it waits for that, and takes its place. That takes a folder whose path has at most 90 letters: a
// socket's can't be longer.
class SingleInstance {
public:
    explicit SingleInstance(const QString &folder);

    bool isFirst() const { return m_isFirst; }
    // True: the first one has taken them. False: it doesn't answer, or has ended, and this is the first now.
    bool handOver(const QStringList &arguments);

    // In the first one.
    const Signal<const QStringList &> invoked;
    std::function<bool()> isEnding = [] { return false; }; // then it takes nothing
    const Signal<> awaited;                                // a later one waits for its end

private:
    void becomeFirst();
    void accept();
    void answer(QLocalSocket *socket);

    const QString m_folder, m_socket;
    QFile m_lock; // held as long as it is open
    QLocalServer m_server;
    bool m_isFirst = false, m_isAwaited = false;
};

} // namespace platform
