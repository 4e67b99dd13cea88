#pragma once

#include "configurator/air/core/model/IAirApplicationStateModel.h"
#include "configurator/b2c/range/CarChooserModel.h"
#include "configurator/b2c/range/RangeEvents.h"

namespace b2c {

// The families are asked for at the start. A quick visitor is here before them, or they never came.
class AwaitFamiliesCommand : public Command {
    Inject<AirCarChooserModel> m_range;
    Inject<ModuleCommandMap> m_commands;

public:
    void execute() override;
};

class B2CCarChooserStartupCommand : public Command {
    Inject<CarChooserModel> m_model;
    Inject<DisplayObjectContainer> m_module;

public:
    void execute() override;
};

class CarChooserModuleAnimCompleteCommand : public Command {
    Inject<CarChooserModel> m_model;

public:
    void execute() override { m_model->startLoadImagesPart2(); }
};

// Makes it the current model, and has it opened.
class SelectModelCommand : public Command {
    Inject<CarChooserModelEvent> m_event;
    Inject<IAirApplicationStateModel> m_state;
    Inject<AirCarChooserModel> m_range;

public:
    void execute() override;
};

class B2CCarChooserOpenLegalsCommand : public Command {
public:
    void execute() override;
};

class AirCarFamiliesOpenSettingsCommand : public Command {
public:
    void execute() override;
};

} // namespace b2c
