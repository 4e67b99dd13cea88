#pragma once

#include "platform/events/Event.h"

namespace air {

// What model, mediator and commands of the turntable tell each other, on its context's bus.
class AirDragVisuEvent : public Event {
public:
    static inline const QString SETUP_MODEL = QStringLiteral("AirDragVisuEventSetupModel");
    // From the model to its view.
    static inline const QString UPDATE_CURRENT_POSITION =
        QStringLiteral("AirDragVisuEventUpdateCurrentPosition");
    static inline const QString UPDATE_CURRENT_IMAGE = QStringLiteral("AirImageCompleteEventUpdate");
    static inline const QString CLONE_CURRENT_IMAGE =
        QStringLiteral("AirImageClone"); // show the still picture
    static inline const QString REQUEST_BOOKMARK = QStringLiteral("AirRequestBookmarkEventUpdate");
    static inline const QString BOOKMARKS_AVAILABLE = QStringLiteral("AirVisuBookmarksAvailable");
    // From the view to everybody.
    static inline const QString VISUAL_CHANGED = QStringLiteral("AirVisualChangedEvent");
    static inline const QString VISU_MOVED_FINAL = QStringLiteral("AirVisuBookmarkReadyEventUpdate");
    static inline const QString TOUCH_BEGIN =
        QStringLiteral("AirVisuTouchBegin"); // a gesture, not a mere press

    explicit AirDragVisuEvent(const QString &type, int bookmarkIndex = -1, bool isRotation = false)
        : Event(type)
        , bookmarkIndex(bookmarkIndex)
        , isRotation(isRotation) {}

    const int bookmarkIndex; // with REQUEST_BOOKMARK: the picture to turn to
    const bool isRotation;   // with VISUAL_CHANGED: the car turned, else it looks different
};

} // namespace air
