#pragma once

#include "platform/device/DeviceProfile.h"

namespace air {

struct AirScreenDensityQualifier {
    static inline const QString MDPI = u"mdpi"_s;
    static inline const QString HDPI = u"hdpi"_s;
    static inline const QString XHDPI = u"xhdpi"_s;
    static inline const QString XXHDPI = u"xxhdpi"_s;
    static inline const QString XXXHDPI = u"xxxhdpi"_s;
};

// How finely the screen shows things.
struct AirScreenHelper {
    using Density = AirScreenDensityQualifier;

    // A phone's own layout is 320 wide. Of the wide ones, which this edition shows on phones too, only
    // Android has more than one class.
    static QString getScreenDensityQualifier(double stageWidth, bool phoneLayout = false) {
        if (phoneLayout) return ofPhone(stageWidth / 320);
        const double ratio = stageWidth / 1280;
        if (!DeviceProfile::current().isAndroid() || ratio <= 1.4) return Density::MDPI;
        return ratio <= 1.9 ? Density::HDPI : Density::XHDPI;
    }

    static double scaleFactor(const QString &qualifier) {
        return qualifier == Density::XHDPI ? 2 : qualifier == Density::HDPI ? 1.5 : 1;
    }

    // A long screen would cut the car's roof and wheels off: there its picture fills only the middle.
    static double widthOfCar(QSizeF stage) {
        constexpr double LONGEST = 1.8;
        return std::min(stage.width(), LONGEST * stage.height());
    }

private:
    static QString ofPhone(double ratio) {
        if (ratio < 1.5) return Density::MDPI;
        if (ratio < 2) return Density::HDPI;
        if (ratio < 3) return Density::XHDPI;
        return ratio < 4 ? Density::XXHDPI : Density::XXXHDPI;
    }
};

} // namespace air
