#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/help/AirAbstractHelpModel.h"
#include "configurator/air/visualization/ExternalImagesServices.h"
#include "configurator/b2c/footer/CommonFooterModel.h"
#include "platform/device/DeviceProfile.h"

namespace b2c {

// The car that the settings put on the home screen, in words.
class B2CHomeModel : public ConfiguratorActor {
public:
    static constexpr int configureWebViewWidth = 950; // of the car's page, where it has no link to open

    QString modelKey() const; // null when the settings name none
    QString titleText(bool multiline) const;
    QString configureButtonText() const;
    bool isOwnLink(const QString &uri) const { return uri == m_config->getHomeVo()->uri; }

    bool isStandInShown = false; // the packaged car, until the first real picture is there

    void dispose() override; // the car's pictures go with it

private:
    Inject<AirConfigXmlManager> m_config;
    Inject<AirLoadExtVisualizationImagesFromURIService> m_linkPictures;
    Inject<AirLoadEmbeddedExternalVisualizationImagesService> m_packagedPictures;
    Inject<IAirBrowseModel> m_browseModel;
};

// The home screen's lead bar.
class B2CHomeFooterModel : public B2CAbstractCommonFooterModel {};

// What the home screen explains.
class B2CHomeHelpModel : public AirAbstractHelpModel {
public:
    static inline const QString HOME_VISU = u"HOME_VISU"_s;               // touch and turn
    static inline const QString HOME_BUTTON_CONF = u"HOME_BUTTON_CONF"_s; // the way into a configuration

    // A phone gets this car from one side alone.
    static bool invitesTouch() { return !DeviceProfile::current().isPhone; }

    void init();
};

} // namespace b2c
