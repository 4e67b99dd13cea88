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
