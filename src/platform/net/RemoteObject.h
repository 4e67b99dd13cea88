#pragma once

#include "platform/net/HttpLoader.h"
#include "platform/net/Remoting.h"

namespace platform {

using ResultHandler = Callback<const Value &>;
using FaultHandler = Callback<const Fault &>;

// The operations of one destination of the server. Each call has its own answer or fault, also when calls of
// one operation overlap. Whatever goes wrong on the way is a fault of that call.
//     remoteObject->call("loadRecap", {configuration}, Handler{this, &Recap::onResult});
class RemoteObject : public IDisposable {
public:
    explicit RemoteObject(const QString &destination)
        : m_destination(destination) {}

    const QString &endpoint() const { return m_endpoint; }
    void setEndpoint(const QString &endpoint) { m_endpoint = endpoint; }
    QString sessionId() const;                                      // of the last answer
    void setTimeout(int milliseconds) { m_timeout = milliseconds; } // of a connection that has gone silent

    // A call without a fault handler of its own sends its fault to those of the object. One that goes apart
    // has a connection to itself: however long it takes, it holds up no other. One that ignores cookies knows
    // a new session by its number alone.
    void call(const QString &operation, const QList<Value> &arguments, const ResultHandler &onResult,
              const FaultHandler &onFault = {}, bool goesApart = false, bool ignoresCookies = false);
    Signal<const Fault &> fault() const { return m_fault; }

private:
    class Call;
    // What a server may know its session by: the number in its messages, and each of its cookies. Some renew
    // one with every answer, so it counts only once an answer has left it as it was.
    struct Mark {
        QNetworkCookie cookie;
        bool hasStayed = false;
    };
    using Session = QHash<QByteArray, Mark>; // by name

    QString m_destination, m_endpoint;
    Session m_session;
    int m_timeout = 60000;
    Signal<const Fault &> m_fault;
};

} // namespace platform
