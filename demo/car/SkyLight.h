#pragma once

#include "Mesh.h"

namespace demo::car {

struct SkyLight {
    int directions = 64;
    float lowest = 0.05f;    // sine of the lowest direction light comes from
    float detail = 0.018f;   // size of the smallest shadow, in metres
    float reflected = 0.15f; // what reaches a corner without any sky
    bool closed = true;      // all meshes are closed bodies with their normals outside
};

// Works out how much sky each vertex of the meshes sees past the triangles that block it.
void bakeSkyLight(const std::vector<Mesh *> &meshes,
                  const std::function<bool(const Mesh &, const Triangle &)> &blocks, const SkyLight &sky);

} // namespace demo::car
