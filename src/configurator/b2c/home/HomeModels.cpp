/*
 * Puts the home car's settings into words, clears its pictures away when the screen goes, and sets
 * up the screen's help. The texts are read from the settings at each call, so nothing here has to
 * be refreshed.
 */
#include "configurator/b2c/home/HomeModels.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace b2c {

QString B2CHomeModel::modelKey() const {
    const QString key = m_config->getHomeVo()->modelKey;
    // Keeps what stands before the first underscore: "ab_12_x" gives "ab", and a key without one
    // comes back whole.
    return key.isEmpty() ? QString() : key.section(u'_', 0, 0);
}

QString B2CHomeModel::titleText(bool multiline) const {
    const auto &home = *m_config->getHomeVo();
    // The names are escaped before they go into the span, so an ampersand in a name shows as text
    // and doesn't upset the markup.
    const QString maker =
        ConfiguratorBundleUtil::getSpanWrapper(home.prefix.toHtmlEscaped() + u' ', u"HomeTitleNew"_s);
    return ConfiguratorBundleUtil::getSpanWrapper(maker + home.modelName.toHtmlEscaped(),
                                                  multiline ? u"HomeTitleModelMultiline"_s
                                                            : u"HomeTitleModel"_s);
}

QString B2CHomeModel::configureButtonText() const {
    const auto &home = *m_config->getHomeVo();
    // Tests for null, not for empty: an empty label counts as given, and only an absent one falls
    // back to the bundle's text.
    if (!home.urilabel.isNull()) return home.urilabel.toHtmlEscaped();
    return ConfiguratorBundleUtil::getString(home.uri.isEmpty() ? u"nexil.b2c.home.open-minisite"_s
                                                                : u"nexil.b2c.home.start-from-existant"_s);
}

// The next screen has started by now. Sources that it has taken over hold its pictures, not these.
void B2CHomeModel::dispose() {
    const bool isRebuilt = m_browseModel->currentModuleOrigin() == AirModuleOrigin::B2C_HOME;
    const Ref<ExternalImagesService> sources[] = {m_linkPictures.ref(), m_packagedPictures.ref()};
    for (const auto &source : sources) {
        // When home follows home, the new screen's sources bear the same mark, so the mark can't
        // tell old from new and both are left alone.
        if (isRebuilt || source->tournetteId != TournetteId::HOME) continue;
        // Stopped first, so that a load under way doesn't bring pictures after the disposal.
        source->stop();
        source->disposeImages();
    }
    ConfiguratorActor::dispose();
}

void B2CHomeHelpModel::init() {
    const auto add = [this](const QString &id, const QString &key) {
        const auto help = addHelp(id, key);
        help->orientation = HelpOrientation::RIGHT_BOTTOM;
        help->width = byWidth(150);
        help->isOnPicture = true;
        help->enabled = id != HOME_VISU;    // until the car can be turned
        help->color = AirColorConst::WHITE; // the header comes later, and announces its own help in black
    };
    if (invitesTouch()) add(HOME_VISU, u"nexil.b2c.help.touch-and-turn"_s);
    add(HOME_BUTTON_CONF, u"nexil.b2c.home.help.configuration"_s);
    dispatchToModules<AirHelpEvent>(AirHelpEvent::INIT, m_helps, AirColorConst::WHITE);
}

} // namespace b2c
