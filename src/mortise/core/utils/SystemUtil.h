#pragma once

#include "platform/display/Stage.h"

namespace mortise {

class SystemUtil {
public:
    static void gc(); // gives unused memory back to the system
    // From now on large blocks go back to it when they are freed. On the heap, pictures that come and go
    // leave holes that add up.
    static void keepLargeBlocksOffTheHeap();

    // The smallest rectangle of the screen's proportions around the given one, with the same centre.
    static QRectF getFullscreenRect(const Ref<Stage> &stage, const QRectF &rect);

    // What follows "--NAME=" among the program's arguments.
    static QString getLaunchParameter(const QString &name, const QString &otherwise = {});
    static QString getEmbeddedFonts(); // three lines for each face, sorted by name
};

} // namespace mortise
