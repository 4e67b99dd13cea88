#pragma once

#include <QImage>
#include <QSize>

#include "demo/car/CarPictures.h"
#include "demo/server/Rules.h"

namespace demo {

// One picture of a car, as a request asks for it.
struct Shot {
    enum Subject { Exterior, Portrait, FreeView, CubeFace, Paint, Wheel, Seats, Dashboard };

    Subject subject = Exterior;
    int position = 17;        // the exterior bookmark from 1 to 24, or the cube's face from 0 to 5
    car::FreeCamera camera{}; // of a free view
    QSize size{1024, 768};
    QString scenery;              // a decor; empty: the ground below
    QColor groundTop, groundFoot; // invalid: transparent
    QString label;
    bool steersRight = false, countsMiles = false;

    QString key() const;
};

// What the catalogue may say for "shape", "finish", "design", "touch", "material" or "fitting".
QStringList namesKnownToRenderer(const QString &property);

// The line of what can be seen of a version, whatever else was chosen: equal looks give equal pictures.
QString lookOf(const Version &version);

// May be called from any thread.
QImage paintCar(const Version &version, const Shot &shot);

} // namespace demo
