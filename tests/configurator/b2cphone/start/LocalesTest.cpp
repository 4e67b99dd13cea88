/*
 * Checks which language and market the application speaks for: with and without a network, on
 * tablet, phone and desktop, and when the server refuses or forgets the locale. A test usually
 * stores a locale in QSettings, starts a Visit and reads texts through ConfiguratorBundleUtil. The
 * later tests load bundles by hand or send a platform status to look at one step alone. The order
 * matters in the helpers: the settings path comes first, then the stored locale, then the Visit.
 */
#include <QSettings>

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"
#include "configurator/air/locale/AirLoadingBundleService.h"
#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "configurator/common/core/remote/FeatureDelegates.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "platform/net/CannedServer.h"
#include "platform/net/PendingAnswers.h"
#include "visit/Visit.h"

namespace {

struct Locales : testing::Test {
    void SetUp() override {
        // Sends the settings to a temporary folder that goes with the test. QSettings applies a
        // path only to objects made afterwards, so this has to come before the first use.
        QSettings::setPath(QSettings::NativeFormat, QSettings::UserScope, folder.path());
    }
    void TearDown() override { QSettings().clear(); }

    // The locale is written before the Visit is made, so the application finds it as one left from
    // an earlier use.
    static Ref<Visit> deviceIn(const QString &locale, const QString &device = u"ios-tablet"_s) {
        QSettings().setValue("local", locale);
        return make<Visit>(VisitOptions{.device = device});
    }
    static QString text(const QString &key) { return ConfiguratorBundleUtil::getString(key); }
    // As far as the offer to try again, which only comes when the settings could be read.
    static bool startsOffline(const Ref<Visit> &app) {
        // The server is stopped before the start, so no request can succeed and the texts must
        // come from the device.
        app->server.stop();
        app->start();
        const QString title = u"nexil.application.popin.connection-error.title"_s;
        return app->waitFor([&] {
            Clock::advance(500); // the start rests between its tries
            return !app->popIns.empty() && app->popIns.back()->title == text(title);
        });
    }

    const QTemporaryDir folder;
};

const QString newCar = u"nexil.b2c.home.start-new"_s;

} // namespace

TEST_F(Locales, each_starts_in_its_language_without_a_network) {
    const QMap<QString, QString> cancel{
        {"da", "Annuller"}, {"de", "Abbrechen"}, {"en", "Cancel"},    {"es", "Cancelar"}, {"fr", "Annuler"},
        {"hr", "Odustani"}, {"it", "Annulla"},   {"nl", "Annuleren"}, {"pt", "Cancelar"}, {"ro", "Anulează"},
        {"ru", "Отмена"},   {"sl", "Prekliči"},  {"sv", "Avbryt"},    {"tr", "İptal"}};
    for (const char *locale : {"da_DK", "de_CH", "de_DE", "en_UK", "es_ES", "fr_BE", "fr_CH", "fr_DZ",
                               "fr_FR", "fr_LU", "fr_MA", "hr_HR", "it_CH", "it_IT", "nl_BE", "nl_NL",
                               "pt_PT", "ro_RO", "ru_RU", "sl_SI", "sv_SE", "tr_TR"}) {
        SCOPED_TRACE(locale);
        const auto app = deviceIn(locale);
        ASSERT_TRUE(startsOffline(app));
        // Only the language decides here, so the region is cut off: "de_CH" becomes "de" and
        // expects "Abbrechen".
        EXPECT_EQ(text("nexil.application.popin.controls.cancel"), cancel[QString(locale).left(2)]);
        EXPECT_TRUE(AirConfiguratorCoreModel::of(*app->get<IConfiguratorCoreModel>()).versioningEnabled);
    }
}

// The server has only the region's few texts for the first, and none for the second.
TEST_F(Locales, a_region_speaks_its_language_with_its_own_words) {
    struct Case {
        const char *locale, *newCar, *withTax;
    };
    // The last case has a language of its own that is not offered, and falls back to English for
    // the words and the tax label alike.
    for (const Case &test : {Case{"de_CH", "Neue Konfiguration", "inkl. MWST"},
                             Case{"nl_BE", "Nieuwe configuratie", "incl. btw"},
                             Case{"fi_FI", "New configuration", "incl. VAT"}}) {
        SCOPED_TRACE(test.locale);
        const auto app = deviceIn(test.locale);
        app->start();
        ASSERT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
        // The bare newCar is the key declared above the tests; test.newCar is the text expected
        // for it.
        EXPECT_EQ(text(newCar), test.newCar);
        EXPECT_TRUE(text("drovix.price.ttcLabel").endsWith(test.withTax));
    }
}

