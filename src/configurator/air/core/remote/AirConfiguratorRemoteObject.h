#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"

namespace air {

// Tells the visitor when a call has failed. Where the server can't be reached he is offered a restart, or,
// for a step's data, another try; after a refusal he goes on from where he is. No message comes twice while
// it is open, nor for what was asked before a restart.
class AirConfiguratorRemoteObject : public ConfiguratorRemoteObject {
public:
    void created() override;
    void handleFault(const Fault &fault, Refusal refusal) override;
    FaultHandler stepFault() override;

private:
    void tellConnectionError();
    void tellRefusal();
    void confirmed();
    void restarts();
    void popInsClosed() { m_isErrorOpen = m_isRefusalOpen = false; }

    Inject<IAirBrowseModel> m_browseModel;
    bool m_isErrorOpen = false, m_isRefusalOpen = false;
    double m_restartTime = 0;
};

// Opening a configuration also brings a price, and the CO2 data go out for the legal text.
class AirConfigurationAMFDelegateImpl : public ConfigurationAMFDelegateImpl {
protected:
    void configurationStarted() override;
    void consumptionAndCo2EfficiencyResult(const Ref<DConsumptionAndCo2EfficiencyData> &data) override;
};

} // namespace air
