/*
 * Connects the events of the legal text to their commands, from the tap through the server request
 * to the result, and the button to its mediator.
 */
#include "configurator/b2cphone/legal/LegalBindings.h"

#include "configurator/air/component/buttons/AirTechMentionButton.h"
#include "configurator/b2cphone/legal/AirTechMentionButtonMediator.h"
#include "configurator/b2cphone/legal/LegalCommands.h"

namespace b2cphone {

void bindLegal(Context &root) {
    // One shared instance: the tap's command fills it, and the request's failure or the result
    // empties its step.
    root.injector().mapSingleton<TechMentionWish>();
    auto &moduleCommands = root.moduleCommands();
    moduleCommands.map<Co2EfficiencyEvent, Co2EfficiencyRequestCommand>(Co2EfficiencyEvent::REQUEST);
    moduleCommands.map<Co2EfficiencyEvent, AirCo2EfficiencyResultCommand>(Co2EfficiencyEvent::RESULT);
    moduleCommands.map<AirPopInEvent, ShowTechMentionPopinCommand>(AirPopInEvent::SHOW_TECH_MENTION);
    root.mediators().map<AirTechMentionButton, AirTechMentionButtonMediator>();
}

} // namespace b2cphone
