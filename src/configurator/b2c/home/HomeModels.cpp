#include "configurator/b2c/home/HomeModels.h"

#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace b2c {

QString B2CHomeModel::modelKey() const {
    const QString key = m_config->getHomeVo()->modelKey;
    return key.isEmpty() ? QString() : key.section(u'_', 0, 0);
}

QString B2CHomeModel::titleText(bool multiline) const {
    const auto &home = *m_config->getHomeVo();
    const QString maker = ConfiguratorBundleUtil::getSpanWrapper(home.prefix.toHtmlEscaped() + u' ',
                                                                 QStringLiteral("HomeTitleNew"));
    return ConfiguratorBundleUtil::getSpanWrapper(maker + home.modelName.toHtmlEscaped(),
                                                  multiline ? QStringLiteral("HomeTitleModelMultiline")
                                                            : QStringLiteral("HomeTitleModel"));
}

QString B2CHomeModel::configureButtonText() const {
    const auto &home = *m_config->getHomeVo();
    if (!home.urilabel.isNull()) return home.urilabel.toHtmlEscaped();
    return ConfiguratorBundleUtil::getString(home.uri.isEmpty()
                                                 ? QStringLiteral("nexil.b2c.home.open-minisite")
                                                 : QStringLiteral("nexil.b2c.home.start-from-existant"));
}

void B2CHomeModel::dispose() {
    m_linkPictures->disposeImages();
    m_packagedPictures->disposeImages();
    ConfiguratorActor::dispose();
}

void B2CHomeHelpModel::init() {
    const auto add = [this](const QString &id, const QString &key) {
        const QString text = ConfiguratorBundleUtil::getString(key);
        if (ConfiguratorBundleUtil::isDefaultValue(text)) return;
        const auto help = make<B2CHelpVO>();
        help->id = id;
        help->title = text;
        help->orientation = HelpOrientation::RIGHT_BOTTOM;
        help->width = MortiseAssetsManager::getInstance().getAssetValueRelativeToScreenWidth(150);
        m_helps.push_back(help);
    };
    add(HOME_VISU, QStringLiteral("nexil.b2c.help.touch-and-turn"));
    add(HOME_BUTTON_CONF, QStringLiteral("nexil.b2c.home.help.configuration"));
    dispatchToModules<AirHelpEvent>(AirHelpEvent::INIT, m_helps, 0xFFFFFF);
}

} // namespace b2c
