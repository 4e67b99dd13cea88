/*
 * Tests VideoBox and its controls without a real film or decoder. MediaStream is given a factory
 * that makes ScriptedEngine objects, which record the orders they get and report the time and
 * bytes that a test sets. Time moves through Clock::advance, so long waits cost nothing. A typical
 * test calls start(), touches the bar or the picture, and reads the result from the engine.
 */
#include <gtest/gtest.h>

#include <deque>

#include "mortise/core/video/VideoBox.h"
#include "platform/display/SymbolLibrary.h"
#include "visit/Visit.h"

namespace {

// A film of 12.7 seconds that does what it is told.
struct ScriptedEngine final : MediaEngine {
    explicit ScriptedEngine(MediaHost &host)
        : host(host) {}
    void open(const QUrl &url) override { address = url.toString(); }
    void setPaused(bool paused) override { isPaused = paused; }
    void seek(double time) override { playhead = time; }
    void setVolume(double level) override { volume = level; }
    double time() const override { return playhead; }
    double duration() const override { return 12.7; }
    qint64 bytesLoaded() const override { return loaded; }
    qint64 bytesTotal() const override { return 1200; }
    void end() override { isEnded = true; }

    // Plays the part of a film that has just opened: the status comes first, then a 640 by 360
    // picture, then a little progress. The clock moves on at the end so that the box can notice
    // the new time.
    void begin() {
        QImage frame(640, 360, QImage::Format_RGB32);
        frame.fill(Qt::red);
        host.statusChanged(MediaStatus::Opened);
        host.frameCame(frame);
        playhead = 0.04;
        Clock::advance(50);
    }

    MediaHost &host;
    QString address;
    double playhead = 0, volume = 1;
    qint64 loaded = 300;
    bool isPaused = false, isEnded = false;
};

// A deque, because adding at its end leaves references to earlier engines valid, and both the
// tests and MediaStream hold them. It owns the engines: end() merely sets a flag, which can
// therefore be read afterwards.
std::deque<ScriptedEngine> engines;

class Box : public testing::Test {
protected:
    Box() {
        engines.clear();
        MediaStream::setEngine([](MediaHost &host) -> MediaEngine * { return &engines.emplace_back(host); });
        symbols.addDrawings(SOURCE_DIR "/packaged/symbols");
        holder->addChild(box);
        visit->screen.stage->addChild(holder);
        box->setSkin(symbols.create("AirPlayerBaseSkin").as<Symbol>());
        // The controls come with the skin and are looked up through the visit, so the box must be
        // on the stage and have its skin by now.
        controls = visit->find<Controls>();
    }
    ~Box() override {
        box->dispose();
        MediaStream::setEngine(nullptr);
    }

    ScriptedEngine &start(bool autoPlay = true) {
        box->loadVideo("http://films.test/a.mp4", autoPlay);
        engines.back().begin();
        return engines.back();
    }
    void tapAt(const Ref<Symbol> &track, double share) {
        visit->screen.tap(track->localToGlobal({track->getBounds().width() * share, 28}));
    }

    const Ref<Visit> visit = make<Visit>();
    SymbolLibrary symbols;
    const Ref<Sprite> holder = make<Sprite>();
    const Ref<VideoBox> box = make<VideoBox>();
    Ref<Controls> controls;
};

} // namespace

TEST_F(Box, ScalesThePictureAboveTheBar) {
    start();
    const auto picture = visit->find<Bitmap>(visit->find<VideoPlayer>());
    // The bar takes 56 of the 396, which leaves 480 by 340 for a picture of 640 by 360. Unscaled,
    // it starts at (480 - 640) / 2 = -80 and (340 - 360) / 2 = -10. "show_all" takes the smaller
    // factor, 0.75, giving 480 by 270 and a gap of 35 above; "no_border" takes the larger, 340 /
    // 360, giving a width of 604.
    const QList<std::pair<QString, QRect>> cases{{"exact_fit", {0, 0, 480, 340}},
                                                 {"no_scale", {-80, -10, 640, 360}},
                                                 {"show_all", {0, 35, 480, 270}},
                                                 {"no_border", {-62, 0, 604, 340}}};
    for (const auto &[mode, place] : cases) {
        box->setScaleMode(mode);
        box->setSize(480, 340 + 56);
        EXPECT_EQ(QRect(picture->x(), picture->y(), qRound(picture->width()), qRound(picture->height())),
                  place)
            << mode.toStdString();
    }
    EXPECT_EQ(controls->y(), 340);
    EXPECT_NEAR(controls->width(), 480, 1);
}

TEST_F(Box, WithoutAutoPlayItHoldsItsFirstPicture) {
    const auto &film = start(false);
    EXPECT_TRUE(film.isPaused);
    EXPECT_FALSE(box->skin()->part("loader")->isVisible());
    visit->tap(box->skin()->part("startBtn"));
    EXPECT_FALSE(film.isPaused);
    EXPECT_FALSE(box->skin()->part("startBtn")->parent()->isVisible());
}

