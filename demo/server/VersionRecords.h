#pragma once

#include "business/Records.h"
#include "demo/server/Pricing.h"

namespace demo {

// Writes a version down as the server's records: its line, its prices, its pictures, its criteria.
class VersionRecords {
public:
    VersionRecords(const Catalogue &catalogue, const Market &market);

    business::Ref<business::DSimpleVCD> version(const Version &version) const;
    business::Ref<business::DVCDPrice> price(const Version &version, const Amounts &amounts) const;
    business::Ref<business::DPrice> price(double amount) const;

    // Of the record type that its kind asks for.
    business::Ref<business::DCriterion> criterion(const Version &version, const Item &item,
                                                  State state) const;

    // Of a level, the car with it; of the rest, the car with nothing but the look changed.
    business::Ref<business::DVCDImageParameters> thumbnail(const Version &version, const Item &item) const;

    // The text that stands for a version at the rendering server and in links: codes parted by slashes.
    static QString line(const Version &version);

    const Pricing &pricing() const { return m_pricing; }
    QString words(const Words &words) const { return words.in(m_market.language); }
    QString words(const char *key) const { return words(m_catalogue.text(key)); }
    QString versionName(const Version &version) const;    // its level and motor
    QString number(double value, int decimals = 0) const; // as the country writes it
    QString money(double amount, int decimals = 0,
                  const QString &currency = {}) const; // else the country's own
    QString notice(const Promotion &promotion) const;  // the terms of the offer
    int yearlyDistance(const Item &tariff) const;

private:
    QString databaseId(const Model &model) const;
    QString consumption(const Motor &motor, double per100) const;
    void describe(business::DCriterion &criterion, const Version &version, const Item &item,
                  State state) const;
    void describe(business::DMotor &motor, const Version &version, const Item &item) const;
    void describe(business::DEquipmentLevel &level, const Version &version, const Item &item) const;
    void describe(business::DOption &option, const Version &version, const Item &item) const;
    static QString thumbnailLine(const Version &version, const Item &item);
    business::Ref<business::DTechnicalCriterionObject> figure(const char *label, const QString &text,
                                                              double value) const;

    const Catalogue &m_catalogue;
    Market m_market;
    Pricing m_pricing;
};

// The server's constant of the same meaning.
business::DState toRecord(State state);

business::Ref<business::OrderedMap> emptyOrderedMap();
void put(const business::Ref<business::OrderedMap> &map, const business::Value &key,
         const business::Value &value);

} // namespace demo
