#pragma once

#include "business/Records.h"

namespace common {

// Which kinds of criteria the server is to look at when it answers a selection: one list for each screen.
// Navigation makes the screen's list the current one.
class DataTypesCoreModel : public virtual Object {
public:
    using Types = List<DDataType>;

    const Types toolbox = Types::of({DDataType::COLOR, DDataType::RIM, DDataType::SADDLERY,
                                     DDataType::CUSTOMIZATION, DDataType::UNIVERSE});
    const Types motors = Types::of({DDataType::GMP, DDataType::TECHNICAL_CRITERIA});
    const Types equipments = Types::of({DDataType::EQUIPMENT_LEVEL, DDataType::TECHNICAL_CRITERIA});
    const Types equipmentsAndMotors =
        Types::of({DDataType::EQUIPMENT_LEVEL, DDataType::GMP, DDataType::TECHNICAL_CRITERIA});
    const Types options = Types::of({DDataType::OPTION, DDataType::PACK, DDataType::UNIVERSE});
    const Types services = Types::of({DDataType::SERVICE, DDataType::BAREME_CASH});
    const Types servicesElvo = Types::of({DDataType::BAREME_RENTAL, DDataType::BAREME_CASH});

    Types currentDatasTypes = toolbox; // one of the above, itself: widening it counts at once

    // Widen the lists of the other screens by these kinds.
    void addEquipmentsEveryWhere();
    void addMotorsEveryWhere();
    void addVisualizationEveryWhere();
    void addOptionsAndPackEveryWhere();
};

} // namespace common
