#pragma once

#include "platform/display/DisplayObjectContainer.h"

namespace platform {

// Finds the container that takes the input at a place. Bitmaps, shapes and texts count as part of their
// container. What takes no input lets it through to what lies below, and only then to its own container.
class HitTest {
public:
    static DisplayObjectContainer *find(DisplayObjectContainer &root, QPointF point);

private:
    struct Found {
        DisplayObjectContainer *target = nullptr;
        bool touched = false; // something is there, but it takes no input
    };
    static Found inside(DisplayObjectContainer &container, QPointF point);
    static bool reach(const DisplayObject &child, QPointF &point);
};

} // namespace platform
