/*
 * Runs the service's player inside a web page and presents it as an ordinary video player. A
 * script put into the loaded page posts JSON notices, each with a fresh set of readings; these are
 * stored, turned into events and used to answer the getters. Orders go the other way as short
 * script calls, and are dropped until the page has reported onReady. What must survive that wait
 * (size, volume, quality, pointer state and a video given to loadVideo) is kept in members and
 * sent at readiness. Closing withdraws the pending page load and forgets the readings.
 */
#include "mortise/core/video/YoutubePlayer.h"

#include <QJsonDocument>

#include "mortise/core/video/VideoEvents.h"

namespace mortise {

// Runs in the page. Each notice brings the present readings; "tick" comes when only they have changed.
static const QString BRIDGE = uR"js((() => {
    if (!window.player) return false;
    const queries = ['getCurrentTime', 'getDuration', 'getVideoBytesLoaded', 'getVideoBytesTotal', 'getVolume',
        'getVideoStartBytes', 'getPlaybackQuality', 'getAvailableQualityLevels', 'getVideoUrl',
        'getVideoEmbedCode', 'isMuted'];
    let last;
    const post = (notice, data) => {
        const readings = Object.fromEntries(queries.map(query => [query, player[query]?.()]));
        const message = JSON.stringify({notice, data, readings});
        if (notice !== 'tick' || message !== last) host.post(last = message);
    };
    post('loaded');
    for (const notice of ['onReady', 'onError', 'onStateChange', 'onPlaybackQualityChange'])
        player.addEventListener(notice, event => post(notice, event.data));
    setInterval(post, 10, 'tick');
    return true;
})())js"_s;

YoutubePlayer::YoutubePlayer(const QString &videoId, const QString &quality, int width, int height)
    : m_videoId(videoId)
    , m_quality(quality)
    , m_size(width, height) {}

void YoutubePlayer::created() {
    m_page->setSize(m_size);
    m_page->loaded.add(Handler{this, &YoutubePlayer::pageLoaded});
    m_page->failed.add(Handler{this, &YoutubePlayer::pageFailed});
    m_page->messagePosted.add(Handler{this, &YoutubePlayer::noticeCame});
    // Once the API has loaded, the page may not go elsewhere: the bridge script lives in the
    // present document and would be lost with it.
    m_page->locationChanging.add(
        Handler{this, [this](WebView::Navigation &navigation) { navigation.isCancelled = m_apiLoaded; }});
    addChild(m_page);
    // Not at once: its holder must be listening when it fails.
    m_opening = Clock::after(0, Handler{this, [this] { m_page->load(playerAPIUrl); }});
}

// stop() and "destroy" come first because call() needs both the page and m_playerReady. Clearing
// m_opening cancels a page load that has not begun yet, since the clock holds its calls only
// weakly.
void YoutubePlayer::close() {
    stop();
    call(u"destroy"_s);
    m_opening = nullptr;
    m_page->dispose();
    // dispose() comes through here again after an earlier close(), when the page has no parent any
    // more.
    if (m_page->parent()) removeChild(m_page);
    m_playerReady = m_isLoadWaiting = false;
    m_readings = {};
}

void YoutubePlayer::dispose() {
    close();
    MortiseSprite::dispose();
}

// From the page

void YoutubePlayer::pageLoaded() {
    const auto bridged = [this](const QVariant &hasPlayer) {
        if (!hasPlayer.toBool()) pageFailed();
    };
    // The script's result tells whether the page has a `player`. When it does, "loaded" is posted
    // from within the script, before the result is returned.
    m_page->runScript(BRIDGE, Handler{this, bridged});
}

void YoutubePlayer::pageFailed() {
    dispatch<YoutubePlayerErrorEvent>(YoutubePlayerErrorEvent::ERROR,
                                      YoutubePlayerErrorCode::PLAYER_WRAPPER_NOT_FOUND);
}

// Stores the readings before anything is dispatched, so that a listener that asks for the time or
// the volume gets the values that belong to this notice. The playhead is looked at last, so a
// state change is told before the progress found in the same message.
void YoutubePlayer::noticeCame(const QString &text) {
    const QJsonObject message = QJsonDocument::fromJson(text.toUtf8()).object();
    const QString notice = message[u"notice"].toString();
    const QJsonValue data = message[u"data"];
    // The readings of onReady itself are taken although m_playerReady is still false; earlier ones
    // are ignored, which keeps the getters at their defaults.
    if (m_playerReady || notice == u"onReady") m_readings = message[u"readings"].toObject();

    if (notice == u"loaded" && !std::exchange(m_apiLoaded, true)) tell(YoutubePlayerEvent::API_LOADED);
    if (notice == u"onReady") becameReady();
    if (notice == u"onError") tell(YoutubePlayerEvent::ERROR, data.toInt());
    // Data that is not a whole number counts as UNSTARTED.
    if (notice == u"onStateChange") stateChanged(data.toInt(YoutubePlayerStateCode::UNSTARTED));
    if (notice == u"onPlaybackQualityChange") m_quality = data.toString();
    if (m_isFollowed) tick();
}

// The flag is set first, or call() would drop all that follows. A listener of PLAYER_READY may
// already call loadVideo(): that clears m_isLoadWaiting, so the waiting video is not loaded a
// second time below.
void YoutubePlayer::becameReady() {
    m_playerReady = true;
    tell(YoutubePlayerEvent::PLAYER_READY);
    setSize(width(), height());
    setPlaybackQuality(m_quality);
    setVolume(m_initVolume);
    setEnabled(m_enabled);
    if (m_isLoadWaiting) loadVideo(m_videoId, m_autoStart);
}

