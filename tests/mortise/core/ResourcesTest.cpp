/*
 * Checks how the assets manager converts sizes, draws objects into bitmaps and bakes shadows, and
 * how language bundles are parsed and looked up. The managers and the symbol library are shared
 * instances, so state outlives a test: SetUp() gives the assets manager a fresh stage each time,
 * while bundles and drawings stay registered. Texts go from parseProperties() or
 * addPropertiesFile() to getString(), which falls back from the current language to another
 * locale.
 */
#include <gtest/gtest.h>

#include <QTemporaryDir>

#include "mortise/core/resources/LocalizationManager.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "mortise/core/resources/ResourceManager.h"
#include "platform/display/SymbolLibrary.h"

using namespace mortise;

namespace {

class AssetsTest : public testing::Test {
protected:
    void SetUp() override { manager.init(make<Stage>(QSize(2048, 768))); }
    MortiseAssetsManager &manager = MortiseAssetsManager::getInstance();
};

} // namespace

TEST_F(AssetsTest, turns_sizes_of_the_mockup_into_sizes_of_the_screen) {
    // The stage is 2048 wide and 200 becomes 400, so the mockup is 1024 wide; its height of 768
    // equals that of the stage. A scale factor of 2 comes on top: 200 × 2 × 2 = 800.
    EXPECT_EQ(manager.getAssetValueRelativeToScreenWidth(200), 400);
    EXPECT_EQ(manager.getAssetValueRelativeToScreenHeight(200), 200);
    auto stage = make<Stage>(QSize(2048, 768));
    manager.init(stage, {.scaleFactor = 2});
    EXPECT_EQ(manager.getAssetValueRelativeToScreenWidth(200), 800);

    stage->setFullScreenSize({768, 1024});
    auto helper = make<StageHelperIos>();
    manager.setStageHelper(helper);
    EXPECT_EQ(manager.stageWidth(), 768);
    // The device still reports 768 × 1024; a landscape default swaps the two sides.
    helper->setDefaultOrientationIsLandscape(true);
    EXPECT_EQ(QSizeF(manager.stageWidth(), manager.stageHeight()), QSizeF(1024, 768));
}

TEST_F(AssetsTest, shares_one_pixel_for_each_colour) {
    const auto small = manager.getBitmapBackground(0xFF0000, 10, 10);
    const auto large = manager.getBitmapBackground(0xFF0000, 300, 40);
    // One pixel is stretched to each wanted size, so both bitmaps hold the same data. That is why
    // a single holder may not dispose of it, as the throw below shows.
    EXPECT_TRUE(small->bitmapData() == large->bitmapData());
    EXPECT_EQ(QSizeF(large->width(), large->height()), QSizeF(300, 40));
    EXPECT_THROW(small->bitmapData()->dispose(), Error);
    EXPECT_EQ(small->bitmapData()->pixel(0, 0), 0xFFFF0000);
    manager.disposeBitmapDataBackground(0xFF0000);
    manager.disposeBitmapDataBackground(0xFF0000);
    // The manager frees the pixel for everybody who still shows it, and doing so twice does no
    // harm. The next request makes a new one.
    EXPECT_TRUE(small->bitmapData()->isFreed());
    EXPECT_FALSE(manager.getBitmapDataBackground(0xFF0000)->isFreed());
}

TEST_F(AssetsTest, draws_an_object_into_a_picture_that_can_take_its_place) {
    auto parent = make<Sprite>(), object = make<Sprite>();
    parent->addChild(object);
    object->graphics().beginFill(0x0000FF);
    // With scaleX 2 and x 100 this reaches from 80 to 160 in the parent. The picture is therefore
    // 80 × 20, and (79, 19) is its last pixel.
    object->graphics().drawRect(-10, 5, 40, 20);
    object->setX(100);
    object->setScaleX(2);
    const auto picture = manager.getBitmapFromDisplayObject(object, true, MortiseAssetsManager::CLEAR);
    EXPECT_EQ(picture->x(), 100);
    parent->addChild(picture);
    // x stays 100 while the drawing begins at 80, so the picture has to carry the offset of -20
    // itself to cover the same area.
    EXPECT_EQ(picture->getBounds(parent), object->getBounds(parent));
    EXPECT_EQ(picture->bitmapData()->pixel(79, 19), 0xFF0000FF);

    const auto tinted = manager.getBitmapDataFromDisplayObject(object, true, 0, true, 0x00FF00);
    EXPECT_EQ(tinted->pixel(40, 10), 0xFF00FF00);
    // An object without content has no size to draw, so the result is null.
    EXPECT_FALSE(manager.getBitmapDataFromDisplayObject(make<Sprite>()));
}

