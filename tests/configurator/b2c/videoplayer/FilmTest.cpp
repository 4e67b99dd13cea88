/*
 * Plays films through the whole application: a LAUNCH_VIDEO event opens the player over the home
 * screen, and closing, failing or leaving must give the application back. Playback runs in real
 * time, so most steps wait for a condition instead of counting on a fixed moment. Small local
 * servers supply films that are cut short, oversized or slow. The last test leaves the
 * application's player aside and drives a YoutubePlayer against a page of the test server.
 */
#include <gtest/gtest.h>

#include <QElapsedTimer>
#include <QTcpServer>
#include <QTcpSocket>
#include <QtEndian>

#include "configurator/b2c/videoplayer/AirVideoEvent.h"
#include "mortise/core/video/YoutubePlayer.h"
#include "support/WebPages.h"
#include "visit/PlanVisit.h"

namespace {

// Uses EXPECT because GoogleTest's ASSERT macros return without a value and so do not compile in a
// function that returns one.
Ref<PlanVisit> atHome() {
    const auto visit = make<PlanVisit>();
    visit->start();
    EXPECT_TRUE(visit->shows(AirModuleOrigin::B2C_HOME));
    return visit;
}

bool showsApplication(const Ref<PlanVisit> &visit) {
    return visit->get<IAirApplicationViewController>()->applicationContainerLayer()->isVisible() &&
           !visit->player()->isOpen();
}

// Fetches the film over HTTP so that tests can spoil or split it. The result is empty if nothing
// arrives before the wait ends, which is why callers assert on it first.
QByteArray bytesOfFilm(const Ref<PlanVisit> &visit) {
    QByteArray film;
    const auto loader = make<HttpLoader>();
    loader->complete.add(Handler{visit, [&](const QByteArray &bytes) { film = bytes; }});
    loader->load({visit->prepareFilm("MIREN")});
    visit->waitFor([&] { return !film.isEmpty(); });
    return film;
}

} // namespace

TEST(Film, PlaysPausesSeeksEndsAndGivesTheApplicationBack) {
    const auto visit = atHome();
    visit->send<AirVideoEvent>(AirVideoEvent::LAUNCH_VIDEO, visit->prepareFilm("MIREN"));
    const auto player = visit->player();
    ASSERT_TRUE(visit->waitFor([&] { return player->isPlaying() && player->totalTime() > 0; }));
    EXPECT_FALSE(showsApplication(visit));
    EXPECT_NEAR(player->totalTime(), 8, 0.1);
    ASSERT_TRUE(visit->waitFor([&] { return player->bytesLoaded() > 0; }));
    EXPECT_LE(player->bytesLoaded(), player->bytesTotal());

    const auto controls = visit->find<Controls>();
    visit->tap(controls->playBtn());
    EXPECT_FALSE(player->isPlaying());
    visit->rest(300);
    // Compares the drawn picture, since the time alone could change on a seek while a paused film
    // still showed its old frame.
    const auto picture = [&] { return visit->find<VideoPlayer>()->drawBitmap()->bitmapData()->image(); };
    const QImage before = picture();
    visit->screen.tap(controls->mySeekBar()->trackBar()->localToGlobal({170, 28}));
    ASSERT_TRUE(visit->waitFor([&] { return picture() != before; }));
    EXPECT_NEAR(player->currentTime(), 4, 0.2);
    visit->rest(300);
    ASSERT_TRUE(visit->waitFor([&] { return !player->skin()->part("loader")->isVisible(); }));
    visit->see("film-paused");

    visit->tap(controls->playBtn());
    EXPECT_TRUE(player->isPlaying());
    ASSERT_TRUE(visit->waitFor([&] { return !player->isPlaying(); })) << "its end";
    EXPECT_TRUE(visit->waitFor([&] { return !player->skin()->part("loader")->isVisible(); }));
    visit->see("film-ended");
    visit->screen.tap({512, 384});
    // The film stood at its end, near 8 seconds. A time below 7 shows that the tap began it anew,
    // and one above 0.2 that it is running.
    EXPECT_TRUE(visit->waitFor([&] { return player->currentTime() > 0.2 && player->currentTime() < 7; }));

    visit->tap(player->closeButton());
    EXPECT_TRUE(showsApplication(visit));
    EXPECT_TRUE(visit->popIns.empty());
}

