#pragma once

#include "configurator/air/core/model/AirPriceModel.h"
#include "configurator/air/core/view/CarOutline.h"
#include "configurator/b2c/equipmentmotor/ChooserListManager.h"

namespace b2c {

// The equipment levels of the model, in the server's order, and the filters that narrow them down.
class B2CExpandEquipmentManager : public ChooserListManager {
public:
    void parseData(const Ref<DEquipmentLevelObject> &data);
    const Texts &texts() const override { return B2CEquipMotorBundleModel::EQUIP; }

    List<DCriterion> criteria() const override { return m_items; }
    const List<DEquipmentLevel> &items() const { return m_items; }
    Ref<DEquipmentLevel> getEquipmentByCode(const QString &code) const {
        return ManagerHelper::getCriterionByCode(code, m_items);
    }

    Ref<DEquipmentLevel> firstPopular() const; // of equals, the first by name
    // These orders stay with the server's list; the chooser keeps its own.
    List<DEquipmentLevel> getEquipmentsItemsByPopularity(); // the least popular first
    void sortItemsByPriceAsc();

    // The server's own records: a refresh writes the new states into them.
    const List<DTechnicalCriterionObject> &filters() const { return m_filters; }
    Ref<DCriterion> getFilterByCode(const QString &code) const; // of the last group that has it

    Ref<BitmapData> standIn() const override { return CarOutline::picture(previewSize())->bitmapData(); }

protected:
    void describe(ExpandContainerListItemVO &item, const Ref<DCriterion> &criterion) const override;
    Ref<DVCDPrice> &priceOf(DCriterion &criterion) const override {
        return dynamic_cast<DEquipmentLevel &>(criterion).dvcdPrice;
    }
    bool showsPromotionOf(const Ref<DVCDPrice> &price) const override {
        return m_priceModel->isPromoVisible(price);
    }
    bool isInCart() const override { return static_cast<bool>(m_coreModel->currentCart->equipmentLevel); }
    void dispatchParseComplete() override;
    void dispatchPriceReady() override;
    void dispatchFinancementReady() override;

private:
    Inject<AirPriceModel> m_priceModel;
    List<DEquipmentLevel> m_items;
    List<DTechnicalCriterionObject> m_filters;
};

} // namespace b2c
