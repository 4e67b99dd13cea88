#pragma once

#include "platform/display/Sprite.h"
#include "platform/display/Stage.h"

namespace platform {

struct Stage::Private {
    QRegion region; // to paint again
    bool noted = false;
    bool renderRequested = false;
    Clock::Token renderTick;
    Clock::CallToken stateCall;

    struct Drag {
        Weak<Sprite> sprite;
        QPointF grip; // where the pointer holds it, from its origin
        std::optional<QRectF> bounds;
    } drag;
};

} // namespace platform
