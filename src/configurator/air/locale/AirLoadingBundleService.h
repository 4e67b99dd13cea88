#pragma once

#include "configurator/air/visualization/AirCacheManager.h"
#include "configurator/common/core/context/ConfiguratorActor.h"

namespace air {

// Brings the texts of a language: from the server, else the last ones it gave, else those that the
// application comes with. Those also fill in what the server leaves out, in English where they must.
class AirLoadingBundleService : public ConfiguratorActor {
public:
    // One at a time: a new request replaces the running one. When there are no texts at all, the visitor is
    // told.
    void loadBundle(const QString &locale, const Callback<> &loaded, const Callback<> &failed = {});
    bool isLoaded() const { return m_isLoaded; } // once in the life of the application

    // The packaged texts that suit a language ("de") and its region ("AT") best.
    static QString packagedLocale(const QString &language, const QString &region);
    // For what has to be said before the server was asked.
    void usePackagedTexts(const QString &locale);

private:
    void received(const QByteArray &bytes);
    void fallBack();
    bool use(const QString &text); // false when these are no texts

    Inject<AirCacheManager> m_cache;
    QString m_locale, m_address;
    Callback<> m_loaded, m_failed;
    Ref<HttpLoader> m_loader;
    bool m_isLoaded = false;
    bool m_isWhole = false; // the answer that comes, as far as it says how long it is
};

} // namespace air
