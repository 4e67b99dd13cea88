/*
 * Adds the kinds of one screen to the lists of others, so that a selection made there is also
 * answered for these kinds. The lists are shared handles: they are widened in place, and
 * currentDatasTypes sees it when it holds one of them.
 */
#include "configurator/common/core/model/DataTypesCoreModel.h"

namespace common {

namespace {
void add(const DataTypesCoreModel::Types &types, std::initializer_list<DataTypesCoreModel::Types> lists) {
    for (const auto &list : lists) list.addAll(types);
}
} // namespace

void DataTypesCoreModel::addEquipmentsEveryWhere() {
    add(Types::of({DDataType::EQUIPMENT_LEVEL}), {toolbox, motors, options, services, servicesElvo});
}

void DataTypesCoreModel::addMotorsEveryWhere() {
    // The screens left out, motors and equipmentsAndMotors, list both kinds from the start.
    add(Types::of({DDataType::GMP, DDataType::TECHNICAL_CRITERIA}),
        {toolbox, equipments, options, services, servicesElvo});
}

void DataTypesCoreModel::addVisualizationEveryWhere() {
    add(Types::of({DDataType::COLOR, DDataType::SADDLERY, DDataType::RIM, DDataType::CUSTOMIZATION}),
        {motors, equipments, options, services, equipmentsAndMotors, servicesElvo});
}

void DataTypesCoreModel::addOptionsAndPackEveryWhere() {
    add(Types::of({DDataType::OPTION, DDataType::PACK}),
        {toolbox, motors, equipments, services, equipmentsAndMotors, servicesElvo});
}

} // namespace common
