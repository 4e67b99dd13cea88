/*
 * Bridges the device's settings, detection and network objects to the managers. Settings and
 * detection start asynchronously: the ready callback is kept until the INIT event arrives, then
 * emptied before it runs, so that it is called once per start.
 */
#include "configurator/air/core/device/AirDeviceManagers.h"

namespace air {

void AirMobileSettingsManager::init(const Callback<> &ready) {
    m_ready = ready;
    m_settings = make<QLSettings>();
    m_settings->addEventListener(SettingsEvent::INIT, Handler{this, &AirMobileSettingsManager::initialized});
    m_settings->initialize();
}

void AirMobileSettingsManager::initialized() {
    m_settings->removeEventListener(SettingsEvent::INIT,
                                    Handler{this, &AirMobileSettingsManager::initialized});
    m_settings->initSettingsDefaults();
    std::exchange(m_ready, nullptr)();
}

QString AirMobileSettingsManager::getValueForKey(const QString &key) const {
    return m_settings ? m_settings->getSettingsValueForKey(key) : QString();
}

void AirDetectionManager::initialize(const Callback<> &ready) {
    m_ready = ready;
    m_detection = make<QLDetection>();
    m_detection->addEventListener(DetectionEvent::INIT, Handler{this, &AirDetectionManager::initialized});
    m_detection->initialize();
}

void AirDetectionManager::initialized() {
    // Set before the callback, which may already ask for the language or region; until then the
    // getters return empty strings.
    m_isInit = true;
    std::exchange(m_ready, nullptr)();
}

void MobileNetworkInterfaceManager::created() {
    m_network->addEventListener(NetworkEvent::CHANGE, Handler{this, [this] { networkChanged.dispatch(); }});
    m_network->initialize();
    // Replaces the inherited WIFI default with the real connection without waiting for a first
    // change.
    checkConnectionType();
}

} // namespace air
