#include "configurator/air/locale/AirLoadingBundleService.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/settings/AirPackagedPath.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/LocalizationManager.h"
#include "mortise/core/resources/ResourceManager.h"

namespace air {

namespace {

constexpr int patience = 15000; // milliseconds without a byte
const QString lastResort = u"en_UK"_s;

QString fileOf(const QString &locale) {
    return AirConfiguratorVarsSingleton::getInstance().bundleName + u'_' + locale + u".properties"_s;
}

QString packagedText(const QString &locale) {
    const auto &settings = ConfiguratorVarsSingleton::getInstance();
    return readPackagedText(settings.localesPath + u'/' + fileOf(locale));
}

// Where a network wants a login first, it answers every address with a page.
bool isBundle(const QString &text) {
    return !text.trimmed().startsWith(u'<') && !parseProperties(text).isEmpty();
}

void addTexts(const QString &text, const QString &locale) {
    const auto manager = LocalizationManager::getInstance();
    manager->addPropertiesFile(ConfiguratorConst::BUNDLE_NAME, text, locale);
    manager->setNewLanguage(locale);
}

} // namespace

void AirLoadingBundleService::usePackagedTexts(const QString &locale) {
    for (const QString &candidate : {locale, lastResort}) {
        const QString text = packagedText(candidate);
        if (isBundle(text)) return addTexts(text, locale);
    }
}

void AirLoadingBundleService::loadBundle(const QString &locale, const Callback<> &loaded,
                                         const Callback<> &failed) {
    m_locale = isLocale(locale) ? locale : lastResort;
    m_address.clear();
    m_loaded = loaded;
    m_failed = failed;

    const auto &settings = ConfiguratorVarsSingleton::getInstance();
    if (settings.appDomain().isEmpty()) return fallBack();
    if (!m_loader) {
        m_loader = make<HttpLoader>();
        m_loader->complete.add(Handler{this, &AirLoadingBundleService::received});
        m_loader->ioError.add(Handler{this, &AirLoadingBundleService::fallBack});
        m_loader->securityError.add(Handler{this, &AirLoadingBundleService::fallBack});
    }
    const QString slash = settings.localesPath.startsWith(u'/') ? QString() : u"/"_s;
    m_address = settings.appDomain() + slash + settings.localesPath + u'/' + fileOf(m_locale);
    m_loader->load({.url = m_address, .timeout = patience});
}

void AirLoadingBundleService::received(const QByteArray &bytes) {
    const QString text = QString::fromUtf8(bytes);
    if (!isBundle(text)) return fallBack();
    const QString address = m_address; // whoever waits may ask for the next language at once
    use(text);
    m_cache->addBytesToCache(address, bytes);
}

void AirLoadingBundleService::fallBack() {
    if (m_cache->fileExist(m_address) && use(QString::fromUtf8(m_cache->getByteArrayFile(m_address)))) return;
    if (use(packagedText(m_locale)) || use(packagedText(lastResort))) return;

    const auto restart = [this] {
        dispatchToModules<AirApplicationEvent>(AirApplicationEvent::RESTART_APPLICATION);
    };
    dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW,
                                     AirPopInHelper::createServerErrorPopInVo(Handler{this, restart}));
    m_loaded = nullptr;
    std::exchange(m_failed, nullptr)();
}

bool AirLoadingBundleService::use(const QString &text) {
    if (!isBundle(text)) return false;
    addTexts(text, m_locale);
    m_isLoaded = true;
    m_failed = nullptr;
    std::exchange(m_loaded, nullptr)();
    return true;
}

} // namespace air
