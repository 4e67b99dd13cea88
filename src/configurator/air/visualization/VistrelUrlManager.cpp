#include "configurator/air/visualization/VistrelUrlManager.h"

#include "configurator/air/core/model/AirColorConst.h"

namespace air {

namespace {

class Address {
public:
    Address(const char *path, const QString &databaseId)
        : m_text(VistrelUrlManager::domain + QLatin1String(path) + u'?') {
        if (!databaseId.isEmpty()) m_text += u"databaseId="_s + databaseId;
    }

    void add(const char *key, const QString &value) {
        m_text += u'&' + QLatin1String(key) + u'=' + (value.isNull() ? u"null"_s : value);
    }
    void addFilled(const char *key, const QString &value) {
        if (!value.isEmpty()) add(key, value);
    }
    void addGradient(QRgb start, QRgb end) {
        add("gradientStartR", QString::number(qRed(start)));
        add("gradientStartG", QString::number(qGreen(start)));
        add("gradientStartB", QString::number(qBlue(start)));
        add("gradientEndR", QString::number(qRed(end)));
        add("gradientEndG", QString::number(qGreen(end)));
        add("gradientEndB", QString::number(qBlue(end)));
    }
    HttpRequest request() const { return {.url = m_text}; }

private:
    QString m_text;
};

constexpr QRgb sceneryGround = AirColorConst::WHITE;

// The server's word for a car without its ground stands at the end of the line.
QString withHiddenGround(const QString &vcd) {
    return vcd + (vcd.endsWith(u'/') ? u"BGHIDE"_s : u"/BGHIDE"_s);
}

HttpRequest build(const char *path, const VistrelVo &picture, bool hideGround) {
    const bool inScenery = !picture.decorDatabaseId.isEmpty();
    const bool isPlaced = inScenery && !picture.deltaAltitude.isEmpty();

    Address address(path, picture.databaseId);
    address.add("configuration", hideGround && !inScenery ? withHiddenGround(picture.vcd) : picture.vcd);
    address.addFilled("decorDatabaseId", picture.decorDatabaseId);
    address.addFilled("decorDeltaAltitude", picture.deltaAltitude);
    address.add("width", QString::number(picture.width));
    address.add("height", QString::number(picture.height));
    address.addFilled("profile", picture.profile);
    address.add("background", isPlaced ? u"product"_s : picture.background);
    if (!picture.overlayVisible) address.add("overlay", u"false"_s);
    if (!isPlaced && picture.background == u"gradient")
        address.addGradient(inScenery ? sceneryGround : picture.gradientStart,
                            inScenery ? sceneryGround : picture.gradientEnd);
    address.add("softwareAntialiasing", u"false"_s);
    address.add("superSampling", u"2"_s);
    address.add("imageFormat", picture.imageFormat);
    address.add("imageQuality", u"80"_s);
    address.add("bookmarkSet", picture.bookmarkSet);
    address.add("bookmark", picture.bookmark);
    return address.request();
}

} // namespace

HttpRequest VistrelUrlManager::getBookmarkUrl(const VistrelVo &picture) {
    return build("/ImageFromBookmark", picture, picture.bgHide);
}

HttpRequest VistrelUrlManager::getBookmarkXMLUrl(const VistrelVo &picture) {
    return build("/ImagesFromBookmarkSet", picture, true);
}

HttpRequest VistrelUrlManager::getCubeBookmarkXMLUrl(const VistrelVo &picture) {
    return build("/CubeFromBookmark", picture, true);
}

} // namespace air
