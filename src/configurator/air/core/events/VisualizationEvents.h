#pragma once

#include "platform/display/Bitmap.h"
#include "platform/events/Event.h"

namespace air {

class AirImageVisualizationVo;

// Exterior and interior, with and without scenery.
class AirSwapVisualizationEvent : public Event {
public:
    static inline const QString SWAP_VISU = u"AirSwapVisualizationSwapVisu"_s; // asks for the other side
    static inline const QString VISU_CHANGED = u"AirSwapVisualizationChanged"_s;
    static inline const QString SWAP_DECOR = u"AirSwapVisualizationSwapDecor"_s; // asks
    static inline const QString DECOR_CHANGED = u"AirSwapVisualizationSwapDecorChanged"_s;
    static constexpr double SWAP_SECONDS = 0.4; // in which the sides fade into each other
    using Event::Event;
};

// The car's pictures, on the module bus.
class AirImagesVisualizationEvent : public Event {
public:
    static inline const QString LOAD = u"LoadImagesVisualization"_s; // asks for the current version's
    static inline const QString VISUALIZATION_IMAGES_COMPLETE = u"VisualizationCompleteImages"_s; // both

    static inline const QString INTERNAL_BATCH_REQUEST = u"InternalRequestBatchVisualization"_s;
    static inline const QString INTERNAL_IMAGES_COMPLETE = u"InternalResultImagesVisualization"_s;

    static inline const QString EXTERNAL_BATCH_REQUEST = u"ExternalRequestBatchVisualization"_s;
    static inline const QString EXTERNAL_BATCH_RESULT = u"ExternalResultBatchVisualization"_s;
    static inline const QString EXTERNAL_SETUP_BOOKMARK =
        u"ExternalResultSetupBookmarkVisualization"_s; // the number of frames changed
    static inline const QString EXTERNAL_IMAGE_RESULT = u"ExternalResultImageVisualization"_s; // one frame
    static inline const QString EXTERNAL_IMAGE_ERROR = u"EXTERNAL_IMAGE_ERROR"_s;
    static inline const QString EXTERNAL_IMAGES_COMPLETE = u"ExternalCompleteImagesVisualization"_s;
    static inline const QString EXTERNAL_CALL_FAIL = u"ExternalCallVisualizationFail"_s;
    static inline const QString EXTERNAL_FROM_URI_CALL_FAIL = u"EXTERNAL_FROM_URI_CALL_FAIL"_s;
    static inline const QString EXTERNAL_EMBEDDED_FAIL =
        u"AirImagesVisualizationEvent.EXTERNAL_EMBEDDED_FAIL"_s;

    // Turns the car to that view.
    static inline const QString VISUALIZATION_BOOKMARK_REQUEST = u"ExternalBookmarkRequestVisualization"_s;
    static inline const QString VISUALIZATION_BOOKMARK_RESULT =
        u"ExternalBookmarkResultVisualization"_s; // the view point after a move
    static inline const QString VISUALIZATION_TOUCH_BEGIN = u"ExternalTouchBeginVisualization"_s;

    explicit AirImagesVisualizationEvent(const QString &type,
                                         const Ref<AirImageVisualizationVo> &imageVo = {},
                                         const QString &bookmark = {})
        : Event(type)
        , imageVo(imageVo)
        , bookmark(bookmark) {}

    const Ref<AirImageVisualizationVo> imageVo;
    const QString bookmark;
};

// The view points that can be chosen, from whoever offers them.
class AirBookmarksVisualizationEvent : public Event {
public:
    static inline const QString VISUALIZATION_EXTERNAL_BOOKMARKS_AVAILABLE_SETUP =
        u"visualizationExternalBookmarksAvailableRequest"_s;
    static inline const QString VISUALIZATION_INTERNAL_BOOKMARKS_AVAILABLE_SETUP =
        u"visualizationInternalBookmarksAvailableRequest"_s;

    AirBookmarksVisualizationEvent(const QString &type, const QStringList &bookmarks)
        : Event(type)
        , bookmarks(bookmarks) {}

    const QStringList bookmarks;
};

// One thumbnail, told by the manager that asked for it.
class AirImageLoadEvent : public Event {
public:
    static inline const QString LOADED = u"ImageGridEventLoaded"_s;
    static inline const QString QUEUE_COMPLETE = u"ImageGridEvent.QUEUE_COMPLETE"_s;
    static inline const QString ALL_QUEUE_COMPLETE = u"ImageGridEvent.ALL_QUEUE_COMPLETE"_s;

    explicit AirImageLoadEvent(const QString &type, const QString &id = {}, const Ref<Bitmap> &bitmap = {})
        : Event(type)
        , id(id)
        , bitmap(bitmap) {}

    const QString id; // the asker's
    const Ref<Bitmap> bitmap;
};

// A view inside a step can be shown.
class AirSubModuleEvent : public Event {
public:
    static inline const QString READY = u"AirSubModuleReady"_s;
    using Event::Event;
};

// A tap on the car that was neither a drag nor half of a double tap.
class AirVisualizationTouchEvent : public Event {
public:
    static inline const QString TOUCH_TAP = u"AirVisualizationTouchTap"_s;
    using Event::Event;
};

} // namespace air