void YoutubePlayer::stateChanged(int state) {
    using State = YoutubePlayerStateCode;
    // Stored before the events go out, so listeners that ask playerState() see the new state.
    m_playerState = state;
    tell(YoutubePlayerEvent::STATE_UPDATE, state);
    if (state == State::BUFFERING) tell(YoutubePlayerEvent::BUFFERING);
    if (state == State::QUEUED) tell(YoutubePlayerEvent::QUEUED);
    if (state == State::UNSTARTED) tell(YoutubePlayerEvent::UNSTARTED);
    if (state == State::ENDED) dispatch<PlayerVideoEvent>(PlayerVideoEvent::FINISH);
    if (state == State::PAUSED) dispatch<PlayerVideoEvent>(PlayerVideoEvent::PAUSED);
    if (state == State::PLAYING) dispatch<PlayerVideoEvent>(PlayerVideoEvent::PLAYING);
}

// Finds progress by comparing playheads, so notices that leave the time unchanged end here. A time
// of -1 (no reading) or 0 does not count as started; the first one above 0 does, once for each
// begin().
void YoutubePlayer::tick() {
    const double time = currentTime();
    if (std::exchange(m_lastTime, time) == time) return;
    if (time > 0 && !std::exchange(m_started, true)) {
        tell(YoutubePlayerEvent::STARTED);
        // A video loaded without autoplay does run at first, and is paused as soon as its playhead
        // has moved.
        if (!m_autoStart) pause();
    }
    // A seek counts as done when the playhead is over 0.1 s away from where it stood at the order.
    // Asked for at 12.0, it is still pending at 12.05 and over at 40.
    if (std::abs(time - m_seekTime) > 0.1) m_seeking = false;
    tell(YoutubePlayerEvent::PROGRESS);
}

QStringList YoutubePlayer::availableQualityLevels() const {
    return reading(u"getAvailableQualityLevels").toVariant().toStringList();
}

// To the page

// The arguments travel as JSON, so no id can become script.
void YoutubePlayer::call(const QString &operation, const QJsonArray &arguments) {
    if (!m_playerReady) return;
    const QString list = QString::fromUtf8(QJsonDocument(arguments).toJson(QJsonDocument::Compact));
    // The list is spread into arguments: an id "abc" from 0 gives
    // player.loadVideoById(...["abc",0]). Both places are filled by one arg() call, so a "%1"
    // within an id is left as it is.
    m_page->runScript(u"player.%1(...%2)"_s.arg(operation, list));
}

// Before readiness only the wish is kept, a later one replacing an earlier; becameReady() then
// calls this again with the same values. Text that contains serviceOrigin is loaded as an address,
// other text as an id.
void YoutubePlayer::loadVideo(const QString &idOrUrl, bool autoPlay) {
    m_autoStart = autoPlay;
    m_videoId = idOrUrl;
    m_isLoadWaiting = !m_playerReady;
    if (m_isLoadWaiting) return;
    m_paused = false;
    begin(m_videoId.contains(serviceOrigin) ? u"loadVideoByUrl"_s : u"loadVideoById"_s, m_videoId, 0);
}

void YoutubePlayer::begin(const QString &operation, const QString &video, double start) {
    // Resetting this lets STARTED be told again for the new video.
    m_started = false;
    m_isFollowed = true;
    call(operation, {video, start});
}

void YoutubePlayer::play() {
    m_paused = false;
    call(u"playVideo"_s);
}

void YoutubePlayer::pause() {
    m_paused = true;
    call(u"pauseVideo"_s);
}

void YoutubePlayer::stop() {
    // No STARTED or PROGRESS is sent from here until the next begin().
    m_isFollowed = false;
    call(u"stopVideo"_s);
}

void YoutubePlayer::seekAndResume(double time) {
    play();
    seek(time);
}

void YoutubePlayer::seek(double time) {
    if (time == m_seekTime) return;
    m_seeking = true;
    m_seekTime = currentTime();
    call(u"seekTo"_s, {time, true});
}

void YoutubePlayer::mute() { call(u"mute"_s); }

void YoutubePlayer::unMute() { call(u"unMute"_s); }

void YoutubePlayer::setVolume(double volume) {
    // Kept on a scale from 0 to 1, while the page counts to 100: 0.5 is sent as 50. Before
    // readiness this member is the only trace of the wish.
    m_initVolume = volume;
    if (m_playerReady) m_readings[u"getVolume"] = volume * 100; // it reads as written before the page answers
    call(u"setVolume"_s, {volume * 100});
}

void YoutubePlayer::setPlaybackQuality(const QString &quality) { call(u"setPlaybackQuality"_s, {quality}); }

void YoutubePlayer::setEnabled(bool enabled) {
    m_enabled = enabled;
    setMouseEnabled(enabled);
    setMouseChildren(enabled);
    // Goes around call(), since it addresses the document and not `player`; hence its own check.
    // An inert body takes no clicks or focus.
    if (m_playerReady) m_page->runScript(u"document.body.inert = %1"_s.arg(enabled ? u"false"_s : u"true"_s));
}

// The web view is resized at once, the player within it only when ready; becameReady() repeats the
// order with the stored size.
void YoutubePlayer::setSize(double width, double height) {
    m_size = {width, height};
    m_page->setSize(m_size);
    call(u"setSize"_s, {width, height});
}

} // namespace mortise
