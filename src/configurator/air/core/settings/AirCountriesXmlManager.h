#pragma once

#include "platform/data/XmlNode.h"

namespace air {

// The countries that the application serves, and the locale that suits a device.
class AirCountriesXmlManager : public virtual Object {
public:
    void performDetection(const QString &languageCode, const QString &regionCode); // in the packaged list
    void updateCountriesXmlData(const XmlNode &document) { m_document = document; }

    const QString &locale() const { return m_locale; }           // empty before a detection
    bool isDefaultCountry() const { return m_isDefaultCountry; } // the device's own is not served
    bool isMultiLanguage() const { return m_isMultiLanguage; }
    QString getDefaultRegionCode() const;
    QString selectedRegionCode() const { return m_locale.right(2); }
    QString selectedLangCode() const { return m_locale.left(2); }

    // What to tell a visitor whose country is not served.
    static XmlNode alert();

private:
    QList<XmlNode> countries() const;
    XmlNode defaultCountry() const;
    static QString chooseLocale(const XmlNode &country, const QString &languageCode);

    XmlNode m_document;
    QString m_locale;
    bool m_isDefaultCountry = false, m_isMultiLanguage = false;
};

} // namespace air