TEST(Film, OneThatCannotBePlayedSaysSo) {
    const auto visit = atHome();
    const QString site = visit->server.address();
    for (const QString &address :
         {site + "/video/none.avi", site + "/leads/try", u"http://127.0.0.1:1/a.avi"_s,
          u"file:///etc/hostname"_s, u"rtmp://127.0.0.1/a"_s, QString()}) {
        SCOPED_TRACE(address.toStdString());
        visit->popIns.clear();
        visit->send<AirVideoEvent>(AirVideoEvent::LAUNCH_VIDEO, address);
        ASSERT_TRUE(visit->waitFor([&] { return showsApplication(visit); }));
        // Leaves time for a second message to appear, so that the count of one also proves that a
        // failure is not told twice.
        visit->rest(300);
        EXPECT_EQ(visit->popIns.size(), 1u);
        visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
    }
}

TEST(Film, OneThatBreaksOffOrClaimsToBeHugeSaysSo) {
    const auto visit = atHome();
    const QByteArray film = bytesOfFilm(visit);
    ASSERT_FALSE(film.isEmpty());
    QByteArray huge = film;
    // In an AVI file "strf" is followed by a 4-byte chunk length and the 4-byte size of the bitmap
    // header, so the width lies 4 + 4 + 4 = 12 bytes after the tag's start and the height 4 bytes
    // further on. Both are little-endian. At 12000 by 12000 a single frame would have 144 million
    // pixels.
    const qsizetype size = huge.indexOf("strf") + 12; // of its pictures
    for (const qsizetype at : {size, size + 4}) qToLittleEndian<quint32>(12000, huge.data() + at);
    for (const QByteArray &spoilt : {film.left(film.size() / 5), huge}) {
        demo::HttpServer site([&](const demo::HttpRequest &, const demo::HttpReply &reply) {
            reply({200, "video/x-msvideo", spoilt});
        });
        ASSERT_TRUE(site.listen(0));
        visit->popIns.clear();
        visit->send<AirVideoEvent>(AirVideoEvent::LAUNCH_VIDEO,
                                   u"http://127.0.0.1:%1/a.avi"_s.arg(site.port()));
        ASSERT_TRUE(visit->waitFor([&] { return !visit->popIns.empty(); }));
        EXPECT_TRUE(showsApplication(visit));
        visit->send<AirPopInEvent>(AirPopInEvent::CLOSE_ALL_POPINS);
    }
}

// Half of the film comes at once, the rest long after that half has been seen.
TEST(Film, WaitsForASlowLineShowsItAndMissesNothing) {
    const auto visit = atHome();
    const QByteArray film = bytesOfFilm(visit);
    ASSERT_FALSE(film.isEmpty());
    QTcpServer site;
    ASSERT_TRUE(site.listen(QHostAddress::LocalHost));
    QList<QTcpSocket *> line;
    // The header announces the full length but half of the body follows, so the player knows that
    // more is to come and must wait, not end. The sockets belong to the QTcpServer, which deletes
    // them with itself.
    QObject::connect(&site, &QTcpServer::newConnection, [&] {
        line << site.nextPendingConnection();
        line.last()->write("HTTP/1.1 200 OK\r\nContent-Type: video/x-msvideo\r\nContent-Length: " +
                           QByteArray::number(film.size()) + "\r\n\r\n" + film.left(film.size() / 2));
    });

    visit->send<AirVideoEvent>(AirVideoEvent::LAUNCH_VIDEO,
                               u"http://127.0.0.1:%1/a.avi"_s.arg(site.serverPort()));
    const auto player = visit->player();
    const auto isLoading = [&] { return player->skin()->part("loader")->isVisible(); };
    ASSERT_TRUE(visit->waitFor([&] { return !line.isEmpty() && isLoading() && player->totalTime() > 0; }));
    QElapsedTimer stillness;
    stillness.start();
    double seen = player->currentTime();
    // Each change of the time restarts the stopwatch, so this ends once the film has stood still
    // for 1.5 seconds. Half of an 8-second film should stop it at about 4, hence the bound of 5
    // below.
    ASSERT_TRUE(visit->waitFor([&] { // it has played what there is
        if (player->currentTime() != seen) stillness.restart();
        seen = player->currentTime();
        return stillness.elapsed() > 1500;
    }));
    EXPECT_TRUE(isLoading());
    EXPECT_LT(seen, 5);

    // Starts at the byte where left() stopped, also for an odd size: of 101 bytes, 50 went out
    // before and 51 go now.
    line.last()->write(film.mid(film.size() / 2));
    ASSERT_TRUE(visit->waitFor([&] { return !isLoading(); }));
    EXPECT_LT(player->currentTime(), seen + 0.5) << "nothing is left out";
    EXPECT_TRUE(visit->waitFor([&] { return player->currentTime() > 6; }));

    visit->tap(player->closeButton());
    EXPECT_TRUE(visit->waitFor([&] { return showsApplication(visit); }));
    EXPECT_TRUE(visit->popIns.empty());
}

