/*
 * Draws cars with the demo's picture functions and measures the pixels, without stored pictures to
 * compare with. The outside tests look at paint, transparency, framing and decoration, the inside
 * ones at the six faces of a cube round the viewer. Many compare two pictures by their mean grey
 * difference: a lower limit shows that a feature is visible, an upper one that little else has
 * changed. The limits and the fixed pixel positions depend on the picture sizes used here.
 */
#include <gtest/gtest.h>

#include "CarPictures.h"

using namespace demo::car;

namespace {

// The points Door and Roof, the corners and the label areas below are pixels of a picture of this
// size; another size would move them off their parts.
constexpr QSize Small{240, 180};

QImage outside(const CarLook &look, double azimuth = 90, Background background = Background::White) {
    return drawExterior(look, azimuth, Small, background);
}

// Mean difference of two pictures of one size, in grey levels.
double difference(const QImage &a, const QImage &b) {
    // Only the size of the first picture is used, so the second must not be smaller. Colours of
    // equal grey count as equal.
    double sum = 0;
    for (int y = 0; y < a.height(); ++y)
        for (int x = 0; x < a.width(); ++x) sum += std::abs(qGray(a.pixel(x, y)) - qGray(b.pixel(x, y)));
    return sum / a.width() / a.height();
}

// In the profile picture: the lower front door, and the rear pillar, which belongs to the roof.
const QPoint Door(100, 106), Roof(196, 71);

} // namespace

TEST(CarPictures, TurnsInEvenSteps) {
    // The ring is closed: frame 1 is compared with the last bookmark, the one before it.
    QImage last = outside({}, bookmarkAzimuth(ExteriorBookmarks));
    for (int i = 1; i <= ExteriorBookmarks; ++i) {
        // Each bookmark lies 15 degrees back from the one before, give or take whole turns: a step
        // of -15 or of 345 both leave a remainder of 0.
        const double step = bookmarkAzimuth(i % ExteriorBookmarks + 1) - bookmarkAzimuth(i);
        EXPECT_DOUBLE_EQ(std::remainder(step + 15, 360), 0) << i;
        const QImage frame = outside({}, bookmarkAzimuth(i));
        EXPECT_GT(difference(frame, last), 1) << i;
        last = frame;
    }
}

TEST(CarPictures, PaintsTheBodyAndTheRoof) {
    for (const QColor colour : {QColor(0xB0, 0x1C, 0x22), QColor(0x1B, 0x4F, 0x8F), QColor(0x2E, 0x7D, 0x32)})
        for (const PaintFinish finish : {PaintFinish::Solid, PaintFinish::Metallic, PaintFinish::Pearl}) {
            CarLook look;
            look.body = colour;
            look.finish = finish;
            const QColor door = outside(look).pixelColor(Door);
            // Hue is an angle, so the difference is taken round the circle: 355 and 5 are 10
            // apart, not 350. Light and finish may change the brightness, which isn't compared.
            EXPECT_LT(std::abs(std::remainder(door.hue() - colour.hue(), 360)), 20)
                << qPrintable(colour.name());
        }
    // A nearly white body under a nearly black roof; the gap of 80 grey levels leaves room for
    // shading on both.
    CarLook twoTone;
    twoTone.body = QColor(0xF2, 0xF2, 0xF0);
    twoTone.roof = QColor(0x10, 0x10, 0x12);
    const QImage picture = outside(twoTone);
    EXPECT_GT(qGray(picture.pixel(Door)), qGray(picture.pixel(Roof)) + 80);
}

TEST(CarPictures, StandsOnNothingWhenTransparent) {
    const QImage picture = outside({}, 30, Background::Transparent);
    for (const QPoint corner : {QPoint(0, 0), QPoint(239, 0), QPoint(0, 179), QPoint(239, 179)})
        EXPECT_EQ(qAlpha(picture.pixel(corner)), 0);
    // A point on the body, which must be opaque; otherwise an empty picture would pass.
    EXPECT_EQ(qAlpha(picture.pixel(90, 105)), 255);
}

