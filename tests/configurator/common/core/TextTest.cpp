/*
 * Checks the small helpers that make text and addresses: bundle lookup, character entities,
 * colours, universes, URLs and the request for the recap. Most tests call a static helper and
 * compare its answer. Several first write to singletons or static fields, which stay as they are
 * for the tests that run afterwards.
 */
#include <gtest/gtest.h>

#include "configurator/common/core/model/ConfiguratorCoreModel.h"
#include "configurator/common/core/model/ConfiguratorModelUtil.h"
#include "configurator/common/core/model/ManagerHelper.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ColorsHelper.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "configurator/common/core/text/HTMLHelper.h"
#include "mortise/core/resources/ResourceManager.h"

using namespace b2c;

TEST(TextTest, AMissingTextShowsAndABlankOneDoesNot) {
    // A locale that no real bundle uses keeps these entries apart from the texts of other tests.
    ResourceManager::getInstance().addResourceBundle("xx_XX", ConfiguratorConst::BUNDLE_NAME,
                                                     {{"hello", "Hello {0}"},
                                                      {"none", ""},
                                                      {"blank", "_blank_"},
                                                      {"phone.hello", "Hi {0}"},
                                                      {"phone.none", "_blank_"}});
    const auto text = [](const char *key) {
        return ConfiguratorBundleUtil::getString(key, {"you"}, "xx_XX");
    };
    EXPECT_EQ(text("hello"), "Hello you");
    // An empty entry counts as missing, just like an unknown key. A text that is meant to be empty
    // has to be written as _blank_.
    EXPECT_EQ(text("none"), "N-C");
    EXPECT_EQ(text("missing"), "N-C");
    EXPECT_EQ(text("blank"), "");
    // With a platform set, the key with its prefix is preferred: phone.hello wins over hello. For
    // none the platform's entry is _blank_, yet the answer is N-C, as without a platform.
    ConfiguratorConst::PLATFORM_SPECIFIC = "phone";
    EXPECT_EQ(text("hello"), "Hi you");
    EXPECT_EQ(text("none"), "N-C");
    // Left set, it would change the lookups of later tests.
    ConfiguratorConst::PLATFORM_SPECIFIC.clear();
}

TEST(TextTest, NamedCharactersBecomeNumbersOnce) {
    // The result isn't converted again: &amp;lt; becomes &#38;lt; and its lt; stays. Numeric
    // entities, unknown names and a lone ampersand pass unchanged.
    EXPECT_EQ(HTMLHelper::convertHTMLCharsToNumeric("a&nbsp;&Eacute;t&eacute; &apos;&#233; &foo; &amp;lt; &"),
              "a&#160;&#201;t&#233; &#39;&#233; &foo; &#38;lt; &");
}

TEST(TextTest, ColoursAreReadWithAndWithoutPrefix) {
    for (const char *text : {"#CCCCCC", "CCCCCC", "0xCCCCCC"})
        EXPECT_EQ(ColorsHelper::stringToUInt(text), 0xCCCCCCu) << text;
    // Text that isn't a hexadecimal number gives 0, which can't be told from black.
    EXPECT_EQ(ColorsHelper::stringToUInt("white"), 0u);
    EXPECT_EQ(ColorsHelper::uintToString(0xFFB200), "#ffb200");
}

TEST(TextTest, AUniverseHasTheColoursOfTheModelOpenedLast) {
    const auto model = make<ConfiguratorCoreModel>();
    // Both rounds use the same name in one model, so the second must replace the first. Its colour
    // also comes without the prefix.
    for (const char *light : {"#FF0000", "00FF00"}) {
        const auto gradient = make<DGradient>();
        gradient->name = "REGATE";
        gradient->light = gradient->dark = light;
        const auto description = make<DUniversesDescription>();
        description->gradients = List<DGradient>::of({gradient});
        model->setupUniversesDescription(description);
    }
    EXPECT_EQ(model->getUniverseColorByName("REGATE")->light, 0x00FF00u);
    EXPECT_FALSE(model->getUniverseColorByName("CROISIERE"));
}

TEST(TextTest, RelativePathsStandBelowTheDomain) {
    // The domain ends with a slash and the path begins with one; only a single slash may remain
    // between them.
    ConfiguratorVarsSingleton::getInstance().setAppDomain("https://maker.example/");
    EXPECT_EQ(ConfiguratorLoadingUtil::getUrl("/img/a.png"), "https://maker.example/img/a.png");
    EXPECT_EQ(ConfiguratorLoadingUtil::getUrl("http://other.example/a"), "http://other.example/a");
    EXPECT_EQ(ConfiguratorLoadingUtil::getUrl({}), "noURL");
}

TEST(TextTest, TheRecapIsAskedForWithEveryCode) {
    ConfiguratorVarsSingleton::getInstance().brochureAsPdf = "https://maker.example/recap?pdf=";
    PriceHelper::currentCurrency = "€";
    PriceHelper::currentPriceType = PriceType::TTC;
    // The plus has to be escaped as %2B, since a query may read a bare one as a space. The empty
    // code is left out.
    const auto codes = List<QString>::of({"A+B", "", "C"});
    const auto request = ManagerHelper::getPdfRecapURLRequest(
        "GET", ManagerHelper::getPdfRecapURLVariables(codes, "MIREN", "fr_FR"));
    // The address already has its question mark, so the variables are joined on with an ampersand.
    // The euro sign goes as its three UTF-8 bytes.
    EXPECT_EQ(request.url,
              "https://maker.example/recap?pdf=&modelKey=MIREN&forceLocale=fr_FR"
              "&selectedCriteria=A%2BB&selectedCriteria=C&currentCurrency=%E2%82%AC&currentType=TTC");
}
