#pragma once

namespace common {

// Names shared with the server and the language bundles.
struct ConfiguratorConst {
    static inline const QString DROVIX_API_DEST = u"drovixApiV16_4m1"_s;
    static inline const QString BUNDLE_NAME = u"drovix"_s;
    static inline QString PLATFORM_SPECIFIC; // when set, texts are first looked up under this prefix
};

// The settings that the whole process shares. Plain values: whoever changes one tells the others by events.
// The start-up fills in the addresses; the client has none of its own.
class ConfiguratorVarsSingleton {
public:
    static ConfiguratorVarsSingleton &getInstance();

    QString locale = u"fr_FR"_s;
    QString localesPath = u"i18n"_s; // of the language bundles, on the server
    bool launchSettingsAtStartup = false;
    bool financeActivated = true;
    bool financeDefaultOfferActivated = true; // shows the monthly price
    QString criteriaUri;                      // a configuration link to open the next configuration with
    QString obsolescence;                     // and its level
    QString version;
    QStringList locales; // offered by the server
    bool isMultilanguages = false;
    bool loaderWhite = false;
    QString modelKey;
    QRgb modelColor = 0xFFB200;
    QString endpoint;            // the configurator server's gateway
    QString vistrelDefaultImage; // stands in for a car picture that is missing
    QString brochureAsPdf = u"/drovix/drovix.action?loadRecapAsPdf="_s;
    QString externalBookmarkSet = u"TOURNETTE"_s;
    QString storeBrand = u"corvane"_s;
    double heightFooter = 0; // pixels

    const QString &appDomain() const { return m_appDomain; } // base of relative addresses
    void setAppDomain(const QString &domain);                // drops one "/" at the end

private:
    ConfiguratorVarsSingleton() = default;
    QString m_appDomain;
};

} // namespace common
