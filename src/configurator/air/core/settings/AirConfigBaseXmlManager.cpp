/*
 * Keeps the packaged file that names the server as one document, which a locale's file can be laid
 * over and single properties changed in. Building the request for the remote settings also writes
 * the server into the shared settings, so overlays and updates have to come before it.
 */
#include "configurator/air/core/settings/AirConfigBaseXmlManager.h"

#include "configurator/air/core/settings/AirPackagedPath.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace air {

namespace {
const QString gatewayPath = u"/gateway/amf"_s; // of the configurator server
const QString path = u"path"_s, environment = u"environment"_s, configPath = u"configpath"_s;
} // namespace

void AirConfigBaseXmlManager::loadConfigBaseFile(const QString &file) { m_document = readPackagedXml(file); }

void AirConfigBaseXmlManager::overlayConfigBaseFile(const QString &file) {
    if (const XmlNode own = readPackagedXml(file))
        m_document = m_document ? m_document.overlaidWith(own) : own;
}

bool AirConfigBaseXmlManager::isValid() const {
    // Asks only whether the elements are there, not whether they hold text.
    return m_document.child(path) && m_document.child(environment) && m_document.child(configPath);
}

void AirConfigBaseXmlManager::updateProperty(const QString &name, const QString &value) {
    // A name that the document lacks is passed over; no element is added.
    if (XmlNode property = m_document.child(name)) property.setText(value);
}

QString AirConfigBaseXmlManager::getPath(const QString &environmentType) const {
    if (environmentType.isEmpty()) return getProperty(path);
    for (const XmlNode &candidate : m_document.child(u"paths"_s).children(path))
        if (candidate.attribute(u"type"_s) == environmentType) return candidate.text();
    return {};
}

HttpRequest AirConfigBaseXmlManager::getRemoteConfigURLRequest() const {
    auto &settings = ConfiguratorVarsSingleton::getInstance();
    settings.setAppDomain(getPath());
    // The domain is read back from the settings, so it must have been set first.
    settings.endpoint = settings.appDomain() + gatewayPath;
    return {getPath() + getProperty(configPath)};
}

} // namespace air
