#pragma once

#include "platform/mvc/Command.h"

namespace air {

// Hands an address to the system. Where nothing opens it, the visitor is told, with what he can copy by hand;
// then it is false.
bool openOutside(const Sender &sender, const QString &address, const QString &toCopy);
inline bool openOutside(const Sender &sender, const QString &address) {
    return openOutside(sender, address, address);
}

void tellNothingOpens(const Sender &sender, const QString &address);

} // namespace air
