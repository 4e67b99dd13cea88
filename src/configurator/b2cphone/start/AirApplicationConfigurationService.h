#pragma once

#include "configurator/air/locale/AirLoadingBundleService.h"
#include "configurator/air/visualization/AirImagesLoaderService.h"

namespace b2cphone {

// What the start-up reads beside the settings.
class AirApplicationConfigurationService : public ConfiguratorActor {
public:
    void loadPlatformProperties(); // the kind of device that the application was built for
    void loadVersionProperties();  // ends with LOAD_VERSIONING_FINISH

    // The texts, and the picture that stands in for missing cars. Ends with LOAD_CONFIGURATION_FINISH.
    void start();

private:
    void loadDefaultPicture();
    void partFinished();

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirLoadingBundleService> m_bundleService;
    Inject<IAirImagesLoaderService> m_imagesLoader;
    int m_awaited = 0;
};

} // namespace b2cphone
