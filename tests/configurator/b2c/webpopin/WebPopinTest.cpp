/*
 * Drives the popin that shows web pages inside the configurator, with real clicks, keys and
 * scripts against a canned server. Each test runs one visit: start() brings up home, open() puts
 * up a popin and counts the pages it loads, and nextPage() waits for that count and sets it back,
 * so a navigation is followed by nextPage() before the page is asked about. The page is a native
 * window, and isLive() tells whether it is there or has given way to a box above it.
 */
#include "visit/PageVisit.h"

#include <QClipboard>
#include <QGuiApplication>

#include "configurator/air/component/form/AirDesktopTextInput.h"
#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/popin/AirNativeAlert.h"
#include "configurator/b2c/webpopin/OpenPopinWebViewCommand.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "platform/net/CannedServer.h"
#include "support/SystemOpener.h"
#include "support/WebPages.h"

namespace {

class WebPopinTest : public testing::Test {
protected:
    void start(const VisitOptions &options = {}) {
        visit = make<PageVisit>(options);
        visit->start();
        ASSERT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    }
    // The engine library is set on the class, not on a visit, so a test that names another path
    // must not leave it to the next.
    void TearDown() override { WebView::setEngineLibrary({}); }

    // A leading slash means a page of the canned server; anything else, even an empty text, is
    // passed on as it is. The popin just opened is the last one found.
    void open(const QString &address, const std::optional<IPopinContentWebView::Parameters> &query = {}) {
        const QString url = address.startsWith(u'/') ? visit->server.address() + address : address;
        visit->context->commands().execute<OpenPopinWebViewCommand>(
            make<PopinWebViewEvent>(PopinWebViewEvent::OPEN_POPIN_WEBVIEW, url, query));
        content = visit->findAll<PopinContentWebView>().last();
        content->webView()->loaded.add(Handler{visit, [this] { ++loads; }});
    }
    // Several loads since the last call count as one, as the exchange puts back zero whatever the
    // number. After a timeout the && stops before it.
    bool nextPage() {
        return visit->waitFor([this] { return loads > 0; }) && std::exchange(loads, 0);
    }
    QVariant ask(const QString &script) { return visit->ask(script); }
    bool holds(const QString &condition) { return visit->holds(condition); }

    // By a real click: some things a page may only do when the visitor asks.
    void follow(const QString &link, const QString &target = "_self") {
        // The link covers the whole page, so that a click cannot miss it. Both values go into one
        // arg() call, which fills the markers in a single pass: with chained calls the %2 in a
        // link such as tel:%2B33 would be taken for the second marker.
        ask(u"document.body.innerHTML = `<a href=\"%1\" target=%2 style='position: fixed; inset: 0'></a>`"_s
                .arg(link, target));
        ASSERT_TRUE(visit->isDrawn());
        visit->click("a");
    }

    QWindow *nativeView() { return visit->nativeView(); }
    bool isLive(bool live = true) {
        return visit->waitFor([&] { return (nativeView() != nullptr) == live; });
    }
    bool reads(const QString &words) { return visit->reads(words); }
    void press(const QString &label) { ASSERT_TRUE(visit->press(label)); }

    SystemOpener system;
    Ref<PageVisit> visit;
    Ref<PopinContentWebView> content;
    int loads = 0;
};

} // namespace

