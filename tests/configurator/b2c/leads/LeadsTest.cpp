/*
 * Plays whole visits against a demo server and checks where a lead ends up: in a page inside a
 * pop-in, in an address handed to the system, in the photo album or at the dealer. The fixture
 * starts a visit and presses buttons by their French words; chosen leads can also be sent straight
 * as events. Most leads need the shared link of the configured car, which is fetched from the
 * server and cached, so many tests empty that cache, hold the answer back or make it fail. A visit
 * has to be started before any helper is used.
 */
#include "visit/PageVisit.h"

#include <QUrlQuery>

#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/popin/AirPopInCoreView.h"
#include "configurator/air/visualization/VistrelUrlManager.h"
#include "configurator/b2c/footer/LeadCommands.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "configurator/b2c/home/B2CHomeView.h"
#include "configurator/b2c/leads/ShareNetworkCommands.h"
#include "configurator/b2c/leads/UrlLeadUtils.h"
#include "configurator/b2c/webpopin/OpenPopinWebViewCommand.h"
#include "configurator/common/core/model/PriceHelper.h"
#include "platform/device/PhotoAlbum.h"

#include "support/SystemOpener.h"
#include "support/WebPages.h"
#include "visit/Staff.h"
#include "visit/Statistics.h"

namespace {

using Step = AirModuleOrigin;

// Notes what the pop-in is asked to show, and loads nothing.
struct NotedPage : MortiseSprite, IPopinContentWebView {
    // The second number and the parameters stay unnamed because the tests compare nothing but
    // width and address.
    void init(int width, int, const QString &address, const std::optional<Parameters> &) override {
        this->pageWidth = width;
        this->address = address;
    }
    void display() override {}
    void close() override {}
    QString address;
    int pageWidth = 0;
};

struct Leads : testing::Test {
    // The ASSERT leaves this function and not the test that called it, so after a failed start the
    // test still runs on and may report more failures than the first.
    void start(const VisitOptions &options, Step first) {
        visit = make<PageVisit>(options);
        visit->start();
        ASSERT_TRUE(visit->shows(first));
        visit->rest(600);
    }
    void open(const QString &model = u"ARDISE"_s, const QString &device = u"desktop"_s) {
        start({.device = device, .module = "options", .model = model}, Step::B2C_OPTIONS);
    }
    // Prints the words that could not be pressed, as the line number of a failure in here is the
    // same for all callers.
    void press(const QString &words) { ASSERT_TRUE(visit->press(words)) << qPrintable(words); }
    void share(const QString &way) {
        press("Partager");
        press(way);
    }
    // The class is set on the shared factory before the lead is chosen, so that the page built for
    // it is a NotedPage. Pop-ins are closed first, or find could return the page of the lead
    // before. The returned Ref keeps its notes readable after a later call has closed that page.
    Ref<NotedPage> pageOf(const QString &id) {
        MortiseFactory::getInstance().setClass<IPopinContentWebView, NotedPage>();
        visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
        visit->send<LeadChosenEvent>(id);
        EXPECT_TRUE(visit->waitFor([&] { return bool(visit->find<NotedPage>()); })) << qPrintable(id);
        return visit->find<NotedPage>();
    }
    // Takes the list and leaves an empty one, so that the next call waits for a new address
    // instead of reading the old one again. If nothing came in time, value(0) gives an empty
    // string and the caller an empty QUrl. Further addresses in the list are dropped.
    QUrl handedOut() {
        EXPECT_TRUE(visit->waitFor([&] { return !system.opened.isEmpty(); }));
        return QUrl(std::exchange(system.opened, {}).value(0));
    }
    // Decodes fully, so that expectations can be written as plain text: a%26b in the address is
    // compared as a&b. A key that is absent gives an empty string.
    static QString value(const QUrl &address, const QString &key) {
        return QUrlQuery(address).queryItemValue(key, QUrl::FullyDecoded);
    }
    // Reads the cached answer without a null check: call it once a lead has fetched the link, and
    // not while a test has set the cache to null.
    QString link() { return visit->get<SharedURICacheModel>()->dSharedConfigurationUri->configurationUri; }
    // A set, because two configurations are the same car whatever the order of their codes in the
    // line.
    QSet<QString> codes() {
        const QStringList line = visit->core().currentVCD->vcdLine->vcdLine.split('/');
        return {line.begin(), line.end()};
    }
    double price() { return PriceHelper::getPriceValue(visit->core().currentVCD->VCDPrice->price); }
    // QDir sorts by name unless told otherwise, so last() is the newest photo as long as the file
    // names rise with time. A file that cannot be read as an image still counts, as a null QImage.
    QList<QImage> album() {
        QList<QImage> photos;
        for (const auto &file : QDir(PhotoAlbum::folder()).entryInfoList(QDir::Files))
            photos << QImage(file.filePath());
        return photos;
    }

