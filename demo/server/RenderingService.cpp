/*
 * Answers requests for car pictures, and for lists of their addresses, and draws the pictures that
 * other pages need. handle picks the method by path. The lists only repeat the request as one
 * address for each view; the client then asks for these one by one. Such a request goes through
 * sendPicture, which turns its parameters into a Version and a Shot, and draw, which leaves
 * painting and encoding to the PictureStore under a key made of both. Replies with pictures from
 * the store therefore come later, while lists and refusals are answered at once.
 */
#include "demo/server/RenderingService.h"

#include <QBuffer>
#include <QJsonArray>
#include <QJsonDocument>
#include <QPainter>
#include <QRegularExpression>
#include <QtMath>

#include "demo/server/SlideShow.h"

namespace demo {

namespace {

constexpr int Bookmarks = 24;
// The position of a face in this list is what a shot carries, so the order matters to whatever
// paints it.
constexpr const char *Faces[] = {"front", "right", "back", "left", "top", "bottom"};
constexpr int MaxSide = 4096;

HttpResponse json(const QJsonObject &object) {
    return {200, "application/json; charset=utf-8", QJsonDocument(object).toJson(QJsonDocument::Compact)};
}

// The request again, for one picture of its set.
QString frame(const HttpRequest &request, const QString &path, const QString &bookmark) {
    QUrlQuery query = request.query;
    // The old bookmark must go first, since a lookup by name finds the first of several. An empty
    // bookmark leaves the query as it was.
    if (!bookmark.isEmpty()) {
        query.removeAllQueryItems("bookmark");
        query.addQueryItem("bookmark", bookmark);
    }
    return path + '?' + query.toString(QUrl::FullyDecoded);
}

// Each address is given twice, with the server and without. Its "&" must be escaped to stand in an
// XML attribute.
HttpResponse frames(const QString &server, const QStringList &addresses) {
    QString list = "<images>";
    for (const QString &address : addresses)
        list += QString("<frame url=\"%1\" rawUrl=\"%2\"/>")
                    .arg((server + address).toHtmlEscaped(), address.toHtmlEscaped());
    return {200, "text/xml; charset=utf-8", (list + "</images>").toUtf8()};
}

// Reads NAME with R, G and B added. What is missing or no number takes the default, and the rest
// is limited to what a QColor accepts.
QColor channels(const HttpRequest &request, const char *name, int otherwise) {
    const auto channel = [&](char letter) {
        bool given = false;
        const int value = request.value(QString(name) + letter).toInt(&given);
        return std::clamp(given ? value : otherwise, 0, 255);
    };
    return QColor(channel('R'), channel('G'), channel('B'));
}

// The camera circles its centre: alpha is 0 behind the car, and a beta below 0 raises it. The limits keep it
// outside the car and above the ground.
car::FreeCamera polarCamera(const HttpRequest &request) {
    const auto number = [&](const QString &key, float least, float most) {
        const float value = request.value(key).toFloat();
        // NaN has to be caught first, as clamp would let it through. A missing value counts as 0
        // and is then limited too, so a missing fovY becomes 2.
        return std::clamp(std::isfinite(value) ? value : 0, least, most);
    };
    const auto point = [&](const QString &name) {
        return QVector3D(number(name + 'X', -1, 3), number(name + 'Y', -1, 1), number(name + 'Z', 0, 2));
    };
    const float alpha = qDegreesToRadians(number("alpha", -720, 720));
    const float beta = qDegreesToRadians(number("beta", -60, 0));
    // The sign is dropped, and anything nearer than 10, or missing, becomes 10.
    const float distance = std::max(10.0f, std::abs(number("distance", -100, 100)));
    // A vector of length 1 from the centre to the camera. With alpha 0 and beta -30 it is about
    // (0.87, 0, 0.5), so at a distance of 10 the camera stands 5 above the centre.
    const QVector3D outwards(std::cos(alpha) * std::cos(beta), std::sin(alpha) * std::cos(beta),
                             -std::sin(beta));
    return {point("center") + outwards * distance, point("to"), number("roll", -360, 360),
            number("fovY", 2, 120)};
}

// The car's shadow is longer than the picture, so it fades to its edges.
QImage closeUp(QImage picture) {
    // One gradient fades the left and right 12 percent of the width, the other the lowest 7
    // percent of the height. The top stays as it is.
    QLinearGradient across(0, 0, picture.width(), 0), down(0, 0, 0, picture.height());
    for (double edge : {0, 1}) across.setColorAt(edge, Qt::transparent);
    for (double inside : {0.12, 0.88}) across.setColorAt(inside, Qt::black);
    down.setColorAt(0.93, Qt::black);
    down.setColorAt(1, Qt::transparent);
    QPainter painter(&picture);
    // This mode keeps the picture's colours and multiplies its opacity by that of the gradient.
    // The two passes add up in the lower corners.
    painter.setCompositionMode(QPainter::CompositionMode_DestinationIn);
    for (const QLinearGradient &edges : {across, down}) painter.fillRect(picture.rect(), edges);
    return picture;
}

// Only asked in strict mode. Cube faces have one size and the turntable two; other sets may have
// any.
bool isCommonSize(const HttpRequest &request, const QSize &size) {
    if (request.path == "/ImageCubeFromBookmark") return size == QSize(1024, 1024);
    return request.value("bookmarkSet") != "TOURNETTE" || size == QSize(1024, 768) ||
           size == QSize(1280, 800);
}

// What is to be seen, and from where; false for a face that no cube has.
bool aim(Shot &shot, const HttpRequest &request) {
    const QString set = request.value("bookmarkSet");
    // "Ext_17" gives 17. A bookmark that doesn't end in a number gives 0, which no view of the
    // turntable has.
    const int number = request.value("bookmark").section('_', -1).toInt();
    // The path decides before the set does, so a cube or a free camera ignores the bookmark.
    if (request.path == "/ImageCubeFromBookmark") {
        const auto face = std::find(std::begin(Faces), std::end(Faces), request.value("face"));
        if (face == std::end(Faces)) return false;
        shot.subject = Shot::CubeFace;
        shot.position = int(face - std::begin(Faces));
    } else if (request.path == "/ImageFromPolarCamera") {
        shot.subject = Shot::FreeView;
        shot.camera = polarCamera(request);
    } else if (set == "Ext_Color") {
        shot.subject = Shot::Paint;
    } else if (set == "Ext_Wheel") {
        shot.subject = Shot::Wheel;
    } else if (set.startsWith("Int_")) {
        shot.subject = number == 1 ? Shot::Dashboard : Shot::Seats;
    } else if (set != "EXTER" && number >= 1 && number <= Bookmarks) {
        // The set EXTER, or a number outside 1 to 24, doesn't get here and leaves the shot with
        // its initial view.
        shot.position = number;
        // A scenery's horizon stands where the turntable's camera has it.
        if (set == "Ext_24" && shot.scenery.isEmpty()) shot.subject = Shot::Portrait;
    }
    return true;
}

} // namespace

// A quality of -1 leaves the choice to Qt.
QByteArray encode(const QImage &image, const char *format, int quality) {
    QByteArray bytes;
    QBuffer buffer(&bytes);
    buffer.open(QIODevice::WriteOnly);
    image.save(&buffer, format, quality);
    return bytes;
}

RenderingService::RenderingService(const Catalogue &catalogue, const ConfiguratorService &configurator,
                                   PictureStore &store)
    : m_catalogue(catalogue)
    , m_configurator(configurator)
    , m_store(store) {}

// False means that the path belongs to someone else and nothing was replied. True means that the
// request is taken, though the reply may still be to come.
bool RenderingService::handle(const HttpRequest &request, const HttpReply &reply) const {
    if (request.path == "/ImageFromBookmark" || request.path == "/ImageCubeFromBookmark" ||
        request.path == "/ImageFromPolarCamera")
        sendPicture(request, reply);
    else if (request.path == "/ImagesFromBookmarkSet")
        reply(turntable(request));
    else if (request.path == "/CubeFromBookmark")
        reply(cube(request));
    else if (request.path == "/zorvik/resolve")
        reply(resolveLink(request));
    else if (request.path == "/zorvik/api/visu/uri/scene")
        reply(visualOfLink(request));
    else
        return false;
    return true;
}

HttpResponse RenderingService::turntable(const HttpRequest &request) const {
    m_store.overtake(); // a new car's first view does not wait for the last one's others
    QStringList addresses;
    for (int i = 1; i <= Bookmarks; ++i)
        addresses << frame(request, "/ImageFromBookmark", QString("Ext_%1").arg(i));
    return frames(m_address, addresses);
}

// The bookmark stays as it was asked for; the six addresses differ in their face alone.
HttpResponse RenderingService::cube(const HttpRequest &request) const {
    QStringList addresses;
    for (const char *face : Faces)
        addresses << frame(request, "/ImageCubeFromBookmark", {}) + "&face=" + face;
    return frames(m_address, addresses);
}

void RenderingService::sendPicture(const HttpRequest &request, const HttpReply &reply) const {
    const Version version = m_configurator.pictured(request.value("configuration"));
    const QSize size(request.value("width").toInt(), request.value("height").toInt());
    // A width or height that is missing or no number is read as 0 and refused here, together with
    // unknown cars and sizes above the limit.
    if (!version.model || size.isEmpty() || size.width() > MaxSide || size.height() > MaxSide)
        return reply(HttpResponse::notFound());
    if (m_isStrict && !isCommonSize(request, size)) return reply({400, "text/plain", "No such size"});

    Shot shot;
    shot.size = size;
    // The country is the last two characters of the database's name. It decides on which side the
    // wheel is and whether the car counts miles.
    const Market &market = m_catalogue.marketIn(request.value("databaseId").right(2));
    shot.steersRight = market.steersRight;
    shot.countsMiles = market.miles;
    shot.scenery = request.value("decorDatabaseId");
    // This has to come before the labels, which depend on the subject and position that it sets.
    if (!aim(shot, request)) return reply(HttpResponse::notFound());
    if (shot.subject == Shot::CubeFace && m_labels) shot.label = request.value("face").toUpper();
    if (shot.subject == Shot::Exterior && m_labels) shot.label = QString("EXT_%1").arg(shot.position);

    const bool png = request.value("imageFormat") == "png";
    const QString background = request.value("background");
    if (background == "gradient") {
        shot.groundTop = channels(request, "gradientStart", 224);
        shot.groundFoot = channels(request, "gradientEnd", 248);
    } else if (!png) {
        shot.groundTop = shot.groundFoot = Qt::white;
    }
    const int quality = request.value("imageQuality").toInt();
    // PNG takes no quality from the request, and neither does a JPEG whose quality is missing or
    // not positive: both pass -1. Above 100 counts as 100.
    draw(version, shot, png ? "png" : "jpeg", png || quality <= 0 ? -1 : std::min(quality, 100), reply);
}

void RenderingService::draw(const Version &version, const Shot &shot, const char *format, int quality,
                            const HttpReply &reply) const {
    // The key must hold everything that changes the bytes, or one picture would be served for
    // another. Requests that agree in all of it share one drawing.
    const QString key = QString("%1 %2 %3 %4").arg(lookOf(version), shot.key(), format).arg(quality);
    // The worker runs after this method has returned, so the lambdas hold copies. The format is
    // copied as a bare pointer and must therefore be a literal, as it is in all calls here.
    m_store.fetch(
        key, [=] { return encode(paintCar(version, shot), format, quality); },
        [=](const QByteArray &picture) {
            reply({200, QByteArray("image/") + format, picture});
        });
}

// A tile has little room, so the car fills the picture.
void RenderingService::drawRange(const Model &model, const HttpReply &reply) const {
    const Version version = m_configurator.versionOf(model.code + '/' + model.pictureColour);
    Shot shot;
    shot.size = {1080, 675};
    // The key names the model alone: a picture that is already stored stays in use when the crop
    // or colour changes here, until the store's edition changes. The crop comes before the fading,
    // so that the fade lies along the new edges, and PNG keeps it.
    m_store.fetch(
        "range " + model.code,
        [=] { return encode(closeUp(paintCar(version, shot).copy(60, 118, 900, 458)), "png"); },
        [=](const QByteArray &picture) {
            reply({200, "image/png", picture});
        });
}

// The greys are those that a gradient gets when the request names no colours.
void RenderingService::drawDefault(const HttpReply &reply) const {
    Shot shot;
    shot.groundTop = QColor(224, 224, 224);
    shot.groundFoot = QColor(248, 248, 248);
    draw(m_configurator.versionOf(m_catalogue.models.first().code + "/BRUME"), shot, "jpeg", 85, reply);
}

void RenderingService::drawForPrint(const Version &version, const HttpReply &reply) const {
    Shot shot;
    shot.size = {1400, 720};
    draw(version, shot, "png", -1, reply);
}

// Four views of the model in its picture colour, in the order in which the film shows them. A
// model without sceneries gets COAST.
QStringList RenderingService::galleryOf(const Model &model) const {
    const Version version = m_configurator.versionOf(model.code + '/' + model.pictureColour);
    QStringList addresses;
    for (const char *view : {"Ext_17", "Ext_1", "Ext_9", "Ext_13"})
        addresses << addressOf(version, view, {1280, 800}, model.decors.value(0, "COAST"));
    return addresses;
}

// The film is reached through the gallery, so its pictures are usually drawn already.
void RenderingService::sendFilm(const Model &model, const HttpReply &reply) const {
    const QStringList addresses = galleryOf(model);
    // The pictures may arrive in any order. Sorted by index, they come out as the gallery has
    // them. The callbacks share the map, which lives until the last of them is gone, and run in
    // one thread, so it needs no lock.
    const auto pictures = std::make_shared<QMap<qsizetype, QByteArray>>();
    const auto cut = [=, this, key = "slide show " + model.code] {
        // Raised again, since another turntable may have overtaken while the pictures were drawn.
        m_store.overtake();
        m_store.fetch(
            key, [slides = pictures->values()] { return slideShow(slides); },
            [=](const QByteArray &film) {
                reply({200, "video/x-msvideo", film});
            });
    };
    m_store.overtake(); // a player doesn't wait for the turntable
    for (qsizetype index = 0; index < addresses.size(); ++index) {
        HttpRequest request;
        // The gallery's own address is read back as a request, so it leads to the same key and
        // finds the picture that the gallery has stored. The path stays empty, which aim treats
        // like a bookmark.
        request.query = QUrlQuery(QUrl(addresses[index]));
        sendPicture(request, [=](const HttpResponse &picture) {
            pictures->insert(index, picture.body);
            // Runs once, with the last picture to arrive.
            if (pictures->size() == addresses.size()) cut();
        });
    }
}

QString RenderingService::addressOf(const Version &version, const QString &bookmark, const QSize &size,
                                    const QString &decor) const {
    // Without a scenery the car stands before the grey gradient.
    const QString scene =
        decor.isEmpty() ? "&background=gradient" : "&decorDatabaseId=" + decor + "&background=product";
    return QString(
               "%1/ImageFromBookmark?configuration=%2&width=%3&height=%4%5&imageFormat=jpeg&imageQuality=85"
               "&bookmarkSet=TOURNETTE&bookmark=%6")
        .arg(m_address, VersionRecords::line(version))
        .arg(size.width())
        .arg(size.height())
        .arg(scene, bookmark);
}

// An unknown link is no error: the status is still 200, with an empty object in place of the
// configuration.
HttpResponse RenderingService::resolveLink(const HttpRequest &request) const {
    const Version version = m_configurator.versionOf(request.value("confuri"));
    if (!version.model) return json({{"localResolvedConf", QJsonObject()}});
    return json({{"localResolvedConf", QJsonObject{{"defaultResolvedConf", VersionRecords::line(version)}}}});
}

HttpResponse RenderingService::visualOfLink(const HttpRequest &request) const {
    const Version version = m_configurator.versionOf(request.value("uri"));
    if (!version.model) return json({{"status", QJsonObject{{"code", "UNKNOWN_CONFIGURATION"}}}});
    // A profile names a size: EXT1280X800, or EXT1024 for one of 4:3.
    const auto profile =
        QRegularExpression("^EXT(\\d{3,4})(?:X(\\d{3,4}))?$").match(request.value("profile"));
    // An unknown profile gives 1024 by 768.
    const int width = profile.hasMatch() ? profile.captured(1).toInt() : 1024;
    const int height = profile.captured(2).isEmpty() ? width * 3 / 4 : profile.captured(2).toInt();
    // The wide profile serves large screens too.
    const QSize size = QSize(width, height) * (profile.captured(2).isEmpty() ? 1 : 1.5);
    QJsonArray addresses;
    // Once around the car, from its best side.
    constexpr int FrontThreeQuarter = 17;
    for (int i = 0; i < Bookmarks; ++i)
        addresses << addressOf(version, QString("Ext_%1").arg((FrontThreeQuarter - 1 + i) % Bookmarks + 1),
                               size, version.model->decors.value(0));
    return json({{"status", QJsonObject{{"code", "OK"}}}, {"response", addresses}});
}

} // namespace demo
