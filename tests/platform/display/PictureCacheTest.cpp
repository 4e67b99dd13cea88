/*
 * Checks that scaled and recoloured pictures are kept from the second request on, separately for
 * each tint, and are dropped when the pixels they come from are disposed of. The cache is reached
 * by static calls, so it is shared by all tests.
 */
#include "platform/display/PictureCache.h"

#include "platform/display/BitmapData.h"

using namespace platform;

TEST(PictureCache, KeepsNoCopyOfPixelsThatAreGone) {
    for (const QSize size : {QSize(400, 300), QSize(400, 1)}) { // the second is a strip that fills much
        const auto pixels = make<BitmapData>(size.width(), size.height(), false);
        const QImage image = pixels->image();
        const auto red = ColorTransform::tint(0xD03010, 0.5);
        // Asking counts as a request itself: the first call for a picture gives null and the
        // second gives the kept copy.
        const auto isKept = [](const QImage &one) { return !PictureCache::scaled(one, {800, 600}).isNull(); };
        PictureCache::recolored(image, red);
        const QImage tinted = PictureCache::recolored(image, red);
        for (const QImage &one : {image, tinted}) {
            EXPECT_FALSE(isKept(one));
            EXPECT_TRUE(isKept(one)) << "from the second time on";
        }
        pixels->dispose();
        // The tinted picture was made from the disposed pixels, so copies scaled from it have to
        // go too.
        EXPECT_FALSE(isKept(image) || isKept(tinted)) << size.height();
    }
}

TEST(PictureCache, KeepsEachTintOfAPictureApart) {
    constexpr QRgb PLAIN = 0xFF204060;
    QImage image(8, 8, QImage::Format_RGB32);
    image.fill(PLAIN);
    for (const char *time : {"first", "second", "third"}) // painted, kept, and taken from there
        for (const QRgb color : {0xD03010u, 0x10D030u}) {
            // The tints take turns on one picture. A cache that looked only at the picture would
            // give the second colour the result of the first.
            const auto tint = ColorTransform::tint(color, 0.5);
            EXPECT_EQ(QColor(PictureCache::recolored(image, tint).pixel(4, 4)).name(),
                      QColor(tint.apply(PLAIN)).name())
                << "the " << time << " time";
        }
}
