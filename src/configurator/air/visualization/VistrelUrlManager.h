#pragma once

#include "platform/net/HttpLoader.h"

namespace air {

// What a picture of the car shows. Null texts are not set.
struct VistrelVo {
    int width = 0, height = 0;
    QString bookmarkSet; // a group of cameras
    QString bookmark;    // one of them
    QString vcd;         // the version line: the car's codes between slashes
    QString databaseId;
    QString decorDatabaseId;            // the scenery; none without one
    QString deltaAltitude;              // of the car in its scenery
    QString background = u"gradient"_s; // or "transparent"
    QRgb gradientStart = 0xE0E0E0, gradientEnd = 0xF8F8F8;
    bool bgHide = false; // the car alone
    bool overlayVisible = true;
    QString profile;
    QString imageFormat = u"jpeg"_s;
};

// A free camera: it stands on a ball around the centre and looks at a point. Angles are degrees.
struct VistrelPolarVo {
    double centerX = 0, centerY = 0, centerZ = 0;
    double toX = 1.2, toY = 0, toZ = 0;
    double distance = -20;
    double alphaH = 160, betaV = -10, roll = 0;
    double fovY = 10;
};

// The addresses that the rendering server answers. Everything it needs stands in them.
class VistrelUrlManager {
public:
    static inline QString domain; // without a slash at the end; the server tells it at the start
    static constexpr bool softwareAntialiasing = false;
    static constexpr int superSampling = 2, imageQuality = 80;
    static constexpr int defaultGradientValue = 255; // of every channel, where a scenery is the ground

    // A colour becomes the ground, whatever the picture says; only a car placed in its scenery has none.
    static HttpRequest getBookmarkUrl(const VistrelVo &picture, std::optional<QRgb> color = {});
    static HttpRequest getCubeBookmarkUrl(const VistrelVo &picture, const QString &face = u"front"_s);
    static HttpRequest getPolarUrl(const VistrelVo &picture, const VistrelPolarVo &camera);
    static HttpRequest getBookmarkXMLUrl(const VistrelVo &picture);     // lists the whole set
    static HttpRequest getCubeBookmarkXMLUrl(const VistrelVo &picture); // lists the six faces
};

} // namespace air
