/*
 * Feeds small XML documents to the settings managers and checks which values come out for which
 * device, platform and locale. Device settings go through a helper that builds an injector, sets
 * the platform and parses the text. The address tests load a packaged base file, then change its
 * path or lay a locale's file over it. Several results land in singletons that outlive a test, so
 * the order of setting up and reading matters.
 */
#include <gtest/gtest.h>

#include "configurator/air/core/settings/AirConfigBaseXmlManager.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/core/settings/AirCountriesXmlManager.h"
#include "configurator/air/core/settings/AirScreenHelper.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "support/PlayedDevice.h"
#include "support/Screen.h"
#include "visit/FreshSettings.h"

using namespace b2c;
using support::PlayedDevice;

namespace {

// Owns an injector with what the settings manager needs and hands out the manager by the arrow. A
// temporary one lives to the end of its expression, long enough to read one value.
struct Settings {
    explicit Settings(const char *xml, const QString &platform = AirPlatformConst::TABLET) {
        // The injector maps itself weakly, since a strong reference to itself would keep it alive
        // for good.
        injector->mapWeakly<Injector>(injector.get());
        injector->mapValue(make<ContextBus>());
        injector->mapValue(make<ModuleBus>());
        injector->mapSingleton<IConfiguratorCoreModel, AirConfiguratorCoreModel>();
        injector->mapSingleton<AirConfigXmlManager>();
        // The platform has to be known before the XML is read, because the section is chosen by
        // it.
        AirConfiguratorCoreModel::of(*injector->get<IConfiguratorCoreModel>()).platform = platform;
        manager = injector->get<AirConfigXmlManager>();
        manager->initializeFromXml(XmlNode::parse(QString::fromUtf8(xml)));
    }
    ~Settings() { injector->dispose(); }
    AirConfigXmlManager *operator->() const { return manager.get(); }

    Ref<Injector> injector = make<Injector>();
    Ref<AirConfigXmlManager> manager;
};

} // namespace

TEST(DeviceSettings, come_from_the_section_of_the_device) {
    const char *xml = "<c><desktop><pingServerUrl>desktop</pingServerUrl></desktop>"
                      "<win8><pingServerUrl>win8</pingServerUrl></win8>"
                      "<android><pingServerUrl>android</pingServerUrl></android>"
                      "<phone_android><pingServerUrl>phone_android</pingServerUrl></phone_android>"
                      "<ios><pingServerUrl>ios</pingServerUrl></ios></c>";
    struct Case {
        const char *device, *platform, *section;
    };
    // The platform tells win8 from desktop on the same device. An Android phone has a section of
    // its own, while an iOS phone here reads the one it shares with the tablet.
    for (const Case &test :
         {Case{"desktop", "tablet", "desktop"}, Case{"desktop", "win8", "win8"},
          Case{"android-tablet", "tablet", "android"}, Case{"android-phone", "phone", "phone_android"},
          Case{"ios-tablet", "tablet", "ios"}, Case{"ios-phone", "phone", "ios"}}) {
        const PlayedDevice device(test.device);
        EXPECT_EQ(Settings(xml, test.platform)->getPingServerUrl(), test.section);
    }
    // A document with nothing but a phone_ios section is not valid, one with an ios section is. A
    // heading that is not listed counts as active.
    EXPECT_FALSE(Settings("<c><phone_ios><headings/></phone_ios></c>")->configXmlIsValid());
    const Settings other("<c><ios><headings/></ios></c>");
    EXPECT_TRUE(other->configXmlIsValid());
    EXPECT_TRUE(other->isHeadingActiveById("garage"));
}

TEST(DeviceSettings, never_give_a_timer_nonsense) {
    struct Case {
        const char *timer;
        double milliseconds;
    };
    // Minutes are the rule: 0.5 gives 30000. Just the exact word 'seconds' changes that, so 180
    // gives 180000, but 2 with a capital 'Seconds' is still two minutes, 120000. An empty,
    // negative, unreadable or absent timer falls back to 240 minutes, 14400000.
    for (const Case &test :
         {Case{"<restartTimer timeConversion='seconds'>180</restartTimer>", 180000},
          Case{"<restartTimer timeConversion='Seconds'>2</restartTimer>", 120000},
          Case{"<restartTimer>0.5</restartTimer>", 30000}, Case{"<restartTimer/>", 14400000},
          Case{"<restartTimer>-3</restartTimer>", 14400000},
          Case{"<restartTimer>soon</restartTimer>", 14400000}, Case{"<other/>", 14400000}}) {
        const QByteArray xml = QByteArray("<c><desktop>") + test.timer + "</desktop></c>";
        EXPECT_EQ(Settings(xml)->getRestartTimerPeriod(), test.milliseconds) << test.timer;
    }
}