    // Declared before the visit and therefore destroyed after it, so that an address handed out
    // while the visit ends still finds its opener.
    SystemOpener system;
    Ref<PageVisit> visit;
};

} // namespace

TEST_F(Leads, ATestDriveTypedIntoThePageReachesTheMakerWithTheVisitorsCar) {
    open();
    ASSERT_TRUE(visit->choose("ALARM"));
    press("Réserver un essai");
    ASSERT_TRUE(visit->showsPage("/leads/try"));
    // A tap beside closes the dealer's form further down; a web page with a form must survive it.
    visit->screen.tapBeside({5, 5});
    visit->rest(500);
    ASSERT_TRUE(visit->nativeView()) << "a tap beside it closes nothing";
    ASSERT_TRUE(visit->fill("name", "Ada Martin") && visit->fill("email", "ada@example.org"));
    visit->click("button");
    ASSERT_TRUE(visit->showsPage("/leads/thanks"));

    ASSERT_EQ(visit->server.testDrives().size(), 1);
    const auto drive = visit->server.testDrives().first();
    EXPECT_EQ(drive.name + '|' + drive.email, "Ada Martin|ada@example.org");
    // The maker gets the very link that is cached for sharing, which names the model and the
    // chosen option.
    EXPECT_EQ(drive.car, link());
    EXPECT_TRUE(drive.car.contains("/ARDISE/") && drive.car.contains("ALARM")) << qPrintable(drive.car);
    press("Fermer");
    EXPECT_FALSE(visit->find<AirPopInCoreView>() || visit->nativeView());
    // The whole test drive stays inside the application: nothing may have gone to the system's
    // browser or mail.
    EXPECT_EQ(system.opened, QStringList());
}

TEST_F(Leads, AFormThatWasLeftIsGoneForTheNextVisitor) {
    const auto typeAndWalkAway = [&] {
        press("un essai");
        ASSERT_TRUE(visit->showsPage("/leads/try"));
        // On the second walk this is the real check: a web view kept from the first would still
        // hold the name that was typed there.
        EXPECT_EQ(visit->ask("document.forms[0].elements.name.value").toString(), "");
        ASSERT_TRUE(visit->fill("name", "Ada"));
        // The reset comes while the form is open, with no press on its close button, as when a
        // visitor simply leaves.
        visit->context->bus().dispatch<AirApplicationEvent>(AirApplicationEvent::RESET_APPLICATION);
        visit->rest(1000);
        // Looks for the web content and not for any pop-in, because the second reset, with a car
        // configured, brings up a pop-in of its own.
        ASSERT_FALSE(visit->find<PopinContentWebView>() || visit->nativeView());
    };
    start({}, Step::B2C_HOME);
    // Without this wrapper a failed ASSERT would end the lambda alone, and the rest of the test
    // would start from an unknown screen.
    ASSERT_NO_FATAL_FAILURE(typeAndWalkAway());

    ASSERT_TRUE(visit->openModel("MIREN") && visit->choose("LAGON") && visit->goTo(Step::B2C_OPTIONS));
    visit->rest(1000);
    typeAndWalkAway();
    EXPECT_TRUE(visit->findText("est au garage")) << "the restart's own pop-in stays";
}