// Compares the ground that is made directly with a box whose shadow is blurred as a whole; they
// must agree in every pixel. The sizes cover a large ground, fractional sides and one of only 9
// across, where the blur from both sides overlaps.
TEST_F(AssetsTest, a_large_ground_has_the_shadow_that_blurring_all_of_it_gives) {
    DropShadow far;
    far.distance = 12;
    far.blurX = 20;
    for (const QSizeF size : {QSizeF(700, 400), QSizeF(640.5, 21.25), QSizeF(9, 300)})
        for (const auto &shadow : {std::optional<DropShadow>(), std::optional(far)}) {
            const auto box = manager.getBitmapBackground(0xFF336699, size.width(), size.height());
            const auto whole = manager.applyDropShadowFilter(box, true, 0, true, shadow);
            const auto ground = manager.getBitmapBackgroundWithDropShadow(0xFF336699, size.width(),
                                                                          size.height(), true, 0, shadow);
            EXPECT_TRUE(ground->bitmapData()->image() == whole->bitmapData()->image()) << size.width();
        }
}

TEST_F(AssetsTest, bakes_a_shadow_that_place_and_size_leave_out) {
    const auto ground = manager.getBitmapBackgroundWithDropShadow(0xFFFFFF, 300, 100, true, 0);
    EXPECT_EQ(QRectF(ground->x(), ground->y(), ground->width(), ground->height()), QRectF(0, 0, 300, 100));
    EXPECT_GT(ground->shadowLeftWidth(), 0);
    EXPECT_EQ(ground->widthWithShadow(), 300 + 2 * ground->shadowLeftWidth());
    // The ground begins this far inside the bitmap, because the shadow needs room around it.
    // Position and size ignore that margin, so layout sees 300 × 100 at 0, 0.
    const int left = toInt(ground->shadowLeftWidth()), top = toInt(ground->shadowTopHeight());
    const auto pixels = ground->bitmapData();
    EXPECT_EQ(pixels->pixel(left, top), 0xFFFFFFFF);
    // Measured at half the height, away from the corners, where the shadow is weaker.
    EXPECT_GT(qAlpha(pixels->pixel(left - 1, top + 50)), 0); // the shadow
    EXPECT_LT(qAlpha(pixels->pixel(0, top + 50)), 8);        // has room to end

    auto source = make<Sprite>();
    source->addChild(manager.getBitmapBackground(0xFF0000, 50, 50));
    make<Sprite>()->addChild(source);
    source->setX(70);
    const auto baked = manager.applyDropShadowFilter(source);
    EXPECT_FALSE(source->parent());
    EXPECT_EQ(baked->x(), 70);
    EXPECT_EQ(baked->width(), 50);
}

TEST_F(AssetsTest, tints_an_object_and_makes_it_opaque) {
    auto object = make<Sprite>();
    object->setAlpha(0.5);
    manager.changeAssetColor(object, 0xFF8000);
    // The tint also drops the transparency the object had before.
    EXPECT_EQ(object->alpha(), 1);
}

