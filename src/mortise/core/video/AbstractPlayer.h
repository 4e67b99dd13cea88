#pragma once

#include "mortise/core/display/MortiseSprite.h"
#include "mortise/core/video/IVideoPlayer.h"
#include "mortise/core/video/VideoEvents.h"
#include "platform/media/MediaStream.h"

namespace mortise {

// Shows a stream in a box, and tells as events what becomes of it. The stage is drawn in software and offers
// no hardware plane, so the surface is always the one in the tree.
class AbstractPlayer : public MortiseSprite, public virtual IVideoPlayer {
public:
    void created() override;

    void play() override;
    void restart() override;
    void resume() override;
    void pause() override;
    void stop() override;
    void seek(double time) override; // not into the last, broken second
    void close() override;

    double currentTime() const override { return m_stream ? m_stream->time() : 0; }
    double totalTime() const override { return m_stream ? m_stream->duration() : 0; }
    uint bytesLoaded() const override { return m_stream ? limited(m_stream->bytesLoaded()) : 0; }
    uint bytesTotal() const override { return m_stream ? limited(m_stream->bytesTotal()) : 0; }
    double volume() const override { return m_volume; }
    void setVolume(double volume) override;
    bool isPlaying() const override { return m_isPlaying; }

    // The box, not the picture in it.
    void setSize(double width, double height) override;
    double width() const override { return m_box.width(); }
    void setWidth(double width) override { setSize(width, height()); }
    double height() const override { return m_box.height(); }
    void setHeight(double height) override { setSize(width(), height); }

    bool disableStageVideo() const { return m_disableStageVideo; }
    void setDisableStageVideo(bool disabled);
    Ref<Bitmap> drawBitmap(bool smoothing = false) const; // of the present picture, as large as it shows

    void dispose() override;

    QString scaleMode = VideoScaleMode::EXACT_FIT; // both count from the next resize on
    bool alignCenter = false;
    bool verbose = false;

protected:
    void setStream(const Ref<MediaStream> &stream); // closes the former one
    void launchUpdate();                            // waits for the playhead to move
    void toggleStageVideoMode();
    void fail();
    virtual void onPlayerReady() {}
    bool isReady() const { return m_isReady; } // it has been on the stage

    Ref<MediaStream> m_stream;
    QString m_videoURL;
    bool m_autoStart = false, m_isPlaying = false;

private:
    static uint limited(qint64 bytes) { return uint(std::min<qint64>(bytes, UINT_MAX)); }
    void entered();
    void netStatusHandler(MediaStatus status);
    void showFrame(const QImage &frame);
    void tellMetadata();
    void resize();
    void tell(const QString &type, bool bubbles) { dispatch<PlayerVideoEvent>(type, QVariant(), bubbles); }

    const Ref<Bitmap> m_video = make<Bitmap>(nullptr, true);
    QSizeF m_box{480, 340}, m_videoSize{0, 0};
    double m_volume = 1;
    bool m_isReady = false, m_disableStageVideo = false, m_hasMetadata = false;
    Clock::CallToken m_startPoll;
};

// Plays a file from an http or https address while it comes.
class VideoPlayer : public AbstractPlayer {
public:
    void loadVideo(const QString &url, bool autoPlay = false) override;

protected:
    void onPlayerReady() override;
};

// Plays a stream of a media server. Both ways there are tried at once, and the first that answers is kept.
class StreamVideoPlayer : public AbstractPlayer {
public:
    // In either order. The address may lack its scheme; the video is named by its stream.
    void connect(const QString &address);
    void loadVideo(const QString &name, bool autoPlay = false) override;
    void close() override;

private:
    void race();
    void racerReported(const Ref<MediaStream> &racer, MediaStatus status);
    void endRace();

    QString m_videoStream; // the server, without its scheme
    QList<Ref<MediaStream>> m_racers;
};

} // namespace mortise