TEST_F(WebPopinTest, AVisitorTypesIntoAFormAndTheNextOneFindsNothingOfIt) {
    start();
    open("/leads/try", {{{"modelKey", "MIREN"}, {"from", "a&b"}}});
    ASSERT_TRUE(nextPage() && isLive());
    // The parameters come in the order of their keys, not as given, and the & inside the value is
    // written %26, or it would begin a third parameter.
    EXPECT_EQ(ask("location.search").toString(), "?from=a%26b&modelKey=MIREN");
    EXPECT_EQ(nativeView()->geometry(), QRect(content->localToGlobal({0, 42}).toPoint(), QSize(950, 488)));

    int signsOfLife = 0;
    // What is typed into the native view must reach the stage as a mouse move. The press and the
    // release of one Z make one such move, not two.
    visit->screen.stage->addEventListener(MouseEvent::MOUSE_MOVE, Handler{content, [&] { ++signsOfLife; }});
    visit->window->surface().requestActivate(); // at each click, by a window manager that knows no other
    ask("document.forms[0].email.value = 'ada@example.org'; document.forms[0].elements.name.focus();"
        "document.cookie = 'who=ada'; localStorage.who = 'ada'");
    ASSERT_TRUE(holds("document.hasFocus()"));
    for (const auto type : {QEvent::KeyPress, QEvent::KeyRelease}) {
        QKeyEvent key(type, Qt::Key_Z, Qt::ShiftModifier, "Z");
        QCoreApplication::sendEvent(nativeView(), &key);
    }
    ASSERT_TRUE(holds("document.forms[0].elements.name.value == 'Z'"));
    EXPECT_EQ(signsOfLife, 1) << "typing holds off the restart";
    ask("document.forms[0].submit()");
    ASSERT_TRUE(nextPage());
    EXPECT_EQ(visit->server.testDrives().value(0).name, "Z");
    visit->tap(content->refreshBtn());
    ASSERT_TRUE(nextPage());
    visit->tap(content->historyBackBtn());
    ASSERT_TRUE(nextPage());
    EXPECT_EQ(ask("location.pathname + document.cookie").toString(), "/leads/trywho=ada");

    // Looks for the native view right after the key, without waiting, so the popin has to close
    // while the event is handled.
    const auto isLeftByEscape = [&](const char *clicked) {
        visit->click(clicked);
        QKeyEvent escape(QEvent::KeyPress, Qt::Key_Escape, {});
        QCoreApplication::sendEvent(nativeView(), &escape);
        return !nativeView();
    };
    ask("document.forms[0].reset()"); // the page came back as it was left
    ASSERT_TRUE(visit->fill("email", "a") && visit->isDrawn());
    EXPECT_FALSE(isLeftByEscape("h1")) << "what was written is not thrown away";
    visit->tap(content->refreshBtn());
    ASSERT_TRUE(nextPage() && isLive());
    EXPECT_TRUE(isLeftByEscape("h1"));
    open("/leads/try");
    ASSERT_TRUE(nextPage());
    // An empty cookie, a storage length of 0 and an empty field join to "0". Anything left by the
    // first popin would change that text.
    EXPECT_EQ(ask("document.cookie + localStorage.length + document.forms[0].elements.name.value").toString(),
              "0");
}

TEST_F(WebPopinTest, ThePageFollowsTheWindowAndIsAPictureUnderWhatLiesAbove) {
    start();
    open("/leads/dealers");
    ASSERT_TRUE(nextPage() && isLive());
    const QRect place = nativeView()->geometry();
    visit->window->surface().resize(712, 384); // half the size, with margins of 100
    // The smaller ratio rules: 384 / 768 is 0.5, while 712 / 1024 is about 0.7. The stage becomes
    // 512 wide, which leaves 100 on each side, and the page 950 / 2 = 475, scaled and not laid out
    // anew.
    ASSERT_TRUE(visit->waitFor([&] { return nativeView() && nativeView()->width() == 475; }));
    EXPECT_NEAR(nativeView()->x(), 100 + place.x() / 2.0, 1);
    EXPECT_TRUE(holds("innerWidth == 950"));
    visit->window->surface().resize(1024, 768);

    ask("document.body.style.background = 'red'");
    // Pure red gives 255 - 0 = 255 and any grey gives 0, so a value above 10 still tells the red
    // page under a dark veil.
    const auto redness = [&] {
        const QRgb pixel = visit->screen.paintedAnew().pixel(place.topLeft() + QPoint(20, 200));
        return qRed(pixel) - qGreen(pixel);
    };
    ASSERT_TRUE(visit->waitFor([&] { return redness() == 255; }));
    content->webView()->runScript("host.post(confirm('Leave <b>now</b>?'))");
    QString posted;
    // Listening after the script was sent is soon enough: confirm() holds the script until the box
    // is answered, and the post comes after it.
    content->webView()->messagePosted.add(Handler{visit, [&](const QString &text) { posted = text; }});
    ASSERT_TRUE(reads("Leave <b>now</b>?") && isLive(false));
    EXPECT_GT(redness(), 10) << "its picture, under the veil";
    press("Valider");
    EXPECT_TRUE(isLive() && visit->waitFor([&] { return posted == "true"; }));

    visit->send<PopinQuitAppEvent>(PopinQuitAppEvent::OPEN_POPIN_QUIT_APP);
    // The page loads anew under an open box, and the end of the load must not bring the native
    // view back above it. The rest leaves time for that to show.
    content->webView()->reload();
    ASSERT_TRUE(nextPage());
    visit->rest(100);
    EXPECT_FALSE(nativeView());
    press("Rester");
    EXPECT_TRUE(isLive());
    visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
    EXPECT_FALSE(nativeView());
}

