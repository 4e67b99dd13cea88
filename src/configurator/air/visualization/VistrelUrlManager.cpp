/*
 * Writes the requests to the rendering server as addresses with a query. Each public method picks
 * a path and says whether the ground is to be hidden, build() writes the shared parameters, and
 * Address strings them together; the cube face and the polar camera then append their own. The
 * domain is read while an address is being built, so it has to be set before the first call.
 */
#include "configurator/air/visualization/VistrelUrlManager.h"

#include <QLocale>

namespace air {

namespace {

class Address {
public:
    Address(const char *path, const QString &databaseId)
        : m_text(VistrelUrlManager::domain + QLatin1String(path) + u'?') {
        if (!databaseId.isEmpty()) m_text += u"databaseId="_s + databaseId;
    }

    void add(const char *key, const QString &value) {
        // A null text is sent as the word null, an empty one leaves nothing after the equals sign;
        // addFilled() drops the parameter in both cases.
        m_text += u'&' + QLatin1String(key) + u'=' + (value.isNull() ? u"null"_s : value);
    }
    void add(const char *key, double value) {
        // Plain decimals without an exponent, as short as they can be: 1.2 stays 1.2. Whole
        // numbers such as the width come through here too.
        add(key, QString::number(value, 'f', QLocale::FloatingPointShortest));
    }
    void addFilled(const char *key, const QString &value) {
        if (!value.isEmpty()) add(key, value);
    }
    void addGradient(QRgb start, QRgb end) {
        add("gradientStartR", qRed(start));
        add("gradientStartG", qGreen(start));
        add("gradientStartB", qBlue(start));
        add("gradientEndR", qRed(end));
        add("gradientEndG", qGreen(end));
        add("gradientEndB", qBlue(end));
    }
    HttpRequest request() const { return {.url = m_text}; }

private:
    QString m_text;
};

using Urls = VistrelUrlManager;

constexpr QRgb sceneryGround =
    qRgb(Urls::defaultGradientValue, Urls::defaultGradientValue, Urls::defaultGradientValue);

// The server's word for a car without its ground stands at the end of the line.
QString withHiddenGround(const QString &vcd) {
    // Both /A/B and /A/B/ become /A/B/BGHIDE.
    return vcd + (vcd.endsWith(u'/') ? u"BGHIDE"_s : u"/BGHIDE"_s);
}

Address build(const char *path, const VistrelVo &picture, bool hideGround, std::optional<QRgb> color = {}) {
    const bool inScenery = !picture.decorDatabaseId.isEmpty();
    // A car counts as placed only with both a scenery and an altitude. It then gets the background
    // "product" and no gradient, even if a colour is given.
    const bool isPlaced = inScenery && !picture.deltaAltitude.isEmpty();

    Address address(path, picture.databaseId);
    // A scenery outranks the wish to hide the ground: the version line then goes out unchanged.
    address.add("configuration", hideGround && !inScenery ? withHiddenGround(picture.vcd) : picture.vcd);
    address.addFilled("decorDatabaseId", picture.decorDatabaseId);
    address.addFilled("decorDeltaAltitude", picture.deltaAltitude);
    address.add("width", picture.width);
    address.add("height", picture.height);
    address.addFilled("profile", picture.profile);
    address.add("background", isPlaced ? u"product"_s : picture.background);
    if (!picture.overlayVisible) address.add("overlay", u"false"_s);
    // A colour comes first and is sent as a gradient with equal ends, even where the background
    // says "transparent". Without one, only "gradient" sends the six channels: 255 each in a
    // scenery, otherwise the picture's own, by default 224 to 248.
    if (!isPlaced && color)
        address.addGradient(*color, *color);
    else if (!isPlaced && picture.background == u"gradient")
        address.addGradient(inScenery ? sceneryGround : picture.gradientStart,
                            inScenery ? sceneryGround : picture.gradientEnd);
    address.add("softwareAntialiasing", Urls::softwareAntialiasing ? u"true"_s : u"false"_s);
    address.add("superSampling", Urls::superSampling);
    address.add("imageFormat", picture.imageFormat);
    address.add("imageQuality", Urls::imageQuality);
    address.add("bookmarkSet", picture.bookmarkSet);
    address.add("bookmark", picture.bookmark);
    return address;
}

} // namespace

HttpRequest VistrelUrlManager::getBookmarkUrl(const VistrelVo &picture, std::optional<QRgb> color) {
    return build("/ImageFromBookmark", picture, picture.bgHide, color).request();
}

HttpRequest VistrelUrlManager::getCubeBookmarkUrl(const VistrelVo &picture, const QString &face) {
    // With false here, bgHide has no effect on a cube face; the polar camera does the same.
    Address address = build("/ImageCubeFromBookmark", picture, false);
    address.add("face", face);
    return address.request();
}

HttpRequest VistrelUrlManager::getPolarUrl(const VistrelVo &picture, const VistrelPolarVo &camera) {
    Address address = build("/ImageFromPolarCamera", picture, false);
    address.add("centerX", camera.centerX);
    address.add("centerY", camera.centerY);
    address.add("centerZ", camera.centerZ);
    address.add("toX", camera.toX);
    address.add("toY", camera.toY);
    address.add("toZ", camera.toZ);
    address.add("distance", camera.distance);
    address.add("alpha", camera.alphaH);
    address.add("beta", camera.betaV);
    address.add("roll", camera.roll);
    address.add("fovY", camera.fovY);
    return address.request();
}

HttpRequest VistrelUrlManager::getBookmarkXMLUrl(const VistrelVo &picture) {
    // Hides the ground whatever bgHide says, unless there is a scenery.
    return build("/ImagesFromBookmarkSet", picture, true).request();
}

HttpRequest VistrelUrlManager::getCubeBookmarkXMLUrl(const VistrelVo &picture) {
    return build("/CubeFromBookmark", picture, true).request();
}

} // namespace air
