#pragma once

#include <deque>

#include "configurator/common/core/remote/AbstractConfiguratorAMFDelegateImpl.h"
#include "platform/core/Retry.h"

// The server's operations for the steps. The answers go out on the module bus, as the events named here.
namespace common {

// A list while no step waits for it: there is no event, nobody is told of a fault, and the answer then is
// none.
template <class Record> class IQuietlyLoaded : public virtual Object {
public:
    virtual void loadQuietly(const Ref<DConfiguration> &configuration,
                             const Callback<Ref<Record>> &loaded) = 0;
};

// ParseFamiliesDataEvent, or GetFamiliesModelEvent::FAULT, which shows nothing. Requests that overlap are
// one.
class IFamiliesModelAMFDelegate : public virtual Object {
public:
    virtual void loadFamiliesModelData() = 0;
};

// ParseEquipmentsDataEvent, ParseEquipmentsPricesEvent.
class IEquipmentLevelsAMFDelegate : public IQuietlyLoaded<DEquipmentLevelObject> {
public:
    virtual void loadEquipmentLevels(const Ref<DConfiguration> &configuration) = 0;
    virtual void loadResultingVCDEquipmentsPrices(const Ref<DConfiguration> &configuration,
                                                  const List<QString> &codes) = 0;
};

// ParseMotorsDataEvent, ParseMotorsPricesEvent, UpdateTechnicalCriteriaForMotorEvent.
class IMotorizationAMFDelegate : public IQuietlyLoaded<DMotorizationData> {
public:
    virtual void loadMotorizationData(const Ref<DConfiguration> &configuration) = 0;
    virtual void loadResultingVCDMotorsPrices(const Ref<DConfiguration> &configuration,
                                              const List<QString> &codes) = 0;
    virtual void loadTechnicalCriteriaForMotor(const QString &modelKey, const QString &motorCode) = 0;
};

// ParseOptionsDataEvent.
class IOptionsAndPacksAMFDelegate : public IQuietlyLoaded<DOptionData> {
public:
    virtual void loadOptionsAndPacks(const Ref<DConfiguration> &configuration) = 0;
};

// ParseVisualizationDataEvent.
class IVisualizationAMFDelegate : public IQuietlyLoaded<DVisualizationData> {
public:
    virtual void loadVisualizationData(const Ref<DConfiguration> &configuration) = 0;
};

// ParseServicesElvoDataEvent.
class IServicesElvoAMFDelegate : public virtual Object {
public:
    virtual void loadElvoServices(const Ref<DConfiguration> &configuration) = 0;
};

// UpdateMultimediaSheetEvent.
class IMultimediaSheetAMFDelegate : public virtual Object {
public:
    virtual void loadMultimediaSheet(const QString &modelKey, const QString &criterionCode) = 0;
};

// ParseServicesDataEvent.
class IServicesAMFDelegate : public virtual Object {
public:
    virtual void loadServices(const Ref<DConfiguration> &configuration) = 0;
};

// ParseResultingVCDPricesEvent: what the car would cost with each of the given levels or motors.
class ILoadResultingVCDPricesAMFDelegate : public virtual Object {
public:
    virtual void loadResultingVCDPrices(const Ref<DConfiguration> &configuration,
                                        const List<QString> &codes) = 0;
    // Without the options. One request at a time, in the order of asking; those for the same prices are one.
    // An answer for a selection that has changed since is asked for again, and so is a failed one, for as
    // long as the delegate lives. Until then nothing is told.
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
    Retry m_retry{1000, 10000};                                        // or has failed, and waits for this
};

// Binds all the others as singletons.
void mapFeatureDelegates(Injector &injector);

} // namespace common