// A long screen cuts a picture above, and its header covers more; lists and menus cover its sides.
TEST(CarPictures, LeavesRoomAroundAllThatTheCarCarries) {
    const QSize size(240, 150);
    // For 240 by 150 this is x from 24 to 215 and y from 33 on. The full height is added to that
    // top, so the room reaches past the lower edge and nothing is asked there.
    const QRect room(size.width() / 10, size.height() * 22 / 100, size.width() * 8 / 10, size.height());
    for (int shape = 0; shape <= int(BodyShape::Compact); ++shape)
        for (const int bookmark : {1, 13, 17}) {
            CarLook look;
            look.shape = BodyShape(shape);
            look.fittings = {Fitting::Towbar, Fitting::BikeRack};
            // Bookmark 13 is therefore tried with only the towbar and the bike rack.
            if (bookmark != 13) // with the box on its roof it becomes smaller
                look.fittings.insert({Fitting::RoofRails, Fitting::RoofBars, Fitting::RoofBox});
            const QImage picture =
                drawExterior(look, bookmarkAzimuth(bookmark), size, Background::Transparent);
            // Counts nearly opaque pixels beyond the room; fainter ones, up to an alpha of 200,
            // may lie there.
            int outside = 0;
            for (int y = 0; y < size.height(); ++y)
                for (int x = 0; x < size.width(); ++x)
                    outside += qAlpha(picture.pixel(x, y)) > 200 && !room.contains(x, y);
            EXPECT_EQ(outside, 0) << shape << " at " << bookmark;
        }
}

// Some lists lay a band over an upper corner.
TEST(CarPictures, ThePortraitIsFilledByTheWholeCar) {
    // One wide and one narrower format, 5:3 and 5:4, because the car may be limited by the width
    // in one and by the height in the other.
    for (const QSize size : {QSize(240, 144), QSize(180, 144)})
        for (int shape = 0; shape <= int(BodyShape::Compact); ++shape)
            for (const bool hasBox : {false, true}) {
                CarLook look;
                look.shape = BodyShape(shape);
                if (hasBox) look.fittings = {Fitting::RoofBars, Fitting::RoofBox};
                const QImage picture = drawPortrait(look, bookmarkAzimuth(17), size, Background::Transparent);
                // Grows from an empty rectangle to the box round the nearly opaque pixels, which
                // is the car without its faint surroundings.
                QRect car;
                for (int y = 0; y < size.height(); ++y)
                    for (int x = 0; x < size.width(); ++x)
                        if (qAlpha(picture.pixel(x, y)) > 200) car |= QRect(x, y, 1, 1);
                const double across = double(car.width()) / size.width(),
                             up = double(car.height()) / size.height();
                // Filling one direction is enough, as the proportions of car and picture differ.
                // Across there is an upper limit too, so that the car isn't cut off.
                EXPECT_TRUE(across > 0.87 || up > 0.75) << shape << ": " << across << ", " << up;
                EXPECT_LT(across, 0.92) << shape;
                // With a height of 144 the car must begin below row 18.
                EXPECT_GT(car.top(), size.height() / 8) << shape;
            }
}

