#pragma once

#include "configurator/common/core/remote/AbstractConfiguratorAMFDelegateImpl.h"
#include "platform/core/Retry.h"

namespace b2c {

// The prices that the range has told, by model: what it shows at once when the visitor comes back. They hold
// until the server may write them otherwise.
class KnownPrices : public ConfiguratorActor {
public:
    void created() override;

    QHash<QString, QString> byModel;
};

// The range comes without prices. This asks for them side by side, in the order given, and leaves the
// configuration in progress alone. A model that the server refuses has none.
class RangePricesDelegate : public AbstractConfiguratorAMFDelegateImpl {
public:
    // In the place of those that still wait. Each model is asked for once in a visit of the range.
    void load(const QStringList &modelKeys);

    // A model's key, and the price of its cheapest level, or none: it isn't what was known.
    const Signal<QString, QString> priceSignal;

private:
    void loadNext();
    void ended();
    void tell(const QString &modelKey, const QString &price);
    void loadLevels(const QString &modelKey, const Ref<DConfiguratorInfos> &model);
    void failed(const QString &modelKey, const Fault &fault);

    Inject<KnownPrices> m_known;
    QStringList m_waiting;
    QSet<QString> m_asked; // told, or on their way
    int m_loading = 0;
    Retry m_retry{10000}; // the server is out of reach
};

} // namespace b2c
