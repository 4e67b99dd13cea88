#pragma once

#include "business/Records.h"
#include "platform/events/Event.h"

namespace common {

// The link of the configuration in progress, and what to do once it is known.
class SharedURIServiceEvent : public Event {
public:
    static inline const QString GET_URI_CONFIGURATION = QStringLiteral("GET_URI_CONFIGURATION");
    static inline const QString RESULT_URI_CONFIGURATION = QStringLiteral("RESULT_URI_CONFIGURATION");
    static inline const QString FAULT_URI_CONFIGURATION = QStringLiteral("FAULT_URI_CONFIGURATION");

    explicit SharedURIServiceEvent(const QString &type,
                                   const Ref<DSharedConfigurationUri> &dSharedConfigurationUri = {},
                                   const QString &actionTypeOnResult = {},
                                   const Ref<Event> &eventOnResult = {})
        : Event(type)
        , dSharedConfigurationUri(dSharedConfigurationUri)
        , actionTypeOnResult(actionTypeOnResult)
        , eventOnResult(eventOnResult) {}

    const Ref<DSharedConfigurationUri> dSharedConfigurationUri;
    const QString actionTypeOnResult;
    const Ref<Event> eventOnResult;
};

// The configuration that a link stands for.
class GetConfFromURIServiceEvent : public Event {
public:
    static inline const QString GET_CONFIGURATION_FROM_URI = QStringLiteral("GET_CONFIGURATION_FROM_URI");
    static inline const QString GET_CONFIGURATION_FROM_URI_RESULT =
        QStringLiteral("GET_CONFIGURATION_FROM_URI_RESULT");
    static inline const QString GET_CONFIGURATION_FROM_URI_FAULT =
        QStringLiteral("GET_CONFIGURATION_FROM_URI_FAULT");

    explicit GetConfFromURIServiceEvent(const QString &type, const QString &uri = {},
                                        const Ref<DConfiguratorInfos> &dConfiguratorInfos = {})
        : Event(type)
        , uri(uri)
        , dConfiguratorInfos(dConfiguratorInfos) {}

    const QString uri;
    const Ref<DConfiguratorInfos> dConfiguratorInfos;
};

class SaveNetworkShareEvent : public Event {
public:
    static inline const QString SAVE_RESULT = QStringLiteral("SaveNetworkShareEvent.SAVE_RESULT");
    static inline const QString SAVE_ERROR = QStringLiteral("SaveNetworkShareEvent.SAVE_ERROR");

    explicit SaveNetworkShareEvent(const QString &type, const QString &errorMessage = {})
        : Event(type)
        , errorMessage(errorMessage) {}

    const QString errorMessage;
};

class SendConfigUriByEmailEvent : public Event {
public:
    static inline const QString SEND_CONFIG_URI_BY_EMAIL_RESULT =
        QStringLiteral("SEND_CONFIG_URI_BY_EMAIL_RESULT");
    static inline const QString SEND_CONFIG_URI_BY_EMAIL_ERROR =
        QStringLiteral("SEND_CONFIG_URI_BY_EMAIL_ERROR");
    static inline const QString SEND_CONFIG_URI_BY_EMAIL_WITH_SIGNING_RESULT =
        QStringLiteral("SEND_CONFIG_URI_BY_EMAIL_WITH_SIGNING_RESULT");
    static inline const QString SEND_CONFIG_URI_BY_EMAIL_WITH_SIGNING_ERROR =
        QStringLiteral("SEND_CONFIG_URI_BY_EMAIL_WITH_SIGNING_ERROR");
    using Event::Event;
};

} // namespace common
