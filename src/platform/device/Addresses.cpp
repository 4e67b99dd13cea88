#include "platform/device/Addresses.h"

#include <QDesktopServices>

namespace platform {

bool isWebAddress(const QUrl &address) {
    return address.isValid() && !address.host().isEmpty() &&
           (address.scheme() == u"http" || address.scheme() == u"https");
}

bool openAddress(const QString &address) {
    static const QStringList schemes{
        u"http"_s, u"https"_s, u"mailto"_s, u"tel"_s, u"itms-apps"_s, u"market"_s, u"ms-windows-store"_s,
    };
    const QUrl url(address, QUrl::StrictMode);
    return url.isValid() && schemes.contains(url.scheme()) && QDesktopServices::openUrl(url);
}

} // namespace platform
