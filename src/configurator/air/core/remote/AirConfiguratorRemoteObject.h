#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"

namespace air {

// Tells the visitor when a call has failed, unless the server itself refused it with one of its exceptions.
class AirConfiguratorRemoteObject : public ConfiguratorRemoteObject {
public:
    void created() override;
    void onFault(const Fault &fault) override;
    static bool isToldToVisitor(const Fault &fault);

private:
    void confirmed();

    Inject<IAirBrowseModel> m_browseModel;
};

// Opening a configuration also brings a price, and the CO2 data go out for the legal text.
class AirConfigurationAMFDelegateImpl : public ConfigurationAMFDelegateImpl {
protected:
    void configurationStarted() override;
    void consumptionAndCo2EfficiencyResult(const Ref<DConsumptionAndCo2EfficiencyData> &data) override;
};

} // namespace air
