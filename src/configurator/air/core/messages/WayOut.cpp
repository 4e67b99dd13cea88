#include "configurator/air/core/messages/WayOut.h"

#include "configurator/air/core/messages/AirPopInHelper.h"
#include "platform/device/Addresses.h"

namespace air {

QString readableAddress(const QString &address) {
    const QUrl url(address);
    return url.host().isEmpty() ? url.path() : address;
}

bool openOutside(const Sender &sender, const QString &address, const QString &toCopy) {
    if (openAddress(address)) return true;
    tellNothingOpens(sender, address, toCopy);
    return false;
}

void tellNothingOpens(const Sender &sender, const QString &address, const QString &toCopy) {
    sender.moduleBus()->dispatchEvent(make<AirPopInEvent>(
        AirPopInEvent::SHOW, AirPopInHelper::createNoProgramPopInVo(QUrl(address), toCopy)));
}

} // namespace air
