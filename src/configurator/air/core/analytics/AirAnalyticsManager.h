#pragma once

#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/settings/AirConfigBaseXmlManager.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"

namespace air {

// Opens the web statistics with the accounts that the settings name for the server's environment.
class AirAnalyticsManager : public virtual Object {
    Inject<AirConfigBaseXmlManager> m_xmlConfigBase;
    Inject<AirConfigXmlManager> m_xmlConfig;

public:
    void init() const {
        AirAnalyticsHelper::setAnalyticsXML(AirConfigXmlManager::getAnalyticsXML());
        AirAnalyticsHelper::configureAnalytics(
            m_xmlConfig->getGaAccount(m_xmlConfigBase->getProperty(u"environment"_s)),
            m_xmlConfigBase->getProperty(u"analyticsUrl"_s));
    }
};

} // namespace air
