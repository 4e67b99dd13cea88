#pragma once

#include "configurator/air/core/criterion/SelectionQueue.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/model/DataTypesCoreModel.h"
#include "configurator/common/core/remote/AbstractConfiguratorAMFDelegateImpl.h"

// What a change of the selection would mean, the server decides. The answer goes into the core model and then
// on its way as an event; a fault gets the standard handling, and ends the tunnel unless the visitor tries
// again.
namespace air {

class CriterionAMFDelegate : public AbstractConfiguratorAMFDelegateImpl {
protected:
    using Answer = std::function<void(const Ref<DSelectionResult> &answer)>;
    void ask(const QString &operation, const QList<Value> &arguments, const Answer &then);
    void confirm(const QString &type, const Ref<DCriterion> &criterion, const Ref<DSelectionResult> &answer);

private:
    void givenUp(int turn, const Fault &fault);

    Inject<SelectionQueue> m_queue;
};

// Shows the loader until the answer is there.
class AirSelectCriterionAMFDelegateImpl : public CriterionAMFDelegate {
public:
    // With a level, if the criterion needs another one.
    void selectData(const Ref<DConfiguration> &configuration, const Ref<DCriterion> &criterion,
                    const List<DDataType> &dataTypes, const Ref<DCriterion> &level = {});

    // Asks the visitor first when the pick conflicts, brings in others or changes a financed price.
    void selectDataResult(const Ref<DCriterion> &criterion, const Ref<DSelectionResult> &answer);

private:
    bool priceChanged(const Ref<DCriterion> &criterion, const DSelectionResult &answer) const;
};

// These ask the visitor nothing.

class IRemoveCriterionAMFDelegate : public virtual Object {
public:
    virtual void removeData(const Ref<DConfiguration> &configuration, const Ref<DCriterion> &criterion,
                            const List<DDataType> &dataTypes) = 0;
};

class ISelectCriterionListAMFDelegate : public virtual Object {
public:
    virtual void selectData(const Ref<DConfiguration> &configuration, const List<DCriterion> &criteria,
                            const List<DDataType> &dataTypes) = 0;
};

class IRemoveCriterionListAMFDelegate : public virtual Object {
public:
    virtual void removeData(const Ref<DConfiguration> &configuration, const List<DCriterion> &criteria,
                            const List<DDataType> &dataTypes) = 0;
};

void mapCriterionDelegates(Injector &injector); // binds them all, and their queue, as singletons

} // namespace air
