#pragma once

#include "business/Records.h"
#include "platform/events/Event.h"

namespace common {

// On the module bus: the server has answered the opening of a configuration.
class ConfiguratorApiServiceImplEvent : public Event {
public:
    // The core model now holds a started configuration.
    static inline const QString INIT_CONFIGURATION_COMPLETE =
        u"DrovixApiServiceImplEventInitconfigurationComplete"_s;
    // A record was fetched for a caller, or could not be; the core model is untouched.
    static inline const QString INIT_CONFIGURATION_GIVEN_UP = u"initConfigurationGivenUp"_s; // or refused
    static inline const QString GET_INIT_CONFIGURATION_COMPLETE =
        u"ConfiguratorApiServiceImplEvent.GET_INIT_CONFIGURATION_COMPLETE"_s;
    static inline const QString GET_INIT_CONFIGURATION_ERROR =
        u"ConfiguratorApiServiceImplEvent.GET_INIT_CONFIGURATION_ERROR"_s;

    explicit ConfiguratorApiServiceImplEvent(const QString &type, bool isFromUri = false,
                                             const Ref<DConfiguratorInfos> &infos = {})
        : Event(type)
        , isFromUri(isFromUri)
        , dConfiguratorInfos(infos) {}

    bool isFromUri; // opened from a shared link
    Ref<DConfiguratorInfos> dConfiguratorInfos;
};

} // namespace common
