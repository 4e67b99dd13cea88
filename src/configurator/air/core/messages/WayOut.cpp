/*
 * Passes an address to the system together with a handler that shows a pop-in if nothing opens it.
 * The same handler can be run directly to show that pop-in without trying the address.
 */
#include "configurator/air/core/messages/WayOut.h"

#include "configurator/air/core/messages/AirPopInHelper.h"
#include "platform/device/Addresses.h"

namespace air {

QString readableAddress(const QString &address) {
    const QUrl url(address);
    // "tel:123" has no host, so only "123" comes back; a web address has one and stays whole.
    return url.host().isEmpty() ? url.path() : address;
}

// Whoever asked may be gone by then.
static Callback<> nothingOpens(const Sender &sender, const QString &address, const QString &toCopy) {
    const auto &bus = sender.moduleBus();
    return Handler{bus, [=, bus = bus.get()] {
                       bus->dispatch<AirPopInEvent>(
                           AirPopInEvent::SHOW,
                           AirPopInHelper::createNoProgramPopInVo(QUrl(address), toCopy));
                   }};
}

bool openOutside(const Sender &sender, const QString &address, const QString &toCopy) {
    return openAddress(address, nothingOpens(sender, address, toCopy));
}

void tellNothingOpens(const Sender &sender, const QString &address, const QString &toCopy) {
    nothingOpens(sender, address, toCopy)();
}

} // namespace air
