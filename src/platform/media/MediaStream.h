#pragma once

#include "platform/core/Clock.h"
#include "platform/events/Signal.h"
#include "platform/media/MediaEngine.h"

namespace platform {

// A film from a server: its sound is played, its pictures are handed out. Times are in seconds.
class MediaStream : public IDisposable, private MediaHost {
public:
    static constexpr double PATIENCE = 30000; // milliseconds without anything new, while it should play

    ~MediaStream() override;
    static void setEngine(CreateMediaEngine create); // null: the one that comes with the program

    void play(const QUrl &address); // once; http, https, rtmp or rtmpt
    void setPaused(bool paused);
    void seek(double time);
    void setVolume(double volume); // 0 to 1
    double time() const { return m_engine ? m_engine->time() : 0; }
    double duration() const; // NaN while it is unknown
    qint64 bytesLoaded() const { return m_engine ? m_engine->bytesLoaded() : 0; }
    qint64 bytesTotal() const { return m_engine ? m_engine->bytesTotal() : 0; } // 0 while it is unknown

    const Signal<MediaStatus> status;
    const Signal<const QImage &> frame;

    void dispose() override;

private:
    void statusChanged(MediaStatus reached) override;
    void frameCame(const QImage &picture) override;
    void failAfter(double milliseconds);
    void endEngine();

    MediaEngine *m_engine = nullptr;
    double m_volume = 1;
    Clock::CallToken m_patience;
};

} // namespace platform