TEST_F(WebPopinTest, FromALinkThatFailsTheArrowLeadsBackToThePage) {
    start();
    open("/leads/try");
    ASSERT_TRUE(nextPage() && isLive());
    follow("http://127.0.0.1:9/");
    ASSERT_TRUE(reads(ConfiguratorBundleUtil::getString(u"nexil.b2c.popinWebview.error"_s)));
    visit->tap(content->historyBackBtn());
    ASSERT_TRUE(nextPage() && isLive());
    EXPECT_EQ(ask("location.pathname").toString(), "/leads/try");
}

TEST_F(WebPopinTest, NumbersAndDocumentsGoToTheSystemAndNewWindowsStay) {
    start({.size = {1920, 1200}, .device = "android-tablet"});
    open("/leads/try");
    ASSERT_TRUE(nextPage() && isLive());
    EXPECT_NEAR(content->refreshBtn()->x(), 48 + 18, 0.01);
    EXPECT_EQ(content->height(), toInt(byHeight(530)) - 63);
    const QString site = visit->server.address(),
                  brochure = site + "/drovix/drovix.action?loadRecapAsPdf=&modelKey=MIREN";
    // Each link with what the system must get. The number keeps its encoded plus but loses its
    // encoded spaces, so %2B33%201%2023 becomes %2B33123. An address of the site that ends at a
    // number hands over the number. Documents go out under their own address, with .PDF in
    // capitals or without such an ending.
    const std::pair<QString, QString> links[] = {{"tel:'%2B33%201%2023'", "tel:%2B33123"},
                                                 {site + "/call?to=tel:0123", "tel:0123"},
                                                 {site + "/Prices.PDF", site + "/Prices.PDF"},
                                                 {brochure, brochure}};
    for (const auto &[link, handed] : links) {
        follow(link);
        ASSERT_TRUE(visit->waitFor([&] { return !system.opened.isEmpty(); })) << link.toStdString();
        EXPECT_EQ(std::exchange(system.opened, {}), QStringList{handed});
        EXPECT_EQ(ask("location.pathname").toString(), "/leads/try");
        EXPECT_TRUE(isLive());
    }

    // No second popin is needed for a new window: the load is counted on the view already open,
    // which then has the new address.
    follow("/leads/dealers", "_blank");
    ASSERT_TRUE(nextPage());
    EXPECT_EQ(ask("location.pathname").toString(), "/leads/dealers");

    QKeyEvent back(QEvent::KeyPress, Qt::Key_Back, {}); // the page has the keyboard
    QCoreApplication::sendEvent(nativeView(), &back);
    EXPECT_TRUE(visit->waitFor([&] { return !visit->find<PopinContentWebView>(); }));
}

