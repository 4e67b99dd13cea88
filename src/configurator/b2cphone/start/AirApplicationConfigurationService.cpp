/*
 * Reads the packaged property files into the core model, then loads the texts and the default car
 * picture side by side. The two loads share one counter, m_awaited: each reports its end through
 * partFinished, and the last one sends LOAD_CONFIGURATION_FINISH. Each part therefore has to
 * report exactly once, or the event comes too early or not at all.
 */
#include "configurator/b2cphone/start/AirApplicationConfigurationService.h"

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/settings/AirPackagedPath.h"
#include "configurator/common/core/model/ConfiguratorModelUtil.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/ResourceManager.h"
#include "platform/device/DeviceProfile.h"

namespace b2cphone {

constexpr int picturePatience = 3000; // milliseconds: the first screen is worth more

// Read at once: the choice of the device's settings, a few steps on, depends on it.
void AirApplicationConfigurationService::loadPlatformProperties() {
    const auto properties = parseProperties(readPackagedText(AirPackagedFiles::PLATFORM_PATH));
    // A phone is PHONE whatever the file says. Elsewhere the file decides, and an empty value
    // leaves the model's platform as it was.
    const QString platform = DeviceProfile::current().isPhone ? AirPlatformConst::PHONE
                                                              : properties.value(u"platform"_s).trimmed();
    if (!platform.isEmpty()) AirConfiguratorCoreModel::of(*m_coreModel).platform = platform;
}

void AirApplicationConfigurationService::loadVersionProperties() {
    const auto properties = parseProperties(readPackagedText(AirPackagedFiles::VERSIONNING_PATH));
    const QString versions = properties.value(u"drovix.core.versioning"_s);
    // Takes the part after the last semicolon: "a;b; c" gives "c", and a text without a semicolon
    // is taken whole.
    AirConfiguratorCoreModel::of(*m_coreModel).versioning = versions.section(u';', -1).trimmed();
    dispatch<AirApplicationEvent>(AirApplicationEvent::LOAD_VERSIONING_FINISH);
}

void AirApplicationConfigurationService::start() {
    // Set before either load begins, since a part may end at once: with an empty locale,
    // finished() is called within this very method.
    m_awaited = 2;
    loadDefaultPicture();
    const QString &locale = ConfiguratorVarsSingleton::getInstance().locale;
    const Callback<> finished = Handler{this, &AirApplicationConfigurationService::partFinished};
    if (locale.isEmpty())
        finished();
    else
        m_bundleService->loadBundle(locale, finished);
}

void AirApplicationConfigurationService::loadDefaultPicture() {
    const auto loaded = [this](const Ref<MortiseLoaderResult> &picture) {
        // Stored before the part is counted, so that whoever hears the final event finds the
        // picture.
        AirConfiguratorCoreModel::of(*m_coreModel).setCarDefaultBitmapData(picture->content->bitmapData());
        partFinished();
    };
    // A failure counts as an end too; otherwise a missing picture would hold up the start.
    const auto failed = [this] { partFinished(); };
    const QString address =
        ConfiguratorLoadingUtil::getUrl(ConfiguratorVarsSingleton::getInstance().vistrelDefaultImage);
    const auto responder = make<MortiseResponder>(Handler{this, loaded}, nullptr, Handler{this, failed});
    responder->triesOnce = true; // each start asks for it
    m_imagesLoader->load({.url = address, .timeout = picturePatience}, responder);
}

void AirApplicationConfigurationService::partFinished() {
    // The first part takes the counter from 2 to 1 and nothing is sent; the second takes it to 0
    // and the event goes out.
    if (--m_awaited == 0) dispatch<AirApplicationEvent>(AirApplicationEvent::LOAD_CONFIGURATION_FINISH);
}

} // namespace b2cphone
