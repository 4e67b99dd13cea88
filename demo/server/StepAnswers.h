#pragma once

#include "demo/server/VersionRecords.h"

namespace demo {

// The answers of the configuration steps, for one version in one country.
class StepAnswers {
public:
    StepAnswers(const Catalogue &catalogue, const Rules &rules, const Market &market, const Version &version);

    business::Ref<business::DConfiguratorInfos> opening() const;
    // What is lost says what it cost before.
    business::Ref<business::DSelectionResult> selection(const Change &change, const Version &before) const;
    business::Ref<business::DEquipmentLevelObject> levels() const;
    business::Ref<business::DMotorizationData> motors() const;
    business::Ref<business::DOptionData> options() const;
    business::Ref<business::DVisualizationData> visuals() const;
    business::List<business::DServiceBaremeObject> services() const;
    business::Ref<business::DRecapData> recap(const QString &server) const;
    business::Ref<business::DConsumptionAndCo2EfficiencyData> consumption(const QString &server) const;
    // The price of the version that each code gives; with or without all else that was chosen.
    business::Ref<business::DMap> prices(const QStringList &codes, bool complete) const;

private:
    // The items of a kind (and family) as criteria of type T, in price-list order.
    template <class T> business::List<T> criteria(const std::function<bool(const Item &)> &wanted) const;
    business::Ref<business::DCriterion> criterion(const Item &item) const;
    template <class Group>
    business::Ref<Group> group(const QString &code, const QString &name,
                               const std::function<bool(const Item &)> &wanted) const;
    // By family, in their order; families without an item on this model are left out.
    template <class T>
    business::Ref<business::OrderedMap> byFamily(const QList<Family> &families, Kind kind,
                                                 business::Map<QString, QString> &names) const;
    business::Ref<business::DServiceBaremeObject> service(const Service &service, bool chosenOnly) const;
    business::Ref<business::DCart> cart() const;
    business::Ref<business::DPricingInfos> pricingInfos() const;
    bool isOnOffer(const Item &tariff) const;
    const Item *levelLeftBy(const Change &change) const;

    const Catalogue &m_catalogue;
    const Rules &m_rules;
    Market m_market;
    VersionRecords m_records;
    Version m_version;
    QHash<QString, State> m_states;
};

} // namespace demo
