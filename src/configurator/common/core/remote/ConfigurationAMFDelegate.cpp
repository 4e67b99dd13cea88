/*
 * Sends the calls that open a configuration or ask about one, and turns their outcome into events
 * for the modules. The three ways to open one meet in start(), which numbers its calls in
 * m_starts: an outcome counts only while its number is the latest. A complete answer goes into the
 * core model first and is announced afterwards. m_figures numbers the calls for consumption data
 * in the same way. Price type and currency go into the static state of PriceHelper before the
 * modules are told to update.
 */
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"

#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/model/InitConfigurationUtil.h"
#include "configurator/common/core/model/PriceHelper.h"

namespace common {

namespace {
const QString initOperation = u"initConfiguration"_s;
}

void ConfigurationAMFDelegateImpl::initConfiguration(const QString &modelKey) {
    start(initOperation, {modelKey}, modelKey);
}

void ConfigurationAMFDelegateImpl::initConfigurationWithUri(const QString &modelKey,
                                                            const QString &criteriaLink) {
    start(u"initConfigurationWithUri"_s, {modelKey, criteriaLink}, modelKey);
}

// The configuration must not be null, as its model key is read here. The operation is the one that
// otherwise takes a model key.
void ConfigurationAMFDelegateImpl::initConfigurationFromExistingConfiguration(
    const Ref<DConfiguration> &configuration) {
    start(initOperation, {configuration}, configuration->modelKey);
}

void ConfigurationAMFDelegateImpl::start(const QString &operation, const QList<Value> &arguments,
                                         const QString &modelKey) {
    // With model A started as 1 and B as 2, A's late answer finds 1 != 2 and is dropped. A
    // repeated call keeps its handlers and so its number, and still counts.
    const int number = ++m_starts;
    m_isOpening = true;
    const FaultHandler failed =
        Handler{this, [=, this](const Fault &fault) {
                    if (number != m_starts) return;
                    // The number is compared again at the end, since another model may have been
                    // started while the visitor was being asked.
                    amfRequest->handleFault(fault, Refusal::Told, Handler{this, [=, this] {
                                                                              if (number == m_starts)
                                                                                  giveUpOpening();
                                                                          }});
                }};
    call<DConfiguratorInfos>(
        operation, arguments,
        [=, this](const auto &infos) {
            if (number != m_starts) return; // the visitor has chosen another model since
            // An incomplete answer takes the way of a fault, before anything of it reaches the
            // core model.
            if (const QString part = missingPart(infos); !part.isNull())
                return failed({{}, u"The opening answer lacks its %1."_s.arg(part), {}, {}});
            // Cleared before the modules hear of the start, so that a giveUpOpening() from one of
            // them does nothing.
            m_isOpening = false;
            InitConfigurationUtil::setConfiguration(infos, *commonModel, modelKey);
            configurationStarted();
        },
        failed);
}

// The configuration before is still the current one, but whoever starts another one empties its selection.
void ConfigurationAMFDelegateImpl::giveUpOpening() {
    if (!std::exchange(m_isOpening, false)) return;
    // No call has this number, so whatever the opening still brings is outdated.
    ++m_starts;
    if (commonModel->currentCart) commonModel->takeSelectionFromCart();
    dispatchToModules<ConfiguratorApiServiceImplEvent>(
        ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_GIVEN_UP);
}

void ConfigurationAMFDelegateImpl::configurationStarted() {
    dispatchToModules<ConfiguratorApiServiceImplEvent>(
        ConfiguratorApiServiceImplEvent::INIT_CONFIGURATION_COMPLETE);
}

// Leaves m_starts and the core model alone, so it can run beside an opening. A fault becomes an
// event without the standard handling.
void ConfigurationAMFDelegateImpl::getInitConfiguration(const QString &modelKey) {
    using Event = ConfiguratorApiServiceImplEvent;
    call<DConfiguratorInfos>(
        initOperation, {modelKey},
        [this](const auto &infos) {
            dispatchToModules<Event>(Event::GET_INIT_CONFIGURATION_COMPLETE, false, infos);
        },
        Handler{this, [this] { dispatchToModules<Event>(Event::GET_INIT_CONFIGURATION_ERROR); }});
}

void ConfigurationAMFDelegateImpl::changePriceType(PriceType priceType, const QString &currency) {
    PriceHelper::currentPriceType = priceType;
    // A null currency, the default, keeps the present symbol.
    if (!currency.isNull()) PriceHelper::currentCurrency = currency;
    call(u"changePriceType"_s, {priceType}, [this](const Value &) {
        dispatchToModules<UpdatePricesEvent>(UpdatePricesEvent::UPDATE_PRICES_EVENT, false, true);
    });
}

void ConfigurationAMFDelegateImpl::changeCurrency(const QString &currencySymbol) {
    PriceHelper::currentCurrency = currencySymbol;
    dispatchToModules<UpdatePricesEvent>(UpdatePricesEvent::UPDATE_PRICES_EVENT, true);
}

void ConfigurationAMFDelegateImpl::loadConsumptionAndCo2EfficiencyData(
    const Ref<DConfiguration> &configuration, const Callback<> &failed) {
    const int number = ++m_figures;
    const FaultHandler told = afterStandard([failed](const Fault &) { failed(); });
    call<DConsumptionAndCo2EfficiencyData>(
        u"loadConsumptionAndCo2EfficiencyData"_s, {configuration},
        [=, this](const auto &data) {
            if (number == m_figures) consumptionAndCo2EfficiencyResult(data);
        },
        Handler{this, [=, this](const Fault &fault) {
                    // Compared before the standard handling, so that the fault of an outdated call
                    // brings no message.
                    if (number == m_figures) told(fault);
                }});
}

// Nobody waits for the outcome: a fault is only noted, which still announces a change of tariff.
void ConfigurationAMFDelegateImpl::popularizeConfiguration(const Ref<DConfiguration> &configuration) {
    call(
        u"popularizeConfiguration"_s, {configuration}, [](const Value &) {},
        Handler{this, [this](const Fault &fault) { amfRequest->noteFault(fault); }});
}

} // namespace common