TEST_F(Leads, AChoiceOnItsWayIsInTheLinkAndARefusedLinkCanBeAskedAgain) {
    open();
    // The fault is not cleared before the mail below, which needs a link: the test counts on this
    // first request having used it up.
    visit->server.faults().set("getSharedConfigurationUri", demo::FaultKind::Exception);
    visit->send<LeadChosenEvent>("try");
    press("Fermer");
    EXPECT_FALSE(visit->find<AirPopInCoreView>());

    // Slows the answer to the choice, so that sharing is asked for while the option is still on
    // its way. A link requested at once would describe the car without it.
    visit->server.faults().set("selectData", demo::FaultKind::Slow);
    const auto alarm = make<DCriterion>();
    alarm->code = "ALARM";
    visit->send<CriterionEvent>(CriterionEvent::ADD_CRITERION_EVENT, alarm);
    share("e-mail");
    const QString body = value(handedOut(), "body");
    // Both halves matter: the link must contain the late option, and the mail must carry that link
    // and not an earlier one.
    EXPECT_TRUE(link().contains("ALARM") && body.contains(link())) << qPrintable(body);
}

TEST_F(Leads, NothingIsSharedWithoutItsLinkWhichIsThenAskedForAgain) {
    open();
    // Counts the answers so that the first alone is spoilt: answers++ yields 0, the link is
    // cleared; the next time it yields 1 and the link stays. This is a successful answer with an
    // empty link, unlike the exception in the test before.
    int answers = 0;
    visit->server.alter<DSharedConfigurationUri>("getSharedConfigurationUri", [&](auto &answer) {
        if (!answers++) answer.configurationUri.clear();
    });
    share("e-mail");
    EXPECT_TRUE(system.opened.isEmpty());
    press("Fermer");
    // An empty link must not be kept as if it were a cached one, or this second try would fail
    // like the first.
    share("e-mail");
    EXPECT_TRUE(value(handedOut(), "body").contains(link()));
}

TEST_F(Leads, TheLinkInTheMailGivesTheSameCarAtTheSamePrice) {
    open();
    const double plainPrice = price();
    ASSERT_TRUE(visit->choose("ALARM"));
    const double sharedPrice = price();
    // Makes sure that the option costs something; otherwise the equal prices at the end would
    // prove nothing about it.
    ASSERT_GT(sharedPrice, plainPrice);
    const QSet<QString> sharedCodes = codes();
    share("e-mail");
    const QUrl mail = handedOut();
    // The path is empty because the mail has no recipient yet: the visitor fills that in.
    EXPECT_EQ(mail.scheme() + ':' + mail.path(), "mailto:");
    EXPECT_EQ(value(mail, "subject"), "Ardise - " + visit->core().currentVCD->versionName);
    // The mail holds two addresses, in this order: the link to the car, then its brochure, which
    // in turn carries the first one as INT_URI.
    const QStringList addresses = value(mail, "body").split('\n').filter("http://");
    ASSERT_EQ(addresses.size(), 2);

    press("Brochure");
    press("Ma brochure");
    const QUrl brochure = handedOut();
    EXPECT_EQ(brochure, QUrl(addresses[1]));
    EXPECT_EQ(value(brochure, "INT_URI"), addresses[0]);
    EXPECT_TRUE(QUrlQuery(brochure).allQueryItemValues("selectedCriteria").contains("ALARM"));

    // Ends the old visit before the new one is built. Assigning over it would build the new one
    // first, and both would exist for a while.
    visit = nullptr;
    // The link goes in as a start argument, as when it is opened from the mail, and leads straight
    // to the visualization instead of home.
    start({.arguments = {"corvane:?confuri=" + addresses[0], "open"}}, Step::VISUALIZATION);
    EXPECT_EQ(codes(), sharedCodes);
    EXPECT_EQ(price(), sharedPrice);
    EXPECT_TRUE(visit->findText(PriceHelper::getFormatedPrice(sharedPrice), visit->footer()));
}