TEST_F(WebPopinTest, WhatNothingHereOpensCanBeCopiedByHand) {
    start();
    open("/leads/try");
    ASSERT_TRUE(nextPage() && isLive());
    const QString brochure = visit->server.address() + "/Prices.pdf";
    for (const char *scheme : {"tel", "mailto", "http"}) QDesktopServices::unsetUrlHandler(scheme);
    const struct {
        // The text shown is what is worth copying: the number without tel:, the mail address
        // without its scheme and subject, but the document's link in full.
        QString link, missing, shown;
    } cases[] = {{"tel:0123", "téléphoner", "0123"},
                 {"mailto:ann@garage.cloud?subject=Hello", "Pas de messagerie", "ann@garage.cloud"},
                 {brochure, "Pas de navigateur", brochure}};
    for (const auto &[link, missing, shown] : cases) {
        follow(link);
        ASSERT_TRUE(reads(missing)) << link.toStdString();
        const auto field = visit->find<AirDesktopTextInput>()->stageText();
        EXPECT_EQ(field->text(), shown);
        EXPECT_EQ(field->caret(), 0) << "its beginning is seen";
        press("Copier");
        EXPECT_EQ(QGuiApplication::clipboard()->text(), shown);
        EXPECT_TRUE(visit->findText("Copié"));
        press("Fermer");
        EXPECT_TRUE(isLive());
    }
}

TEST_F(WebPopinTest, APageOpensOneThingForEachTapAndCannotHoldTheVisitor) {
    start();
    open("/Prices.pdf");
    EXPECT_TRUE(reads("navigateur"));
    EXPECT_EQ(std::exchange(system.opened, {}).size(), 1);
    press("Fermer");
    open("/leads/try");
    ASSERT_TRUE(nextPage() && isLive());
    // The timers at 50, 100 and 150 ms have no tap behind them, and isOver comes at 300 ms, when
    // all three have had their chance. The tap before them is spent on tel:0, so nothing else is
    // opened.
    const auto openMany = [this] {
        ask("isOver = false; setTimeout(() => isOver = true, 300);"
            "for (const number of [1, 2, 3]) setTimeout(() => location = 'tel:' + number, number * 50)");
        EXPECT_TRUE(holds("isOver"));
    };
    follow("tel:0");
    ASSERT_TRUE(visit->waitFor([&] { return !system.opened.isEmpty(); }));
    openMany();
    EXPECT_EQ(system.opened, QStringList{"tel:0"});

    // The first box offers no way out of the page; the one after it does. Closing must also end
    // the endless script, or its alert would be back within the rest that follows.
    content->webView()->runScript("while (true) alert('Stay!')");
    ASSERT_TRUE(reads("Stay!"));
    EXPECT_FALSE(visit->findText("Fermer la page"));
    press("Valider");
    press("Fermer la page");
    EXPECT_TRUE(visit->waitFor([&] { return !visit->find<PopinContentWebView>(); }));
    visit->rest(500);
    EXPECT_FALSE(visit->findText("Stay!"));
}

TEST_F(WebPopinTest, WhereADeviceIsPlayedTheMouseDragsThePage) {
    start({.device = u"android-tablet"_s});
    open("/leads/try");
    ASSERT_TRUE(nextPage() && isLive());
    // The link is taller than the window, so the drag begins and ends on it: its 100 pixels must
    // scroll the page, and the release must not count as a click.
    ask("document.body.innerHTML = `<a href='/leads/dealers' style='display: block; height: 9999px'>x</a>`");
    ASSERT_TRUE(visit->isDrawn());
    visit->mouse(QEvent::MouseButtonPress, {300, 300});
    for (const double y : {280, 240, 200}) visit->mouse(QEvent::MouseMove, {300, y});
    visit->mouse(QEvent::MouseButtonRelease, {300, 200});
    EXPECT_TRUE(holds("scrollY > 50"));
    EXPECT_EQ(ask("location.pathname").toString(), "/leads/try");
}

