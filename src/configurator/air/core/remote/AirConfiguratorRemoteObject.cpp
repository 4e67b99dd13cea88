#include "configurator/air/core/remote/AirConfiguratorRemoteObject.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/common/core/events/Co2EfficiencyEvent.h"
#include "configurator/common/core/events/CriterionEvents.h"

namespace air {

constexpr int patience = 30000; // milliseconds without a byte: nobody looks at a busy sign for longer

void AirConfiguratorRemoteObject::created() {
    ConfiguratorRemoteObject::created();
    remoteObject()->setTimeout(patience);
}

bool AirConfiguratorRemoteObject::isToldToVisitor(const Fault &fault) {
    return !fault.rootCause.to<DException>();
}

void AirConfiguratorRemoteObject::onFault(const Fault &fault) {
    ConfiguratorRemoteObject::onFault(fault);
    if (isToldToVisitor(fault)) {
        AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::B2C_POPIN_ERROR, {}, {},
                                       m_browseModel->currentModuleOrigin().name());
        dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE,
                                             AirAnalyticsPages::CONNECTIVITY_ERROR);
        dispatchToModules<AirPopInEvent>(
            AirPopInEvent::SHOW,
            AirPopInHelper::createServerErrorPopInVo(Handler{this, &AirConfiguratorRemoteObject::confirmed}));
    }
    dispatchToModules<AirGlobalLoaderEvent>(AirGlobalLoaderEvent::HIDE_LOADER);
}

void AirConfiguratorRemoteObject::confirmed() {
    AirAnalyticsHelper::trackEvent(AirAnalyticsEvents::CONNECTION_POPIN_CLOSE);
    dispatchToModules<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
}

void AirConfigurationAMFDelegateImpl::configurationStarted() {
    ConfigurationAMFDelegateImpl::configurationStarted();
    dispatchToModules<VCDChangeEvent>(VCDChangeEvent::SUGGESTION_CHANGE_EVENT);
}

void AirConfigurationAMFDelegateImpl::consumptionAndCo2EfficiencyResult(
    const Ref<DConsumptionAndCo2EfficiencyData> &data) {
    dispatchToModules<Co2EfficiencyEvent>(Co2EfficiencyEvent::RESULT, data);
}

} // namespace air
