#pragma once

#include "platform/mvc/CommandMap.h"
#include "platform/mvc/MediatorMap.h"
#include "platform/mvc/ViewMap.h"

// What the application is wired with, a row a line. Commands of one event run in the order of their rows.
namespace b2c {

void registerClasses(); // which class of this edition stands for an interface
void mapModuleTypes(ViewMap &views);
void mapSingletons(Injector &injector);
void mapCommands(CommandMap &commands, CommandMap &moduleCommands);
void mapMediators(MediatorMap &mediators);

} // namespace b2c
