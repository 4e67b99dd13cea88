#pragma once

#include <array>

#include <QImage>
#include <QVector3D>

#include "platform/core/Object.h"

namespace platform {

// An eye in the middle of a cube. X runs to the right of its front, Y up, Z to the front.
struct SkyCamera {
    double yaw = 0;   // radians from the front, to the right
    double pitch = 0; // radians from the horizon, upwards
    double focal = 1; // between the eye and the picture, in units of the picture

    // The direction of the pixel (x, y) of a picture is corner + x × right + y × down.
    struct Rays {
        QVector3D corner, right, down;
    };
    Rays rays(QSize picture) const;

    bool operator==(const SkyCamera &) const = default;
};

// Six pictures on the inside of a cube, and what a camera sees of them.
class SkyBox : public virtual Object {
public:
    // The upper edge of the top meets the back, that of the bottom the front.
    enum Face { Front, Right, Back, Left, Top, Bottom };
    using Faces = std::array<QImage, 6>;
    static constexpr QRgb GROUND = 0xFF1A1A1A; // where there is no picture

    void setFaces(Faces faces); // of any sizes; empty ones show the ground. The pixels are shared, not copied
    void render(const SkyCamera &camera, QImage &picture); // fills a picture of Format_RGB32

protected:
    virtual void load(const Faces &faces) = 0; // opaque squares of one size, or all empty
    virtual void draw(const SkyCamera::Rays &rays, QImage &picture) = 0;

private:
    bool m_hasFaces = false;
};

} // namespace platform
