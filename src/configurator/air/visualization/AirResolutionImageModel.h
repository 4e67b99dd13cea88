#pragma once

#include <QSize>

#include "platform/core/Object.h"

namespace air {

// Which pictures of the turntable suit the screen. Set once, when the application starts.
class AirResolutionImageModel : public virtual Object {
public:
    enum class Resolution { Normal, Regular, High, Auto };
    enum class Ratio { Ratio4_3, Ratio16_10 };

    void initialize(Resolution resolution, double stageWidth, double stageHeight);

    Resolution resolution() const { return m_resolution; }
    Ratio ratio() const { return m_ratio; }
    QSize formatSelected() const; // every server knows it; AirConfigXmlManager asks for finer ones
    const QString &profileSelected() const { return m_profile; } // the same, for pictures of a link

    // The car that comes with the application, in that size: it stands in for one that can't be had.
    QString packagedPicture(int number = 1) const;

private:
    Resolution m_resolution = Resolution::Normal;
    Ratio m_ratio = Ratio::Ratio16_10;
    QString m_profile = u"EXT1024"_s;
};

} // namespace air