TEST(DeviceSettings, ask_for_larger_pictures_of_the_car_on_a_large_screen) {
    struct Case {
        const char *device;
        QSize stage;
        double pixelsOnUnit;
        QSizeF outside, inside;
    };
    // 1600 units at 1.2 pixels are 1920 pixels, 1.5 times 1280, and both sizes grow by 1.5. At 2.4
    // the screen is three times as wide as the picture, but the sizes stop at double. The small
    // desktop and the phone keep the sizes they were given, the phone in spite of its 2772 pixels.
    for (const Case &test : {Case{"desktop", {1024, 768}, 1, {1280, 800}, {1024, 1024}},
                             Case{"desktop", {1600, 900}, 1.2, {1920, 1200}, {1536, 1536}},
                             Case{"desktop", {1600, 900}, 2.4, {2560, 1600}, {2048, 2048}},
                             Case{"ios-tablet", {1366, 1024}, 2, {2560, 1600}, {2048, 2048}},
                             Case{"ios-phone", {1386, 640}, 2, {1280, 800}, {1024, 1024}}}) {
        const PlayedDevice device(test.device);
        const support::Screen screen(test.stage);
        // Stage and fineness are set before the sizes, which are worked out from them when they
        // are handed over.
        MortiseAssetsManager::getInstance().init(screen.stage);
        BitmapData::setFineness(test.pixelsOnUnit);
        // The attribute stands under external alone, yet the inside pictures are expected to grow
        // with it.
        const char *scaled = "<properties><images><vistrel><external><resolution scale='true'/></external>"
                             "</vistrel></images></properties>";
        const Settings settings(
            (QByteArray("<c><desktop>") + scaled + "</desktop><ios>" + scaled + "</ios></c>"));
        settings->setExternalVisuSize({1280, 800});
        settings->setInternalVisuSize({1024, 1024});
        EXPECT_EQ(AirConfiguratorVarsSingleton::getInstance().externalImages, test.outside) << test.device;
        EXPECT_EQ(AirConfiguratorVarsSingleton::getInstance().internalImages, test.inside) << test.device;
    }
    // The fineness is shared by the whole process, so it goes back to 1 for the tests that follow.
    BitmapData::setFineness(1);
}

TEST(DeviceSettings, name_features_and_leads) {
    const Settings settings(
        "<c><desktop><headings><heading id='garage' activated='yes'/><heading id='garage' activated='no'/>"
        "<heading id='rating' activated='no'/><heading id='mouse' activated='No'/></headings><leadsgroups>"
        "<leadsgroup id='home'><lead id='try' activated='no'/><garage/><lead id='share'><item id='email'/>"
        "<item id='facebook' activated='no'/><item id='twitter' popin-width='1004px'/></lead></leadsgroup>"
        "<leadsgroup id='withconfig'><lead id='email' item-width='100'/></leadsgroup></leadsgroups>"
        "<properties><home><link></link></home></properties></desktop></c>");
    // Of two headings with the same id the first one counts. Only the exact 'no' switches a
    // heading off, so 'No' leaves mouse active, and so does an id that is not listed.
    EXPECT_TRUE(settings->isHeadingActiveById("garage"));
    EXPECT_FALSE(settings->isHeadingActiveById("rating"));
    EXPECT_TRUE(settings->isHeadingActiveById("mouse"));
    EXPECT_TRUE(settings->isHeadingActiveById("unheard of"));

    const auto home = settings->getLeadsGroupById("home");
    // The lead that is switched off is left out, which leaves two. An element without an id goes
    // by its tag name, hence "garage", and the share lead loses facebook and keeps two items.
    ASSERT_EQ(home->leads.size(), 2);
    EXPECT_EQ(home->leads[0]->id, "garage");
    EXPECT_EQ(home->leads[1]->items.size(), 2);
    // The unit is cut from '1004px'. Without a group the search also goes into the items of a lead
    // and finds the email of home first; with a group it stays in that one, and an unknown group
    // gives null.
    EXPECT_EQ(settings->getLeadById("twitter")->popinWidth, 1004);
    EXPECT_EQ(settings->getLeadById("email"), home->leads[1]->items[0]);
    EXPECT_EQ(settings->getLeadById("email", "withconfig")->itemWidth, 100);
    EXPECT_FALSE(settings->getLeadById("email", "productplan"));

    // An empty element gives an empty text and a missing one a null text, so a caller can tell
    // them apart.
    EXPECT_FALSE(settings->getHomeVo()->link.isNull());
    EXPECT_TRUE(settings->getHomeVo()->urilabel.isNull());
}

