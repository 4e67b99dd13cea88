/*
 * Finds the armed fault whose target begins the request, and counts down its uses.
 */
#include "demo/server/Faults.h"

#include <QStringList>

namespace demo {

void Faults::clear(FaultKind kind) {
    m_armed.removeIf([kind](auto armed) { return armed->kind == kind; });
}

std::optional<FaultKind> Faults::take(const QString &request) {
    for (auto armed = m_armed.begin(); armed != m_armed.end(); ++armed) {
        if (!request.startsWith(armed.key())) continue;
        // Copied first, because erasing the entry invalidates the iterator.
        const FaultKind kind = armed->kind;
        if (--armed->times <= 0) m_armed.erase(armed);
        return kind;
    }
    return {};
}

std::optional<FaultKind> Faults::kind(const QString &name) {
    // In the order of FaultKind, since the index becomes the value; Held comes last there and is
    // left out.
    static const QStringList names{"refused", "slow",    "cutoff", "garbage", "exception",
                                   "error",   "missing", "page",   "silent"};
    const qsizetype index = names.indexOf(name);
    return index < 0 ? std::nullopt : std::optional(FaultKind(index));
}

} // namespace demo