TEST_F(Leads, AnElectricCarHasItsOwnPagesAndHomeSpeaksOfTheSuggestedCar) {
    // The origin mixes an encoded blank with a raw # and <. In the page's address it must read
    // a%20b%23%3C: what was encoded stays as it is, the rest is encoded once.
    start({.arguments = {"corvane:?origin=a%20b#<", "open"}}, Step::B2C_HOME);
    ASSERT_TRUE(visit->openModel("MIRENELVO"));
    const auto config = visit->get<AirConfigXmlManager>();
    // The lead exists once for home and once for a configured car. Both get the same id and
    // addresses, so that the differences below come from the place and the car.
    for (const char *group : {"home", "withconfig"}) {
        const auto lead = config->getLeadById("try", group);
        lead->id = "my_custom_link_2";
        lead->url = "http://plain/{modelKey}/{modelSemiClair}?{uri}";
        lead->urlElvo = "http://electric/{modelKey}/{origin}?{uri}";
        lead->popinWidth = 0;
        lead->popinWidthElvo = 600;
    }
    auto page = pageOf("my_custom_link_2");
    EXPECT_EQ(page->address, "http://electric/MIRENELVO/a%20b%23%3C?" + link());
    EXPECT_EQ(page->pageWidth, 600);
    // A car without lead parameters and one with empty ones must both give the address found
    // before.
    for (const auto &nothing : {Ref<DLeadParameters>(), make<DLeadParameters>()}) {
        visit->core().initConfiguration()->vcd->leadParameters = nothing;
        EXPECT_EQ(pageOf("my_custom_link_2")->address, page->address);
    }
    EXPECT_TRUE(pageOf("brochure_model")->address.contains("/leads/brochure?modelKey=MIRENELVO"));

    ASSERT_TRUE(visit->goTo(Step::B2C_HOME));
    const auto &home = *config->getHomeVo();
    page = pageOf("my_custom_link_2");
    // Back home the suggested car counts, not the electric one configured before, so the plain
    // address is used. {modelSemiClair} has no value here and is left standing.
    EXPECT_EQ(page->address, "http://plain/" + home.modelKey + "/{modelSemiClair}?" + home.uri);
    // The configured width is 0, which falls back to 950.
    EXPECT_EQ(page->pageWidth, 950);
    // A width beyond the screen must be cut down to that of the stage.
    config->getLeadById("my_custom_link_2", "home")->popinWidth = 2000000000;
    EXPECT_EQ(pageOf("my_custom_link_2")->pageWidth, visit->screen.stage->stageWidth());
    visit->send<LeadChosenEvent>("email");
    const QString body = value(handedOut(), "body");
    // The link of the configured car is still cached at this point, but a mail sent from home must
    // speak of the suggested car.
    EXPECT_TRUE(body.contains(home.uri) && !body.contains(link())) << qPrintable(body);
}

TEST_F(Leads, HomeShowsThePageOfACarThatHasNoLink) {
    start({}, Step::B2C_HOME);
    ASSERT_TRUE(visit->waitFor([&] { return bool(visit->findText("un essai")); }));
    const auto home = visit->get<AirConfigXmlManager>()->getHomeVo();
    // With no link to a configuration, the button of the suggested car has to open its page
    // instead.
    home->uri.clear();
    home->link = visit->server.address() + "/leads/dealers";
    visit->find<B2CHomeView>()->configButtonClickedSignal().dispatch();
    ASSERT_TRUE(visit->showsPage("/leads/dealers"));
    int closings = 0;
    visit->context->moduleBus().addEventListener(PopinWebViewEvent::CLOSE_POPIN_WEBVIEW,
                                                 Handler{visit, [&] { ++closings; }});
    press("Fermer");
    // One press must close once: whoever listens for the closing would otherwise react twice.
    EXPECT_EQ(closings, 1);

    // A lead without an address is answered with a message; it neither opens an empty page nor
    // goes to the system.
    visit->get<AirConfigXmlManager>()->getLeadById("try", "home")->url.clear();
    press("un essai");
    EXPECT_TRUE(visit->reads("ne peut pas être affichée"));
    EXPECT_EQ(system.opened, QStringList());
}

