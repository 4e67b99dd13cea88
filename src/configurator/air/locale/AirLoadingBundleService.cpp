/*
 * Builds the texts of a language from packaged files and lays the server's bundle over them.
 * loadBundle() starts the request; received() takes a good answer and keeps it in the cache, while
 * errors and unusable answers go to fallBack(), which tries the kept copy and the packaged files.
 * Both pass through use(), which installs the texts and calls back. Only when even that yields no
 * texts does the visitor get a message and the caller its failure.
 */
#include "configurator/air/locale/AirLoadingBundleService.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/settings/AirPackagedPath.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/LocalizationManager.h"
#include "mortise/core/resources/ResourceManager.h"
#include "platform/device/DeviceProfile.h"

namespace air {

namespace {

constexpr int patience = 15000; // milliseconds without a byte
const QString lastResort = u"en_UK"_s;

// Whatever the server calls its own bundles, and wherever it keeps them.
const QString packagedFile = u"i18n/com.corvane.varnel.components.component-drovix_%1.properties"_s;

// The locale whose file holds the whole language: "de_DE" for "de_AT".
QString homeOf(const QString &locale) {
    // A bare language works as well as a locale, since the part before a missing underscore is the
    // whole string. "en_US" leads to "en_UK" by the list, "fr_CA" to "fr_FR" by the rule below.
    const QString language = locale.section(u'_', 0, 0);
    for (const QString &home : {u"cs_CZ"_s, u"da_DK"_s, u"en_UK"_s, u"sl_SI"_s, u"sv_SE"_s})
        if (home.startsWith(language + u'_')) return home;
    return language + u'_' + language.toUpper();
}

// Of two lines with one key the later counts, so each file need only say what differs from those before it.
QString packagedText(const QString &locale) {
    // For "de_AT" on a phone the order is en_UK, de_DE, de_AT, de_DE_phone. For "de_DE" the home
    // is the locale itself and is read once.
    QStringList layers{lastResort, homeOf(locale), locale};
    if (DeviceProfile::current().isPhone) layers << homeOf(locale) + u"_phone"_s;
    layers.removeDuplicates();
    QString text;
    // The added line end keeps the last line of one file from running into the first of the next.
    for (const QString &layer : layers) text += readPackagedText(packagedFile.arg(layer)) + u'\n';
    return text;
}

// Where a network wants a login first, it answers every address with a page.
bool isBundle(const QString &text) {
    return !text.trimmed().startsWith(u'<') && !parseProperties(text).isEmpty();
}

// An answer of unknown length may have been cut in the middle of a word.
QString wholeLinesOf(const QString &text) { return text.left(text.lastIndexOf(u'\n') + 1); }

void addTexts(const QString &text, const QString &locale) {
    const auto manager = LocalizationManager::getInstance();
    manager->addPropertiesFile(ConfiguratorConst::BUNDLE_NAME, text, locale);
    // The language changes after its texts are in, so that whoever reacts to the change can find
    // them.
    manager->setNewLanguage(locale);
}

} // namespace

QString AirLoadingBundleService::packagedLocale(const QString &language, const QString &region) {
    // For "de" and "AT" this tries de_AT, then de_DE. Each is judged by its own file, without the
    // layers beneath it.
    for (const QString &locale : {language + u'_' + region, homeOf(language)})
        if (isLocale(locale) && isBundle(readPackagedText(packagedFile.arg(locale)))) return locale;
    return lastResort;
}

void AirLoadingBundleService::usePackagedTexts(const QString &locale) {
    if (const QString text = packagedText(locale); isBundle(text)) addTexts(text, locale);
}

void AirLoadingBundleService::loadBundle(const QString &locale, const Callback<> &loaded,
                                         const Callback<> &failed) {
    // The locale becomes part of an address and of file names, so one of the wrong form is
    // replaced before either is built.
    m_locale = isLocale(locale) ? locale : lastResort;
    // Emptied so that falling back before a new address is built does not bring up the kept texts
    // of the language asked for before.
    m_address.clear();
    m_loaded = loaded;
    m_failed = failed;

    const auto &settings = ConfiguratorVarsSingleton::getInstance();
    if (settings.appDomain().isEmpty()) return fallBack();
    // The loader is made at the first request and kept, so its handlers are attached only once.
    if (!m_loader) {
        m_loader = make<HttpLoader>();
        // Only a share of exactly 1 marks the answer as whole. Without such a report received()
        // cuts off an unfinished last line.
        m_loader->progress.add(Handler{this, [this](double share) { m_isWhole = share == 1; }});
        m_loader->complete.add(Handler{this, &AirLoadingBundleService::received});
        m_loader->ioError.add(Handler{this, &AirLoadingBundleService::fallBack});
        m_loader->securityError.add(Handler{this, &AirLoadingBundleService::fallBack});
    }
    const QString slash = settings.localesPath.startsWith(u'/') ? QString() : u"/"_s;
    const QString file =
        u"%1_%2.properties"_s.arg(AirConfiguratorVarsSingleton::getInstance().bundleName, m_locale);
    m_address = settings.appDomain() + slash + settings.localesPath + u'/' + file;
    // Reset for each request, or the mark of the former answer would count for this one.
    m_isWhole = false;
    m_loader->load({.url = m_address, .timeout = patience});
}

void AirLoadingBundleService::received(const QByteArray &bytes) {
    const QString answer = QString::fromUtf8(bytes), text = m_isWhole ? answer : wholeLinesOf(answer);
    if (!isBundle(text)) return fallBack();
    const QString address = m_address; // whoever waits may ask for the next language at once
    use(packagedText(m_locale) + text);
    // Only the server's part is kept, already cut to whole lines; fallBack() puts the packaged
    // texts beneath it again.
    m_cache->addStringToCache(address, text);
}

void AirLoadingBundleService::fallBack() {
    // The kept text is checked like a fresh answer and left out if it is no bundle, so the
    // packaged texts still get their chance.
    const QString kept = m_cache->fileExist(m_address) ? m_cache->getTextFile(m_address) : QString();
    if (use(packagedText(m_locale) + (isBundle(kept) ? kept : QString()))) return;

    const auto restart = [this] {
        dispatchToModules<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    };
    dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW,
                                     AirPopInHelper::createServerErrorPopInVo(Handler{this, restart}));
    m_loaded = nullptr;
    // The callback is taken out before it is called. It may call loadBundle() again, and clearing
    // the member afterwards would wipe out the new one.
    std::exchange(m_failed, nullptr)();
}

bool AirLoadingBundleService::use(const QString &text) {
    // Nothing has changed when this returns false, so both callbacks are still there for
    // fallBack() to settle.
    if (!isBundle(text)) return false;
    addTexts(text, m_locale);
    m_isLoaded = true;
    m_failed = nullptr;
    std::exchange(m_loaded, nullptr)();
    return true;
}

} // namespace air