TEST(CarPictures, CubeFacesMeetAtTheirEdges) {
    constexpr int Size = 256, Last = Size - 1;
    QImage faces[6];
    for (int i = 0; i < 6; ++i) faces[i] = drawInteriorFace({}, CubeFace(i), Size);
    const auto face = [&](CubeFace f) { return faces[int(f)]; };
    using Along = QPoint (*)(int);
    // Each function gives the i-th pixel along an edge. Two of them run the other way, because
    // some neighbouring faces count their shared edge in opposite directions.
    const Along left = [](int i) { return QPoint(0, i); }, right = [](int i) { return QPoint(Last, i); },
                top = [](int i) { return QPoint(i, 0); }, bottom = [](int i) { return QPoint(i, Last); },
                topBackwards = [](int i) { return QPoint(Last - i, 0); },
                rightUpwards = [](int i) { return QPoint(Last, Last - i); };
    // Pixel i of edge A must lie beside pixel i of edge B. Above the back wall, for instance, its
    // left corner, i = 0, meets the upper right corner of the Top face, hence topBackwards.
    const struct {
        CubeFace a;
        Along edgeA;
        CubeFace b;
        Along edgeB;
    } seams[] = {
        {CubeFace::Front, right, CubeFace::Right, left},
        {CubeFace::Right, right, CubeFace::Back, left},
        {CubeFace::Back, right, CubeFace::Left, left},
        {CubeFace::Left, right, CubeFace::Front, left},
        {CubeFace::Front, top, CubeFace::Top, bottom},
        {CubeFace::Back, top, CubeFace::Top, topBackwards},
        {CubeFace::Right, top, CubeFace::Top, rightUpwards},
        {CubeFace::Front, bottom, CubeFace::Bottom, top},
        {CubeFace::Right, bottom, CubeFace::Bottom, right},
    };
    for (const auto &seam : seams) {
        double sum = 0;
        for (int i = 0; i < Size; ++i)
            sum +=
                std::abs(qGray(face(seam.a).pixel(seam.edgeA(i))) - qGray(face(seam.b).pixel(seam.edgeB(i))));
        // The pixels are neighbours and not the same points, so a small mean difference is
        // allowed.
        EXPECT_LT(sum / Size, 9) << int(seam.a) << " to " << int(seam.b);
    }
}

// Where nothing was built a picture is black; no material is so dark. The roof's lining is even.
TEST(CarPictures, TheCabinIsWholeAllRound) {
    for (int shape = 0; shape <= int(BodyShape::Compact); ++shape)
        for (int face = 0; face < 6; ++face) {
            CarLook look;
            look.shape = BodyShape(shape);
            const QImage picture = drawInteriorFace(look, CubeFace(face), 256);
            // The extremes start at the opposite ends of the scale, so the first pixel sets both.
            int holes = 0, darkest = 255, brightest = 0;
            for (int y = 0; y < 256; ++y)
                for (int x = 0; x < 256; ++x) {
                    const int grey = qGray(picture.pixel(x, y));
                    holes += grey == 0;
                    darkest = std::min(darkest, grey);
                    brightest = std::max(brightest, grey);
                }
            EXPECT_EQ(holes, 0) << "shape " << shape << ", face " << face;
            // The span between darkest and brightest is asked of the Top face alone; the others
            // hold parts of many shades.
            if (CubeFace(face) == CubeFace::Top)
                EXPECT_LT(brightest - darkest, 35) << "shape " << shape << " has a crease in its lining";
        }
}

TEST(CarPictures, TheCabinSuitsItsCountry) {
    CarLook look;
    // Takes the look by reference, so each call draws the look as it has been changed up to then.
    const auto wheel = [&] { return drawInteriorFace(look, CubeFace::Front, 256); };
    const QImage left = wheel();
    look.countsMiles = true;
    EXPECT_NE(wheel(), left);
    look.steersRight = true;
    // The first picture shows a car that steers on the left and counts kilometres. Here the wheel
    // has moved over, which must change far more than the dial did.
    EXPECT_GT(difference(wheel(), left), 2);
    EXPECT_LT(difference(wheel(), left.mirrored(true, false)), 1) << "only what is written isn't mirrored";
}

TEST(CarPictures, ThePanoramaStandsRoundTheCabin) {
    // One column is one degree. Red covers columns 315 to 359 and 0 to 44, a quarter centred on
    // column 0; the other three quarters are green.
    QImage panorama(360, 60, QImage::Format_RGB32);
    for (int x = 0; x < 360; ++x) // red ahead, green to the right
        for (int y = 0; y < 60; ++y) panorama.setPixelColor(x, y, (x + 45) % 360 < 90 ? Qt::red : Qt::green);
    // The pixel lies in a side of the face where a window shows the panorama. Its hue tells the
    // direction: 0 is red, 120 is green.
    const auto window = [&](CubeFace face) {
        return drawInteriorFace({}, face, 256, {}, panorama).pixelColor(20, 140);
    };
    EXPECT_EQ(window(CubeFace::Right).hue(), 0) << "the cube's front looks across the cabin";
    EXPECT_EQ(window(CubeFace::Back).hue(), 120);
}

