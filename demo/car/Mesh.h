#pragma once

#include "Vec.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace demo::car {

// What a surface is made of; the shaders decide what that looks like.
enum class Material : std::uint8_t {
    Panel, // body skin without windows
    Shell, // body skin with windows: told apart by place
    BodyPaint,
    RoofPaint,
    MirrorHousing,
    GlossBlack,
    Chrome,
    Underbody,
    Tyre,
    Rim,
    RimDark,
    Brake,
    Caliper,
    // In the cabin
    Seat,
    Dashboard,
    SteeringWheel,
    Screen,
    Console,
    DoorPanel,
    Headliner,
    Carpet,
    MirrorGlass,
};

inline bool isSkin(Material material) { return material <= Material::Shell; }

struct Vertex {
    Vec3 position;
    Vec3 normal;
    float light = 1;       // how much of the sky it sees, 0 … 1
    float lightInside = 1; // the same for the back of the body's skin
    float bend = 0;        // how far the surface turns in a metre, in radians
};

struct Triangle {
    std::uint32_t a, b, c;
    Material material;
};

struct Mesh {
    std::vector<Vertex> vertices;
    std::vector<Triangle> triangles;

    void append(const Mesh &other);
    // Mirrors the mesh onto the car's other side and keeps both.
    void addMirrored();
    void measureBends();
};

Mesh moved(Mesh mesh, Vec3 by);

struct Box {
    Vec3 from, to;
};

using Field = std::function<float(Vec3)>;

// The surface where the field is 0, the inside being negative; corners are as sharp as a cell.
Mesh polygonise(const Field &field, Box bounds, float cell, Material material);

// Keeps the part where the value is positive, cut exactly along 0. The cut's edges are returned as pairs of
// vertex numbers when asked for.
Mesh clipped(const Mesh &mesh, const std::function<float(Vec3)> &keep,
             std::vector<std::uint32_t> *edges = nullptr);

// A surface from a grid of points; its normals come from the slope at each point.
Mesh grid(int columns, int rows, const std::function<Vec3(float u, float v)> &point, Material material);

// A round bar along a line of points.
Mesh tube(std::vector<Vec3> path, float radius, Material material, float flatten = 1);

// An outline (radius, y) turned about the y axis; its outside is seen when it runs away from the axis.
Mesh revolved(const std::vector<Vec3> &outline, int segments, Material material);

} // namespace demo::car