TEST_F(Locales, a_desktop_without_a_network_speaks_as_after_its_last_good_start) {
    const QTemporaryDir storage;
    const VisitOptions desktop{.storage = storage.path()};
    {
        // The block ends this Visit before the next one starts on the same folder. Only what was
        // written to storage passes from one to the other.
        const auto app = make<Visit>(desktop);
        app->start();
        ASSERT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
        ConfiguratorVarsSingleton::getInstance().locale = "sv_SE"; // as the server of that country says
        // Sent again by hand so that the application takes note of the locale changed above, as it
        // does at the end of a good start.
        app->get<ContextBus>()->dispatch<AirApplicationEvent>(AirApplicationEvent::LOAD_CONFIGURATION_FINISH);
    }
    ASSERT_TRUE(startsOffline(make<Visit>(desktop)));
    EXPECT_EQ(text("nexil.application.popin.controls.cancel"), "Avbryt");

    using Texts = AirLoadingBundleService;
    // The four steps of the choice: an exact match stays ("de", "AT"), an unknown region takes its
    // language's main one ("de", "LU" gives de_DE), English comes as en_UK, and an unknown
    // language ends there too.
    EXPECT_EQ(Texts::packagedLocale("de", "AT"), "de_AT");
    EXPECT_EQ(Texts::packagedLocale("de", "LU"), "de_DE");
    EXPECT_EQ(Texts::packagedLocale("en", "US"), "en_UK");
    EXPECT_EQ(Texts::packagedLocale("fi", "FI"), "en_UK");
}

TEST_F(Locales, tells_nobody_when_the_server_cannot_be_reminded_of_its_language) {
    const auto app = make<Visit>();
    app->start();
    ASSERT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
    const auto select = [&](const QString &type) {
        app->server.faults().set("selectLocale", demo::FaultKind::Refused);
        app->send<AirSelectLocaleEvent>(type, u"de_DE"_s);
        // Waits until the refusal has arrived. Without this, an empty list of pop-ins could merely
        // mean that nothing had happened yet.
        EXPECT_TRUE(waitForAnswersOf(app->server.address()));
    };
    select(AirSelectLocaleEvent::REFRESH_LOCALE);
    EXPECT_TRUE(app->popIns.empty());
    bool hasRange = false;
    app->context->moduleBus().addEventListener(ParseFamiliesDataEvent::PARSE_FAMILIES_REQUEST,
                                               Handler{app, [&] { hasRange = true; }});
    // So many refusals outlast repeated tries. The range has to load although the server is never
    // told the language.
    app->server.faults().set("selectLocale", demo::FaultKind::Refused, 100);
    app->get<IFamiliesModelAMFDelegate>()->loadFamiliesModelData();
    EXPECT_TRUE(app->waitFor([&] { return hasRange; })) << "nothing else fails with it";
    // Drops what is left of the hundred refusals, so that the next one is only the one that
    // select() sets.
    app->server.faults().clear();
    // The same refusal that stayed silent for a refresh is told here, with a single pop-in,
    // because somebody is waiting for the result.
    select(AirSelectLocaleEvent::SELECT_LOCALE); // the visitor's own choice
    EXPECT_EQ(app->popIns.size(), 1u);
}

// The server's own first market is another one.
TEST_F(Locales, a_price_stays_in_its_market_when_the_server_forgets) {
    const auto app = deviceIn("en_UK");
    app->server.faults().set("selectLocale", demo::FaultKind::Refused);
    app->start();
    ASSERT_TRUE(app->shows(AirModuleOrigin::B2C_HOME) && app->openModel("MIREN"));
    // Reads the price through the model at each call, since a choice changes what the model holds.
    const auto price = [&] { return app->get<IConfiguratorCoreModel>()->currentVCD->VCDPrice->price; };
    EXPECT_EQ(PriceHelper::getPriceValue(price()), 9195);
    // The server no longer knows the session's locale. The next price, 9880 against 9195 before,
    // must still be that of the British market with the option added.
    app->server.forgetSessions();
    ASSERT_TRUE(app->choose("AIRCON"));
    EXPECT_EQ(PriceHelper::getPriceValue(price()), 9880);
}

