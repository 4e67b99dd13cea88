#pragma once

#include "platform/display/Bitmap.h"
#include "platform/events/Event.h"

namespace air {

class AirImageVisualizationVo;

// Exterior and interior, with and without scenery.
class AirSwapVisualizationEvent : public Event {
public:
    static inline const QString SWAP_VISU =
        QStringLiteral("AirSwapVisualizationSwapVisu"); // asks for the other side
    static inline const QString VISU_CHANGED = QStringLiteral("AirSwapVisualizationChanged");
    static inline const QString SWAP_DECOR = QStringLiteral("AirSwapVisualizationSwapDecor"); // asks
    static inline const QString DECOR_CHANGED = QStringLiteral("AirSwapVisualizationSwapDecorChanged");
    using Event::Event;
};

// The car's pictures, on the module bus.
class AirImagesVisualizationEvent : public Event {
public:
    static inline const QString LOAD =
        QStringLiteral("LoadImagesVisualization"); // asks for the current version's
    static inline const QString VISUALIZATION_IMAGES_COMPLETE =
        QStringLiteral("VisualizationCompleteImages"); // both

    static inline const QString INTERNAL_BATCH_REQUEST = QStringLiteral("InternalRequestBatchVisualization");
    static inline const QString INTERNAL_IMAGES_COMPLETE =
        QStringLiteral("InternalResultImagesVisualization");

    static inline const QString EXTERNAL_BATCH_REQUEST = QStringLiteral("ExternalRequestBatchVisualization");
    static inline const QString EXTERNAL_BATCH_RESULT = QStringLiteral("ExternalResultBatchVisualization");
    static inline const QString EXTERNAL_SETUP_BOOKMARK =
        QStringLiteral("ExternalResultSetupBookmarkVisualization"); // the number of frames changed
    static inline const QString EXTERNAL_IMAGE_RESULT =
        QStringLiteral("ExternalResultImageVisualization"); // one frame
    static inline const QString EXTERNAL_IMAGE_ERROR = QStringLiteral("EXTERNAL_IMAGE_ERROR");
    static inline const QString EXTERNAL_IMAGES_COMPLETE =
        QStringLiteral("ExternalCompleteImagesVisualization");
    static inline const QString EXTERNAL_CALL_FAIL = QStringLiteral("ExternalCallVisualizationFail");
    static inline const QString EXTERNAL_FROM_URI_CALL_FAIL = QStringLiteral("EXTERNAL_FROM_URI_CALL_FAIL");
    static inline const QString EXTERNAL_EMBEDDED_FAIL =
        QStringLiteral("AirImagesVisualizationEvent.EXTERNAL_EMBEDDED_FAIL");

    static inline const QString VISUALIZATION_BOOKMARK_REQUEST =
        QStringLiteral("ExternalBookmarkRequestVisualization");
    static inline const QString VISUALIZATION_BOOKMARK_RESULT =
        QStringLiteral("ExternalBookmarkResultVisualization"); // the view point after a move
    static inline const QString VISUALIZATION_TOUCH_BEGIN = QStringLiteral("ExternalTouchBeginVisualization");

    explicit AirImagesVisualizationEvent(const QString &type,
                                         const Ref<AirImageVisualizationVo> &imageVo = {},
                                         const QString &bookmark = {})
        : Event(type)
        , imageVo(imageVo)
        , bookmark(bookmark) {}

    const Ref<AirImageVisualizationVo> imageVo;
    const QString bookmark;
};

// One thumbnail, told by the manager that asked for it.
class AirImageLoadEvent : public Event {
public:
    static inline const QString LOADED = QStringLiteral("ImageGridEventLoaded");
    static inline const QString QUEUE_COMPLETE = QStringLiteral("ImageGridEvent.QUEUE_COMPLETE");
    static inline const QString ALL_QUEUE_COMPLETE = QStringLiteral("ImageGridEvent.ALL_QUEUE_COMPLETE");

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
    static inline const QString READY = QStringLiteral("AirSubModuleReady");
    using Event::Event;
};

// A tap on the car that was neither a drag nor half of a double tap.
class AirVisualizationTouchEvent : public Event {
public:
    static inline const QString TOUCH_TAP = QStringLiteral("AirVisualizationTouchTap");
    using Event::Event;
};

} // namespace air