TEST_F(AssetsTest, tells_symbols_and_pictures_apart) {
    QTemporaryDir folder;
    for (const auto &[name, kind] : {std::pair{"Icon", "false"}, std::pair{"Photo", "true"}}) {
        QFile file(folder.filePath(QString(name) + ".svg"));
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        // The data-bitmap attribute decides the kind. A lookup as the wrong kind gives null, while
        // an id that nobody knows throws.
        file.write(QByteArray("<svg viewBox='0 0 8 8' data-bitmap='") + kind +
                   "'><rect width='8' height='8'/></svg>");
    }
    SymbolLibrary::instance().addDrawings(folder.path());
    EXPECT_TRUE(manager.getAssetById("Icon"));
    EXPECT_FALSE(manager.getBitmapById("Icon"));
    EXPECT_FALSE(manager.getAssetById("Photo"));
    EXPECT_EQ(manager.getBitmapById("Photo")->width(), 8);
    EXPECT_EQ(manager.getBitmapFromAssetById("Icon")->height(), 8);
    EXPECT_THROW(manager.getAssetById("Nothing"), Error);

    const auto shadowed = manager.getBitmapFromAssetByIdWithDropShadow("Icon", true, 0);
    EXPECT_EQ(QRectF(shadowed->x(), shadowed->y(), shadowed->width(), shadowed->height()),
              QRectF(0, 0, 8, 8));
    const int reach = toInt(shadowed->shadowLeftWidth());
    // A rect without a fill is black in SVG. The same reach serves for left and top, so the
    // default shadow must need equal room on both.
    EXPECT_EQ(shadowed->bitmapData()->pixel(reach, reach), 0xFF000000);
    EXPECT_GT(qAlpha(shadowed->bitmapData()->pixel(reach - 1, reach + 4)), 0);
}

TEST(Localisation, reads_bundles_line_by_line) {
    const struct {
        const char *line, *key, *text;
    } cases[] = {{"a.b=one=two", "a.b", "one=two"},
                 {"empty=", "empty", ""},
                 {" spaced = x ", " spaced ", " x "},
                 {"url=http\\://x\\!", "url", "http://x!"},
                 {"twice=a\\\\: b", "twice", "a: b"},
                 {"key\\=with=x", "key", "with=x"},
                 {"space=&nbsp;", "space", " "},
                 {"nbsp=a\\u00A0b", "nbsp", "a\u00A0b"},
                 {"=no key", "", nullptr},
                 {"# comment", "# comment", nullptr}};
    for (const auto &c : cases) {
        // The line end is that of Windows; neither of its characters may end up in the value.
        const Properties properties = parseProperties(QString(c.line) + "\r\n");
        // A null QString equals an empty one, so only contains() can tell "empty=" from a line
        // without an entry.
        ASSERT_EQ(properties.contains(c.key), c.text != nullptr) << c.line;
        EXPECT_EQ(properties.value(c.key), QString(c.text)) << c.line;
    }
    // Of two equal keys the later one wins.
    EXPECT_EQ(parseProperties("k=1\nk=2").value("k"), "2");
}

TEST(Localisation, finds_texts_along_the_chain_of_locales) {
    auto manager = LocalizationManager::getInstance();
    auto &texts = ResourceManager::getInstance();
    manager->addPropertiesFile("drovix", "a={0} of {1}\nb=b {0}", "en_US");
    manager->setNewLanguage("de_DE");
    manager->addPropertiesFile("drovix", "a={1} von {0}, {0}{2}");
    // Parameters are put in once only: the inserted "{1}" is not replaced again, and "{2}" stays
    // because it has no parameter.
    EXPECT_EQ(texts.getString("drovix", "a", {"{1}", "9"}), "9 von {1}, {1}{2}");
    EXPECT_EQ(texts.getString("drovix", "b", {"x"}), "b x");
    // Naming a locale switches the fallback off, so the text found in en_US just before is not
    // found here.
    EXPECT_TRUE(texts.getString("drovix", "b", {}, "de_DE").isNull());
    EXPECT_TRUE(texts.getString("drovix", "c").isNull());
    manager->addPropertiesFile("drovix", "c=");
    // An empty text counts as found and is not null; callers can tell it from a missing one.
    EXPECT_FALSE(texts.getString("drovix", "c").isNull());
    EXPECT_EQ(texts.getString("drovix", "a", {"3", "9"}), "3 of 9"); // the new bundle replaced the old one
}
