/*
 * Reads packaged files through the device's path mapping and checks the form of locales before
 * they stand in file names.
 */
#include "configurator/air/core/settings/AirPackagedPath.h"

#include <QRegularExpression>

#include "configurator/air/core/settings/AirNexilPlatformUtil.h"
#include "platform/device/Files.h"

namespace air {

bool isLocale(const QString &text) {
    // The whole text must match: "../fr" fails on its dots and slash, "fr__FR" on the empty part.
    static const QRegularExpression locale(u"\\A[A-Za-z0-9]+(?:_[A-Za-z0-9]+)*\\z"_s);
    return locale.match(text).hasMatch();
}

XmlNode readPackagedXml(const QString &path) { return XmlNode::parse(readPackagedText(path)); }

QString readPackagedText(const QString &path) {
    const QString file = AirNexilPlatformUtil::getMobileApplicationPath(path);
    const auto folder = Files::Folder::Application;
    return Files::exists(folder, file) ? Files::readText(folder, file) : QString();
}

} // namespace air
