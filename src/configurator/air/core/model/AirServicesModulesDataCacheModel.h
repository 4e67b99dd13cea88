#pragma once

#include "business/Records.h"
#include "platform/display/BitmapData.h"

namespace air {

// The server's last answers about the configuration in progress: a step that is entered again starts from
// them. The records are the very ones on the screen and in the cart.
class AirServicesModulesDataCacheModel : public virtual Object {
public:
    Ref<DEquipmentLevelObject> equipments;
    List<> equipmentFilters; // came with them
    Ref<DMotorizationData> motors;
    Ref<DVisualizationData> visualizations;
    Ref<DOptionData> option;
    Map<QString, List<DOption>> optionsFilter; // family code → options, as the options step lists them
    Ref<DCustomizationData> custos;
    Ref<Object> productPlan; // the model's presentation

    QString selectedMotorId; // whose picture is kept here
    Ref<BitmapData> selectedMotorBmd;

    void reset(); // another configuration
};

// What the model on the screen offers beyond its options; the customization step finds it out.
struct AirServicesDataAvailableModel : public virtual Object {
    bool innovationEnabled = false;
    bool customizationExternalEnabled = false, customizationInternalEnabled = false;
    bool elvoEnabled = false;
    QStringList familyColorAvailables;
};

} // namespace air
