/*
 * Plays a media stream into a bitmap and passes on what the stream reports as events. setStream
 * puts a stream in place and wires its reports and frames; launchUpdate then waits for playback to
 * move, tells START, and either lets it run or pauses it. The first frame of each stream brings
 * the metadata, and resize fits the picture to the box. The file player starts once it has been on
 * the stage, while the stream player races two connections and hands the winner to setStream.
 */
#include "mortise/core/video/AbstractPlayer.h"

#include "platform/device/Addresses.h"
#include "platform/display/DisplayEvents.h"

namespace mortise {

constexpr double START_POLL = 30; // milliseconds

void AbstractPlayer::created() {
    addChild(m_video);
    addEventListener(StageEvent::ADDED_TO_STAGE, Handler{this, &AbstractPlayer::entered});
}

void AbstractPlayer::entered() {
    // The player may be added to a stage again; only the first time counts.
    if (std::exchange(m_isReady, true)) return;
    toggleStageVideoMode();
    onPlayerReady();
}

void AbstractPlayer::dispose() {
    close();
    MortiseSprite::dispose();
}

// Driving

void AbstractPlayer::play() {
    resume();
    m_isPlaying = true;
}

void AbstractPlayer::restart() {
    stop();
    play();
}

void AbstractPlayer::resume() {
    if (!m_stream) return;
    m_stream->setPaused(false);
    // launchUpdate reads m_autoStart when the stream starts, so a resume during the wait keeps it
    // from being paused there.
    m_isPlaying = m_autoStart = true; // also when it has not started yet
    tell(PlayerVideoEvent::UNPAUSE, true);
}

void AbstractPlayer::pause() {
    if (!m_stream) return;
    m_stream->setPaused(true);
    m_isPlaying = false;
    tell(PlayerVideoEvent::PAUSED, true);
}

void AbstractPlayer::stop() {
    seek(0);
    pause();
}

void AbstractPlayer::seek(double time) {
    // The whole seconds of the duration are the bound, so while the duration is 0 no seek passes.
    if (m_stream && time >= 0 && time != currentTime() && time < toInt(totalTime())) m_stream->seek(time);
}

void AbstractPlayer::setVolume(double volume) {
    // Kept for the streams to come, as setStream hands it to each new one.
    m_volume = volume;
    if (m_stream) m_stream->setVolume(volume);
}

void AbstractPlayer::close() {
    // Pausing comes first, while there is still a stream to pause and PAUSED can be told.
    if (m_isPlaying) pause();
    setStream(nullptr);
}

// The stream

void AbstractPlayer::setStream(const Ref<MediaStream> &stream) {
    // The former stream is disposed of, so the present one must not be passed in again.
    if (const auto former = std::exchange(m_stream, stream)) former->dispose();
    m_startPoll = nullptr;
    m_isPlaying = m_hasMetadata = false;
    m_video->setBitmapData(nullptr);
    if (!stream) return;
    stream->status.add(Handler{this, &AbstractPlayer::netStatusHandler});
    stream->frame.add(Handler{this, &AbstractPlayer::showFrame});
    stream->setVolume(m_volume);
}

void AbstractPlayer::launchUpdate() {
    if (currentTime() == 0) {
        // Looks again every 30 milliseconds until the time is no longer 0.
        m_startPoll = Clock::after(START_POLL, Handler{this, &AbstractPlayer::launchUpdate});
        return;
    }
    // Without autoplay the stream has run just far enough to show a picture, and is held there.
    if (m_autoStart)
        m_isPlaying = true;
    else
        pause();
    tell(PlayerVideoEvent::START, true);
}

void AbstractPlayer::netStatusHandler(MediaStatus status) {
    switch (status) {
    case MediaStatus::Opened: return;
    // A finished seek also counts as an empty buffer, hence the fall through.
    case MediaStatus::Sought: tell(PlayerVideoEvent::SEEK_COMPLETE, false); [[fallthrough]];
    case MediaStatus::BufferEmpty: return tell(PlayerVideoEvent::BUFFER_EMPTY, true);
    case MediaStatus::BufferFull: return tell(PlayerVideoEvent::BUFFER_FULL, true);
    // pause() and resume() have told theirs at the call, bubbling; these are the stream's own
    // reports and do not bubble.
    case MediaStatus::Paused: return tell(PlayerVideoEvent::PAUSED, false);
    case MediaStatus::Unpaused: return tell(PlayerVideoEvent::UNPAUSE, false);
    case MediaStatus::Ended: m_isPlaying = false; return tell(PlayerVideoEvent::FINISH, true);
    case MediaStatus::Failed: return fail();
    }
}

void AbstractPlayer::fail() {
    // The stream goes before the event, so a listener may load another video at once without
    // losing it here.
    setStream(nullptr);
    dispatch<AutoPlayerEvent>(AutoPlayerEvent::ERROR, m_videoURL, u"The video can't be played"_s, true);
}

// The picture

void AbstractPlayer::showFrame(const QImage &frame) {
    const auto pixels = m_video->bitmapData();
    // A frame of the same size reuses the bitmap data. setStream clears it, so a stream's first
    // frame takes the other branch and sets m_videoSize, which tellMetadata reads.
    if (pixels && pixels->rect() == frame.rect()) {
        pixels->setImage(frame);
    } else {
        m_video->setBitmapData(make<BitmapData>(frame));
        m_videoSize = frame.size();
        resize();
    }
    if (!std::exchange(m_hasMetadata, true)) tellMetadata();
}

void AbstractPlayer::tellMetadata() {
    setVisible(true);
    const QVariantMap metadata{
        {u"duration"_s, totalTime()}, {u"width"_s, m_videoSize.width()}, {u"height"_s, m_videoSize.height()}};
    dispatch<PlayerVideoEvent>(PlayerVideoEvent::METADATA, metadata, true);
    dispatch<PlayerStageVideoEvent>(PlayerStageVideoEvent::STATUS, false, false, false);
}

void AbstractPlayer::setDisableStageVideo(bool disabled) {
    m_disableStageVideo = disabled;
    // Before the first stage there is no need to tell, since entered() does it.
    if (m_isReady) toggleStageVideoMode();
}

void AbstractPlayer::toggleStageVideoMode() {
    using Toggle = PlayerStageVideoToggleEvent;
    dispatch<Toggle>(Toggle::TOGGLE, Toggle::VIDEO);
    resize();
}

void AbstractPlayer::setSize(double width, double height) {
    m_box = {width, height};
    resize();
}

void AbstractPlayer::resize() {
    // No frame has come yet, and the scales below would divide by zero.
    if (m_videoSize.isEmpty()) return;
    // A 640 by 480 video in a 480 by 340 box becomes about 453 by 340 under SHOW_ALL, a scale of
    // 0.708 both ways.
    const QSizeF size = VideoScaleMode::sizeIn(m_box, m_videoSize, scaleMode);
    m_video->setScaleX(size.width() / m_videoSize.width());
    m_video->setScaleY(size.height() / m_videoSize.height());
    if (!alignCenter) return;
    m_video->setX(half(m_box.width() - size.width()));
    m_video->setY(half(m_box.height() - size.height()));
}

Ref<Bitmap> AbstractPlayer::drawBitmap(bool smoothing) const {
    const auto snapshot = make<Bitmap>(nullptr, smoothing);
    // Cloned, because showFrame writes later frames into the same bitmap data.
    if (const auto pixels = m_video->bitmapData()) snapshot->setBitmapData(pixels->clone());
    snapshot->setScaleX(m_video->scaleX());
    snapshot->setScaleY(m_video->scaleY());
    return snapshot;
}

// The progressive player

void VideoPlayer::loadVideo(const QString &url, bool autoPlay) {
    m_autoStart = autoPlay;
    m_videoURL = url;
    setStream(make<MediaStream>());
    // Off the stage the stream just waits; entered() calls onPlayerReady later.
    if (!isReady()) return;
    toggleStageVideoMode();
    onPlayerReady();
}

void VideoPlayer::onPlayerReady() {
    // The stage can come before the first loadVideo.
    if (!m_stream) return;
    const QUrl address(m_videoURL);
    m_stream->play(isWebAddress(address) ? address : QUrl()); // which fails as any dead address does
    launchUpdate();
}

// The stream player

void StreamVideoPlayer::connect(const QString &address) {
    // Stripped of its scheme, the same server compares equal whichever way it was written.
    const QString server = QString(address).remove(u"rtmp://"_s).remove(u"rtmpt://"_s);
    if (server == m_videoStream && m_stream) return;
    m_videoStream = server;
    race();
}

void StreamVideoPlayer::loadVideo(const QString &name, bool autoPlay) {
    m_autoStart = autoPlay;
    m_videoURL = name;
    race();
}

void StreamVideoPlayer::race() {
    endRace();
    setStream(nullptr);
    // Whichever of connect and loadVideo comes second starts the race.
    if (m_videoStream.isEmpty() || m_videoURL.isEmpty()) return;
    const QString path = m_videoStream + (m_videoStream.endsWith(u'/') ? u""_s : u"/"_s) + m_videoURL;
    for (const QString &scheme : {u"rtmp://"_s, u"rtmpt://"_s}) {
        const auto racer = make<MediaStream>();
        m_racers << racer;
        // Racers run silently; setStream gives the winner its real volume.
        racer->setVolume(0);
        // The handler holds a bare pointer, as a Ref would make the stream keep itself alive
        // through its own handler.
        racer->status.add(Handler{
            this, [this, stream = racer.get()](MediaStatus status) { racerReported(stream, status); }});
        racer->play(QUrl(scheme + path));
    }
}

void StreamVideoPlayer::racerReported(const Ref<MediaStream> &racer, MediaStatus status) {
    // Other reports leave the racer in the list. Removing it here also saves the winner from
    // endRace, which disposes of those still listed.
    if ((status != MediaStatus::Opened && status != MediaStatus::Failed) || !m_racers.removeOne(racer))
        return;
    if (status == MediaStatus::Opened) {
        endRace();
        setStream(racer);
        toggleStageVideoMode();
        launchUpdate();
    } else if (m_racers.isEmpty()) {
        fail();
    }
}

void StreamVideoPlayer::endRace() {
    // The list is emptied before the disposals, so a report sent during one finds no racer and is
    // ignored.
    for (const auto &racer : std::exchange(m_racers, {})) racer->dispose();
}

void StreamVideoPlayer::close() {
    endRace();
    // Without a server, a later loadVideo starts no race until connect is called again.
    m_videoStream.clear();
    AbstractPlayer::close();
}

} // namespace mortise
