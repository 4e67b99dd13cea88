/*
 * Finds the cheapest price of each model with two chained calls, initConfiguration and then
 * loadEquipmentLevels, and announces those that differ from what KnownPrices holds. load() fills
 * the queue, and loadNext() starts chains up to its limit. Each chain ends in tell() or failed(),
 * and both go through ended() once: it gives the place back and starts the next, so a path that
 * skipped it would cost a place for good.
 */
#include "configurator/b2c/range/RangePricesDelegate.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/model/PriceHelper.h"

namespace b2c {

// Amounts of zero or less count as no price, and null comes back when no level has a real one. Of
// equal amounts the first stays: 0, 210, 190, 190 gives the first 190.
static Ref<DPrice> lowestPrice(const List<DEquipmentLevel> &levels) {
    Ref<DPrice> lowest;
    for (const auto &level : levels) {
        const auto price = level->dvcdPrice ? level->dvcdPrice->price : nullptr;
        const double amount = PriceHelper::getComparedValue(price);
        if (amount > 0 && (!lowest || amount < PriceHelper::getComparedValue(lowest))) lowest = price;
    }
    return lowest;
}

void KnownPrices::created() {
    const EventHandler forget = Handler{this, [this] { byModel.clear(); }};
    moduleBus()->addEventListener(AirSelectLocaleEvent::RESULT_SELECT_LOCALE, forget);
    moduleBus()->addEventListener(AirSelectLocaleEvent::RESULT_REFRESH_LOCALE, forget); // every few minutes
    moduleBus()->addEventListener(UpdatePricesEvent::UPDATE_PRICES_EVENT,
                                  Handler{this, [this](UpdatePricesEvent &event) {
                                              if (event.priceTypeChanged) byModel.clear();
                                          }});
}

void RangePricesDelegate::load(const QStringList &modelKeys) {
    m_waiting = modelKeys;
    m_waiting.removeIf([this](const QString &key) { return m_asked.contains(key); });
    loadNext();
}

void RangePricesDelegate::loadNext() {
    constexpr int AT_ONCE = 4; // of six connections: a model that is tapped finds one free
    while (!m_retry.isWaiting() && m_loading < AT_ONCE && !m_waiting.isEmpty()) {
        const QString key = m_waiting.takeFirst();
        m_asked << key;
        ++m_loading;
        call<DConfiguratorInfos>(
            u"initConfiguration"_s, {key}, [this, key](const auto &model) { loadLevels(key, model); },
            Handler{this, [this, key](const Fault &fault) { failed(key, fault); }});
    }
}

void RangePricesDelegate::ended() {
    --m_loading;
    loadNext();
}

// The opening answer gives the tariff and the way to write a price; its own version need not be the cheapest.
void RangePricesDelegate::loadLevels(const QString &modelKey, const Ref<DConfiguratorInfos> &model) {
    if (!model || !model->modelInfos || !model->pricingInfos) return tell(modelKey, {});
    const auto nothingChosen = make<DConfiguration>();
    nothingChosen->modelKey = modelKey;
    nothingChosen->selectedCriteria = List<QString>::of();
    nothingChosen->tarif = model->modelInfos->tarif;
    call<DEquipmentLevelObject>(
        u"loadEquipmentLevels"_s, {nothingChosen},
        [=, this](const Ref<DEquipmentLevelObject> &levels) {
            const auto lowest = levels ? lowestPrice(levels->criteria) : nullptr;
            tell(modelKey, PriceHelper::getPriceLabel(lowest, *model->pricingInfos));
        },
        Handler{this, [this, modelKey](const Fault &fault) { failed(modelKey, fault); }});
}

void RangePricesDelegate::tell(const QString &modelKey, const QString &price) {
    // The old price comes out as the new one goes in. A model not yet in the table reads as an
    // empty string, so having no price for it stays silent, while no price after a known one is
    // signalled.
    if (std::exchange(m_known->byModel[modelKey], price) != price) priceSignal.dispatch(modelKey, price);
    ended();
}

void RangePricesDelegate::failed(const QString &modelKey, const Fault &fault) {
    if (ConfiguratorRemoteObject::isRefusal(fault)) return tell(modelKey, {});
    // Out of m_asked, or load() would drop the key later on. The pause is set before ended(),
    // whose loadNext() would else ask for the same key at once.
    m_asked.remove(modelKey);
    m_waiting << modelKey;
    m_retry.later(Handler{this, &RangePricesDelegate::loadNext});
    ended();
}

} // namespace b2c
