/*
 * Tells which car the leads speak of: the one from the settings on the home and families screens,
 * the one being configured elsewhere. isSuggested makes that choice for link and title from the
 * current screen, and nothing is kept, so the answers change with it.
 */
#include "configurator/b2c/leads/LeadCar.h"

#include "configurator/b2c/leads/UrlLeadUtils.h"
#include "configurator/common/core/model/ManagerHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace b2c {

bool LeadCar::isSuggested() const {
    const auto screen = m_browseModel->currentModuleOrigin();
    return screen == AirModuleOrigin::B2C_HOME || screen == AirModuleOrigin::CAR_FAMILIES_CHOOSER;
}

bool LeadCar::isElectric() const {
    // isElvo is asked only once a configuration is open. Unlike in isSuggested, an open one still
    // counts on the families screen.
    return m_coreModel->initConfiguration() &&
           m_browseModel->currentModuleOrigin() != AirModuleOrigin::B2C_HOME && m_coreModel->isElvo();
}

QString LeadCar::cachedLink() const {
    const auto &link = m_linkCache->dSharedConfigurationUri;
    return link ? link->configurationUri : QString();
}

QString LeadCar::getSharedURI() const {
    if (!isSuggested()) return cachedLink();
    const auto &home = *m_config->getHomeVo();
    // Empty when the settings give neither.
    return home.uri.isEmpty() ? home.link : home.uri;
}

QString LeadCar::title() const {
    const auto &opened = m_coreModel->initConfiguration();
    // Without an open configuration the settings' name serves on other screens too, which keeps
    // the next line from reading null.
    if (isSuggested() || !opened) return m_config->getHomeVo()->modelName;
    return opened->modelInfos->modelName + u" - "_s + m_coreModel->currentVCD->versionName;
}

QString LeadCar::personalBrochureAddress() const {
    const auto lead = m_config->getLeadById(AirLeadsConst::BROCHURE_PERSO, m_footerModel->leadGroup());
    const auto &configuration = m_coreModel->currentConfiguration;
    if (!lead || !configuration) return {};

    const auto &settings = ConfiguratorVarsSingleton::getInstance();
    QUrlQuery variables = ManagerHelper::getPdfRecapURLVariables(configuration->selectedCriteria,
                                                                 settings.modelKey, settings.locale);
    // Without a cached link the address simply goes without INT_URI.
    if (const QString link = cachedLink(); !link.isEmpty())
        variables.addQueryItem(u"INT_URI"_s, UrlLeadUtils::encodeComponent(link));
    // The variables are joined with an ampersand, so lead->url must already contain its question
    // mark.
    return settings.appDomain() + lead->url + u'&' + variables.toString(QUrl::FullyEncoded);
}

} // namespace b2c
