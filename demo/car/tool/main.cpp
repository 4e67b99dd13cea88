/*
 * Command-line tool that draws demo cars and saves them as one picture. main() goes through every
 * combination of the shapes, rims and views asked for, fills a fresh CarLook for each and hands it
 * to draw(), which picks the drawing function by the view's name. The pictures collect in order,
 * their times go to standard output, and sheetOf() lays them out in a grid. The tables turn words
 * into enum values, and several supply the help texts as well.
 */
#include "CarPictures.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QElapsedTimer>
#include <QMap>
#include <QPainter>
#include <QTextStream>

using namespace demo::car;

namespace {

// The keys are what the user types after --shape, and the help lists them in QMap's sorted order.
// A word missing here leaves CarLook's own shape.
const QMap<QString, BodyShape> shapes{{"city", BodyShape::City},      {"hatchback", BodyShape::Hatchback},
                                      {"estate", BodyShape::Estate},  {"crossover", BodyShape::Crossover},
                                      {"van", BodyShape::Van},        {"electric", BodyShape::Electric},
                                      {"saloon", BodyShape::Saloon},  {"coupe", BodyShape::Coupe},
                                      {"compact", BodyShape::Compact}};

const QMap<QString, RimDesign> rims{{"steel", RimDesign::SteelCover}, {"five", RimDesign::FiveSpoke},
                                    {"ten", RimDesign::TenSpoke},     {"multi", RimDesign::MultiSpoke},
                                    {"turbine", RimDesign::Turbine},  {"aero", RimDesign::AeroDisc},
                                    {"twin", RimDesign::TwinFive},    {"star", RimDesign::Star}};

const QMap<QString, PaintFinish> finishes{
    {"solid", PaintFinish::Solid}, {"metallic", PaintFinish::Metallic}, {"pearl", PaintFinish::Pearl}};

const QMap<QString, UpholsteryMaterial> upholsteries{{"cloth", UpholsteryMaterial::Cloth},
                                                     {"leather", UpholsteryMaterial::Leather},
                                                     {"suede", UpholsteryMaterial::Suede}};

const QMap<QString, Fitting> fittings{{"rails", Fitting::RoofRails},     {"bars", Fitting::RoofBars},
                                      {"box", Fitting::RoofBox},         {"spoiler", Fitting::Spoiler},
                                      {"towbar", Fitting::Towbar},       {"flaps", Fitting::Mudflaps},
                                      {"skis", Fitting::SkiRack},        {"bikes", Fitting::BikeRack},
                                      {"mats", Fitting::StitchedMats},   {"rubber", Fitting::RubberMats},
                                      {"glassroof", Fitting::GlassRoof}, {"sunroof", Fitting::Sunroof},
                                      {"fog", Fitting::FogLamps},        {"chrome", Fitting::ChromeGrille},
                                      {"sills", Fitting::SillGuards},    {"privacy", Fitting::PrivacyGlass},
                                      {"touch", Fitting::Touchscreen},   {"navigation", Fitting::Navigation}};

const QMap<QString, Background> backgrounds{
    {"transparent", Background::Transparent}, {"white", Background::White}, {"studio", Background::Studio}};

// draw() looks here before details and before reading an angle, so a name in both tables would
// mean the face.
const QMap<QString, CubeFace> faces{{"front", CubeFace::Front}, {"right", CubeFace::Right},
                                    {"back", CubeFace::Back},   {"left", CubeFace::Left},
                                    {"top", CubeFace::Top},     {"bottom", CubeFace::Bottom}};

const QMap<QString, DetailView> details{{"colour", DetailView::Colour},
                                        {"wheel", DetailView::Wheel},
                                        {"seats", DetailView::Seats},
                                        {"dashboard", DetailView::Dashboard}};

QImage draw(const CarLook &look, const QString &view, QSize size, Background background) {
    // A face gets one length, the height; width and background play no part.
    if (faces.contains(view)) return drawInteriorFace(look, faces[view], size.height());
    if (details.contains(view)) return drawDetail(look, details[view], size, background);
    const double azimuth = view.startsWith("ext_") ? bookmarkAzimuth(view.mid(4).toInt()) : view.toDouble();
    return drawExterior(look, azimuth, size, background);
}

// Several views side by side, at most four in a row.
QImage sheetOf(const QList<QImage> &pictures) {
    // Rounds the rows up: nine pictures take 4 columns and (9 + 3) / 4 = 3 rows, two pictures 2
    // columns and one row.
    const int columns = std::min(4, int(pictures.size())),
              rows = (int(pictures.size()) + columns - 1) / columns;
    // The first picture sets the cell, so the list must not be empty. In main() split() yields at
    // least one word for each option, even from an empty text.
    const QSize cell = pictures.first().size();
    QImage sheet(cell.width() * columns, cell.height() * rows, QImage::Format_ARGB32_Premultiplied);
    // A new QImage holds undefined pixels, and the last row may leave cells free.
    sheet.fill(Qt::transparent);
    QPainter painter(&sheet);
    // Picture 5 in four columns lands in column 1 of row 1, both counted from 0.
    for (int i = 0; i < pictures.size(); ++i)
        painter.drawImage(i % columns * cell.width(), i / columns * cell.height(), pictures[i]);
    return sheet;
}

} // namespace

