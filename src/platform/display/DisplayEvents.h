#pragma once

#include "platform/events/Event.h"

namespace platform {

// What the stage tells its objects. Added and removed run through a whole subtree, parents first, each with a
// capture phase, and end before the child operation returns.
class StageEvent : public Event {
public:
    static inline const QString ADDED = QStringLiteral("added"); // to a parent; bubbles
    static inline const QString REMOVED = QStringLiteral("removed");
    static inline const QString ADDED_TO_STAGE = QStringLiteral("addedToStage");
    static inline const QString REMOVED_FROM_STAGE =
        QStringLiteral("removedFromStage");                                 // still attached when told
    static inline const QString ENTER_FRAME = QStringLiteral("enterFrame"); // on every object that listens
    static inline const QString RENDER =
        QStringLiteral("render"); // once before the next paint, after Stage::requestRender()
    static inline const QString RESIZE = QStringLiteral("resize");
    static inline const QString FULL_SCREEN = QStringLiteral("fullScreen"); // the display state was set
    static inline const QString ORIENTATION_CHANGING =
        QStringLiteral("orientationChanging"); // can be prevented
    static inline const QString ORIENTATION_CHANGE = QStringLiteral("orientationChange");
    static inline const QString FOCUS_IN = QStringLiteral("focusIn"); // bubbles
    static inline const QString FOCUS_OUT = QStringLiteral("focusOut");
    static inline const QString CHANGE = QStringLiteral("change"); // a text field was edited
    static inline const QString SCROLL = QStringLiteral("scroll"); // a text field's lines moved

    using Event::Event;
};

} // namespace platform
