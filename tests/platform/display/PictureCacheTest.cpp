#include "platform/display/PictureCache.h"

#include "platform/display/BitmapData.h"

using namespace platform;

TEST(PictureCache, KeepsNoCopyOfPixelsThatAreGone) {
    const auto pixels = make<BitmapData>(400, 300, false);
    const QImage image = pixels->image();
    const auto isKept = [&] { return !PictureCache::scaled(image, {800, 600}).isNull(); };
    EXPECT_FALSE(isKept());
    EXPECT_TRUE(isKept()) << "from the second time on";
    pixels->dispose();
    EXPECT_FALSE(isKept());
}

TEST(PictureCache, KeepsEachTintOfAPictureApart) {
    constexpr QRgb PLAIN = 0xFF204060;
    QImage image(8, 8, QImage::Format_RGB32);
    image.fill(PLAIN);
    for (const char *time : {"first", "second", "third"}) // painted, kept, and taken from there
        for (const QRgb color : {0xD03010u, 0x10D030u}) {
            const auto tint = ColorTransform::tint(color, 0.5);
            EXPECT_EQ(QColor(PictureCache::recolored(image, tint).pixel(4, 4)).name(),
                      QColor(tint.apply(PLAIN)).name())
                << "the " << time << " time";
        }
}
