#pragma once

#include <QImage>

#include "platform/display/DisplayObject.h"

namespace platform {

// What few display objects have.
struct DisplayObject::Extras {
    Ref<DisplayObject> mask;
    std::pair<QTransform, uint32_t> maskLook; // its place in own coordinates and its version, when last seen
    DisplayObject *masked = nullptr;          // the object that this one is the mask of
    Filters filters;
    std::optional<QRectF> window; // the scroll window

    // The subtree as it was last painted in one piece, filters included.
    struct Picture {
        QImage image;
        QPoint origin;
        QTransform scale; // the matrix it was painted with, without its translation
        double zoom = 1;  // of its filters
        uint32_t version = 0;
    } picture;
    LastHalo halo;

    // What begins on the window's far edges is cut off.
    bool showsAt(QPointF inner) const {
        return !window || (inner.x() >= window->left() && inner.x() < window->right() &&
                           inner.y() >= window->top() && inner.y() < window->bottom());
    }
    void forgetPictures() {
        picture = {};
        halo = {};
    }
};

} // namespace platform
