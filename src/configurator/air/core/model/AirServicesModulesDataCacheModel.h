#pragma once

#include "business/Records.h"
#include "platform/display/BitmapData.h"

namespace air {

// The server's last answers about the configuration in progress: a step that is entered again starts from
// them, and each confirmed change brings them up to date. The records are the very ones on the screen and in
// the cart.
class AirServicesModulesDataCacheModel : public virtual Object {
public:
    Ref<DEquipmentLevelObject> equipments; // and their filters
    Ref<DMotorizationData> motors;
    Ref<DVisualizationData> visualizations;
    Ref<DOptionData> option;
    bool isOptionOld = false;            // a pick may change what is offered: the options step asks again
    List<DServiceBaremeObject> services; // of the electric range
    Ref<DCustomizationData> custos;
    Ref<Object> productPlan; // the model's presentation

    QString selectedMotorId; // whose picture is kept here
    Ref<BitmapData> selectedMotorBmd;

    QList<List<DCriterion>> lists() const; // every criterion that is kept, in the cart's order
    void reset();                          // another configuration
};

// What the model on the screen offers beyond its options; the customization step finds it out.
struct AirServicesDataAvailableModel : public virtual Object {
    bool innovationEnabled = false;
    bool customizationExternalEnabled = false, customizationInternalEnabled = false;
    bool elvoEnabled = false;
    QStringList familyColorAvailables;
};

} // namespace air
