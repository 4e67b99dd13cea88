#pragma once

#include "configurator/common/core/remote/AbstractConfiguratorAMFDelegateImpl.h"
#include <deque>

// The server's operations for the steps. Each answer goes out on the module bus as the event named beside it.
namespace common {

class IFamiliesModelAMFDelegate : public virtual Object {
public:
    virtual void loadFamiliesModelData() = 0; // ParseFamiliesDataEvent; a fault shows nothing
};

class IEquipmentLevelsAMFDelegate : public virtual Object {
public:
    virtual void
    loadEquipmentLevels(const Ref<DConfiguration> &configuration) = 0; // ParseEquipmentsDataEvent
    virtual void
    loadResultingVCDEquipmentsPrices(const Ref<DConfiguration> &configuration,
                                     const List<QString> &codes) = 0; // ParseEquipmentsPricesEvent
};

class IMotorizationAMFDelegate : public virtual Object {
public:
    virtual void loadMotorizationData(const Ref<DConfiguration> &configuration) = 0; // ParseMotorsDataEvent
    virtual void loadResultingVCDMotorsPrices(const Ref<DConfiguration> &configuration,
                                              const List<QString> &codes) = 0; // ParseMotorsPricesEvent
    virtual void
    loadTechnicalCriteriaForMotor(const QString &modelKey,
                                  const QString &motorCode) = 0; // UpdateTechnicalCriteriaForMotorEvent
};

class IOptionsAndPacksAMFDelegate : public virtual Object {
public:
    virtual void loadOptionsAndPacks(const Ref<DConfiguration> &configuration) = 0; // ParseOptionsDataEvent
};

class IVisualizationAMFDelegate : public virtual Object {
public:
    virtual void
    loadVisualizationData(const Ref<DConfiguration> &configuration) = 0; // ParseVisualizationDataEvent
};

class IRecapAMFDelegate : public virtual Object {
public:
    virtual void loadRecap(const Ref<DConfiguration> &configuration) = 0; // UpdateRecapEvent
};

class IServicesElvoAMFDelegate : public virtual Object {
public:
    virtual void loadElvoServices(const Ref<DConfiguration> &configuration) = 0; // ParseServicesElvoDataEvent
};

class IMultimediaSheetAMFDelegate : public virtual Object {
public:
    virtual void loadMultimediaSheet(const QString &modelKey,
                                     const QString &criterionCode) = 0; // UpdateMultimediaSheetEvent
};

class IServicesAMFDelegate : public virtual Object {
public:
    virtual void loadServices(const Ref<DConfiguration> &configuration) = 0; // ParseServicesDataEvent
};

// What the car would cost with each of the given levels or motors: ParseResultingVCDPricesEvent.
class ILoadResultingVCDPricesAMFDelegate : public virtual Object {
public:
    virtual void loadResultingVCDPrices(const Ref<DConfiguration> &configuration,
                                        const List<QString> &codes) = 0;
    // Without the options. One request at a time, in the order of asking; a fault shows nothing.
    virtual void loadResultingBaseVCDPrices(const Ref<DConfiguration> &configuration,
                                            const List<QString> &codes) = 0;
};

// The equipment-and-motor step maps it in its own context.
class LoadResultingVCDPricesAMFDelegateImpl : public AbstractConfiguratorAMFDelegateImpl,
                                              public ILoadResultingVCDPricesAMFDelegate {
public:
    void loadResultingVCDPrices(const Ref<DConfiguration> &configuration,
                                const List<QString> &codes) override;
    void loadResultingBaseVCDPrices(const Ref<DConfiguration> &configuration,
                                    const List<QString> &codes) override;

private:
    void sendNext();

    std::deque<std::pair<Ref<DConfiguration>, List<QString>>> m_queue; // the first one is on its way
};

// Binds all the others as singletons.
void mapFeatureDelegates(Injector &injector);

} // namespace common
