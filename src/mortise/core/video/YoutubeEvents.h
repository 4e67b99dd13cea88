/*
 * Gives the video player its vocabulary: the numeric states and errors exchanged with the
 * service's page, and the events that its listeners receive. A state number from the page is
 * compared with the state codes and then sent on, both as a general update that carries the number
 * and as an event of its own. A failure to load has a separate event class with a plain integer
 * code, while the other events carry an optional value.
 */
#pragma once

#include "platform/events/Event.h"

namespace mortise {

struct YoutubePlayerStateCode {
    // These must equal the numbers that the page sends with onStateChange. They are not
    // consecutive: 4 has no name here.
    static constexpr int UNSTARTED = -1, ENDED = 0, PLAYING = 1, PAUSED = 2, BUFFERING = 3, QUEUED = 5;
};

struct YoutubePlayerErrorCode {
    static constexpr int VIDEO_NOT_FOUND = 100, VIDEO_NO_EMBED = 101; // the service's
    // Sent when the page fails to load, and also when it loads but holds no `player` object.
    static constexpr int PLAYER_WRAPPER_NOT_FOUND = 300, PLAYER_LOAD_ERROR = 301;
};

// The service's player could not be loaded.
class YoutubePlayerErrorEvent : public Event {
public:
    static inline const QString ERROR = u"youtube_flv_error"_s;

    // A code of -1 means that the sender gave none.
    explicit YoutubePlayerErrorEvent(const QString &type, int code = -1, bool bubbles = false,
                                     bool cancelable = false)
        : Event(type, bubbles, cancelable)
        , code(code) {}

    const int code;
};

class YoutubePlayerEvent : public Event {
public:
    static inline const QString API_LOADED = u"youtube_player_api_loaded"_s;
    static inline const QString PLAYER_READY = u"youtube_player_player_ready"_s;
    static inline const QString PROGRESS = u"youtube_player_progress"_s;
    static inline const QString UNSTARTED = u"youtube_player_unstarted"_s;
    static inline const QString STARTED = u"youtube_player_started"_s;
    static inline const QString BUFFERING = u"youtube_player_buffering"_s;
    static inline const QString QUEUED = u"youtube_player_queued"_s;
    static inline const QString STATE_UPDATE = u"youtube_player_state_update"_s; // with the state's code
    static inline const QString ERROR = u"youtube_player_error"_s;               // with the service's code

    // Never sent: the first three come as PlayerVideoEvent.
    static inline const QString ENDED = u"youtube_player_ended"_s;
    static inline const QString PLAYING = u"youtube_player_playing"_s;
    static inline const QString PAUSED = u"youtube_player_paused"_s;
    static inline const QString UNLOAD = u"youtube_player_unload"_s;
    static inline const QString TRICK = u"youtube_player_trick"_s;

    // Without `info` the event carries an invalid QVariant, so a listener should read it only for
    // the types that bring a code.
    explicit YoutubePlayerEvent(const QString &type, const QVariant &info = {}, bool bubbles = false,
                                bool cancelable = false)
        : Event(type, bubbles, cancelable)
        , info(info) {}

    const QVariant info;
};

} // namespace mortise
