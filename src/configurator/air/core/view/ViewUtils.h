#pragma once

#include "configurator/air/core/model/AirColorConst.h"
#include "platform/display/Bitmap.h"
#include "platform/display/DisplayObjectContainer.h"

namespace air {

class B2CBackgroundUtil {
public:
    // Puts the application's background behind everything in the container.
    static void addGenericBackground(const Ref<DisplayObjectContainer> &container);
};

// A white box in a frame. That is a line, since the edge between two grounds is lost where the stage is
// scaled down.
void drawFramedBox(Graphics &graphics, QSizeF size, QRgb frame = AirColorConst::GREY_LIGHT);

class AirScaleUtil {
public:
    // Puts the middle of an exterior picture into the middle of the stage.
    static void scaleExternalVisualizationBitmapData(const Ref<Bitmap> &picture);

    // Scales the object by the factor and keeps the point, in its parent's coordinates, where it is. An axis
    // that would grow beyond the limit stops there and stays in its place.
    static void scaleAroundPoint(const Ref<IDisplayObject> &target, double factorX, double factorY,
                                 QPointF point = {}, double maxScaleX = NaN, double maxScaleY = NaN);
    // The same without a limit. Without a target nothing happens.
    static void scaleAroundPoint2(const Ref<IDisplayObject> &target, double factorX, double factorY,
                                  QPointF point = {});
};

class AirTextUtil {
public:
    // A model's or a family's name as screens show it. This edition doesn't put the maker's before it.
    static QString getModelNameWithCorvane(const QString &name) { return name; }
    static QString withMaker(const QString &model); // where the maker's is wanted, unless it is there already
    // The hexadecimal digits that follow a leading "#"; 0 when there are none.
    static QRgb getColorFromString(const QString &text);
};

} // namespace air
