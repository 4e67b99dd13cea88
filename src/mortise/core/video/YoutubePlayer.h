/*
 * Declares a video player whose real work is done by a script object in a web page. Getters never
 * ask the page: they read the latest JSON readings, and each falls back to a default while there
 * are none. Orders are sent as script, and flags record what was asked for and how far the page
 * has come. An owner sets the page's address, listens for events, and then loads a video, which
 * may happen before the player is ready.
 */
#pragma once

#include <QJsonArray>
#include <QJsonObject>

#include "mortise/core/display/MortiseSprite.h"
#include "mortise/core/video/IVideoPlayer.h"
#include "mortise/core/video/YoutubeEvents.h"
#include "platform/web/WebView.h"

namespace mortise {

// Drives the video service's own player: the object `player` of a page, in a web view of its own. That page
// can do nothing to the application but post notices and readings, from which the queries are answered.
// Orders reach it only once it is ready.
class YoutubePlayer : public MortiseSprite, public virtual IVideoPlayer {
public:
    static inline QString playerAPIUrl; // of that page; whoever uses the service sets it first
    static inline QString serviceOrigin = u"http://www.youtube.com"_s; // tells an address from an id

    explicit YoutubePlayer(const QString &videoId = {}, const QString &quality = u"default"_s,
                           int width = 320, int height = 240);
    void created() override;

    void loadVideo(const QString &idOrUrl, bool autoPlay = false) override; // waits for readiness
    // This and the next three send their order at once, so before readiness it is lost; only
    // loadVideo() waits. The two that take an address leave videoId() unchanged.
    void loadById(const QString &id, double start = 0) { begin(u"loadVideoById"_s, m_videoId = id, start); }
    void cueById(const QString &id, double start = 0) { begin(u"cueVideoById"_s, m_videoId = id, start); }
    void loadByUrl(const QString &url, double start = 0) { begin(u"loadVideoByUrl"_s, url, start); }
    void cueByUrl(const QString &url, double start = 0) { begin(u"cueVideoByUrl"_s, url, start); }

    void play() override;
    void resume() override { play(); }
    void pause() override;
    // Follows the last order given here, not the state that the page reports.
    void togglePause() { m_paused ? play() : pause(); }
    void stop() override;
    void restart() override { seekAndResume(0); }
    void seekAndResume(double time);
    void seek(double time) override;
    // A share from 0 to 1: with a total of 200 s, 0.25 seeks to 50. While the total is unknown it
    // reads 0, and so the target is 0 too.
    void setPosition(double share) { seek(totalTime() * share); }
    void mute();
    void unMute();
    void setVolume(double volume) override;
    void setPlaybackQuality(const QString &quality);
    void setEnabled(bool enabled); // takes the pointer
    void setSize(double width, double height) override;
    void close() override;
    void dispose() override;

    // -1 means that there is no reading, which keeps it apart from a playhead at the very start.
    double currentTime() const override { return reading(u"getCurrentTime").toDouble(-1); }
    double totalTime() const override { return reading(u"getDuration").toDouble(); }
    uint bytesLoaded() const override { return toUint(reading(u"getVideoBytesLoaded").toDouble()); }
    uint bytesTotal() const override { return toUint(reading(u"getVideoBytesTotal").toDouble()); }
    // Brings the page's 0 to 100 down to 0 to 1. Without a reading the result is -1.
    double volume() const override { return reading(u"getVolume").toDouble(-100) / 100; }
    double videoStartBytes() const { return reading(u"getVideoStartBytes").toDouble(-1); }
    QString playbackQuality() const { return reading(u"getPlaybackQuality").toString(); }
    QStringList availableQualityLevels() const;
    QString videoUrl() const { return reading(u"getVideoUrl").toString(); }
    QString videoEmbedCode() const { return reading(u"getVideoEmbedCode").toString(); }
    bool muted() const { return reading(u"isMuted").toBool(); }
    // m_playerState outlives close(), so readiness is checked to give UNSTARTED for a closed
    // player.
    int playerState() const { return m_playerReady ? m_playerState : YoutubePlayerStateCode::UNSTARTED; }

    bool isPlaying() const override { return m_playerState == YoutubePlayerStateCode::PLAYING; }
    bool isBuffering() const { return playerState() == YoutubePlayerStateCode::BUFFERING; }
    bool isSeeking() const { return m_seeking; }
    const QString &videoId() const { return m_videoId; }
    // The factor 1.0 avoids integer division: 512 of 2048 bytes give 0.25, not 0. An unknown total
    // gives 0 instead of a division by zero.
    double progress() const { return bytesTotal() > 0 ? 1.0 * bytesLoaded() / bytesTotal() : 0; }
    bool loaded() const { return progress() == 1; }
    double position() const { return totalTime() > 0 ? currentTime() / totalTime() : 0; }
    bool paused() const { return m_paused; }
    double ratio() const { return width() / height(); }
    double width() const override { return m_size.width(); }
    double height() const override { return m_size.height(); }
    bool playerReady() const { return m_playerReady; }
    bool apiLoaded() const { return m_apiLoaded; }
    bool enabled() const { return m_enabled; }

private:
    // A missing query gives an undefined value, for which the getters' conversions return their
    // defaults.
    QJsonValue reading(QStringView query) const { return m_readings.value(query); }
    void call(const QString &operation, const QJsonArray &arguments = {});
    void begin(const QString &operation, const QString &video, double start);
    void tell(const QString &type, const QVariant &info = {}) { dispatch<YoutubePlayerEvent>(type, info); }
    void pageLoaded();
    void pageFailed();
    void noticeCame(const QString &message);
    void becameReady();
    void stateChanged(int state);
    void tick();

    const Ref<WebView> m_page = make<WebView>();
    // Replaced as a whole by each accepted notice; setVolume() alone writes a single entry.
    QJsonObject m_readings; // by query; none before readiness
    // The quality is the constructor's until the page reports a change, and is sent to the player
    // at readiness.
    QString m_videoId, m_quality;
    QSizeF m_size;
    int m_playerState = YoutubePlayerStateCode::UNSTARTED;
    double m_seekTime = -1; // the playhead when the last seek was asked for
    // m_lastTime is the playhead that tick() saw last. m_initVolume is sent at readiness, so a
    // player whose volume was never set starts silent.
    double m_lastTime = -1, m_initVolume = 0;
    // m_apiLoaded stays true after close(), unlike m_playerReady. m_enabled starts false, so the
    // page is made inert at readiness unless setEnabled(true) came before.
    bool m_apiLoaded = false, m_playerReady = false, m_enabled = false;
    // Waiting means that loadVideo() came before readiness; followed means that notices also run
    // tick().
    bool m_isLoadWaiting = false, m_autoStart = false, m_isFollowed = false;
    // m_paused holds the last order, m_started what the playhead has shown since begin().
    bool m_started = false, m_paused = false, m_seeking = false;
    // Owns the delayed page load: letting go of it cancels the load.
    Clock::CallToken m_opening;
};

} // namespace mortise
