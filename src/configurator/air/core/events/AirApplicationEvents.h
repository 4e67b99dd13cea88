#pragma once

#include "business/Records.h"
#include "platform/events/Event.h"

// What links the steps of the start-up, and what the application tells of its own state.
namespace air {

class AirApplicationEvent : public Event {
public:
    // On the application's own bus, in the order of the start.
    static inline const QString SETTINGS_COMPLETE = u"AirApplicationSettingsCompleteEvent"_s;
    static inline const QString LOAD_VERSIONING = u"LOAD_VERSIONING"_s; // on the module bus
    static inline const QString LOAD_VERSIONING_FINISH = u"LOAD_VERSIONING_FINISH"_s;
    static inline const QString LOAD_CONFIGURATION = u"AirApplicationLoadConfigurationEvent"_s;
    static inline const QString LOAD_CONFIGURATION_FINISH = u"AirApplicationLoadConfigurationFinishEvent"_s;
    static inline const QString START_BROWSE_APPLICATION = u"AirApplicationEventStartBrowseApp"_s;
    static inline const QString RESET_VISUALISATION_POSITION =
        u"AirApplicationEventResetVisualizationPosition"_s;
    static inline const QString RESET_APPLICATION = u"AirResetApplicationEvent"_s; // to the home screen

    // A model is chosen, on either bus; its configuration is there, on the application's own.
    static inline const QString LOAD_MODEL_CONFIGURATION = u"AirApplicationEventLoadModelConfiguration"_s;
    static inline const QString START_MODEL_CONFIGURATION = u"AirApplicationEventStartModelConfiguration"_s;

    // On the module bus.
    static inline const QString MAP_FINANCE_COMMANDS = u"AirApplicationMapFinanceCommandsEvent"_s;
    static inline const QString RESTART_APPLICATION = u"AirRestartApplicationEvent"_s;
    static inline const QString SETTINGS_RENEWED = u"SETTINGS_RENEWED"_s;   // while the application runs
    static inline const QString VISITOR_FORGOTTEN = u"VISITOR_FORGOTTEN"_s; // no car is in progress

    explicit AirApplicationEvent(const QString &type, bool forceRestart = false)
        : Event(type)
        , forceRestart(forceRestart) {}

    const bool forceRestart; // with RESET_APPLICATION: also from the home screen
};

// A question to the server that the start can't do without. Its end in a fault may have been told to the
// visitor already.
class AirStartServiceEvent : public Event {
public:
    using Event::Event;
    bool isFaultShown = false;
};

// Whether the server still serves this version of the application.
class AirPlatformEvent : public AirStartServiceEvent {
public:
    static inline const QString GET_STATUS = u"AirPlatformEvent :: getStatus"_s;
    static inline const QString GET_STATUS_RESULT = u"AirPlatformEvent :: getStatusResult"_s;
    static inline const QString ERROR_STATUS_RESULT = u"AirPlatformEvent :: errorStatusResult"_s;

    explicit AirPlatformEvent(const QString &type, PlatformStatus result = {})
        : AirStartServiceEvent(type)
        , result(result) {}

    const PlatformStatus result;
};

// Where the server keeps texts and pictures.
class AirUrlServicesEvent : public AirStartServiceEvent {
public:
    static inline const QString GET_URL_SERVICES = u"AirUrlServicesEvent"_s;
    static inline const QString RESULT_URL_SERVICES = u"AirResultUrlServicesEvent"_s;
    static inline const QString ERROR_URL_SERVICES = u"AirErrorUrlServicesEvent"_s;

    explicit AirUrlServicesEvent(const QString &type, const Ref<DUrlServices> &result = {})
        : AirStartServiceEvent(type)
        , result(result) {}

    const Ref<DUrlServices> result;
};

class AirSelectLocaleEvent : public Event {
public:
    static inline const QString SELECT_LOCALE = u"AirSelectLocaleEvent"_s;   // the visitor's choice
    static inline const QString REFRESH_LOCALE = u"AirRefreshLocaleEvent"_s; // tells the server again
    static inline const QString RESULT_SELECT_LOCALE = u"AirResultSelectLocaleEvent"_s; // the server agrees
    static inline const QString FAULT_SELECT_LOCALE = u"AirFaultSelectLocaleEvent"_s;   // all stays as it was
    static inline const QString RESULT_REFRESH_LOCALE = u"AirResultRefreshLocaleEvent"_s;

    explicit AirSelectLocaleEvent(const QString &type, const QString &locale = {})
        : Event(type)
        , locale(locale) {}

    const QString locale; // with SELECT_LOCALE and its result
};

class AirAppChangeStateEvent : public Event {
public:
    static inline const QString FOREGROUND = u"EnterForegroundStateEvent"_s;
    static inline const QString BACKGROUND = u"EnterBackgroundStateEvent"_s;
    static inline const QString CONNECTIVITY_CHANGED = u"connectivityChanged"_s;
    using Event::Event;
};

} // namespace air