int main(int argc, char **argv) {
    QCoreApplication application(argc, argv);
    QCommandLineParser parser;
    parser.setApplicationDescription(
        "Draws the demo cars into a picture. Several values for --shape, --rims or --view give a sheet.\n"
        "Views: ext_1 … ext_24, an angle in degrees, all; front, right, back, left, top, bottom;\n"
        "colour, wheel, seats, dashboard.");
    parser.addHelpOption();
    parser.addPositionalArgument("file", "Where the picture goes.");
    const auto option = [&](const QString &name, const QString &preset, const QString &says) {
        parser.addOption({name, says, name, preset});
    };
    option("view", "ext_17", "What to draw, separated by commas.");
    option("shape", "hatchback", QStringList(shapes.keys()).join(", "));
    option("rims", "five", QStringList(rims.keys()).join(", "));
    option("finish", "metallic", QStringList(finishes.keys()).join(", "));
    option("upholstery", "cloth", QStringList(upholsteries.keys()).join(", "));
    option("background", "white", QStringList(backgrounds.keys()).join(", "));
    option("body", "#b01c22", "Body colour.");
    option("roof", {}, "Colour of a contrasting roof.");
    option("seats", "#3a3c40", "Seat colour.");
    option("trim", "#8e9298", "Colour of the decor strips.");
    option("with", {}, QStringList(fittings.keys()).join(", "));
    option("size", "1024x768", "Size of each picture.");
    parser.addOption({"right", "Steers on the right, and counts miles."});
    parser.addOption({"battery", "Has no exhausts."});
    // Ends the program itself on --help or an unknown option.
    parser.process(application);
    // showHelp() does not return, so from here on there is exactly one file name.
    if (parser.positionalArguments().size() != 1) parser.showHelp(1);

    QStringList views = parser.value("view").split(',');
    // Works only when all stands alone; within a list it is not expanded.
    if (views == QStringList("all")) {
        views.clear();
        for (int i = 1; i <= ExteriorBookmarks; ++i) views += QString("ext_%1").arg(i);
    }
    const QStringList size = parser.value("size").split('x');
    QTextStream out(stdout);
    QList<QImage> pictures;
    // Views change fastest, then rims, then shapes. Two shapes with one rim and four views fill
    // two rows, one for each shape.
    for (const QString &shape : parser.value("shape").split(','))
        for (const QString &rim : parser.value("rims").split(','))
            for (const QString &view : views) {
                CarLook look;
                look.shape = shapes.value(shape, look.shape);
                look.rims = rims.value(rim, look.rims);
                look.finish = finishes.value(parser.value("finish"), look.finish);
                look.upholstery = upholsteries.value(parser.value("upholstery"), look.upholstery);
                look.body = QColor(parser.value("body"));
                look.roof = QColor(parser.value("roof"));
                look.seats = QColor(parser.value("seats"));
                look.trim = QColor(parser.value("trim"));
                // Without SkipEmptyParts an empty list would give one empty word and insert a
                // fitting for it.
                for (const QString &fitting : parser.value("with").split(',', Qt::SkipEmptyParts))
                    look.fittings.insert(fittings.value(fitting));
                look.steersRight = look.countsMiles = parser.isSet("right");
                look.isElectric = parser.isSet("battery");
                // Started once the look is filled in, so it times the drawing and not the reading
                // of options.
                QElapsedTimer timer;
                timer.start();
                pictures += draw(look, view, {size.value(0).toInt(), size.value(1).toInt()},
                                 backgrounds.value(parser.value("background"), Background::White));
                out << shape << ' ' << rim << ' ' << view << ": " << timer.elapsed() << " ms\n";
            }
    // save() takes the format from the file's suffix; if it fails, the exit code is 1.
    return sheetOf(pictures).save(parser.positionalArguments().first()) ? 0 : 1;
}
