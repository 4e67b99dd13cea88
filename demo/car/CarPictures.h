#pragma once

#include <QColor>
#include <QImage>
#include <QSize>
#include <QString>
#include <QVector3D>
#include <map>
#include <set>

// Draws the demo maker's cars: from outside at any angle, the cabin as a cube, and a few close-ups.
// Every function is pure and may be called from any thread; the same look gives the same pixels.
namespace demo::car {

enum class BodyShape { City, Hatchback, Estate, Crossover, Van, Electric, Saloon, Coupe, Compact };

enum class RimDesign { SteelCover, FiveSpoke, TenSpoke, MultiSpoke, Turbine, AeroDisc, TwinFive, Star };

enum class PaintFinish { Solid, Metallic, Pearl };

enum class UpholsteryMaterial { Cloth, Leather, Suede };

// What an owner adds to the body.
enum class Touch { Pinstripes, Stripes, Compass, Mirrors, WindowTrim, Inserts };

// What a car may have or not; none of it comes by itself.
enum class Fitting {
    RoofRails, // these stand out of the body
    RoofBars,
    RoofBox,
    Spoiler,
    Towbar,
    Mudflaps,
    SkiRack,
    BikeRack,
    GlassRoof,
    Sunroof,
    PrivacyGlass,
    FogLamps,
    ChromeGrille,
    SillGuards,
    Touchscreen,
    Navigation,
    StitchedMats,
    RubberMats
};

struct CarLook {
    bool has(Fitting fitting) const { return fittings.contains(fitting); }

    BodyShape shape = BodyShape::Hatchback;
    bool isElectric = false; // no exhausts
    QColor body = QColor(0xB0, 0x1C, 0x22);
    QColor roof; // invalid: the roof has the body's colour
    PaintFinish finish = PaintFinish::Metallic;
    std::map<Touch, QColor> touches;
    std::set<Fitting> fittings;

    RimDesign rims = RimDesign::FiveSpoke;
    QColor rimColour = QColor(0xC4, 0xC7, 0xCB);

    UpholsteryMaterial upholstery = UpholsteryMaterial::Cloth;
    QColor seats = QColor(0x3A, 0x3C, 0x40);
    QColor stitching = QColor(0xB8, 0xBA, 0xBE);
    QColor trim = QColor(0x8E, 0x92, 0x98); // the decor strip of dashboard and doors
    bool steersRight = false, countsMiles = false;
};

enum class Background { Transparent, White, Studio };

// In the order in which a cube of the cabin is served.
enum class CubeFace { Front, Right, Back, Left, Top, Bottom };

enum class DetailView { Colour, Wheel, Seats, Dashboard };

inline constexpr int ExteriorBookmarks = 24;

// The angle of the views Ext_1 … Ext_24. Ext_1 is the profile, Ext_17 the front three-quarter view.
double bookmarkAzimuth(int bookmark);

// azimuth in degrees: 0 looks at the nose, 90 at the car's left side (nose to the left), 180 at the tail.
// A label, when given, is written into the upper left corner (capitals, digits and "_").
QImage drawExterior(const CarLook &look, double azimuth, QSize size, Background background,
                    const QString &label = {});

// The same view of a car that nobody turns: it fills the picture.
QImage drawPortrait(const CarLook &look, double azimuth, QSize size, Background background);

// A camera anywhere outside the car. Metres from the middle of the front axle: x to the tail, y to the car's
// right, z up. It must not look straight up or down.
struct FreeCamera {
    QVector3D eye, target;
    float roll, fieldOfView; // degrees; the field from top to bottom
};

QImage drawFrom(const CarLook &look, const FreeCamera &from, QSize size, Background background);

// Around the car lies what a panorama shows, or a showroom without one. Its picture begins ahead of the car,
// runs to the right, and is PanoramaHeight degrees high, half of them below the eye.
inline constexpr float PanoramaHeight = 60;
QImage drawInteriorFace(const CarLook &look, CubeFace face, int size, const QString &label = {},
                        const QImage &panorama = {});

// The cabin views fill the whole picture; the background counts for Colour and Wheel.
QImage drawDetail(const CarLook &look, DetailView view, QSize size, Background background);

} // namespace demo::car
