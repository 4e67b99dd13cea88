/*
 * Handles both directions of a link: making one for the current configuration, from the cache
 * where possible, and turning a link's answer into the current configuration, after which the
 * modules are told.
 */
#include "configurator/common/core/links/LinkCommands.h"

#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/model/InitConfigurationUtil.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"

namespace common {

void GetSharedConfigurationURICommand::execute() {
    if (cache->isWaitingUriShared) return;
    if (cache->request(*coreModel))
        return dispatchToModules<SharedURIServiceEvent>(SharedURIServiceEvent::RESULT_URI_CONFIGURATION,
                                                        cache->dSharedConfigurationUri,
                                                        event->actionTypeOnResult, event->eventOnResult);
    // Set before the delegate is called, so that a further request is dropped even if it comes
    // during that call.
    cache->isWaitingUriShared = true;
    delegate->getSharedURI(coreModel->currentConfiguration, event->actionTypeOnResult, event->eventOnResult);
}

void ResultGetConfFromUriCommand::execute() {
    const auto &infos = event->dConfiguratorInfos;
    // Leaves settings and core model untouched when the answer is out of date. The infos must not
    // be null.
    if (!InitConfigurationUtil::isUpToDate(*infos)) return;
    auto &settings = ConfiguratorVarsSingleton::getInstance();
    settings.modelKey = infos->vcd->leadParameters->modelKey;
    InitConfigurationUtil::setConfiguration(infos, *coreModel, settings.modelKey);
    settings.modelColor = getColorFromModelKey(settings.modelKey);
    dispatchToModules<ConfiguratorApiServiceImplEvent>(
        ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE, true);
}

// The base ignores the key and gives 0; a subclass overrides this to supply a colour.
QRgb ResultGetConfFromUriCommand::getColorFromModelKey(const QString &) const { return 0; }

} // namespace common