TEST_F(Box, TheBarSeeksAndSetsTheVolume) {
    const auto &film = start();
    const auto track = controls->mySeekBar()->trackBar();
    // 0.45 of 12.7 seconds is 5.7, cut to the whole second 5. Then 0.96 gives 12.2, which falls in
    // the unfinished second after 12, so the tap is ignored and the film stays at 5.
    tapAt(track, 0.45);
    EXPECT_EQ(film.playhead, 5);
    tapAt(track, 0.96);
    EXPECT_EQ(film.playhead, 5) << "the last, broken second";
    Clock::advance(200);
    EXPECT_TRUE(visit->findText("00:05") && visit->findText("00:12"));
    EXPECT_NEAR(controls->mySeekBar()->loadBar()->width(), track->width() / 4, 1);

    const auto level = controls->volumeBtn()->trackBar();
    tapAt(level, 0.6);
    visit->tap(controls->muteBtn());
    EXPECT_EQ(film.volume, 0);
    visit->tap(controls->muteBtn());
    EXPECT_NEAR(film.volume, 0.6, 0.02);
    tapAt(level, 0.96);
    EXPECT_EQ(film.volume, 1);
}

TEST_F(Box, AFilmThatStandsStillIsGivenUpUnlessItIsPaused) {
    auto &film = start();
    box->pause();
    Clock::advance(2 * MediaStream::PATIENCE);
    EXPECT_FALSE(film.isEnded);
    box->resume();
    // The playhead stays where begin() put it, so these bytes are the one sign of life. They buy a
    // single further stretch of patience; the next one brings nothing new and ends the film.
    film.loaded += 100;
    Clock::advance(MediaStream::PATIENCE + 1);
    EXPECT_FALSE(film.isEnded) << "the line is slow, not dead";
    Clock::advance(MediaStream::PATIENCE + 1);
    EXPECT_TRUE(film.isEnded);
}

TEST_F(Box, OfTwoWaysToAStreamTheFirstThatAnswersIsKept) {
    box->connect("rtmpt://media.test/live");
    box->loadVideo("launch", true);
    ASSERT_EQ(engines.size(), 2u);
    EXPECT_EQ(engines[0].address, "rtmp://media.test/live/launch");
    EXPECT_EQ(engines[1].address, "rtmpt://media.test/live/launch");
    // The second address answers first, so the engine of the first is ended although it is the one
    // listed ahead.
    engines[1].begin();
    EXPECT_TRUE(engines[0].isEnded);
    EXPECT_EQ(engines[1].volume, 1);
    EXPECT_TRUE(box->isPlaying());

    box->close();
    box->selectPlayer();
    EXPECT_THROW(box->connect("media.test"), Error);
}

TEST_F(Box, GoesIntoFullScreenAndBack) {
    // The raw string needs a delimiter of its own because the drawing contains a bracket followed
    // by a quote, which would end a plain one.
    const auto drawing = QByteArray(R"svg(<svg xmlns="http://www.w3.org/2000/svg"><g id="player">
        <g id="control" transform="translate(10,0)"><g id="fullscreenBtn"><rect width="40" height="40"/></g></g>
        </g></svg>)svg");
    demo::HttpServer site([&](const demo::HttpRequest &, const demo::HttpReply &reply) {
        reply({200, "image/svg+xml", drawing});
    });
    ASSERT_TRUE(site.listen(0));
    box->close();
    box->setSkinUrl(QString("http://127.0.0.1:%1/skin.svg").arg(site.port()));
    ASSERT_TRUE(visit->waitFor([&] { return bool(box->skin()); }));
    box->setX(30);
    // The new skin brings its own controls; those found in the constructor belong to the old one.
    controls = visit->find<Controls>();

    visit->tap(controls->fullscreenBtn());
    EXPECT_EQ(box->parent(), visit->screen.stage);
    EXPECT_EQ(box->width(), 1024);
    EXPECT_EQ(controls->y(), 768 - 40 - 10);
    visit->screen.stage->dispatch<KeyboardEvent>(KeyboardEvent::KEY_DOWN, Qt::Key_Escape, QString());
    EXPECT_EQ(box->parent(), holder);
    EXPECT_EQ(QRectF(box->x(), box->y(), box->width(), box->height()), QRectF(30, 0, 640, 344));
}

TEST_F(Box, AFingerThatLeavesTheBarGoesOnWithTheFilm) {
    const auto &film = start();
    box->setSize(480, 340 + 56);
    const auto track = controls->mySeekBar()->trackBar();
    const QPointF from = track->localToGlobal({track->getBounds().width() * 0.2, 28});
    visit->screen.drag(from, from + QPointF(100, -150));
    visit->screen.frames(2);
    EXPECT_FALSE(film.isPaused);
    visit->screen.tap(from + QPointF(100, -150)); // which is what pauses it
    EXPECT_TRUE(film.isPaused);
}
