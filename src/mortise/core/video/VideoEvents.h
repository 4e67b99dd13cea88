/*
 * Carries news from the players to the box, and from the box to the program around it. Listeners
 * are matched by the type strings, and the details travel in constant members that are filled on
 * construction, so one listener can't change them for the next. An event does not bubble unless
 * its sender asks for it, which the box does for those it sends itself.
 */
#pragma once

#include "platform/events/Event.h"

namespace mortise {

class PlayerVideoEvent : public Event {
public:
    static inline const QString START = u"The video Start"_s; // the playhead has begun to move
    static inline const QString PLAYING = u"The video is Playing"_s;
    static inline const QString PAUSED = u"The video is Paused"_s;
    static inline const QString FINISH = u"The video is Finished"_s;
    static inline const QString UNPAUSE = u"The video is resume"_s;
    static inline const QString METADATA = u"metadata"_s; // a map of "duration", "width" and "height"
    static inline const QString SEEK_COMPLETE = u"seekComplete"_s;
    // The box shows its loader from here until BUFFER_FULL, START or an error.
    static inline const QString BUFFER_EMPTY = u"bufferEmpty"_s;
    static inline const QString BUFFER_FULL = u"bufferFull"_s;

    // None of our players sends these.
    static inline const QString STOP = u"The video is Stopped"_s;
    static inline const QString CLOSE = u"close"_s;
    static inline const QString CHANGE_VIDEO = u"change_video"_s;
    static inline const QString CHANGE_VOLUME = u"change_volume"_s;
    static inline const QString QUEUED = u"queued"_s;
    static inline const QString BUFFERING = u"buffering"_s;
    static inline const QString CUEPOINT = u"cuepoint"_s;
    static inline const QString XMPDATA = u"xmpdata"_s;
    static inline const QString SEEK_START = u"seekStart"_s;
    static inline const QString BUFFER_START = u"bufferStart"_s;
    static inline const QString BUFFER_COMPLETE = u"bufferComplete"_s;

    explicit PlayerVideoEvent(const QString &type, const QVariant &data = {}, bool bubbles = false,
                              bool cancelable = false)
        : Event(type, bubbles, cancelable)
        , data(data) {}

    const QVariant data;
};

// What was done to a box; and, from its player, that the film can't be played.
class AutoPlayerEvent : public Event {
public:
    // The box sends this for play, restart and resume alike.
    static inline const QString PLAY = u"Autoplayer :: Play handler"_s;
    // Sent by the box's pause(), but not by its stop().
    static inline const QString PAUSE = u"Autoplayer :: Pause handler"_s;
    // Sent on entering full screen, before the display state changes; leaving it sends nothing of
    // this type.
    static inline const QString FS = u"Autoplayer :: FS handler"_s;
    static inline const QString ERROR = u"Autoplayer :: Error handler"_s;

    // The bubbling flag comes after the data and the message, so a sender without either passes
    // empty ones to reach it.
    explicit AutoPlayerEvent(const QString &type, const QVariant &data = {}, const QString &message = {},
                             bool bubbles = false, bool cancelable = false)
        : Event(type, bubbles, cancelable)
        , data(data)
        , errorMsg(message) {}

    const QVariant data;
    const QString errorMsg;
};

// Which surface shows the film.
class PlayerStageVideoToggleEvent : public Event {
public:
    static inline const QString TOGGLE = u"toggle"_s;
    // The box makes its background opaque for this value and transparent for others.
    static inline const QString VIDEO = u"video"_s;           // one in the display tree
    static inline const QString STAGEVIDEO = u"stageVideo"_s; // a hardware plane behind it

    // It never bubbles, so a listener has to be on the player itself.
    PlayerStageVideoToggleEvent(const QString &type, const QString &video)
        : Event(type)
        , video(video) {}

    const QString video;
};

// How the film is rendered.
class PlayerStageVideoEvent : public Event {
public:
    static inline const QString STATUS = u"status"_s;

    // Like the toggle event, this one stays with its sender.
    PlayerStageVideoEvent(const QString &type, bool hwDecoding, bool hwCompositing, bool fullGPU)
        : Event(type)
        , hwDecoding(hwDecoding)
        , hwCompositing(hwCompositing)
        , fullGPU(fullGPU) {}

    const bool hwDecoding, hwCompositing, fullGPU;
};

} // namespace mortise
