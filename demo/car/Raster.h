#pragma once

#include "Mesh.h"

#include <QImage>

namespace demo::car {

struct Camera {
    Vec3 eye, right, up, forward;
    float focal = 1; // in pixels
    float width = 0, height = 0;

    static Camera lookingAt(Vec3 eye, Vec3 target, float focal, QSize size);
    Vec3 ray(float x, float y) const {
        return normalized(forward + right * ((x - width / 2) / focal) + up * ((height / 2 - y) / focal));
    }
};

// A mesh at its place; mirrored ones stand on the car's other side.
struct Placed {
    Vec3 place(Vec3 v) const { return turn(v) + offset; }
    Vec3 turn(Vec3 normal) const { return {normal.x, mirrored ? -normal.y : normal.y, normal.z}; }

    const Mesh *mesh = nullptr;
    Vec3 offset;
    bool mirrored = false;
};

struct Hit {
    Vec3 position, normal, ray;
    float light;
    float pixel; // width of a pixel at this distance, in metres
    float bend;  // how far the surface turns within the pixel, in radians
    Material material;
    bool inside; // the skin seen from the cabin
};

// Light towards the eye, already weighted by opacity.
struct Shade {
    Vec3 colour;
    float opacity = 1;
};

class Shader {
public:
    virtual ~Shader() = default;
    virtual Shade surface(const Hit &hit) const = 0;
    // What stands behind everything, as it is to appear. x and y count from 0 to 1 across the picture.
    virtual Shade behind(Vec3 eye, Vec3 ray, float x, float y) const = 0;
};

enum class Viewpoint { Outside, Cabin };

// Draws what is on the eye's side of the body's skin first, and what lies beyond where the skin lets light
// through.
QImage render(const std::vector<Placed> &scene, const Camera &camera, const Shader &shader,
              Viewpoint viewpoint);

} // namespace demo::car
