#pragma once

#include <QString>

namespace platform {

// Orders, mails and what is kept for the visitor would be there twice. HttpLoader sends them once, and
// ConfiguratorRemoteObject calls their faults uncertain.
inline bool isOnlyOnce(const QString &operation) {
    return operation.startsWith(u"save") || operation.startsWith(u"send");
}

// The code of a call's fault when the server has answered it in a new session, which knows nothing of what
// was said before. What goes out only once gets its answer all the same.
inline const QString SESSION_LOST = u"Client.Session.Lost"_s;

} // namespace platform
