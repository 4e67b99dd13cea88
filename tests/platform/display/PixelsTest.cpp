/*
 * Checks pictures held in memory: that they look like the objects drawn into them, also on an
 * enlarged screen, that bitmaps share them and that clones don't. The tests draw sprites into
 * BitmapData and read single pixels back, or show the pixels on a stage and compare what is
 * painted. Coordinates are those of the unscaled stage, except where a test paints to a larger
 * surface of its own.
 */
#include <gtest/gtest.h>

#include "platform/display/Bitmap.h"
#include "platform/display/Sprite.h"
#include "support/Screen.h"

using namespace platform;
using support::Screen;

namespace {

constexpr QRgb RED = 0xFFFF0000, GREEN = 0xFF00FF00, BLUE = 0xFF0000FF, CLEAR = 0;

Ref<Sprite> box(double x, double y, double width, double height, QRgb color) {
    auto sprite = make<Sprite>();
    sprite->graphics().beginFill(color);
    sprite->graphics().drawRect(0, 0, width, height);
    sprite->setX(x);
    sprite->setY(y);
    return sprite;
}

struct Spot {
    int x, y;
    QRgb color;
};

void expectPixels(const Ref<BitmapData> &pixels, const std::vector<Spot> &spots) {
    for (const Spot &spot : spots)
        EXPECT_EQ(pixels->pixel(spot.x, spot.y), spot.color)
            << spot.x << ", " << spot.y << ": " << std::hex << pixels->pixel(spot.x, spot.y);
}

} // namespace

// On a large screen the stage is shown enlarged, and its pictures must not be seen to be pictures.
TEST(Pixels, look_like_what_they_show_at_every_scale) {
    Screen screen({60, 40});
    const auto page = make<Sprite>();
    page->addChild(box(7, 5, 31, 1, RED));
    const auto disc = make<Sprite>();
    page->addChild(disc);
    disc->graphics().beginFill(BLUE);
    disc->graphics().drawCircle(30, 20, 9);
    // The surface has more pixels, but its ratio lets the stage paint in its own units: at 2.4 a
    // stage of 60 by 40 fills 144 by 96 pixels.
    const auto shown = [&](double scale) {
        QImage surface((QSizeF(screen.stage->size()) * scale).toSize(), QImage::Format_RGB32);
        surface.setDevicePixelRatio(scale);
        screen.stage->paint(surface, QRect(QPoint(), screen.stage->size()));
        return surface;
    };
    for (const double scale : {1.0, 1.2, 2.4}) {
        // Set before the pixels are made, so that they are made for the scale at which they will
        // be shown.
        BitmapData::setFineness(scale);
        screen.stage->addChild(page);
        const QImage direct = shown(scale);
        screen.stage->removeChild(page);
        // At 1.2 this would be 68.4 by 44.4 pixels, which is not whole. The picture still has to
        // measure 57 by 37.
        const auto pixels = make<BitmapData>(57, 37, true, CLEAR);
        pixels->draw(page);
        const auto picture = screen.stage->addChild(make<Bitmap>(pixels, true));
        EXPECT_EQ(QSizeF(picture->width(), picture->height()), QSizeF(57, 37));
        EXPECT_EQ(pixels->pixel(30, 20), BLUE);
        EXPECT_LT(support::differing(direct, shown(scale)), 4) << scale;
        screen.stage->removeChild(picture);
    }
    // The fineness holds for the whole program, so later tests need it set back.
    BitmapData::setFineness(1);
}

TEST(Pixels, make_all_hairlines_equally_thick) {
    Screen screen({60, 40});
    // The lines fall on different fractions of a pixel. At 1.2 the one at 7 reaches from 8.4 to
    // 9.6; rounding both edges would make it 2 thick, but the one at 1 only 1.
    for (int top = 1; top < 40; top += 3) screen.stage->addChild(box(0, top, 60, 1, RED));
    for (const double scale : {1.0, 1.2, 1.6, 2.4}) {
        QImage surface((QSizeF(screen.stage->size()) * scale).toSize(), QImage::Format_RGB32);
        surface.setDevicePixelRatio(scale);
        screen.stage->paint(surface, QRect(QPoint(), screen.stage->size()));
        QSet<int> thicknesses;
        // Goes down one column and notes the length of each red run when it ends. The last line
        // ends at 38 of 40, so every run is followed by another colour.
        for (int y = 0, thickness = 0; y < surface.height(); ++y) {
            if (surface.pixel(9, y) == RED) {
                ++thickness;
            } else if (thickness > 0) {
                thicknesses << std::exchange(thickness, 0);
            }
        }
        EXPECT_EQ(thicknesses, QSet<int>{qRound(scale)}) << scale;
    }
}

