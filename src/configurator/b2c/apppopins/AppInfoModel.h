#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"

namespace b2c {

struct PopinAppInfoVO : public virtual Object {
    AirConfiguratorTextVO versionLabel, versionData, languageLabel, languageData;
};

// On the module bus.
class PopinAppInfoEvent : public Event {
public:
    static inline const QString OPEN_POPIN_APP_INFO = u"OPEN_POPIN_APP_INFO"_s;
    static inline const QString CLOSE_POPIN_APP_INFO = u"CLOSE_POPIN_APP_INFO"_s;

    explicit PopinAppInfoEvent(const QString &type, const Ref<PopinAppInfoVO> &data = {})
        : Event(type)
        , data(data) {}

    const Ref<PopinAppInfoVO> data; // to open it
};

// The application's version and language, as they were when somebody first asked.
class AppInfoModel : public virtual Object {
public:
    Ref<PopinAppInfoVO> appInfos();

private:
    Ref<PopinAppInfoVO> m_appInfos;
};

} // namespace b2c