TEST_F(WebPopinTest, APageThatDoesNotComeSaysSo) {
    start();
    const QString sorry = "ne peut pas être affichée";
    CannedServer silent;
    bool isAsked = false;
    silent.answer = [&](const QByteArray &, const QByteArray &) { return isAsked = true, QByteArray(); };
    open(silent.url());
    ASSERT_TRUE(visit->waitFor([&] { return isAsked; }));
    EXPECT_TRUE(visit->find<AirGlobalLoader>(content));
    // Moved only once the server has been asked, so that it is a running load that outlasts the
    // patience, without a real wait.
    Clock::advance(WebView::PATIENCE);
    EXPECT_TRUE(visit->findText(sorry) && !visit->find<AirGlobalLoader>(content));
    press("Fermer");

    for (const char *address : {"file:///etc/passwd", "javascript:alert(1)", ""}) {
        open(address);
        EXPECT_TRUE(reads(sorry));
        press("Fermer");
    }
    // The refusal is used up by the first request, so the refresh gets the page.
    visit->server.faults().set("/leads/try", demo::FaultKind::Refused);
    open("/leads/try");
    ASSERT_TRUE(reads(sorry));
    visit->tap(content->refreshBtn());
    EXPECT_TRUE(nextPage() && isLive());
    EXPECT_FALSE(visit->findText(sorry));
    EXPECT_TRUE(system.opened.isEmpty());
}

TEST_F(WebPopinTest, WithoutTheEngineTheBrowserHasThePageAndBoxesStillOpen) {
    WebView::setEngineLibrary("/nowhere");
    start();
    open("https://example.org/share?text=a b");
    EXPECT_TRUE(reads("navigateur"));
    EXPECT_EQ(system.opened, QStringList{"https://example.org/share?text=a%20b"});

    bool isAccepted = false;
    visit->send<AirLayerEvent>(AirLayerEvent::SHOW_CONFIRM_ALERT, "Sure?",
                               Handler{visit, [&](bool yes) { isAccepted = yes; }});
    press("Valider");
    EXPECT_TRUE(isAccepted);
}

TEST_F(WebPopinTest, AConfirmIsAnsweredOnceToWhoeverAskedLast) {
    start();
    QStringList answers;
    const auto confirm = [&](const QString &message) {
        visit->send<AirLayerEvent>(
            AirLayerEvent::SHOW_CONFIRM_ALERT, message,
            Handler{visit, [&, message](bool yes) { answers << message + (yes ? " yes" : " no"); }});
    };
    const auto answer = [&](const QString &message, const QString &button) {
        ASSERT_TRUE(reads(message));
        press(button);
    };
    // Takes out all that has come, joined by |, so that a question answered twice would show as
    // two entries.
    const auto next = [&] {
        EXPECT_TRUE(visit->waitFor([&] { return !answers.isEmpty(); }));
        return std::exchange(answers, {}).join('|');
    };
    // The quotes, the backslash, the %1, the end tag and the line break would each spoil the
    // message if it went unescaped into a script, markup or a format.
    const QString awkward = "It's \\ \"%1\" </script>\nsecond line";
    for (const auto &[button, said] :
         {std::pair{"Valider", " yes"}, {"Valider", " yes"}, {"Annuler", " no"}}) {
        confirm(awkward);
        answer(awkward, button);
        EXPECT_EQ(next(), awkward + said);
    }

    // The second question takes over while the first box is still up. The yes given to "First?"
    // therefore goes to the second asker, and the no given to "Second?" reaches nobody, as that
    // asker already has an answer.
    confirm("First?");
    confirm("Second?");
    answer("First?", "Valider");
    answer("Second?", "Annuler");
    EXPECT_EQ(next(), "Second? yes");

    visit->find<AirNativeAlertView>()->showAlert("Done.");
    ASSERT_TRUE(reads("Done."));
    EXPECT_FALSE(visit->findText("Annuler"));
    EXPECT_TRUE(answers.isEmpty());

    confirm("Still there?"); // it waits behind the alert, which is swept away
    visit->popIns.clear();
    visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
    answer("Still there?", "Valider");
    EXPECT_EQ(next(), "Still there? yes");
}
