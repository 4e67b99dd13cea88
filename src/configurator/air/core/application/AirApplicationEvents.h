#pragma once

#include "business/Records.h"
#include "platform/events/Event.h"

// What links the steps of the start-up, and what the application tells of its own state.
namespace air {

class AirApplicationEvent : public Event {
public:
    // On the application's own bus, in the order of the start.
    static inline const QString SETTINGS_COMPLETE = QStringLiteral("AirApplicationSettingsCompleteEvent");
    static inline const QString LOAD_VERSIONING = QStringLiteral("LOAD_VERSIONING"); // on the module bus
    static inline const QString LOAD_VERSIONING_FINISH = QStringLiteral("LOAD_VERSIONING_FINISH");
    static inline const QString LOAD_CONFIGURATION = QStringLiteral("AirApplicationLoadConfigurationEvent");
    static inline const QString LOAD_CONFIGURATION_FINISH =
        QStringLiteral("AirApplicationLoadConfigurationFinishEvent");
    static inline const QString START_BROWSE_APPLICATION =
        QStringLiteral("AirApplicationEventStartBrowseApp");
    static inline const QString RESET_VISUALISATION_POSITION =
        QStringLiteral("AirApplicationEventResetVisualizationPosition");
    static inline const QString RESET_APPLICATION =
        QStringLiteral("AirResetApplicationEvent"); // to the home screen

    // A model is chosen, on either bus; its configuration is there, on the application's own.
    static inline const QString LOAD_MODEL_CONFIGURATION =
        QStringLiteral("AirApplicationEventLoadModelConfiguration");
    static inline const QString START_MODEL_CONFIGURATION =
        QStringLiteral("AirApplicationEventStartModelConfiguration");

    // On the module bus.
    static inline const QString MAP_FINANCE_COMMANDS =
        QStringLiteral("AirApplicationMapFinanceCommandsEvent");
    static inline const QString RESTART_APPLICATION = QStringLiteral("AirRestartApplicationEvent");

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
    static inline const QString GET_STATUS = QStringLiteral("AirPlatformEvent :: getStatus");
    static inline const QString GET_STATUS_RESULT = QStringLiteral("AirPlatformEvent :: getStatusResult");
    static inline const QString ERROR_STATUS_RESULT = QStringLiteral("AirPlatformEvent :: errorStatusResult");

    explicit AirPlatformEvent(const QString &type, PlatformStatus result = {})
        : AirStartServiceEvent(type)
        , result(result) {}

    const PlatformStatus result;
};

// Where the server keeps texts and pictures.
class AirUrlServicesEvent : public AirStartServiceEvent {
public:
    static inline const QString GET_URL_SERVICES = QStringLiteral("AirUrlServicesEvent");
    static inline const QString RESULT_URL_SERVICES = QStringLiteral("AirResultUrlServicesEvent");
    static inline const QString ERROR_URL_SERVICES = QStringLiteral("AirErrorUrlServicesEvent");

    explicit AirUrlServicesEvent(const QString &type, const Ref<DUrlServices> &result = {})
        : AirStartServiceEvent(type)
        , result(result) {}

    const Ref<DUrlServices> result;
};

class AirSelectLocaleEvent : public Event {
public:
    static inline const QString SELECT_LOCALE =
        QStringLiteral("AirSelectLocaleEvent"); // the visitor's choice
    static inline const QString REFRESH_LOCALE =
        QStringLiteral("AirRefreshLocaleEvent"); // tells the server again
    static inline const QString RESULT_SELECT_LOCALE = QStringLiteral("AirResultSelectLocaleEvent");
    static inline const QString RESULT_REFRESH_LOCALE = QStringLiteral("AirResultRefreshLocaleEvent");

    explicit AirSelectLocaleEvent(const QString &type, const QString &locale = {})
        : Event(type)
        , locale(locale) {}

    const QString locale; // with SELECT_LOCALE
};

class AirAppChangeStateEvent : public Event {
public:
    static inline const QString FOREGROUND = QStringLiteral("EnterForegroundStateEvent");
    static inline const QString BACKGROUND = QStringLiteral("EnterBackgroundStateEvent");
    static inline const QString CONNECTIVITY_CHANGED = QStringLiteral("connectivityChanged");
    using Event::Event;
};

} // namespace air
