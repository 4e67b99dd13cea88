#pragma once

#include "platform/events/Event.h"

namespace platform {

// What the stage tells its objects. Added and removed run through a whole subtree, parents first, each with a
// capture phase, and end before the child operation returns.
class StageEvent : public Event {
public:
    static inline const QString REMOVED = u"removed"_s; // from its parent; bubbles
    static inline const QString ADDED_TO_STAGE = u"addedToStage"_s;
    static inline const QString REMOVED_FROM_STAGE = u"removedFromStage"_s; // still attached when told
    static inline const QString ENTER_FRAME = u"enterFrame"_s;              // on every object that listens
    static inline const QString RENDER =
        u"render"_s; // once before the next paint, after Stage::requestRender()
    static inline const QString RESIZE = u"resize"_s;
    static inline const QString FULL_SCREEN = u"fullScreen"_s;                   // the display state was set
    static inline const QString ORIENTATION_CHANGING = u"orientationChanging"_s; // can be prevented
    static inline const QString ORIENTATION_CHANGE = u"orientationChange"_s;
    static inline const QString FOCUS_IN = u"focusIn"_s; // bubbles
    static inline const QString FOCUS_OUT = u"focusOut"_s;
    static inline const QString CHANGE = u"change"_s; // a text field was edited

    using Event::Event;
};

} // namespace platform
