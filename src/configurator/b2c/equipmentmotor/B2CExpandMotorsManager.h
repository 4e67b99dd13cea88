#pragma once

#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/b2c/equipmentmotor/ChooserListManager.h"

namespace b2c {

// The motors of the model, in the server's order. The chosen one's picture is kept for the next visit.
class B2CExpandMotorsManager : public ChooserListManager {
public:
    void parseData(const Ref<DMotorizationData> &data);
    const Texts &texts() const override { return B2CEquipMotorBundleModel::MOTOR; }

    List<DCriterion> criteria() const override { return m_motors; }
    const List<DMotor> &motors() const { return m_motors; }
    Ref<DMotor> getMotorByCode(const QString &code) const {
        return ManagerHelper::getCriterionByCode(code, m_motors);
    }
    // The server's list, sorted: available ones first, then by energy and name. No screen shows it so.
    List<DMotor> getMotorsItems();

    const List<DCriterion> &gearboxes() const { return m_gearboxes; }
    const List<DCriterion> &energies() const { return m_energies; }
    Ref<DCriterion> getGearboxByCode(const QString &code) const {
        return ManagerHelper::getCriterionByCode(code, m_gearboxes);
    }
    Ref<DCriterion> getEnergyByCode(const QString &code) const {
        return ManagerHelper::getCriterionByCode(code, m_energies);
    }
    Ref<DCriterion> getGearBoxesByName(const QString &name) const; // in any letter case
    Ref<DCriterion> getEnergiesByName(const QString &name) const;

    // Of a figure that has several values, the greatest; the first when none is above 0.
    static Ref<DCriterion> getRelevantCriteria(const Ref<DTechnicalCriterionObject> &figure);
    Ref<BitmapData> standIn() const override {
        return MortiseAssetsManager::getInstance().getBitmapDataById(u"ExpandContainerMotorImage"_s);
    }

protected:
    void describe(ExpandContainerListItemVO &item, const Ref<DCriterion> &criterion) const override;
    Ref<DVCDPrice> &priceOf(DCriterion &criterion) const override {
        return dynamic_cast<DMotor &>(criterion).dvcdPrice;
    }
    bool isInCart() const override { return static_cast<bool>(m_coreModel->currentCart->motor); }
    void pictureOfSelection(const Item &item) override;
    void dispatchParseComplete() override;
    void dispatchPriceReady() override;
    void dispatchFinancementReady() override;

private:
    Inject<AirConfigXmlManager> m_config;
    List<DMotor> m_motors;
    List<DCriterion> m_gearboxes, m_energies;
};

} // namespace b2c
