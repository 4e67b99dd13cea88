#include "configurator/b2cphone/start/ServerSettingsService.h"

#include "configurator/air/core/settings/AirPackagedPath.h"
#include "platform/device/Files.h"

namespace b2cphone {

constexpr int patience = 10000; // milliseconds without a byte

void ServerSettingsService::created() {
    m_loader->complete.add(Handler{this, &ServerSettingsService::received});
    m_loader->ioError.add(Handler{this, &ServerSettingsService::failed});
    m_loader->securityError.add(Handler{this, &ServerSettingsService::failed});
}

void ServerSettingsService::load(const Callback<> &taken, const Callback<int> &failed) {
    m_taken = taken;
    m_failed = failed;
    HttpRequest request = m_configBase->getRemoteConfigURLRequest();
    request.timeout = patience;
    m_loader->load(request);
}

void ServerSettingsService::received(const QByteArray &bytes) {
    const XmlNode document = XmlNode::parse(bytes);
    if (m_loader->httpStatus() != 200 || !IAirConfigXmlManager::isValid(document)) return failed();
    m_xmlConfig->initializeFromXml(document);
    std::exchange(m_taken, nullptr)();
    Files::write(Files::Folder::Storage, AirPackagedFiles::CONFIG_FILE_NAME, bytes);
}

} // namespace b2cphone
