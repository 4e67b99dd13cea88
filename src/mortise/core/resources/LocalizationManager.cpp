/*
 * Downloads and parses language bundles and files them in the ResourceManager under a locale. The
 * constructor sets no locale chain there: initialize() or setNewLanguage() does. How a download
 * ended is told by an event.
 */
#include "mortise/core/resources/LocalizationManager.h"

#include "mortise/core/resources/ResourceManager.h"
#include "platform/net/HttpLoader.h"

namespace mortise {

Ref<LocalizationManager> LocalizationManager::getInstance() {
    // The Ref is never freed, so no destructor runs at exit.
    static const auto *instance =
        new Ref<LocalizationManager>(Ref<LocalizationManager>::adopt(new LocalizationManager));
    return *instance;
}

void LocalizationManager::setNewLanguage(const QString &locale) {
    m_locale = locale;
    ResourceManager::getInstance().setLocaleChain({locale, u"en_US"_s});
}

void LocalizationManager::loadPropertiesFile(const QString &bundleName, const QString &url) {
    auto loader = make<HttpLoader>();
    const auto failed = [=, this] { dispatch<Event>(bundleName + BUNDLE_LOAD_ERROR); };
    loader->ioError.add(Handler{this, failed});
    loader->securityError.add(Handler{this, failed});
    // As no locale is passed on, the texts go under the language in force when the bytes arrive,
    // not the one at the request.
    loader->complete.add(Handler{this, [=, this](const QByteArray &bytes) {
                                     addPropertiesFile(bundleName, QString::fromUtf8(bytes));
                                     // Sent after the texts are added, so that a listener can read
                                     // them at once.
                                     dispatch<Event>(bundleName + BUNDLE_LOADED);
                                 }});
    HttpRequest request{url};
    request.headers = {{"pragma", "no-cache"}};
    loader->load(request); // it keeps itself until it has ended
}

void LocalizationManager::addPropertiesFile(const QString &bundleName, const QString &text,
                                            const QString &locale) {
    ResourceManager::getInstance().addResourceBundle(locale.isEmpty() ? m_locale : locale, bundleName,
                                                     parseProperties(text));
}

} // namespace mortise
