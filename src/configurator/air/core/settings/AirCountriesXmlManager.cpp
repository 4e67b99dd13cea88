/*
 * Finds the locale for a device in the packaged list of countries. performDetection() loads the
 * list, looks up the country by region code and then a language inside it by language code. Both
 * searches prefer an element's own code to the codes it covers. The result stays in m_locale, from
 * which the selected language and region are cut.
 */
#include "configurator/air/core/settings/AirCountriesXmlManager.h"

#include "configurator/air/core/settings/AirPackagedPath.h"

namespace air {

namespace {

const QString codeAttribute = u"code"_s;

// Pieces are compared whole and untrimmed: "BE,LU" covers "LU", while "BE, LU" does not, as its
// second piece begins with a space.
bool covers(const XmlNode &element, const QString &code) {
    return element.child(u"codes"_s).text().split(u',').contains(code);
}

// The first that fulfils the condition; absent when none does.
template <class Condition> XmlNode first(const QList<XmlNode> &elements, Condition condition) {
    const auto found = std::find_if(elements.begin(), elements.end(), condition);
    return found == elements.end() ? XmlNode() : *found;
}

XmlNode marked(const QList<XmlNode> &elements) {
    return first(elements, [](const XmlNode &element) { return element.attribute(u"default"_s) == u"true"; });
}

// By its own code, else by the codes that it covers.
XmlNode byCode(const QList<XmlNode> &elements, const QString &code) {
    // An empty list of codes splits into one empty piece, so an empty code would match it.
    if (code.isEmpty()) return {};
    const XmlNode own =
        first(elements, [&](const XmlNode &element) { return element.attribute(codeAttribute) == code; });
    return own ? own : first(elements, [&](const XmlNode &element) { return covers(element, code); });
}

} // namespace

void AirCountriesXmlManager::performDetection(const QString &languageCode, const QString &regionCode) {
    updateCountriesXmlData(readPackagedXml(AirPackagedFiles::COUNTRIES_PATH));
    XmlNode country = byCode(countries(), regionCode);
    if (!country) {
        m_isDefaultCountry = true;
        // Without a language code the default country's marked language is taken, whatever the
        // device speaks.
        m_locale = chooseLocale(defaultCountry(), {});
        return;
    }
    m_isMultiLanguage = m_isMultiLanguage || country.child(u"languages"_s).child(u"language"_s);
    m_locale = chooseLocale(country, languageCode);
}

QString AirCountriesXmlManager::chooseLocale(const XmlNode &country, const QString &languageCode) {
    const auto languages = country.child(u"languages"_s).children(u"language"_s);
    XmlNode language = byCode(languages, languageCode);
    if (!language) language = marked(languages);
    // The last resort is the first language listed; a country with none yields an empty locale.
    if (!language && !languages.isEmpty()) language = languages.first();
    return language.child(u"locale"_s).text();
}

QList<XmlNode> AirCountriesXmlManager::countries() const {
    return m_document.child(u"countries"_s).children(u"country"_s);
}

XmlNode AirCountriesXmlManager::defaultCountry() const { return marked(countries()); }

QString AirCountriesXmlManager::getDefaultRegionCode() const {
    return defaultCountry().attribute(codeAttribute);
}

XmlNode AirCountriesXmlManager::alert() {
    return readPackagedXml(AirPackagedFiles::COUNTRIES_PATH).child(u"alert"_s);
}

} // namespace air