TEST_F(Locales, a_server_that_takes_none_serves_in_its_own) {
    const auto app = deviceIn("en_UK");
    // An exception is an answer from the server, unlike a connection that is refused. The visit
    // must go on to a chosen option without a single pop-in.
    app->server.faults().set("selectLocale", demo::FaultKind::Exception, 100);
    app->start();
    EXPECT_TRUE(app->shows(AirModuleOrigin::B2C_HOME) && app->openModel("MIREN") && app->choose("AIRCON"));
    EXPECT_TRUE(app->popIns.empty());
}

TEST_F(Locales, a_french_phone_has_shorter_words) {
    const auto app = deviceIn("fr_BE", "ios-phone");
    ASSERT_TRUE(startsOffline(app));
    // The phone has its own short text for this key, while the other one below keeps the common
    // French wording.
    EXPECT_EQ(text("nexil.b2c.home.start-from-existant"), "Configurer");
    EXPECT_EQ(text(newCar), "Nouvelle configuration");
}

TEST_F(Locales, the_packaged_texts_serve_whatever_the_server_calls_its_own) {
    const auto app = make<Visit>();
    app->start();
    ASSERT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
    // Neither name exists among the packaged texts. They are changed only after the start, so the
    // start itself is not disturbed.
    ConfiguratorVarsSingleton::getInstance().localesPath = "/shop/texts";
    AirConfiguratorVarsSingleton::getInstance().bundleName = "showroom";
    bool hasEnded = false;
    const Callback<> ended = Handler{app, [&] { hasEnded = true; }};
    // The same callback serves for success and failure, so the wait ends either way and the text
    // below decides.
    app->get<AirLoadingBundleService>()->loadBundle("it_IT", ended, ended);
    ASSERT_TRUE(app->waitFor([&] { return hasEnded; }));
    EXPECT_EQ(text("nexil.application.popin.controls.cancel"), "Annulla");
}

TEST_F(Locales, the_last_text_counts_unless_it_may_have_been_cut) {
    CannedServer server;
    const auto app = make<Visit>();
    app->start();
    ASSERT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
    // From here on the bundle is fetched from the canned server, whose reply each round sets anew.
    ConfiguratorVarsSingleton::getInstance().setAppDomain(server.url({}));
    for (const bool isLengthKnown : {true, false}) {
        server.answer = [&](const QByteArray &, const QByteArray &) {
            const QByteArray reply = CannedServer::reply("200 OK", "text/plain", "first=1\nlast=whole");
            // Renaming the header hides the length, so nobody can tell whether the reply is whole.
            // The line "first=1" is closed by a line break and counts; "last=whole" has none after
            // it and might be a cut text, so it is left out.
            return isLengthKnown ? reply : QByteArray(reply).replace("Content-Length", "X-Length");
        };
        bool hasEnded = false;
        const Callback<> ended = Handler{app, [&] { hasEnded = true; }};
        app->get<AirLoadingBundleService>()->loadBundle("it_IT", ended, ended);
        ASSERT_TRUE(app->waitFor([&] { return hasEnded; }));
        EXPECT_EQ(text("first"), "1");
        EXPECT_EQ(text("last"), isLengthKnown ? "whole" : ConfiguratorBundleUtil::DEFAULT_STRING);
    }
}

TEST_F(Locales, the_upgrade_is_offered_in_the_visitors_language) {
    const auto app = deviceIn("de_DE");
    app->start();
    ASSERT_TRUE(app->shows(AirModuleOrigin::B2C_HOME));
    // Stands for the server's word that a newer version exists, as the start itself brought no
    // such offer.
    app->get<ContextBus>()->dispatch<AirPlatformEvent>(AirPlatformEvent::GET_STATUS_RESULT,
                                                       PlatformStatus(PlatformStatus::COMPLIANT));
    EXPECT_TRUE(app->reads("Eine neuere Version"));
    app->rest(600);
    app->see("upgrade");
    EXPECT_TRUE(app->findText("Aktualisieren"));
    EXPECT_TRUE(app->press("Weiter"));
}
