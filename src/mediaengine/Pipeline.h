#pragma once

#include <functional>

#include <QtGlobal>

namespace platform {

// What GStreamer knows of a film, and Qt's player tells late or never. Each reading is 0 while it is unknown.
class Pipeline {
public:
    static bool isInstalled(); // with the plug-ins that Qt takes for granted, and crashes without

    Pipeline() = default;
    ~Pipeline();
    Q_DISABLE_COPY_MOVE(Pipeline)

    // Once: the pipeline that this call starts. A film that claims more pixels than any has isn't decoded,
    // which is told from another thread.
    void findDuring(const std::function<void()> &opening, const std::function<void()> &refused);

    qint64 bytesLoaded() const; // how far into the file the download is
    qint64 bytesTotal() const;
    qint64 duration() const; // in milliseconds

    // Qt's player waits for each change of state, for seconds where data are late. These don't.
    void setHeld(bool held);                         // while it plays
    void stop(const std::function<void()> &stopped); // for good; told from another thread

private:
    qint64 askSource(const char *query) const;
    void *whole() const; // the outermost element; the caller releases it

    void *m_decoder = nullptr;
    std::function<void()> m_refused;
};

} // namespace platform
