#pragma once

#include "platform/display/Symbol.h"

namespace mortise {

// Any other value stretches too.
struct VideoScaleMode {
    static inline const QString EXACT_FIT = u"exact_fit"_s; // stretched
    static inline const QString NO_BORDER = u"no_border"_s; // covers the box
    static inline const QString NO_SCALE = u"no_scale"_s;
    static inline const QString SHOW_ALL = u"show_all"_s; // fits inside the box

    static QSizeF sizeIn(const QSizeF &box, const QSizeF &picture, const QString &mode) {
        if (mode == NO_SCALE) return picture;
        if (picture.isEmpty() || (mode != NO_BORDER && mode != SHOW_ALL)) return box;
        return picture.scaled(box, mode == SHOW_ALL ? Qt::KeepAspectRatio : Qt::KeepAspectRatioByExpanding);
    }
};

// What the players and the box around them can do. Times are in seconds.
class IVideoPlayer : public virtual IDisplayObject {
public:
    virtual void loadVideo(const QString &url, bool autoPlay = false) = 0; // else it holds its first picture
    virtual void play() = 0;
    virtual void restart() = 0;
    virtual void resume() = 0;
    virtual void pause() = 0;
    virtual void stop() = 0; // back to the beginning, paused
    virtual void setSize(double width, double height) = 0;
    virtual void seek(double time) = 0;
    virtual void close() = 0;

    virtual double currentTime() const = 0;
    virtual double totalTime() const = 0;
    virtual uint bytesLoaded() const = 0;
    virtual uint bytesTotal() const = 0; // 0: unknown
    virtual double volume() const = 0;   // 0 to 1
    virtual void setVolume(double volume) = 0;
    virtual bool isPlaying() const = 0;

    virtual Ref<Symbol> skin() const { return {}; } // only a box wears one
    virtual void setSkin(const Ref<Symbol> &) {}
};

} // namespace mortise
