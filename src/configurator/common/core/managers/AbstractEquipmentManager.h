#pragma once

#include "configurator/common/core/managers/AbstractCoreManager.h"

namespace common {

// The equipment levels of the model, and the filters that narrow them down.
class AbstractEquipmentManager : public AbstractVersionsManager<DEquipmentLevel> {
public:
    AbstractEquipmentManager() { m_items = List<DEquipmentLevel>::of(); }

    virtual void parseData(const Ref<DEquipmentLevelObject> &data); // the most popular first
    virtual void refreshData() {}                                   // the states of the items have changed

    const List<DEquipmentLevel> &items() const { return m_items; }
    const Ref<DEquipmentLevel> &firstPopular() const { return m_firstPopular; }
    Ref<DEquipmentLevel> getEquipmentByCode(const QString &code) const {
        return ManagerHelper::getCriterionByCode(code, m_items);
    }

    const List<DTechnicalCriterionObject> &filters() const { return m_filters; }
    const List<DTechnicalCriterionObject> &getEquipmentsFiltersGroup() const { return m_filters; }
    Ref<DCriterion> getFilterByCode(const QString &code) const; // of the last group that has it

    QString getItemFinanceData(const DEquipmentLevel &level) const; // per month; null without an offer
    Ref<FinanceLegalMentions> getLegalMentionsData(const DEquipmentLevel &level) const;

    // These orders stay with the list.
    List<DEquipmentLevel> getEquipmentsItemsByPopularity(); // the least popular first
    void sortItemsByPriceAsc();

protected:
    static int priceCompareFunction(const DEquipmentLevel &a, const DEquipmentLevel &b);

    Ref<DEquipmentLevel> m_firstPopular;
    List<DTechnicalCriterionObject> m_filters = List<DTechnicalCriterionObject>::of();
};

class IEquipmentsModel : public virtual Object {
public:
    virtual Ref<AbstractEquipmentManager> manager() const = 0;
};

} // namespace common
