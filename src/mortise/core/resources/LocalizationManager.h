#pragma once

#include "platform/events/EventDispatcher.h"

namespace mortise {

// Registers language bundles and sets the language. The texts are read from the ResourceManager.
class LocalizationManager : public EventDispatcher {
public:
    // The events' types begin with the bundle's name: "drovixBundleLoaded".
    static inline const QString BUNDLE_LOADED = u"BundleLoaded"_s;
    static inline const QString BUNDLE_LOAD_ERROR = u"BundleLoadError"_s;

    static Ref<LocalizationManager> getInstance();

    void initialize() { setNewLanguage(m_locale); }
    const QString &locale() const { return m_locale; }
    void setNewLanguage(const QString &locale); // texts that it lacks come from "en_US"

    void loadPropertiesFile(const QString &bundleName, const QString &url);
    void addPropertiesFile(const QString &bundleName, const QString &text, const QString &locale = {});

private:
    LocalizationManager() = default;

    QString m_locale = u"fr_FR"_s;
};

} // namespace mortise
