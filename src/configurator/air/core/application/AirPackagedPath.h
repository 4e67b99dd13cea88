#pragma once

#include "platform/data/XmlNode.h"

namespace air {

// Where the files lie that the application comes with.
struct AirPackagedFiles {
    static inline const QString CONFIG_FILE_NAME = QStringLiteral("config.xml"); // in the storage folder too
    static inline const QString INIT_SETTINGS_PATH = QStringLiteral("settings-core/xml/initsettings.xml");
    static inline const QString COUNTRIES_PATH = QStringLiteral("settings-core/xml/countries.xml");
    static inline const QString ANALYTICS_PATH = QStringLiteral("settings-core/tracking/analytics.xml");
    static inline const QString VERSIONNING_PATH =
        QStringLiteral("settings-core/version/versioning.properties");
    static inline const QString PLATFORM_PATH = QStringLiteral("settings-core/platform/platform.properties");
    // {0} is the locale.
    static inline const QString COUNTRIES_CONFIG_PATH = QStringLiteral("settings-core/xml/{0}/config.xml");
    static inline const QString DEFAULT_CONFIG_PATH = QStringLiteral("settings-core/xml/config.xml");
    static inline const QString COUNTRIES_CONFIG_BASE_PATH =
        QStringLiteral("settings-core/xml/{0}/config.base.xml");
    static inline const QString DEFAULT_CONFIG_BASE_PATH =
        QStringLiteral("settings-core/xml/config.base.xml");
};

// Locales come from servers and devices, and stand in file names.
bool isLocale(const QString &text); // "fr_FR", "fr_FR_phone"

// A file that comes with the application: absent, or empty, when it is missing or can't be read.
XmlNode readPackagedXml(const QString &path);
QString readPackagedText(const QString &path);

} // namespace air
