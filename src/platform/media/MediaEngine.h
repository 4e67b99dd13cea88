#pragma once

#include <QImage>
#include <QUrl>

namespace platform {

// What MediaStream and the engine's library (src/mediaengine) know of each other. Times are in seconds.
enum class MediaStatus {
    Opened, // there is a film at the address
    BufferEmpty,
    BufferFull,
    Sought,
    Paused,
    Unpaused,
    Ended,
    Failed, // also a film that breaks off; the last one
};

class MediaHost {
public:
    virtual void statusChanged(MediaStatus status) = 0;
    virtual void frameCame(const QImage &frame) = 0;

protected:
    ~MediaHost() = default;
};

// One film. The host hears of it from the event loop, never while it gives an order.
class MediaEngine {
public:
    virtual void open(const QUrl &address) = 0; // and play
    virtual void setPaused(bool paused) = 0;
    virtual void seek(double time) = 0;
    virtual void setVolume(double volume) = 0;
    virtual double time() const = 0;
    virtual double duration() const = 0; // 0 while it is unknown
    virtual qint64 bytesLoaded() const = 0;
    virtual qint64 bytesTotal() const = 0; // 0 while it is unknown
    virtual void end() = 0;                // the host hears no more; the engine deletes itself

protected:
    ~MediaEngine() = default;
};

using CreateMediaEngine = MediaEngine *(*)(MediaHost &host); // null when the decoders are not installed

} // namespace platform
