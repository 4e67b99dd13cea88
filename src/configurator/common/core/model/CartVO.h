#pragma once

#include "business/Records.h"

namespace common {

// The chosen criteria by kind. A pick never comes here by itself: each confirmed change fills the cart anew
// with what the server calls chosen. The items are the server's records, shared with every list that shows
// them.
class CartVO : public virtual Object {
public:
    static inline const QString BATTERY_RENTAL_CODE = u"BATTERY_RENTAL_CODE"_s; // of a service

    Ref<DEquipmentLevel> equipmentLevel;
    Ref<DMotor> motor;
    List<DCriterion> options = List<DCriterion>::of();
    List<DCriterion> packs = List<DCriterion>::of();
    List<DCriterion> services = List<DCriterion>::of();
    List<DCriterion> serviceBaremeObjectsRental = List<DCriterion>::of();
    List<DCriterion> serviceBaremeObjectsCash = List<DCriterion>::of();
    List<DCriterion> technicalCriteria = List<DCriterion>::of();
    List<DCriterion> technicalCriteriaEquip = List<DCriterion>::of(); // filters of the equipment levels
    List<DCriterion> visualizations = List<DCriterion>::of();

    // Paid extras that came with a choice and go with it. They are shown; the server knows them by itself.
    List<DCriterion> implied = List<DCriterion>::of();

    // Chosen too, but no answer has told yet what they are. The server gets their codes; nobody sees them.
    List<QString> unnamed = List<QString>::of();

    // Everything in the one order that also the server sees. A code in two lists counts twice.
    List<DCriterion> getCriteria() const;
    List<QString> getCodes() const;

    // All that is rented, also what came with a choice: the battery's tariff and those of its services.
    List<DCriterion> rentals() const;
    Ref<DServiceBareme> battery() const;
    static bool hasTerms(const DServiceBareme &tariff) { return tariff.length > 0 && tariff.mileage > 0; }

    static bool isPaidExtra(const Ref<DCriterion> &criterion);
    bool isInPack(const DCriterion &criterion) const; // which pays for it, whatever its own price

    void take(const List<DCriterion> &criteria);       // the chosen and the implied, in place of all it has
    void removeCriterion(const DCriterion &criterion); // by type and code, the first one
    Ref<DCriterion> getItemByCode(const QString &code) const; // services and technical criteria left out

    void removeAllItemBaremesCashElvo();     // the electric range's
    void removeAllItemBaremesCashServices(); // all others

    bool financed() const { return m_financed; }
    void setFinanced(bool financed);
    // Where the financing stands among the criteria; -1 without one.
    int financeIndex() const { return m_financeIndex; }

private:
    QList<List<DCriterion>> listsOf(DDataType type) const;
    void removeCashItems(bool elvo);

    bool m_financed = false;
    int m_financeIndex = -1;
};

} // namespace common