// A page that is hidden, moved, faded and tinted, and on no stage. None of that counts; what lies in it does.
TEST(Pixels, hold_a_subtree_as_it_would_look) {
    const auto page = make<Sprite>();
    page->setX(500);
    page->setScaleX(3);
    page->setAlpha(0.2);
    page->setVisible(false);
    page->setColorTransform(ColorTransform::tint(0x123456));

    page->addChild(box(0, 0, 10, 10, RED));
    const auto hidden = box(0, 10, 10, 10, RED);
    hidden->setVisible(false);
    page->addChild(hidden);

    const auto clipped = box(20, 0, 40, 40, GREEN); // a window of 10 by 10 on what lies at 30, 30
    clipped->addChild(box(30, 30, 5, 5, BLUE));
    clipped->setScrollRect(QRectF(30, 30, 10, 10));
    page->addChild(clipped);

    // The mask lies in the page and not in the masked box. Only 45 to 50 stays visible, in the
    // green of the box, and the blue of the mask is not drawn.
    const auto masked = box(40, 0, 20, 20, GREEN), mask = box(45, 5, 5, 5, BLUE);
    page->addChild(masked);
    page->addChild(mask);
    masked->setMask(mask);

    const auto tinted = box(60, 0, 10, 10, GREEN);
    tinted->setColorTransform(ColorTransform::tint(0x0000FF));
    page->addChild(tinted);

    const auto shadowed = box(80, 5, 10, 5, GREEN);
    // Without blur the shadow is the box moved down by 5: the box covers rows 5 to 10 and red
    // shows from 10 to 15.
    shadowed->setFilters({DropShadow{.distance = 5, .angle = 90, .color = 0xFF0000, .blurX = 0, .blurY = 0}});
    page->addChild(shadowed);

    const auto pixels = make<BitmapData>(100, 40, true, 0);
    pixels->draw(page);
    // In the clipped box, 22, 2 is its own 32, 32 and hits the blue square, while 28, 8 is 38, 38
    // and shows the green ground.
    expectPixels(pixels, {{5, 5, RED},
                          {5, 15, CLEAR},
                          {22, 2, BLUE},
                          {28, 8, GREEN},
                          {31, 5, CLEAR},
                          {42, 2, CLEAR},
                          {47, 7, GREEN},
                          {52, 7, CLEAR},
                          {65, 5, BLUE},
                          {85, 7, GREEN},
                          {85, 12, RED},
                          {85, 18, CLEAR},
                          {95, 30, CLEAR}});

    // Its own clip window and filters do count; place, colours and clip of the drawing are given with it.
    page->setScrollRect(QRectF(20, 0, 10, 10));
    // Drawing adds to what is there, so the old picture has to go first.
    pixels->fillRect(pixels->rect(), CLEAR);
    // The page's window of 10 by 10 lands at 10 to 20, and the clip of the drawing cuts it off at
    // 15. So 12 is red, 16 is clear, and 5 lies before the picture.
    pixels->draw(page, {.matrix = QTransform::fromTranslate(10, 0),
                        .color = ColorTransform::tint(0xFF0000),
                        .clip = QRectF(0, 0, 15, 40)});
    expectPixels(pixels, {{5, 5, CLEAR}, {12, 2, RED}, {16, 2, CLEAR}});
}

TEST(Pixels, are_shared_by_all_bitmaps_that_show_them) {
    Screen screen({100, 20});
    const auto color = make<BitmapData>(1, 1, false, RED);
    for (int i = 0; i < 2; ++i) {
        const auto ground = make<Bitmap>(color);
        ground->setWidth(40);
        ground->setHeight(20);
        ground->setX(i * 50);
        screen.stage->addChild(ground);
    }
    EXPECT_EQ(screen.pixel(39, 10), RED);
    // One change has to reach both bitmaps, each of which stretches this single pixel to 40 by 20.
    color->setPixel(0, 0, BLUE);
    EXPECT_EQ(screen.pixel(39, 10), BLUE);
    EXPECT_EQ(screen.pixel(50, 10), BLUE);
    color->dispose();
    // Disposing twice and writing afterwards must both do nothing.
    color->dispose();
    color->setPixel(0, 0, RED);
    EXPECT_EQ(screen.pixel(39, 10), 0xFFFFFFFF); // freed pixels draw nothing
    EXPECT_EQ(color->width(), 0);
}

TEST(Pixels, keep_copies_apart) {
    const auto strip = make<BitmapData>(30, 10, true, 0);
    strip->fillRect(QRect(0, 0, 10, 10), 0x80FF0000);
    const auto copy = strip->clone();
    // Filling the original after the copy was made must not reach the copy, which keeps its half
    // transparent red and its clear part.
    strip->fillRect(strip->rect(), GREEN);
    expectPixels(copy, {{5, 5, 0x80FF0000}, {25, 5, CLEAR}});
}
