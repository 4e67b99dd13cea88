#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/help/AirHintModel.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"

namespace b2c {

// One entry of a row. The model changes it, and the row's item reads it at every update.
struct B2CHeaderItemVo : public virtual Object {
    AirModuleOrigin id;
    QString textKey;
    QString name; // markup in place of the key's text
    bool chevronEnabled = false;
    bool visible = true, enabled = true;

    QString text() const; // in the present language
};

// The two rows: the screens before a configuration, and its steps.
class B2CHeaderModel : public ConfiguratorActor {
public:
    using Entries = std::vector<Ref<B2CHeaderItemVo>>;

    static double headerHeight();

    void init();
    const Entries &getFirstStepData() const { return m_firstRow; }
    const Entries &getSecondStepData() const { return m_secondRow; }

    void changeStep(AirModuleOrigin step);
    AirModuleOrigin currentOrigin() const { return m_current; }
    AirModuleOrigin secondStepModuleOrigin() const { return m_secondStep; } // where the back button leads
    void browseTo(AirModuleOrigin step);
    bool isAwaitingModel = false; // one is being opened, and no step has been asked for since
    bool isStepComing = false;    // one is awaited, or slides in

    void hideRange() { entry(AirModuleOrigin::CAR_FAMILIES_CHOOSER).visible = false; } // until it is visited
    void updateProductPlanAvaibility(bool available);
    void updateElvoAvaibility(bool available);
    void updateFinanceAvaibility(bool available);

    bool hasGarage() const;
    double headerWidth() const; // what the garage's button leaves to the rows
    double widthbutGarage = 0;

    static QString getBackButtonLabel();
    static QString getGarageButtonLabel();

private:
    B2CHeaderItemVo &entry(AirModuleOrigin step) const;
    void changeSecondStep(AirModuleOrigin step);
    void showSecondStep(AirModuleOrigin step, bool visible);

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IAirBrowseModel> m_browseModel;
    Entries m_firstRow, m_secondRow;
    AirModuleOrigin m_current, m_secondStep;
};

// In the options, a bubble shows the way back to colours and rims.
class B2CHeaderHelpModel : public AirHintModel {
public:
    static inline const QString BACK_PERSO = u"B2CHeaderHelpModel.BACK_PERSO"_s;

    void init();
    void pointAt(QPointF place);
};

} // namespace b2c