TEST_F(Leads, TheNetworksGetTheLinkAsTheirPagesWantIt) {
    open();
    Statistics statistics;
    const QUrl facebook(pageOf("facebook")->address);
    const QString encodedLink = QUrl::toPercentEncoding(link());
    EXPECT_EQ(facebook.path(), "/social/sharer/sharer.php");
    // value() decodes one time, so equality shows that the link was encoded exactly once.
    EXPECT_EQ(value(facebook, "p[url]"), link());
    EXPECT_TRUE(value(facebook, "p[title]").startsWith("Ardise - "));
    EXPECT_TRUE(value(facebook, "p[images][0]").contains("width=204"));
    // %3F%20 is a question mark and a blank: the message ends with them and the encoded link.
    EXPECT_TRUE(pageOf("twitter")->address.endsWith("%3F%20" + encodedLink));
    visit->send<LeadChosenEvent>("email");
    // Called for its side effects: it waits for the mail and empties the list.
    handedOut();
    visit->send<LeadChosenEvent>("photo");
    ASSERT_TRUE(visit->reads("est dans le dossier"));
    // The leads were chosen as facebook, twitter, email, photo, but the names come back in
    // alphabetical order. This checks which events were counted and how often, not their order.
    EXPECT_EQ(statistics.events().filter("Share/").join(' '),
              "Share/email/ Share/facebook/ Share/photo/ Share/twitter/");

    visit = nullptr;
    start({.size = {1280, 720}, .device = "android-phone", .module = "options", .model = "ARDISE"},
          Step::B2C_OPTIONS);
    const auto page = pageOf("facebook");
    // On a phone the network gets another page, with the link as its one parameter u, and the
    // pop-in is as wide as the screen.
    EXPECT_TRUE(page->address.endsWith("/sharer.php?u=" + QUrl::toPercentEncoding(link())));
    EXPECT_EQ(page->pageWidth, 1280);
}

TEST_F(Leads, ALinkThatComesAfterTheVisitorHasLeftOpensOnlyWhatHeHasAskedForSince) {
    open();
    for (const Step next : {Step::VISUALIZATION, Step::B2C_HOME}) {
        // Without a cached link the lead has to ask the server, and that answer is held back until
        // the visitor has moved on.
        visit->get<SharedURICacheModel>()->dSharedConfigurationUri = nullptr;
        visit->hold("getSharedConfigurationUri");
        visit->send<LeadChosenEvent>("try");
        ASSERT_TRUE(visit->goTo(next));
        visit->send<LeadChosenEvent>("email");
        visit->release();
        // The mail was asked for at the new place and must go out; the test drive was asked for at
        // the old one and must not open.
        EXPECT_EQ(handedOut().scheme(), "mailto");
        // The pop-in is looked for once no link is awaited any more, since looking earlier could
        // miss one that was still to come.
        ASSERT_TRUE(visit->waitFor([&] { return !visit->get<SharedURICacheModel>()->isWaitingUriShared; }));
        EXPECT_FALSE(visit->find<AirPopInCoreView>());
    }
}

TEST_F(Leads, APageThatComesLateOpensOverNothingThatHasOpenedSince) {
    open();
    for (const QString lead : {"try", "email"}) { // which opens elsewhere
        visit->get<SharedURICacheModel>()->dSharedConfigurationUri = nullptr;
        visit->hold("getSharedConfigurationUri");
        visit->send<LeadChosenEvent>(lead);
        // Proves that the request has really gone out; if it had not, the pop-in below would not
        // come in between.
        ASSERT_TRUE(visit->isHeld());
        visit->send<AirPopInEvent>(AirPopInEvent::SHOW, AirPopInHelper::createPopInMessageVo("A word", "!"));
        ASSERT_TRUE(visit->release());
        // The one pop-in is the message; a page that arrives late must not be laid over it.
        EXPECT_EQ(visit->findAll<AirPopInCoreView>().size(), 1);
        visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
    }
    // The mail covers nothing on the screen, so unlike the page it is still opened.
    EXPECT_EQ(handedOut().scheme(), "mailto");
}

