/*
 * Runs a loop in which each good answer schedules the next question after the set pause. A wrong
 * answer or a failed load ends the loop, and startPing() must be called to begin again.
 */
#include "configurator/air/core/projection/B2BPingServerManager.h"

#include "configurator/air/core/projection/AirProjectionManager.h"
#include "configurator/air/core/projection/B2BMobileNetworkInterfaceManager.h"
#include "platform/motion/Tween.h"

namespace air {

void B2BPingServerManager::created() {
    m_loader->complete.add(Handler{this, &B2BPingServerManager::answered});
    m_loader->ioError.add(Handler{this, &B2BPingServerManager::onServerURLError});
    m_loader->securityError.add(Handler{this, &B2BPingServerManager::onServerURLError});
}

void B2BPingServerManager::dispose() {
    // Before the loader goes, so that no delayed question reaches it afterwards.
    stopPing();
    m_loader->dispose();
    ConfiguratorModuleActor::dispose();
}

void B2BPingServerManager::setupPingServer(const QString &address, double seconds) {
    // Only stored: the next startPing() uses it.
    m_address = address;
    m_seconds = seconds;
}

void B2BPingServerManager::startPing() {
    m_running = true;
    m_loader->load({.url = m_address, .timeout = 10000});
}

void B2BPingServerManager::stopPing() {
    m_running = false;
    cancelDelayedCall(Handler{this, &B2BPingServerManager::startPing});
}

void B2BPingServerManager::answered(const QByteArray &answer) {
    // An empty answer counts as a good one.
    if (!answer.isEmpty() && answer != "Source APPLETV" && answer != "Source PLAYER") {
        stopPing();
        onPingResponseError();
    } else if (m_running) {
        // Keeps a single question waiting, even if startPing() was called twice.
        cancelDelayedCall(Handler{this, &B2BPingServerManager::startPing});
        delayedCall(m_seconds, Handler{this, &B2BPingServerManager::startPing});
    }
}

void B2BPingServerManager::onServerURLError() {
    stopPing();
    dispatchToModules<AirProjectionEvent>(AirProjectionEvent::PING_ERROR);
}

// Something else lives at an address that somebody typed: back to the usual one.
void B2BPingServerManager::onPingResponseError() {
    // Only the address is reset here, and no error is sent. The loop stays stopped and keeps its
    // old address until setupPingServer() and startPing() are called.
    if (m_networkManager->mode() == B2BMobileNetworkInterfaceManager::MODE_MANUAL)
        return m_networkManager->setDisplayPlayerIP();
    dispatchToModules<AirProjectionEvent>(AirProjectionEvent::PING_ERROR);
}

} // namespace air
