#pragma once

#include "platform/data/XmlNode.h"

namespace air {

// Where the files lie that the application comes with.
struct AirPackagedFiles {
    static inline const QString CONFIG_FILE_NAME = u"config.xml"_s; // in the storage folder too
    static inline const QString INIT_SETTINGS_PATH = u"settings-core/xml/initsettings.xml"_s;
    static inline const QString COUNTRIES_PATH = u"settings-core/xml/countries.xml"_s;
    static inline const QString ANALYTICS_PATH = u"settings-core/tracking/analytics.xml"_s;
    static inline const QString VERSIONNING_PATH = u"settings-core/version/versioning.properties"_s;
    static inline const QString PLATFORM_PATH = u"settings-core/platform/platform.properties"_s;
    // {0} is the locale.
    static inline const QString COUNTRIES_CONFIG_PATH = u"settings-core/xml/{0}/config.xml"_s;
    static inline const QString DEFAULT_CONFIG_PATH = u"settings-core/xml/config.xml"_s;
    static inline const QString COUNTRIES_CONFIG_BASE_PATH = u"settings-core/xml/{0}/config.base.xml"_s;
    static inline const QString DEFAULT_CONFIG_BASE_PATH = u"settings-core/xml/config.base.xml"_s;
};

// Locales come from servers and devices, and stand in file names.
bool isLocale(const QString &text); // "fr_FR", "fr_FR_phone"

// A file that comes with the application: absent, or empty, when it is missing or can't be read.
XmlNode readPackagedXml(const QString &path);
QString readPackagedText(const QString &path);

} // namespace air
