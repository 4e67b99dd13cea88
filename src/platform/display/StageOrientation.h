#pragma once

#include "platform/display/DisplayEvents.h"

namespace platform {

// How the stage lies on the device, counted from the way in which the device is naturally held.
struct StageOrientation {
    static inline const QString DEFAULT = u"default"_s;
    static inline const QString ROTATED_RIGHT = u"rotatedRight"_s;
    static inline const QString UPSIDE_DOWN = u"upsideDown"_s;
    static inline const QString ROTATED_LEFT = u"rotatedLeft"_s;

    static bool isRotated(const QString &orientation) {
        return orientation == ROTATED_LEFT || orientation == ROTATED_RIGHT;
    }
};

// The stage is about to follow the device. Prevented, it stays as it lies.
class StageOrientationEvent : public StageEvent {
public:
    explicit StageOrientationEvent(const QString &afterOrientation)
        : StageEvent(ORIENTATION_CHANGING, false, true)
        , afterOrientation(afterOrientation) {}

    const QString afterOrientation;
};

} // namespace platform
