#pragma once

#include "configurator/common/core/managers/AbstractCoreManager.h"

namespace common {

// The motors of the model, with its energies and gearboxes.
class AbstractMotorsManager : public AbstractVersionsManager<DMotor> {
public:
    // Without notify a subclass tells by itself when its own lists are built too.
    virtual void parseData(const Ref<DMotorizationData> &data, bool notify = true);
    virtual void refreshData() {} // the states of the motors have changed

    const List<DMotor> &motors() const { return m_items; }
    void setMotors(const List<DMotor> &motors) { m_items = motors; }
    const List<DTechnicalCriterion> &gearboxes() const { return m_gearboxes; }
    const List<DTechnicalCriterion> &energies() const { return m_energies; }

    // The same list in the order of display: available ones first, then by energy and name.
    List<DMotor> getMotorsItems();

    Ref<DMotor> getMotorByCode(const QString &code) const;
    Ref<DTechnicalCriterion> getGearboxByCode(const QString &code) const;
    Ref<DTechnicalCriterion> getEnergyByCode(const QString &code) const;
    Ref<DTechnicalCriterion> getGearBoxesByName(const QString &name) const; // in any letter case
    Ref<DTechnicalCriterion> getEnergiesByName(const QString &name) const;

    void dispose() override;

protected:
    List<DTechnicalCriterion> m_gearboxes, m_energies;
};

class IMotorsModel : public virtual Object {
public:
    virtual Ref<AbstractMotorsManager> manager() const = 0;
};

} // namespace common
