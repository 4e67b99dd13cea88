#pragma once

#include "platform/display/Bitmap.h"
#include "platform/display/DisplayObjectContainer.h"

namespace air {

class B2CBackgroundUtil {
public:
    // Puts the application's background behind everything in the container.
    static void addGenericBackground(const Ref<DisplayObjectContainer> &container);
};

class AirScaleUtil {
public:
    // Puts the middle of an exterior picture into the middle of the stage.
    static void scaleExternalVisualizationBitmapData(const Ref<Bitmap> &picture);

    // Scales the object by the factor and keeps the point, in its parent's coordinates, where it is. An axis
    // that would grow beyond the limit stops there and stays in its place.
    static void scaleAroundPoint(const Ref<IDisplayObject> &target, double factorX, double factorY,
                                 QPointF point = {}, double maxScaleX = NaN, double maxScaleY = NaN);
};

} // namespace air
