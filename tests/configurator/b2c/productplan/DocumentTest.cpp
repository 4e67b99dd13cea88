/*
 * Checks how the JSON of a product plan becomes the values that the tabs show, without a visit or
 * a server. The plan cases pass a small text through parsed() and look at the sections, texts or
 * price that come out. The last test stands apart and checks only the arithmetic of the gallery's
 * sizes.
 */
#include <gtest/gtest.h>

#include <QJsonDocument>

#include "configurator/b2c/productplan/GalleryTab.h"

using namespace b2c;

// The language is fixed to fr_FR, which the label cases rely on. Text that isn't a JSON object
// would end up as an empty object, just like "{}".
static ProductPlanVO parsed(const QByteArray &text) {
    const auto document = make<ProductPlanDocument>();
    document->json = QJsonDocument::fromJson(text).object();
    return ProductPlanVO::parse(*document, "fr_FR");
}

TEST(PlanDocument, HasTheSectionsThatItsMembersAllow) {
    // An adjectives array is enough even when empty, a gallery needs at least one entry with a
    // usable uri, and the specifications need both a modelName array and a co2 that isn't null,
    // though 0 will do. Members of the wrong type count as absent. The last row shows the order of
    // the sections, which isn't that of the members in the text.
    const QList<std::pair<QByteArray, QString>> cases{
        {"{}", ""},
        {R"({"adjectives": []})", "TYPE_PRESENTATION"},
        {R"({"gallery": {"images": [], "videos": []}})", ""},
        {R"({"gallery": {"images": [{"uri": " "}, {}]}})", ""},
        {R"({"gallery": {"videos": [{"uri": "v"}]}})", "TYPE_GALLERY"},
        {R"({"co2": 0, "modelName": []})", "TYPE_SPEC"},
        {R"({"co2": null, "modelName": []})", ""},
        {R"({"co2": 1, "gallery": 3, "adjectives": "x"})", ""},
        {R"({"co2": 1, "modelName": [], "gallery": {"images": [7, {"uri": "i"}]}, "adjectives": [7]})",
         "TYPE_PRESENTATION TYPE_GALLERY TYPE_SPEC"},
    };
    for (const auto &[text, expected] : cases) {
        QStringList types;
        for (const auto &category : parsed(text).categories) types << category->type;
        EXPECT_EQ(types.join(' '), expected) << text.toStdString();
    }
}

TEST(PlanDocument, TakesTheFirstTextOfExactlyTheLanguage) {
    // The empty adjectives are there so that a presentation exists at index 0 to carry the slogan.
    // "fr_fr" differs only in case and is passed over, then "b" wins over the later "c".
    const auto plan = parsed(R"({"adjectives": [], "slogan": [{"locale": "fr_fr", "label": "a"},
        {"locale": "fr_FR", "label": "b"}, {"locale": "fr_FR", "label": "c"}]})");
    EXPECT_EQ(plan.categories[0].as<PresentationVO>()->slogan, "b");
}

TEST(PlanDocument, LeavesOutBlocksWithoutText) {
    const auto plan = parsed(R"({"adjectives": [{"texts": [{"locale": "fr_FR", "label": "\n"}]}, {}]})");
    EXPECT_TRUE(plan.categories[0].as<PresentationVO>()->editos.isEmpty());
}

TEST(PlanDocument, ReadsWholePrices) {
    const QList<std::pair<QByteArray, QString>> cases{{"990", "990"},
                                                      {R"("990.50")", "990"},
                                                      {R"("12 990")", "12990"},
                                                      {R"("12\u202f990 €")", "12990"},
                                                      {R"("12,990.50")", "12990"},
                                                      {R"("1.012.990,-")", "1012990"},
                                                      {R"("12’990")", "12990"},
                                                      {R"("from £12,990.00")", "12990"},
                                                      {R"("12990.125")", "12990"},
                                                      {"12990.125", "12990"},
                                                      {R"("0")", ""},
                                                      {R"("free")", ""},
                                                      {"null", ""}};
    for (const auto &[price, expected] : cases)
        EXPECT_EQ(parsed(R"({"co2": 0, "modelName": [], "price": )" + price + '}').price, expected);
}

TEST(PlanGallery, NarrowsItsPictureWhereTheTabIsLow) {
    EXPECT_EQ(GallerySizes::within(1024, 2000, 10).thumb, QSizeF(156, 97));
    EXPECT_EQ(GallerySizes::within(1024, 2000, 10).image, QSize(1024, 640));
    // The picture keeps a ratio of 1.6, as 1024 / 640 does. With 700 of height, 603 for the
    // picture and 97 for a thumb use up the room, and 603 × 1.6 = 964.8 gives the width of 964.
    EXPECT_EQ(GallerySizes::within(1024, 700, 10).image, QSize(964, 603));
}
