#pragma once

#include "configurator/common/core/context/ConfiguratorActor.h"
#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/model/ManagerHelper.h"

namespace common {

// The base of the data managers: each holds one kind of server data for a step and tells on itself when it
// has changed. dispatch() sends to those who listen to the manager; the buses stand beside it.
class AbstractCoreManager : public EventDispatcher, public ConfiguratorModuleActor {
public:
    using EventDispatcher::dispatch;

    bool dataParsed = false;
};

// A manager of criteria that each give another version of the car, with its own price: levels or motors.
template <class T> class AbstractVersionsManager : public AbstractCoreManager {
public:
    virtual void updatePrices(const Map<QString, DVCDPrice> &prices) {
        for (const auto &item : m_items) item->dvcdPrice = prices.value(item->code);
        dispatch<ParseEvent>(ParseEvent::PRICES_UPDATED);
    }
    virtual void updateFinanceData(const Map<QString, FinanceOffer> &offers) {
        m_financeData = offers;
        dispatch<ParseEvent>(ParseEvent::FINANCE_DATA_UPDATED);
    }

    List<QString> getCriterionCodes() const { return ManagerHelper::getCriterionCodes(m_items); }
    // What the finance simulator needs of each version that has a price.
    Map<QString, DFinancialOfferParameters> getCriterionMapCodesPrices() const {
        const auto parameters = Map<QString, DFinancialOfferParameters>::of();
        for (const auto &item : m_items)
            if (item->dvcdPrice) parameters.put(item->code, item->dvcdPrice->financialOfferParameters);
        return parameters;
    }

protected:
    List<T> m_items; // the server's own list
    Map<QString, FinanceOffer> m_financeData;
};

} // namespace common
