#include "configurator/b2cphone/start/ServerSettingsService.h"

#include "configurator/air/core/settings/AirPackagedPath.h"
#include "configurator/b2cphone/start/AirAppStartupCommand.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "platform/device/Files.h"

namespace b2cphone {

// In milliseconds.
constexpr int patience = 10000; // without a byte
constexpr double firstInterval = 15000, longestInterval = 300000;
constexpr double absence = 60000; // longer than a visitor waits for a car to open

void ServerSettingsService::created() {
    m_loader->complete.add(Handler{this, &ServerSettingsService::received});
    m_loader->ioError.add(Handler{this, &ServerSettingsService::failed});
    m_loader->securityError.add(Handler{this, &ServerSettingsService::failed});
}

void ServerSettingsService::load(const Callback<> &taken, const Callback<int> &failed) {
    m_later = nullptr;
    m_taken = taken;
    m_failed = failed;
    HttpRequest request = m_configBase->getRemoteConfigURLRequest();
    request.timeout = patience;
    m_loader->load(request);
}

void ServerSettingsService::received(const QByteArray &bytes) {
    const XmlNode document = XmlNode::parse(bytes);
    if (m_loader->httpStatus() != 200 || !AirConfigXmlManager::isValid(document)) return failed();
    m_xmlConfig->initializeFromXml(document);
    std::exchange(m_taken, nullptr)();
    Files::write(Files::Folder::Storage, AirPackagedFiles::CONFIG_FILE_NAME, bytes);
}

void ServerSettingsService::failed() {
    m_interval = std::clamp(2 * m_interval, firstInterval, longestInterval);
    m_later = Clock::after(m_interval, Handler{this, &ServerSettingsService::loadLate});
    std::exchange(m_failed, nullptr)(m_loader->httpStatus());
}

// The settings may name a language. By now the visitor reads his.
void ServerSettingsService::loadLate() {
    const auto taken = [this, locale = ConfiguratorVarsSingleton::getInstance().locale,
                        hadNone = m_xmlConfig->isPackaged()] {
        ConfiguratorVarsSingleton::getInstance().locale = locale;
        m_commands->execute<TakeSettingsCommand>();
        dispatchToModules<AirApplicationEvent>(AirApplicationEvent::SETTINGS_RENEWED);
        if (hadNone) renewHome();
    };
    load(Handler{this, taken}, {});
}

// Home shows the car that they name. Nobody is to see it change under his hands.
void ServerSettingsService::renewHome() {
    if (m_browseModel->currentModuleOrigin() != AirModuleOrigin::B2C_HOME) return;
    if (const double rest = absence - m_visitors->idleTime(); rest > 0) {
        m_later = Clock::after(std::ceil(rest), Handler{this, &ServerSettingsService::renewHome});
        return;
    }
    m_state->loadUriFromExternal = true;
    dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::B2C_HOME));
}

} // namespace b2cphone
