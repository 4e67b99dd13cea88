#pragma once

#include <QString>
#include <QUrl>

namespace platform {

bool isWebAddress(const QUrl &address); // http or https

// Hands an address to the system: pages to its browser, mail and phone numbers to their programs, an
// application's page to the store. Any other kind is refused.
bool openAddress(const QString &address);

} // namespace platform