TEST(Film, EndsWithTheBackKeyAndWithAChangeOfScreen) {
    const auto visit = atHome();
    const QString film = visit->prepareFilm("MIREN");
    visit->send<AirVideoEvent>(AirVideoEvent::LAUNCH_VIDEO, film);
    // Sent straight after the launch, with no wait for a picture, so closing has to work while the
    // film is still being opened. The check that follows does not wait either.
    visit->screen.stage->dispatch<KeyboardEvent>(KeyboardEvent::KEY_DOWN, Qt::Key_Back, QString());
    EXPECT_TRUE(showsApplication(visit));
    visit->send<AirVideoEvent>(AirVideoEvent::LAUNCH_VIDEO, film);
    ASSERT_TRUE(visit->goTo(AirModuleOrigin::CAR_FAMILIES_CHOOSER));
    EXPECT_TRUE(showsApplication(visit));
    EXPECT_TRUE(visit->popIns.empty());
}

TEST(ServicePlayer, DrivesThePageOfTheService) {
    const auto visit = make<Visit>();
    YoutubePlayer::playerAPIUrl = visit->server.address() + "/video/player";
    const auto player = make<YoutubePlayer>();
    QStringList told;
    // Serves two kinds of event. The cast gives null for one that is not a YoutubePlayerEvent, and
    // then the type alone is noted; otherwise the info is appended, so an error reads as its type
    // followed by its code.
    const auto note = [&](Event &event) {
        const auto *own = dynamic_cast<YoutubePlayerEvent *>(&event);
        told << event.type() + (own ? own->info.toString() : QString());
    };
    for (const QString &type :
         {YoutubePlayerEvent::API_LOADED, YoutubePlayerEvent::PLAYER_READY, YoutubePlayerEvent::STARTED,
          YoutubePlayerEvent::ERROR, PlayerVideoEvent::PLAYING, PlayerVideoEvent::PAUSED,
          PlayerVideoEvent::FINISH})
        player->addEventListener(type, Handler{visit, note});

    // Both calls come before the page is ready and have to be remembered. Until then volume()
    // answers -1; once the page has played, it gives the 0.5 set here.
    player->setVolume(0.5);
    player->loadVideo("demo");
    EXPECT_EQ(player->volume(), -1);
    ASSERT_TRUE(visit->waitFor([&] { return told.contains(PlayerVideoEvent::PAUSED); }));
    EXPECT_EQ(told, (QStringList{YoutubePlayerEvent::API_LOADED, YoutubePlayerEvent::PLAYER_READY,
                                 PlayerVideoEvent::PLAYING, YoutubePlayerEvent::STARTED,
                                 PlayerVideoEvent::PAUSED}));
    EXPECT_EQ(player->volume(), 0.5);
    EXPECT_EQ(player->totalTime(), 3);

    player->seek(2.75);
    EXPECT_TRUE(visit->waitFor([&] { return player->currentTime() == 2.75 && !player->isSeeking(); }));
    player->play();
    EXPECT_TRUE(visit->waitFor([&] { return told.last() == PlayerVideoEvent::FINISH; }));
    // Pasted unquoted into a script call, this id would close the string and the call and then
    // load "demo". The error shows that it arrived as one unknown id.
    player->loadVideo("\"]); player.loadVideoById('demo', 0); ([\"");
    EXPECT_TRUE(visit->waitFor([&] { return told.last() == YoutubePlayerEvent::ERROR + "100"; }));
    player->dispose();
    EXPECT_EQ(player->currentTime(), -1);

    // The address is shared by the whole class, so it must be set before the player that is to use
    // it is made. Here making the player is enough to get the error; no film is asked for.
    YoutubePlayer::playerAPIUrl = visit->server.address() + "/leads/try"; // a page without a player
    const auto lost = make<YoutubePlayer>();
    int code = 0;
    lost->addEventListener(YoutubePlayerErrorEvent::ERROR,
                           Handler{visit, [&](YoutubePlayerErrorEvent &event) { code = event.code; }});
    EXPECT_TRUE(visit->waitFor([&] { return code == 300; }));
    lost->dispose();
}
