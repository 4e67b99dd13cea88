/*
 * Connects the events that open a configuration, by model or by link, with the commands that
 * answer them. There are two maps, one for the context's own events and one for those sent to the
 * modules, so a mapping has to sit in the map that matches the way its event is dispatched. The
 * commands then call one another through these events.
 */
#include "configurator/b2cphone/opening/OpeningBindings.h"

#include "configurator/air/core/events/GarageEvents.h"
#include "configurator/b2cphone/opening/LinkCommands.h"
#include "configurator/b2cphone/opening/ModelCommands.h"
#include "configurator/common/core/data/DataCommands.h"

namespace b2cphone {

void bindOpening(Context &root) {
    auto &commands = root.commands();
    auto &moduleCommands = root.moduleCommands();
    // Singletons, so the link cache keeps its state from a request to the result that follows.
    mapLinkDelegates(root.injector());

    commands.map<GetFamiliesModelEvent, GetFamiliesModelCommand>(GetFamiliesModelEvent::GET_FAMILIES_MODEL);
    using E = AirApplicationEvent;
    using Opened = ConfiguratorApiServiceImplEvent;
    moduleCommands.map<ParseFamiliesDataEvent, ParseFamiliesDataCommand>(
        ParseFamiliesDataEvent::PARSE_FAMILIES_REQUEST);
    moduleCommands.map<ParseModelsDataEvent, AirParseModelsDataCommand>(
        ParseModelsDataEvent::PARSE_MODELS_REQUEST);
    // Mapped in both maps, because this type is sent both ways: AirParseModelsDataCommand, for
    // one, uses dispatch and so needs this first mapping.
    commands.map<E, AirLoadModelConfigurationCommand>(E::LOAD_MODEL_CONFIGURATION);
    moduleCommands.map<E, AirLoadModelConfigurationCommand>(E::LOAD_MODEL_CONFIGURATION);
    commands.map<GetInitConfigEvent, GetInitConfigCommand>(GetInitConfigEvent::GET_INIT_CONFIG);
    // The two outcomes of an opening: the first moves on to the new car, the second puts the
    // former model back into the settings.
    moduleCommands.map<Opened, AirInitConfigCompleteCommand>(Opened::INIT_CONFIGURATION_COMPLETE);
    moduleCommands.map<Opened, RestoreModelCommand>(Opened::INIT_CONFIGURATION_GIVEN_UP);
    // These types come from different event classes, so they are mapped as plain Event. The
    // command needs no more than the type.
    for (const QString &type : {AirBrowseEvent::WAIT_MODULE_READY, LeaveConfigurationEvent::ASK_TO_SAVE,
                                LeaveConfigurationEvent::AUTO_SAVE})
        moduleCommands.map<Event, GiveUpOpeningCommand>(type);
    commands.map<E, B2CStartModelConfigurationCommand>(E::START_MODEL_CONFIGURATION);

    using Shared = SharedURIServiceEvent;
    using Link = GetConfFromURIServiceEvent;
    moduleCommands.map<Shared, AppGetSharedURICommand>(Shared::GET_URI_CONFIGURATION);
    moduleCommands.map<Shared, AppGetSharedURIResultCommand>(Shared::RESULT_URI_CONFIGURATION);
    moduleCommands.map<Link, GetConfigurationFromUriCommand>(Link::GET_CONFIGURATION_FROM_URI);
    moduleCommands.map<Link, AppResultGetConfFromUriCommand>(Link::GET_CONFIGURATION_FROM_URI_RESULT);
    moduleCommands.map<Link, FaultGetConfFromUriCommand>(Link::GET_CONFIGURATION_FROM_URI_FAULT);
    moduleCommands.map<GetEquipmentsDataEvent, GetEquipmentsDataCoreCommand>(
        GetEquipmentsDataEvent::GET_EQUIP_DATA_EVENT);
    // LinkLevelsEvent carries the type of its base class, which is why the constant is that of
    // ParseEquipmentsDataEvent. As the loop below maps the same type, this line has to stay above
    // it.
    moduleCommands.map<LinkLevelsEvent, AirURIParseEquipmentsDataCommand>(
        ParseEquipmentsDataEvent::PARSE_EQUIP_REQUEST);
    // Last: by now the commands above have said whether a link is still awaited.
    for (const QString &type : {E::LOAD_MODEL_CONFIGURATION, ParseEquipmentsDataEvent::PARSE_EQUIP_REQUEST,
                                Link::GET_CONFIGURATION_FROM_URI_RESULT,
                                Link::GET_CONFIGURATION_FROM_URI_FAULT, AirBrowseEvent::CHANGE_VIEW})
        moduleCommands.map<Event, GuardFormerScreenCommand>(type);
}

} // namespace b2cphone
