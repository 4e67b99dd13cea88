#pragma once

#include "business/Records.h"
#include "platform/events/Event.h"

namespace common {

// A configuration's link, and what to do once it is known.
class SharedURIServiceEvent : public Event {
public:
    static inline const QString GET_URI_CONFIGURATION = u"GET_URI_CONFIGURATION"_s;
    static inline const QString RESULT_URI_CONFIGURATION = u"RESULT_URI_CONFIGURATION"_s;
    static inline const QString FAULT_URI_CONFIGURATION = u"FAULT_URI_CONFIGURATION"_s;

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
    Ref<DConfiguration> configuration; // with the request: none means the one in progress
};

// What whoever asked for a link wants done with the answer.
struct LinkUse {
    bool opens = true;           // it becomes the configuration in progress; else it is only looked at
    bool tellsItsAge = true;     // a pop-in, when it is out of date
    bool tooOldLeadsHome = true; // else whoever asks says that it can't be had any more
    bool savesCarFirst = false;  // the one in progress: nobody has asked the visitor about it
    bool isTaken = false;        // it is the configuration in progress already
};

// The configuration that a link stands for.
class GetConfFromURIServiceEvent : public Event {
public:
    static inline const QString GET_CONFIGURATION_FROM_URI = u"GET_CONFIGURATION_FROM_URI"_s;
    static inline const QString GET_CONFIGURATION_FROM_URI_RESULT = u"GET_CONFIGURATION_FROM_URI_RESULT"_s;
    static inline const QString GET_CONFIGURATION_FROM_URI_FAULT = u"GET_CONFIGURATION_FROM_URI_FAULT"_s;

    explicit GetConfFromURIServiceEvent(const QString &type, const QString &uri = {},
                                        const Ref<DConfiguratorInfos> &dConfiguratorInfos = {},
                                        LinkUse use = {})
        : Event(type)
        , uri(uri)
        , dConfiguratorInfos(dConfiguratorInfos)
        , use(use) {}

    const QString uri;
    const Ref<DConfiguratorInfos> dConfiguratorInfos;
    const LinkUse use;         // with the result and the fault
    bool isFaultShown = false; // the server can't be reached, which the visitor was told
};

class SaveNetworkShareEvent : public Event {
public:
    static inline const QString SAVE_RESULT = u"SaveNetworkShareEvent.SAVE_RESULT"_s;
    static inline const QString SAVE_ERROR = u"SaveNetworkShareEvent.SAVE_ERROR"_s;

    explicit SaveNetworkShareEvent(const QString &type, const QString &errorMessage = {})
        : Event(type)
        , errorMessage(errorMessage) {}

    const QString errorMessage;
};

class SendConfigUriByEmailEvent : public Event {
public:
    static inline const QString SEND_CONFIG_URI_BY_EMAIL_RESULT = u"SEND_CONFIG_URI_BY_EMAIL_RESULT"_s;
    static inline const QString SEND_CONFIG_URI_BY_EMAIL_ERROR = u"SEND_CONFIG_URI_BY_EMAIL_ERROR"_s;
    static inline const QString SEND_CONFIG_URI_BY_EMAIL_WITH_SIGNING_RESULT =
        u"SEND_CONFIG_URI_BY_EMAIL_WITH_SIGNING_RESULT"_s;
    static inline const QString SEND_CONFIG_URI_BY_EMAIL_WITH_SIGNING_ERROR =
        u"SEND_CONFIG_URI_BY_EMAIL_WITH_SIGNING_ERROR"_s;
    using Event::Event;
};

} // namespace common