TEST_F(Leads, ThePhotoLandsInTheAlbumOrSaysThatItDidNot) {
    start({.size = {1280, 800}, .module = "options", .model = "MIRENELVO"}, Step::B2C_OPTIONS);
    const auto photo = [&](const QString &answer, const QString &button = "Fermer") {
        share("photo");
        EXPECT_TRUE(visit->reads(answer)) << qPrintable(answer);
        visit->rest(400);
        press(button);
    };
    photo("est dans le dossier");
    ASSERT_EQ(album().size(), 1);
    // Away from the visualization the photo is a rendered picture of fixed size, though the window
    // is 1280 by 800.
    EXPECT_EQ(album().first().size(), QSize(1024, 768));

    // The path alone is needed, as faults are set for a path on the server.
    const QString renderer = QUrl(VistrelUrlManager::getBookmarkUrl({}).url).path();
    // An error, and a page where a picture was expected, must both be told as a failure. That
    // neither left a file is shown later, when the album holds two photos and not four.
    for (const auto fault : {demo::FaultKind::Error, demo::FaultKind::Page}) {
        visit->server.faults().set(renderer, fault, 100);
        photo("Cela n’a pas fonctionné", "Retour");
    }
    visit->server.faults().clear();

    ASSERT_TRUE(visit->tapStep(Step::VISUALIZATION));
    visit->rest(1500);
    photo("est dans le dossier");
    ASSERT_EQ(album().size(), 2);
    const QImage snapshot = album().last();
    // In the visualization the photo has the size of the screen instead.
    EXPECT_EQ(snapshot.size(), QSize(1280, 800));
    // Saturation runs from 0 to 255, so less than 20 is close to grey, however light or dark the
    // pixel is.
    EXPECT_LT(snapshot.pixelColor(300, 57).hslSaturation(), 20) << "the strip about the grant";
    EXPECT_TRUE(visit->findText("Partager")) << "the frame is back";

    // Makes the path of an existing file the album's folder, so that nothing can be written into
    // it.
    PhotoAlbum::setFolder(QDir(PhotoAlbum::folder()).entryInfoList(QDir::Files).first().filePath());
    photo("pas pu être enregistrée");
}

