/*
 * Plays a film through an engine, which comes from setEngine() or from a library, and passes its
 * status and frames on as signals. A deadline watches over it: opening, resuming and new frames
 * start it afresh, pausing and the end stop it. When it runs out and no new bytes have come, the
 * film fails.
 */
#include "platform/media/MediaStream.h"

#include <QCoreApplication>
#include <QLibrary>

#include "platform/device/Addresses.h"

namespace platform {

static CreateMediaEngine chosenEngine = nullptr;

static MediaEngine *createEngine(MediaHost &host) {
    if (chosenEngine) return chosenEngine(host);
    // The library stays loaded when this object goes: QLibrary lets go of it only on unload().
    QLibrary library(QCoreApplication::applicationDirPath() + u"/../lib/libmediaengine"_s);
    const auto create = reinterpret_cast<CreateMediaEngine>(library.resolve("createMediaEngine"));
    return create ? create(host) : nullptr;
}

MediaStream::~MediaStream() { endEngine(); }

void MediaStream::setEngine(CreateMediaEngine create) { chosenEngine = create; }

void MediaStream::play(const QUrl &address) {
    if (m_engine || isRetired()) return;
    if (isWebAddress(address) || address.scheme() == u"rtmp" || address.scheme() == u"rtmpt")
        m_engine = createEngine(*this);
    // Told through the clock, like a failure that comes later, and not from inside play().
    if (!m_engine) return failAfter(0);
    m_engine->setVolume(m_volume);
    m_engine->open(address);
    failAfter(PATIENCE);
}

void MediaStream::setPaused(bool paused) {
    if (!m_engine) return;
    m_engine->setPaused(paused);
    m_patience = nullptr;
    if (!paused) failAfter(PATIENCE);
}

void MediaStream::seek(double time) {
    if (m_engine) m_engine->seek(time);
}

void MediaStream::setVolume(double volume) {
    m_volume = volume;
    if (m_engine) m_engine->setVolume(volume);
}

double MediaStream::duration() const {
    return m_engine && m_engine->duration() > 0 ? m_engine->duration() : NaN;
}

// Bytes that came since the deadline was set buy another 30 seconds; without an engine the count
// is 0 and the film fails.
void MediaStream::failAfter(double milliseconds) {
    const auto over = [this, before = bytesLoaded()] {
        bytesLoaded() > before ? failAfter(PATIENCE) : statusChanged(MediaStatus::Failed);
    };
    m_patience = Clock::after(milliseconds, Handler{this, over});
}

void MediaStream::statusChanged(MediaStatus reached) {
    const Ref<MediaStream> self(this); // a listener may let go of it
    if (reached == MediaStatus::Ended) m_patience = nullptr;
    // Done before the dispatch, so listeners find the stream without an engine.
    if (reached == MediaStatus::Failed) endEngine();
    status.dispatch(reached);
}

void MediaStream::frameCame(const QImage &picture) {
    const Ref<MediaStream> self(this);
    // A late frame after a pause doesn't start the deadline again.
    if (m_patience) failAfter(PATIENCE);
    frame.dispatch(picture);
}

void MediaStream::endEngine() {
    m_patience = nullptr;
    // The pointer is cleared before end(), so the engine is ended only once.
    if (const auto engine = std::exchange(m_engine, nullptr)) engine->end();
}

void MediaStream::dispose() {
    endEngine();
    status.removeAll();
    frame.removeAll();
    IDisposable::dispose();
}

} // namespace platform