TEST(DeviceSettings, of_a_dealers_bar_lie_over_those_of_the_device) {
    // Set before the settings are built, because the dealer's section is laid over the device's
    // while the XML is read.
    AirConfiguratorVarsSingleton::getInstance().barMode = true;
    const Settings settings(
        "<c><desktop><selectLocaleTimer>3</selectLocaleTimer><restartTimer>5</restartTimer><headings>"
        "<heading id='a' activated='no'/><heading id='b' activated='no'/></headings><properties><x>1</x>"
        "<y>1</y></properties></desktop><desktop_dealer><restartTimer>60</restartTimer><headings>"
        "<heading id='b' activated='yes'/><heading id='c' activated='no'/></headings><properties><y>2</y>"
        "</properties></desktop_dealer></c>");
    // The dealer's 60 minutes replace the 5, while the locale timer, which the dealer does not
    // name, keeps its 3. Headings are merged by id: a stays off, b is switched on and c is added.
    // The two properties are texts, so "1" and "2" join to "12".
    EXPECT_EQ(settings->getRestartTimerPeriod(), 60 * 60000);
    EXPECT_EQ(settings->getLocaleTimerPeriod(), 3 * 60000);
    EXPECT_FALSE(settings->isHeadingActiveById("a"));
    EXPECT_TRUE(settings->isHeadingActiveById("b"));
    EXPECT_FALSE(settings->isHeadingActiveById("c"));
    EXPECT_EQ(settings->getProperty("x") + settings->getProperty("y"), "12");
}

TEST(Countries, give_each_device_a_locale) {
    struct Case {
        const char *language, *region, *locale;
        bool isDefault;
    };
    // The region decides: English in DE still gets de_DE, and GP is served by fr_FR. It is
    // compared with its case, so 'fr' as a region is unknown, and the language alone does not
    // help. Whatever finds no country gets en_UK and is marked as the default.
    for (const Case &test :
         {Case{"de", "DE", "de_DE", false}, Case{"fr", "GP", "fr_FR", false}, Case{"en", "US", "en_UK", true},
          Case{"en", "DE", "de_DE", false}, Case{"fr", "fr", "en_UK", true}, Case{"", "", "en_UK", true}}) {
        const auto countries = make<AirCountriesXmlManager>();
        countries->performDetection(test.language, test.region);
        EXPECT_EQ(countries->locale(), test.locale);
        EXPECT_EQ(countries->isDefaultCountry(), test.isDefault);
    }
}

TEST(ServerAddress, is_that_of_the_chosen_environment) {
    const auto base = make<AirConfigBaseXmlManager>();
    EXPECT_FALSE(base->isValid());
    base->loadConfigBaseFile("settings-core/xml/config.base.xml");
    ASSERT_TRUE(base->isValid());
    // An unknown environment gives an empty path rather than that of another one.
    EXPECT_EQ(base->getPath("no such environment"), "");
    // A new path reaches the request, the domain and the gateway's endpoint. The domain loses the
    // closing slash, and the others have a single one at the joint.
    base->updateProperty("path", "https://example.com/shop/");
    EXPECT_EQ(base->getRemoteConfigURLRequest().url, "https://example.com/shop/nexil/b2c/config.action");
    EXPECT_EQ(ConfiguratorVarsSingleton::getInstance().appDomain(), "https://example.com/shop");
    EXPECT_EQ(ConfiguratorVarsSingleton::getInstance().endpoint, "https://example.com/shop/gateway/amf");
}

TEST(ServerAddress, of_a_locale_is_the_general_one) {
    const auto base = make<AirConfigBaseXmlManager>();
    base->loadConfigBaseFile("settings-core/xml/config.base.xml");
    base->updateProperty("path", "https://example.com/");
    base->overlayConfigBaseFile("settings-core/xml/de_DE/config.base.xml"); // there is none
    // The locale's file adds its parameter to the request but leaves the path that was set before
    // it, and the absent file before it does no harm to what was loaded.
    base->overlayConfigBaseFile("settings-core/xml/fr_BE/config.base.xml");
    EXPECT_TRUE(base->isValid());
    EXPECT_EQ(base->getRemoteConfigURLRequest().url,
              "https://example.com/nexil/b2c/config.action?locale=fr_BE");
}

TEST(ScreenDensity, of_a_phones_layout_has_five_classes) {
    // On a phone's layout each bound belongs to the class above it: 479 is still mdpi, 480 is
    // hdpi.
    for (const auto &[width, qualifier] :
         std::initializer_list<std::pair<int, const char *>>{{479, "mdpi"},
                                                             {480, "hdpi"},
                                                             {640, "xhdpi"},
                                                             {960, "xxhdpi"},
                                                             {1279, "xxhdpi"},
                                                             {1280, "xxxhdpi"}})
        EXPECT_EQ(AirScreenHelper::getScreenDensityQualifier(width, true), qualifier);
}

TEST(ScreenDensity, counts_on_android_alone) {
    // No device is played yet, so even a width of 4000 stays mdpi. On Android the bounds belong to
    // the class below: 1792 is the last mdpi and 2432 the last hdpi.
    EXPECT_EQ(AirScreenHelper::getScreenDensityQualifier(4000), "mdpi");
    const PlayedDevice android("android-tablet");
    for (const auto &[width, qualifier] : std::initializer_list<std::pair<int, const char *>>{
             {1792, "mdpi"}, {1793, "hdpi"}, {2432, "hdpi"}, {2433, "xhdpi"}})
        EXPECT_EQ(AirScreenHelper::getScreenDensityQualifier(width), qualifier);
}
