/*
 * Builds the texts of the application's information once, from the configurator's settings and the
 * language bundle, and hands out the same object on later calls. Labels come from bundle keys and
 * values from the settings, each with its own style.
 */
#include "configurator/b2c/apppopins/AppInfoModel.h"

#include "configurator/air/core/messages/PopinsBundleModel.h"
#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

struct AppInfoCSSModel {
    static inline const QString APP_INFO_LABELS = u"appInfoPopinLabels"_s;
    static inline const QString APP_INFO_VALUES = u"appInfoPopinValues"_s;
};

AirConfiguratorTextVO label(const QString &key) {
    return {ConfiguratorBundleUtil::getString(key), AppInfoCSSModel::APP_INFO_LABELS,
            AirColorConst::GREY_MEDIUM};
}

AirConfiguratorTextVO value(const QString &text) {
    // The value is escaped because the text is shown as markup; a "<" in it would otherwise be
    // read as a tag.
    return {text.toHtmlEscaped(), AppInfoCSSModel::APP_INFO_VALUES, AirColorConst::GREY_MEDIUM};
}

} // namespace

Ref<PopinAppInfoVO> AppInfoModel::appInfos() {
    // Later changes of version or locale don't reach an object that is already built.
    if (m_appInfos) return m_appInfos;
    const auto &settings = ConfiguratorVarsSingleton::getInstance();
    m_appInfos = make<PopinAppInfoVO>();
    m_appInfos->versionLabel = label(PopinsBundleModel::APP_INFO_VERSION);
    m_appInfos->versionData = value(settings.version);
    m_appInfos->languageLabel = label(PopinsBundleModel::APP_INFO_LANGUAGE);
    m_appInfos->languageData = value(settings.locale);
    return m_appInfos;
}

} // namespace b2c
