#pragma once

#include <QUrl>

#include "platform/core/Handler.h"

namespace platform {

bool isWebAddress(const QUrl &address); // http or https

// Hands an address to the system: pages to its browser, mail and phone numbers to their programs, an
// application's page to the store. Any other kind is refused. Where nothing opens it the callback comes: at
// once, and then this is false, or within seconds.
bool openAddress(const QString &address, const Callback<> &failed);

// The system's helper on a desktop looks for a program only after its own start, and says by its end that
// there is none. Else it may run for as long as that program.
bool openByHelper(const QString &helper, const QUrl &address, const Callback<> &failed);

} // namespace platform
