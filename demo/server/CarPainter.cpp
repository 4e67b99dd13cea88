/*
 * Turns a version and a Shot into an image. carLook() collects the "look" entries of the chosen
 * items into the renderer's description of a car; paintCar() adds the shot's steering side and
 * units, has the renderer draw the subject and, for most views, lays it on a scenery or a gradient
 * if one is asked for. key() puts a shot into text, and lookOf() does so for what is visible of a
 * version. lookOf() and carLook() go through the same items and have to change together.
 */
#include "demo/server/CarPainter.h"

#include <QPainter>
#include <QtMath>

#include "demo/server/Scenery.h"

namespace demo {

namespace {

// The catalogue has been checked for these names.
template <class E> E named(const char *property, const QString &name) {
    // The position in the list becomes the enumeration's value, so "Pearl", third of the finishes,
    // gives 2. An unknown name would give -1, which the check of the catalogue has to rule out.
    return E(namesKnownToRenderer(property).indexOf(name));
}

QColor colour(const QJsonObject &look, const char *key) {
    // An entry that is missing gives an invalid colour rather than black.
    return look.contains(QLatin1String(key)) ? QColor("#" + look[QLatin1String(key)].toString()) : QColor();
}

// What replaces the decor strips that come with the upholstery.
const Item *otherTrim(const Version &version) {
    // The last match in the model's order wins; null means that the upholstery keeps its own
    // strips.
    const Item *trim = nullptr;
    for (const Item &item : version.model->items)
        if (item.kind == Kind::Interior && item.look.contains("trim") && version.has(item.code)) trim = &item;
    return trim;
}

QList<const Item *> touchesOf(const Version &version) {
    QList<const Item *> touches;
    for (const Item &item : version.model->items)
        if (item.kind == Kind::Exterior && version.has(item.code)) touches << &item;
    return touches;
}

QList<const Item *> fittingsOf(const Version &version) {
    QList<const Item *> fittings;
    // An item of whatever kind can bring a fitting: its look decides.
    for (const Item &item : version.model->items)
        if (item.look.contains("fitting") && version.has(item.code)) fittings << &item;
    return fittings;
}

car::CarLook carLook(const Version &version) {
    car::CarLook look;
    look.shape = named<car::BodyShape>("shape", version.model->shape);
    look.isElectric = version.model->isElectric();
    // The version must have a colour, a rim and an upholstery chosen, since each result of
    // chosenOf() is used without a test for null.
    const QJsonObject paint = version.chosenOf(Kind::Colour)->look;
    look.body = colour(paint, "body");
    look.roof = colour(paint, "roof");
    look.finish = named<car::PaintFinish>("finish", paint["finish"].toString());
    // Two items with the same touch share one entry, and the later in the model's order sets its
    // tint.
    for (const Item *touch : touchesOf(version))
        look.touches[named<car::Touch>("touch", touch->look["touch"].toString())] =
            colour(touch->look, "tint");
    for (const Item *fitting : fittingsOf(version))
        look.fittings.insert(named<car::Fitting>("fitting", fitting->look["fitting"].toString()));
    const QJsonObject rims = version.chosenOf(Kind::Rim)->look;
    look.rims = named<car::RimDesign>("design", rims["design"].toString());
    look.rimColour = colour(rims, "colour");
    const QJsonObject seats = version.chosenOf(Kind::Upholstery)->look;
    look.upholstery = named<car::UpholsteryMaterial>("material", seats["material"].toString());
    look.seats = colour(seats, "seats");
    look.stitching = colour(seats, "stitching");
    look.trim = colour(seats, "trim");
    // Comes after the upholstery's trim because it overrides it.
    if (const Item *trim = otherTrim(version)) look.trim = colour(trim->look, "trim");
    return look;
}

} // namespace

// In the order of the renderer's enumerations.
QStringList namesKnownToRenderer(const QString &property) {
    static const QHash<QString, QStringList> names{
        {"shape",
         {"City", "Hatchback", "Estate", "Crossover", "Van", "Electric", "Saloon", "Coupe", "Compact"}},
        {"finish", {"Solid", "Metallic", "Pearl"}},
        {"design",
         {"SteelCover", "FiveSpoke", "TenSpoke", "MultiSpoke", "Turbine", "AeroDisc", "TwinFive", "Star"}},
        {"touch", {"Pinstripes", "Stripes", "Compass", "Mirrors", "WindowTrim", "Inserts"}},
        {"material", {"Cloth", "Leather", "Suede"}},
        {"fitting",
         {"RoofRails", "RoofBars", "RoofBox", "Spoiler", "Towbar", "Mudflaps", "SkiRack", "BikeRack",
          "GlassRoof", "Sunroof", "PrivacyGlass", "FogLamps", "ChromeGrille", "SillGuards", "Touchscreen",
          "Navigation", "StitchedMats", "RubberMats"}},
    };
    return names.value(property);
}

QString Shot::key() const {
    const QString ground = groundTop.isValid() ? groundTop.name() + groundFoot.name() : "transparent";
    QStringList view{QString::number(position)};
    for (int axis = 0; axis < 3; ++axis)
        view << QString::number(camera.eye[axis]) << QString::number(camera.target[axis]);
    view << QString::number(camera.roll) << QString::number(camera.fieldOfView);
    if (steersRight) view << "right";
    if (countsMiles) view << "miles";
    // The last three are filled in together, so a percent sign and digit in the label aren't taken
    // for a placeholder.
    return QString("%1 %2 %3x%4 %5 %6 %7")
        .arg(subject)
        .arg(view.join(' '))
        .arg(size.width())
        .arg(size.height())
        .arg(scenery, ground, label);
}

QString lookOf(const Version &version) {
    QStringList codes{version.model->code};
    for (Kind kind : {Kind::Colour, Kind::Rim, Kind::Upholstery}) codes << version.chosenOf(kind)->code;
    if (const Item *trim = otherTrim(version)) codes << trim->code;
    // Both lists follow the model's order and not the order of choosing, so the same choices give
    // the same line.
    for (const Item *item : touchesOf(version) + fittingsOf(version)) codes << item->code;
    return codes.join('/');
}

QImage paintCar(const Version &version, const Shot &shot) {
    car::CarLook look = carLook(version);
    look.steersRight = shot.steersRight;
    look.countsMiles = shot.countsMiles;
    const auto detail = [&](car::DetailView view) {
        return car::drawDetail(look, view, shot.size, car::Background::Transparent);
    };
    QImage picture;
    // Turns the scenery to match the view; it stays 0 for the portrait and the details.
    double azimuth = 0;
    switch (shot.subject) {
    case Shot::Exterior:
        azimuth = car::bookmarkAzimuth(shot.position);
        picture = car::drawExterior(look, azimuth, shot.size, car::Background::Transparent, shot.label);
        break;
    case Shot::Portrait:
        picture = car::drawPortrait(look, car::bookmarkAzimuth(shot.position), shot.size,
                                    car::Background::Transparent);
        break;
    case Shot::FreeView:
        // atan2 gives -180 to 180 degrees, so this gives 0 to 360: an eye on the positive x axis
        // gives 180, one on the positive y axis 270.
        azimuth = 180 + qRadiansToDegrees(std::atan2(shot.camera.eye.y(), shot.camera.eye.x()));
        picture = car::drawFrom(look, shot.camera, shot.size, car::Background::Transparent);
        break;
    // The renderer is handed the scenery as an image, so nothing is laid behind the face
    // afterwards. A cube's face is square, hence the width alone.
    case Shot::CubeFace:
        return car::drawInteriorFace(look, car::CubeFace(shot.position), shot.size.width(), shot.label,
                                     shot.scenery.isEmpty() ? QImage() : sceneryAround(shot.scenery));
    case Shot::Paint: picture = detail(car::DetailView::Colour); break;
    case Shot::Wheel: picture = detail(car::DetailView::Wheel); break;
    // The details of the inside return early and stay transparent, even when the shot names a
    // ground.
    case Shot::Seats: return detail(car::DetailView::Seats);
    case Shot::Dashboard: return detail(car::DetailView::Dashboard);
    }
    if (shot.scenery.isEmpty() && !shot.groundTop.isValid()) return picture;

    // The pixels are undefined at first, so either branch below has to cover the whole image
    // before the car is drawn over it.
    QImage whole(shot.size, QImage::Format_RGB32);
    QPainter painter(&whole);
    if (shot.scenery.isEmpty()) {
        QLinearGradient ground(0, 0, 0, shot.size.height());
        ground.setColorAt(0, shot.groundTop);
        ground.setColorAt(1, shot.groundFoot);
        painter.fillRect(whole.rect(), ground);
    } else {
        paintScenery(painter, shot.scenery, azimuth, shot.size);
    }
    painter.drawImage(0, 0, picture);
    return whole;
}

} // namespace demo
