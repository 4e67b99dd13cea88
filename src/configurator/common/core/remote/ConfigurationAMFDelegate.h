#pragma once

#include "configurator/common/core/remote/AbstractConfiguratorAMFDelegateImpl.h"

namespace common {

// Opens configurations and asks about the one in progress.
class ConfigurationAMFDelegateImpl : public AbstractConfiguratorAMFDelegateImpl {
public:
    // These make the answer the configuration in progress and tell every module.
    void initConfiguration(const QString &modelKey);
    void initConfigurationWithUri(const QString &modelKey, const QString &criteriaLink);
    void initConfigurationFromExistingConfiguration(const Ref<DConfiguration> &configuration);
    void giveUpOpening(); // the configuration before stays, whatever the server will answer

    // Only fetches the opening answer of a model, for whoever asked.
    void getInitConfiguration(const QString &modelKey);

    void changePriceType(PriceType priceType, const QString &currency = {});
    void changeCurrency(const QString &currencySymbol); // needs no server
    // The last one counts: an earlier call's answer is dropped.
    void loadConsumptionAndCo2EfficiencyData(const Ref<DConfiguration> &configuration,
                                             const Callback<> &failed = {}); // once that is told
    void popularizeConfiguration(const Ref<DConfiguration> &configuration);

protected:
    virtual void configurationStarted(); // the core model holds it
    virtual void consumptionAndCo2EfficiencyResult(const Ref<DConsumptionAndCo2EfficiencyData> &) {}

private:
    void start(const QString &operation, const QList<Value> &arguments, const QString &modelKey);

    int m_starts = 0, m_figures = 0; // calls so far
    bool m_isOpening = false;
};

// What the commands inject; the application maps its own subclass to it.
using IConfigurationAMFDelegate = ConfigurationAMFDelegateImpl;

} // namespace common
