#include <algorithm>
#include <optional>

#include <QAudioOutput>
#include <QMediaPlayer>
#include <QTimer>
#include <QVideoSink>

#include "mediaengine/FrameConverter.h"
#include "mediaengine/Pipeline.h"
#include "platform/media/MediaEngine.h"

using namespace Qt::StringLiterals;

namespace platform {

namespace {

constexpr int MAX_REPEATS = 4; // of a seek whose picture doesn't come

class EnginePlayer final : public QObject, public MediaEngine {
public:
    explicit EnginePlayer(MediaHost &host)
        : m_host(&host) {
        m_player.setAudioOutput(&m_sound);
        m_player.setVideoSink(&m_sink);
        m_seekPatience.setSingleShot(true);
        m_seekPatience.setInterval(2000);
        connect(&m_seekPatience, &QTimer::timeout, this, &EnginePlayer::seekTookLong);
        connect(&m_sink, &QVideoSink::videoFrameChanged, this, [this](const QVideoFrame &frame) {
            const auto shown = [this, frame, seeks = m_seeks] {
                if (seeks == m_seeks) show(frame);
            };
            QMetaObject::invokeMethod(this, shown, Qt::QueuedConnection);
        });
        connect(&m_player, &QMediaPlayer::seekableChanged, this, &EnginePlayer::catchUpOnSeek,
                Qt::QueuedConnection);
        connect(&m_player, &QMediaPlayer::mediaStatusChanged, this, &EnginePlayer::statusChanged);
        connect(&m_player, &QMediaPlayer::bufferProgressChanged, this, &EnginePlayer::buffered);
        connect(&m_player, &QMediaPlayer::errorOccurred, this, [this] { tell(MediaStatus::Failed); });
    }

    void open(const QUrl &address) override {
        // The only plug-in for it connects on this thread, and freezes the screen where no tunnel answers.
        if (address.scheme() == u"rtmpt") return tell(MediaStatus::Failed);
        m_pipeline.findDuring([&] { m_player.setSource(address); }, [this] { tell(MediaStatus::Failed); });
        m_player.play();
        waitForData();
    }

    void setPaused(bool paused) override {
        paused ? m_player.pause() : m_player.play();
        waitForData();
        tell(paused ? MediaStatus::Paused : MediaStatus::Unpaused);
    }

    // One at a time: a second seek would block the event loop, which the first needs for its picture.
    void seek(double time) override {
        const bool isSeeking = m_target.has_value();
        m_target = qRound64(time * 1000);
        if (!isSeeking) startSeek();
    }

    void setVolume(double volume) override { m_sound.setVolume(static_cast<float>(volume)); }
    double time() const override {
        return static_cast<double>(m_target.value_or(m_hasBegun ? m_player.position() : 0)) / 1000;
    }

    // The pipeline is not asked before the first picture: while it is built, it waits for the event loop.
    double duration() const override {
        return static_cast<double>(m_isOpen ? length() : m_player.duration()) / 1000;
    }
    qint64 bytesLoaded() const override { return m_isOpen ? m_pipeline.bytesLoaded() : 0; }
    qint64 bytesTotal() const override { return m_isOpen ? m_pipeline.bytesTotal() : 0; }

    void end() override {
        m_host = nullptr;
        m_sound.setMuted(true);
        m_player.disconnect(this);
        m_pipeline.stop([this] { deleteLater(); });
    }

private:
    qint64 length() const { return m_player.duration() > 0 ? m_player.duration() : m_pipeline.duration(); }

    // Data that end too soon end the film like any other. A length may be an estimate, hence the margin; and
    // during a seek the playhead doesn't say where the end was met.
    bool isCutOff() const {
        return !m_target && length() - m_player.position() > std::max<qint64>(1000, length() / 20);
    }

    void tell(MediaStatus status) {
        const auto told = [this, status] {
            if (m_host) m_host->statusChanged(status);
        };
        QMetaObject::invokeMethod(this, told, Qt::QueuedConnection);
    }

    void startSeek() {
        m_sought = *m_target;
        m_wasIgnored = !m_player.isSeekable();
        m_player.setPosition(m_sought);
        ++m_seeks;
        m_isWaiting = true;
        m_seekPatience.start();
        tell(MediaStatus::Sought);
    }

    // The player learns that it can seek only some time after the first picture, and ignores seeks till then.
    void catchUpOnSeek() {
        if (m_target && m_wasIgnored && m_player.isSeekable()) startSeek();
    }

    void endSeek() {
        if (m_target && *m_target != m_sought) return startSeek();
        m_target.reset();
        m_seekPatience.stop();
        m_repeats = 0;
    }

    // A picture that finds the event loop busy is dropped, and while paused no other follows it.
    void seekTookLong() { !isPlaying() && ++m_repeats <= MAX_REPEATS ? startSeek() : endSeek(); }

    void statusChanged(QMediaPlayer::MediaStatus status) {
        if (status == QMediaPlayer::InvalidMedia) tell(MediaStatus::Failed);
        if (status == QMediaPlayer::EndOfMedia) tell(isCutOff() ? MediaStatus::Failed : MediaStatus::Ended);
    }

    void buffered(float filled) {
        const bool isFilling = filled < 1;
        if (std::exchange(m_isFilling, isFilling) != isFilling) waitForData();
    }

    bool isPlaying() const { return m_player.playbackState() == QMediaPlayer::PlayingState; }
    bool isHeld() const { return m_isFilling && isPlaying(); }

    // Where too little has come the film would run on, and drop what comes late.
    void waitForData() {
        if (isPlaying()) m_pipeline.setHeld(m_isFilling);
        if (isHeld() && !std::exchange(m_isWaiting, true)) tell(MediaStatus::BufferEmpty);
        if (m_isOpen && !m_target) endWaiting();
    }

    void endWaiting() {
        if (isHeld()) return;
        m_hasBegun = true;
        if (std::exchange(m_isWaiting, false)) tell(MediaStatus::BufferFull);
    }

    // A picture is the one sure sign that the film goes on. Those that were overtaken meanwhile are dropped.
    void show(const QVideoFrame &frame) {
        if (!m_host || !frame.isValid() || frame != m_sink.videoFrame()) return;
        const QImage picture = m_converter.convert(frame);
        if (picture.isNull()) return;
        if (!std::exchange(m_isOpen, true)) m_host->statusChanged(MediaStatus::Opened);
        if (m_host) m_host->frameCame(picture);
        endWaiting();
        if (!m_wasIgnored) endSeek();
    }

    MediaHost *m_host;
    FrameConverter m_converter;
    Pipeline m_pipeline;
    QAudioOutput m_sound;
    QVideoSink m_sink;
    QMediaPlayer m_player;
    std::optional<qint64> m_target; // in milliseconds, until its picture has come
    qint64 m_sought = 0;            // what the player was last told
    int m_seeks = 0;                // counted, to know the pictures from before
    QTimer m_seekPatience;
    int m_repeats = 0;
    bool m_wasIgnored = false;
    bool m_isOpen = false, m_isWaiting = true;
    bool m_isFilling = false; // the buffer, since it ran low
    bool m_hasBegun = false;  // the first picture stands still until the buffer is full
};

} // namespace

extern "C" Q_DECL_EXPORT MediaEngine *createMediaEngine(MediaHost &host) {
    // Qt's other back end blocks on a stalled server, and crashes without a sound device.
    qputenv("QT_MEDIA_BACKEND", "gstreamer");
    static const bool isInstalled = Pipeline::isInstalled();
    return isInstalled ? new EnginePlayer(host) : nullptr;
}

} // namespace platform
