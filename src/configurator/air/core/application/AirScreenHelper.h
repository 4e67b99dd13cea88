#pragma once

#include "configurator/air/core/application/AirNexilPlatformUtil.h"

namespace air {

// How finely the screen shows things. Only Android has more than one class.
struct AirScreenHelper {
    static QString getScreenDensityQualifier(double stageWidth) {
        const double ratio = stageWidth / 1280;
        if (!AirNexilPlatformUtil::isAndroid() || ratio <= 1.4) return QStringLiteral("mdpi");
        return ratio <= 1.9 ? QStringLiteral("hdpi") : QStringLiteral("xhdpi");
    }
    static double scaleFactor(const QString &qualifier) {
        return qualifier == QLatin1String("xhdpi") ? 2 : qualifier == QLatin1String("hdpi") ? 1.5 : 1;
    }
};

} // namespace air
