#include "platform/device/Addresses.h"

#include <QDesktopServices>

namespace platform {

bool openAddress(const QString &address) {
    static const QStringList schemes{
        QStringLiteral("http"),
        QStringLiteral("https"),
        QStringLiteral("mailto"),
        QStringLiteral("tel"),
        QStringLiteral("itms-apps"),
        QStringLiteral("market"),
        QStringLiteral("ms-windows-store"),
    };
    const QUrl url(address, QUrl::StrictMode);
    return url.isValid() && schemes.contains(url.scheme()) && QDesktopServices::openUrl(url);
}

} // namespace platform
