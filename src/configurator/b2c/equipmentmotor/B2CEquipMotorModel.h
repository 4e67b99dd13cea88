#pragma once

#include "configurator/air/component/checkbox/AirCheckBoxGroup.h"
#include "configurator/air/core/help/AirAbstractHelpModel.h"
#include "configurator/b2c/equipmentmotor/ChooserModels.h"

namespace b2c {

// What the two choosers have together: one request for all their prices, and the filters.
class B2CEquipMotorModel : public ConfiguratorActor {
public:
    B2CEquipModel &equipmentModel() const { return *m_equipmentModel; }
    B2CMotorModel &motorModel() const { return *m_motorModel; }
    const Ref<DConfiguration> &configuration() const { return m_coreModel->currentConfiguration; }

    // Once both kinds of codes have come, each new list asks for the prices of both.
    void mapEquipmentsCriteriaBeforeGetPrices(const List<QString> &codes);
    void mapMotorsCriteriaBeforeGetPrices(const List<QString> &codes);
    void requestPrices();

    QList<AirCheckBoxGroupVO> getFilterGroupsData() const;

private:
    Inject<B2CEquipModel> m_equipmentModel;
    Inject<B2CMotorModel> m_motorModel;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<SelectionQueue> m_selections;
    List<QString> m_equipmentCodes, m_motorCodes; // absent until they have come
};

class B2CEquipMotorHelpModel : public AirAbstractHelpModel {
public:
    static inline const QString TIMELINE = u"B2CEquipMotorHelpModel.TIMELINE"_s;
    static inline const QString VALIDATE_BUTTON = u"B2CEquipMotorHelpModel.VALIDATE_BUTTON"_s;

    void init();

private:
    Ref<B2CHelpVO> addHelp(const QString &id, const QString &textKey); // none without that text
};

} // namespace b2c
