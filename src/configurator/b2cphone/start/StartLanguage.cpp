/*
 * Chooses the locale for a start and keeps it in a small text file in the storage folder. What
 * keep() writes from the shared settings is what choose() reads at the next launch.
 */
#include "configurator/b2cphone/start/StartLanguage.h"

#include <QLocale>

#include "configurator/air/core/settings/AirPackagedPath.h"
#include "configurator/air/locale/AirLoadingBundleService.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "platform/device/Files.h"

namespace b2cphone {

static const QString file = u"locale.txt"_s;

QString StartLanguage::choose() {
    if (Files::exists(Files::Folder::Storage, file)) {
        // The kept text counts only if it passes isLocale(); an empty or damaged file falls
        // through to the system's language.
        const QString kept = Files::readText(Files::Folder::Storage, file);
        if (isLocale(kept)) return kept;
    }
    const QLocale system = QLocale::system();
    if (system.language() == QLocale::C) return ConfiguratorVarsSingleton::getInstance().locale;
    // A system in French for Belgium asks for "fr" and "BE".
    return AirLoadingBundleService::packagedLocale(QLocale::languageToCode(system.language()),
                                                   QLocale::territoryToCode(system.territory()));
}

void StartLanguage::keep() {
    guarded("the language of the start", [] {
        Files::write(Files::Folder::Storage, file, ConfiguratorVarsSingleton::getInstance().locale.toUtf8());
    });
}

} // namespace b2cphone
