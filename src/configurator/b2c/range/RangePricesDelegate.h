#pragma once

#include "configurator/common/core/remote/AbstractConfiguratorAMFDelegateImpl.h"
#include "platform/core/Clock.h"

namespace b2c {

// The range comes without prices. This asks for them model by model, one call at a time, and leaves the
// configuration in progress alone. A model that the server refuses has none, and nobody is told.
class RangePricesDelegate : public AbstractConfiguratorAMFDelegateImpl {
public:
    void load(const QStringList &modelKeys); // in the place of those that still wait

    const Signal<QString, QString> priceSignal; // a model's key, and the price of its cheapest level

private:
    void loadNext();
    void loadLevels(const QString &modelKey, const Ref<DConfiguratorInfos> &model);
    void failed(const QString &modelKey, const Fault &fault);

    QStringList m_waiting;
    bool m_isLoading = false;
    Clock::CallToken m_nextTry;
};

} // namespace b2c
