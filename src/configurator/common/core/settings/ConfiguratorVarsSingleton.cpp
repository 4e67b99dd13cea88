/*
 * Builds the shared settings on first use, and keeps the base address without its final slash.
 */
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace common {

ConfiguratorVarsSingleton &ConfiguratorVarsSingleton::getInstance() {
    static ConfiguratorVarsSingleton instance;
    return instance;
}

void ConfiguratorVarsSingleton::setAppDomain(const QString &domain) {
    m_appDomain = domain.endsWith(u'/') ? domain.chopped(1) : domain;
}

} // namespace common
