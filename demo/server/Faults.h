#pragma once

#include <optional>

#include <QHash>
#include <QString>

namespace demo {

// What goes wrong on request, so that tests see how the application takes it.
enum class FaultKind {
    Refused,   // status 503; DemoServer::stop() refuses the connection itself
    Slow,      // the answer takes three seconds more
    CutOff,    // half of the answer comes
    Garbage,   // bytes that nobody can read
    Exception, // of a remote call: a fault with the server's exception record
    Error,     // a fault without one; of any other address: status 500
    Missing,   // status 404
    Page,      // a page of HTML in place of what was asked for
    Silent,    // no answer ever comes
    Held       // the answer waits for DemoServer::release(), so it has no name for other processes
};

class Faults {
public:
    // The target is the name of a remote operation or the beginning of a path.
    void set(const QString &target, FaultKind kind, int times = 1) { m_armed[target] = {kind, times}; }
    void clear() { m_armed.clear(); }
    void clear(FaultKind kind);
    std::optional<FaultKind> take(const QString &request);

    static std::optional<FaultKind> kind(const QString &name); // "refused", "slow", "cutoff"…

private:
    struct Armed {
        FaultKind kind;
        int times;
    };
    QHash<QString, Armed> m_armed;
};

} // namespace demo