TEST_F(Leads, TheDealerGetsTheCarOnceNameAndAddressAreGiven) {
    open();
    Statistics statistics;
    // Fields go by their position: 0 is the name, 1 the e-mail address.
    const auto fill = [&](int field, const QString &text) {
        visit->tap(visit->findAll<IAirTextInput>().at(field));
        visit->rest(100);
        Staff(visit).type(text);
    };
    // Joins the names of the messages that are showing: both give "nameemail", none gives an empty
    // string.
    const auto errors = [&] {
        return QString(visit->findText("faut votre nom") ? "name" : "") +
               (visit->findText("adresse e-mail complète") ? "email" : "");
    };
    share("mon distributeur");
    press("Valider");
    EXPECT_EQ(errors(), "nameemail");
    // The blanks around the address must not count against it, and its message goes as soon as it
    // is corrected, without another press on the button.
    fill(1, " ada@example.org ");
    EXPECT_EQ(errors(), "name");
    fill(0, "Ada");
    // After a refusal the visitor can be told that nothing has changed. After a connection that
    // was cut off nobody knows, so the text must say that it is not confirmed.
    for (const auto &[fault, told] : {std::pair(demo::FaultKind::Exception, "rien n’a changé"),
                                      std::pair(demo::FaultKind::CutOff, "Non confirmé")}) {
        visit->server.faults().set("saveNetworkShareConfiguration", fault);
        press("Valider");
        ASSERT_TRUE(visit->reads(told));
        press("Fermer");
    }
    EXPECT_FALSE(visit->findText("C’est envoyé") || visit->find<AirGlobalLoader>());
    EXPECT_EQ(visit->findAll<IAirTextInput>().at(0)->value(), "Ada") << "he need not type it again";
    visit->screen.tapBeside({5, 5});
    visit->rest(500);
    EXPECT_FALSE(visit->find<AirPopInCoreView>());

    share("mon distributeur");
    // A blank is not a name.
    fill(0, " ");
    fill(1, "a@b.fr");
    press("Valider");
    EXPECT_EQ(errors(), "name");
    fill(0, "Ada");
    visit->hold("saveNetworkShareConfiguration");
    press("Valider");
    press("Valider"); // which is neither sent nor counted
    press("Annuler");
    visit->screen.tapBeside({5, 5});
    visit->rest(500);
    EXPECT_TRUE(visit->find<IAirTextInput>()) << "the form waits for its outcome";
    EXPECT_TRUE(visit->find<AirGlobalLoader>());
    visit->release();
    EXPECT_TRUE(visit->reads("C’est envoyé"));
    EXPECT_FALSE(visit->find<AirGlobalLoader>());
    // The names come sorted, so this is a count. The three Confirm are the two failed sendings and
    // the held one: incomplete forms and the second press do not count. Cancel appears once,
    // though Annuler was pressed once and two taps fell beside the form.
    EXPECT_EQ(statistics.events().filter(QRegularExpression("^Share/")).join(' ').remove("Share/"),
              "Cancel/ Confirm/ Confirm/ Confirm/ Open/ Open/ network/ network/ network/");
    press("Valider");
    EXPECT_FALSE(visit->find<AirPopInCoreView>());

    share("mon distributeur");
    fill(0, "Ada");
    fill(1, "a@b.fr");
    visit->hold("saveNetworkShareConfiguration");
    press("Valider");
    // Takes away the form that is being sent, and a second one is opened while the answer is still
    // held.
    visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS); // as a link does
    share("mon distributeur");
    fill(0, "Zoé");
    visit->release();
    EXPECT_TRUE(visit->reads("C’est envoyé"));
    // The outcome is told, but it must not close or empty the form that the visitor is filling in
    // now.
    EXPECT_EQ(visit->find<IAirTextInput>()->value(), "Zoé") << "another form than the one that was sent";
}

TEST(LeadAddress, WhatCountsAsAnEmailAddress) {
    // Endings longer than three letters and dots before the @ are accepted.
    for (const char *good : {"a@b.fr", "ada.martin@mail.example.info", "ann@garage.cloud"})
        EXPECT_TRUE(ShareNetworkCommand::isEmailAddress(good)) << good;
    // Among the refused are an ending of one letter, a domain that starts with its dot, and a line
    // break inside the address.
    for (const char *bad : {"", "@b.fr", "a@.fr", "a@b.f", "a\n@b.fr", "ab.fr"})
        EXPECT_FALSE(ShareNetworkCommand::isEmailAddress(bad)) << bad;
}

TEST(LeadAddress, PlaceholdersAreFilledOnceAndOnlyWithAValue) {
    // The first {modelKey} becomes K and the second stays. The name is encoded, é giving %C3%A9
    // and the blank %20, while the brackets remain. The empty value leaves {modelSemiClair}
    // untouched. Origin and link go in as they are, so x%26y does not turn into x%2526y.
    EXPECT_EQ(UrlLeadUtils::replaceParameters(
                  "/t?k={modelKey}&n={modelName}&k2={modelKey}&s={modelSemiClair}&o={origin}&u={uri}", "K",
                  "Zé (2)", "http://c/?a=1", {}, "x%26y"),
              "/t?k=K&n=Z%C3%A9%20(2)&k2={modelKey}&s={modelSemiClair}&o=x%26y&u=http://c/?a=1");
}
