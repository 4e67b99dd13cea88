#pragma once

#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/core/settings/AirConfigValues.h"
#include "platform/data/XmlNode.h"

namespace air {

// The settings of the country, for the device that the application runs on: timers, features, leads. The
// start-up fills it from the server's document or, with initialize(), from the one kept in the storage
// folder or packaged.
class AirConfigXmlManager : public ConfiguratorActor {
public:
    void initialize(const QString &locale = {});
    void initializeFromXml(const XmlNode &document);

    // Whether there is a section for some device in it.
    static bool isValid(const XmlNode &document);
    bool configXmlIsValid() const { return isValid(m_document); }
    bool isPackaged() const { return m_isPackaged; } // the server has never given any

    double getRestartTimerPeriod() const { return period(u"restartTimer"_s, 240); } // milliseconds
    double getLocaleTimerPeriod() const { return period(u"selectLocaleTimer"_s, 10); }
    double getAirplayPingInterval() const; // seconds
    QString getPingServerUrl() const { return m_section.child(u"pingServerUrl"_s).text(); }

    // Free settings by name; one with elements inside is their markup.
    QString getProperty(const QString &name) const { return m_properties.value(name); }
    const QString &resolutionImages() const { return m_resolutionImages; }

    bool isHeadingActiveById(const QString &id) const;
    const QList<Ref<AirInputVo>> &brochureInputs() const { return m_brochureInputs; }
    Ref<AirLeadGroupVO> getLeadsGroupById(const QString &id) const;
    // A lead, or an item of one. Without a group the first that has it gives it.
    static Ref<AirLeadVO> getLeadByIdAndGroup(const Ref<AirLeadGroupVO> &group, const QString &id);
    Ref<AirLeadVO> getLeadById(const QString &id, const QString &groupId = {}) const;
    const Ref<AirHomeVO> &getHomeVo() const { return m_home; }
    const Ref<AirRatingVO> &getRatingVo() const { return m_rating; } // empty when none is asked for

    // The accounts that the web statistics of an environment go to, and the pages they name.
    QStringList getGaAccount(const QString &environment) const;
    static XmlNode getAnalyticsXML(); // absent when it can't be read

    // The sizes of the car's pictures, at the end of the start-up.
    void setExternalVisuSize(QSizeF size) const;
    void setInternalVisuSize(QSizeF size) const;

    bool countriesDetectionAvailable = false; // the packaged settings of the locale may be used
    bool showExternalConfigError = false;     // the server's settings could not be

private:
    void build(const QString &locale);
    void parseSection();
    double period(const QString &timer, double defaultMinutes) const;

    Inject<IConfiguratorCoreModel> m_coreModel;
    XmlNode m_document, m_section;
    QHash<QString, QString> m_properties;
    QHash<QString, bool> m_headings;
    QList<Ref<AirInputVo>> m_brochureInputs;
    QList<Ref<AirLeadGroupVO>> m_leadGroups;
    Ref<AirHomeVO> m_home = make<AirHomeVO>();
    Ref<AirRatingVO> m_rating;
    QString m_resolutionImages;
    bool m_scaleImages = false;
    bool m_isPackaged = false;
};

} // namespace air
