#pragma once

#include "platform/device/DeviceProfile.h"

namespace air {

// How finely the screen shows things. Only Android has more than one class.
struct AirScreenHelper {
    static QString getScreenDensityQualifier(double stageWidth) {
        const double ratio = stageWidth / 1280;
        if (!DeviceProfile::current().isAndroid() || ratio <= 1.4) return u"mdpi"_s;
        return ratio <= 1.9 ? u"hdpi"_s : u"xhdpi"_s;
    }
    static double scaleFactor(const QString &qualifier) {
        return qualifier == u"xhdpi" ? 2 : qualifier == u"hdpi" ? 1.5 : 1;
    }
};

} // namespace air
