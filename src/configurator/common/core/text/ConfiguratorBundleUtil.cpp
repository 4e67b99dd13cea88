/*
 * Looks texts up in the one bundle and builds labels and markup from them. What the other methods
 * take from the bundle goes through getString, so the platform prefix, the "_blank_" marker and
 * the fallback hold there too.
 */
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "mortise/core/resources/ResourceManager.h"

namespace common {

QString ConfiguratorBundleUtil::getString(const QString &key, const QStringList &parameters,
                                          const QString &locale) {
    static const QString blank = u"_blank_"_s;
    const auto lookUp = [&](const QString &key) {
        return ResourceManager::getInstance().getString(ConfiguratorConst::BUNDLE_NAME, key, parameters,
                                                        locale);
    };
    QString text;
    if (!ConfiguratorConst::PLATFORM_SPECIFIC.isEmpty())
        text = lookUp(ConfiguratorConst::PLATFORM_SPECIFIC + u'.' + key);
    // A "_blank_" found under the platform's prefix doesn't settle the matter: the general text is
    // tried next, and only a "_blank_" there gives an empty text.
    if (text.isEmpty() || text == blank) text = lookUp(key);
    if (text.isEmpty()) return DEFAULT_STRING;
    return text == blank ? u""_s : text;
}

QString ConfiguratorBundleUtil::labelled(const QString &label, const QString &figure) {
    // With " :" as the colon, "Prix" and "12" give "Prix : 12"; without a figure the label still
    // ends in colon and space.
    return label.isEmpty() ? figure : label + getString(u"nexil.label.colon"_s) + u' ' + figure;
}

QString ConfiguratorBundleUtil::getSpanWrapper(const QString &text, const QString &styleName,
                                               const QString &prefix, const QString &suffix) {
    return u"<span class=\""_s + styleName + u"\">"_s + prefix + text + suffix + u"</span>"_s;
}

QString ConfiguratorBundleUtil::getBundleSpanWrapper(const QString &key, const QString &styleName,
                                                     const QStringList &parameters, const QString &locale,
                                                     const QString &prefix, const QString &suffix) {
    return getSpanWrapper(getString(key, parameters, locale), styleName, prefix, suffix);
}

} // namespace common
