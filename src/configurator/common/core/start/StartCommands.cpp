/*
 * Chooses how a configuration opens: from the criteria link when one is set and its obsolescence
 * isn't "2", otherwise from the model key alone.
 */
#include "configurator/common/core/start/StartCommands.h"

#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace common {

void GetInitConfigCommand::execute() {
    const auto &settings = ConfiguratorVarsSingleton::getInstance();
    const bool tooOld = settings.obsolescence == u"2";
    if (!settings.criteriaUri.isEmpty() && !tooOld)
        delegate->initConfigurationWithUri(settings.modelKey, settings.criteriaUri);
    else
        delegate->initConfiguration(settings.modelKey);
}

} // namespace common
