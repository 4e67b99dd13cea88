#include "configurator/air/core/messages/WayOut.h"

#include "configurator/air/core/messages/AirPopInHelper.h"
#include "platform/device/Addresses.h"

namespace air {

bool openOutside(const Sender &sender, const QString &address, const QString &toCopy) {
    if (openAddress(address)) return true;
    tellNothingOpens(sender, toCopy);
    return false;
}

// A number or a mail address is copied without what stands around it.
void tellNothingOpens(const Sender &sender, const QString &address) {
    const QUrl url(address);
    const QString toCopy = url.host().isEmpty() ? url.path() : address;
    sender.moduleBus()->dispatchEvent(
        make<AirPopInEvent>(AirPopInEvent::SHOW, AirPopInHelper::createNoProgramPopInVo(toCopy)));
}

} // namespace air
