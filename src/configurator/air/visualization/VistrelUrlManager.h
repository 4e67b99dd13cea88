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

// The addresses that the rendering server answers. Everything it needs stands in them.
class VistrelUrlManager {
public:
    static inline QString domain; // without a slash at the end; the server tells it at the start

    static HttpRequest getBookmarkUrl(const VistrelVo &picture);
    static HttpRequest getBookmarkXMLUrl(const VistrelVo &picture);     // lists the whole set
    static HttpRequest getCubeBookmarkXMLUrl(const VistrelVo &picture); // lists the six faces
};

} // namespace air