TEST(CarPictures, EveryRimLooksDifferent) {
    QList<QImage> wheels;
    for (int i = 0; i <= int(RimDesign::Star); ++i) {
        CarLook look;
        look.rims = RimDesign(i);
        const QImage wheel = drawDetail(look, DetailView::Wheel, Small, Background::White);
        // Each new wheel is held against those drawn before it, so in the end each pair has been
        // compared once.
        for (const QImage &other : wheels) EXPECT_GT(difference(wheel, other), 2) << i;
        wheels += wheel;
    }
}

TEST(CarPictures, WritesTheLabelAndIsRepeatable) {
    const QImage plain = drawExterior({}, 30, Small, Background::White);
    // Equal input must give equal pixels, or the comparisons by == and the tests that look for
    // small changes would mean nothing.
    EXPECT_EQ(plain, drawExterior({}, 30, Small, Background::White));
    const QImage first = drawExterior({}, 30, Small, Background::White, "EXT_1");
    const QImage second = drawExterior({}, 30, Small, Background::White, "EXT_2");
    // The label may change only the upper left corner. From row 20 down the picture must be
    // exactly the one without a label.
    const QRect label(0, 0, 60, 14), rest(0, 20, 240, 160);
    EXPECT_NE(first.copy(label), second.copy(label));
    EXPECT_EQ(first.copy(rest), plain.copy(rest));
}

TEST(CarPictures, ShowsEachTouchFromTheBestSide) {
    const QImage plain = outside({}, bookmarkAzimuth(17));
    for (const Touch touch : {Touch::Pinstripes, Touch::Stripes, Touch::Compass, Touch::Mirrors,
                              Touch::WindowTrim, Touch::Inserts}) {
        CarLook look;
        look.touches[touch] = Qt::white;
        const double changed = difference(plain, outside(look, bookmarkAzimuth(17)));
        // On 240 by 180 pixels a mean of 0.02 is a sum of 864 grey levels, about what a thin line
        // changes. The upper limit of 2 keeps a touch from repainting the car.
        EXPECT_GT(changed, 0.02) << int(touch);
        EXPECT_LT(changed, 2) << int(touch);
    }
}

TEST(CarPictures, DecorationStandsOutAlsoOnPaintOfItsOwnColour) {
    const QImage plain = outside({}, bookmarkAzimuth(17));
    for (const Touch touch : {Touch::Pinstripes, Touch::Stripes, Touch::Compass, Touch::Inserts}) {
        CarLook look;
        // The touch gets exactly the paint's colour and must still be visible against it.
        look.touches[touch] = look.body;
        EXPECT_GT(difference(plain, outside(look, bookmarkAzimuth(17))), 0.02) << int(touch);
    }
}

TEST(CarPictures, ShowsEachFittingThatTheCarHas) {
    // Two outside views, eight bookmarks or 120 degrees apart, and three faces of the cabin. They
    // come in a fixed order, so that two lists can be compared view by view.
    const auto views = [](const CarLook &look) {
        return QList{outside(look, bookmarkAzimuth(17)), outside(look, bookmarkAzimuth(9)),
                     drawInteriorFace(look, CubeFace::Front, 128), drawInteriorFace(look, CubeFace::Top, 64),
                     drawInteriorFace(look, CubeFace::Bottom, 64)};
    };
    const QList<QImage> plain = views({});
    for (int i = 0; i <= int(Fitting::RubberMats); ++i) {
        CarLook look;
        look.fittings = {Fitting(i)};
        const QList<QImage> fitted = views(look);
        double changed = 0;
        // The changes are added up, so a fitting has to show in only one of the views.
        for (int view = 0; view < plain.size(); ++view) changed += difference(plain[view], fitted[view]);
        EXPECT_GT(changed, 0.01) << i;
    }
}
