#pragma once

#include "platform/mvc/Command.h"

namespace air {

// What can be copied of an address: a number or a mail address goes without what stands around it.
QString readableAddress(const QString &address);

// Hands an address to the system. Where nothing opens it, the visitor is told, with what he can copy by hand;
// then it is false, unless that shows only later.
bool openOutside(const Sender &sender, const QString &address, const QString &toCopy);
inline bool openOutside(const Sender &sender, const QString &address) {
    return openOutside(sender, address, readableAddress(address));
}

void tellNothingOpens(const Sender &sender, const QString &address, const QString &toCopy);
inline void tellNothingOpens(const Sender &sender, const QString &address) {
    tellNothingOpens(sender, address, readableAddress(address));
}

} // namespace air
