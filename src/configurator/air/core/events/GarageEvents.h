#pragma once

#include "platform/events/Event.h"

// What other features ask of the garage and hear of it, on the module bus.
namespace air {

class GarageModelEvent : public Event {
public:
    // Requests.
    static inline const QString GET_CONFIGS = u"GarageServiceEvent.GET_CONFIGS"_s;
    static inline const QString SAVE_CONFIG = u"GarageServiceEvent.SAVE_CONFIG"_s; // the car in progress
    static inline const QString LOAD_CONFIG = u"GarageServiceEvent.LOAD_CONFIG"_s; // its configToLoad
    static inline const QString DELETE_CONFIG = u"GarageServiceEvent.DELETE_CONFIG"_s;

    // Results.
    static inline const QString GET_CONFIGS_COMPLETE = u"GarageServiceEvent.GET_CONFIGS_COMPLETE"_s;
    static inline const QString GET_CONFIGS_ERROR = u"GarageServiceEvent.GET_CONFIGS_ERROR"_s;
    static inline const QString SAVE_CONFIG_COMPLETE = u"GarageServiceEvent.SAVE_CONFIG_COMPLETE"_s;
    static inline const QString SAVE_CONFIG_ERROR = u"GarageServiceEvent.SAVE_CONFIG_ERROR"_s;
    static inline const QString DELETE_CONFIG_COMPLETE = u"GarageServiceEvent.DELETE_CONFIG_COMPLETE"_s;
    static inline const QString DELETE_CONFIG_ERROR = u"GarageServiceEvent.DELETE_CONFIG_ERROR"_s;

    // Never sent: handed to the command that says so.
    static inline const QString DISPLAY_POPIN_ALREADY_SAVED =
        u"GarageServiceEvent.DISPLAY_POPIN_ALREADY_SAVED"_s;

    explicit GarageModelEvent(const QString &type, int index = -1, const QString &nameConfigSaved = {})
        : Event(type)
        , index(index)
        , nameConfigSaved(nameConfigSaved) {}

    const int index; // of the car to delete
    const QString nameConfigSaved;
};

// Whoever is about to drop the car in progress asks first, so that it can be kept. Exactly one of the two
// callbacks runs, at once when there is nothing to keep.
class LeaveConfigurationEvent : public Event {
public:
    static inline const QString ASK_TO_SAVE = u"LeaveConfigurationEvent.ASK_TO_SAVE"_s;
    static inline const QString AUTO_SAVE = u"LeaveConfigurationEvent.AUTO_SAVE"_s; // asks for no name

    LeaveConfigurationEvent(const QString &type, const Callback<> &leave, const Callback<> &stay = {},
                            bool isUnattended = false)
        : Event(type)
        , leave(leave)
        , stay(stay)
        , isUnattended(isUnattended) {}

    const Callback<> leave;
    // He stays with his car, or another request took this one's place. An AUTO_SAVE without it can't be
    // refused.
    const Callback<> stay;
    const bool isUnattended; // the visitor has gone: nothing waits for an answer
    bool isSilent = false;   // nobody is left to read that an AUTO_SAVE has worked
};

} // namespace air
