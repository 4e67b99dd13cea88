/*
 * Builds triangle meshes from point functions, bars and turned outlines, and cuts, shifts, mirrors
 * and joins them. Triangles name their vertices by number, so code that adds or drops vertices has
 * to renumber the triangles along with them. tube only works out rings of points and leaves
 * numbering and normals to grid, while addMirrored leaves the joining to append. Bends are
 * measured from positions and normals as they stand, and vertices made by a cut start with a bend
 * of 0, so measureBends belongs after the shaping.
 */
#include "Mesh.h"

#include <unordered_map>

namespace demo::car {

void Mesh::append(const Mesh &other) {
    // Taken before the insert, as it is the number the first new vertex gets: with 4 vertices
    // present, {0, 1, 2} arrives as {4, 5, 6}. The other mesh must not be this one, since the
    // insert would read from the list it is growing.
    const auto first = std::uint32_t(vertices.size());
    vertices.insert(vertices.end(), other.vertices.begin(), other.vertices.end());
    triangles.reserve(triangles.size() + other.triangles.size());
    for (const Triangle &t : other.triangles)
        triangles.push_back({t.a + first, t.b + first, t.c + first, t.material});
}

void Mesh::addMirrored() {
    Mesh other = *this;
    for (Vertex &v : other.vertices) {
        v.position.y = -v.position.y;
        v.normal.y = -v.normal.y;
    }
    // Mirroring turns the winding round, so two corners swap to keep it in step with the mirrored
    // normals. Vertices at y = 0 end up twice and are not joined.
    for (Triangle &t : other.triangles) std::swap(t.b, t.c);
    append(other);
}

// Summed up over all triangles around a vertex: a single narrow one says little.
void Mesh::measureBends() {
    struct Sum {
        float turns = 0, edges = 0;
    };
    std::vector<Sum> sums(vertices.size());
    for (const Triangle &t : triangles)
        for (const auto &[from, to] : {std::pair{t.a, t.b}, {t.b, t.c}, {t.c, t.a}}) {
            const Vec3 turn = vertices[to].normal - vertices[from].normal,
                       edge = vertices[to].position - vertices[from].position;
            for (const auto end : {from, to}) {
                // Squares are summed before dividing, so long edges weigh more than short ones. An
                // edge 0.1 long whose normals differ by 0.05 gives 0.0025 / 0.01, a bend of 0.5.
                sums[end].turns += dot(turn, turn);
                sums[end].edges += dot(edge, edge);
            }
        }
    // A vertex without triangles gets 0 / 1e-12, a bend of 0.
    for (std::size_t i = 0; i < sums.size(); ++i)
        vertices[i].bend = std::sqrt(sums[i].turns / std::max(sums[i].edges, 1e-12f));
}

Mesh moved(Mesh mesh, Vec3 by) {
    for (Vertex &v : mesh.vertices) v.position += by;
    return mesh;
}

Mesh clipped(const Mesh &mesh, const std::function<float(Vec3)> &keep, std::vector<std::uint32_t> *edges) {
    Mesh out;
    std::vector<float> values(mesh.vertices.size());
    // New number of each vertex, -1 for those dropped. A value of exactly 0 counts as outside.
    std::vector<int> kept(mesh.vertices.size(), -1);
    for (std::size_t i = 0; i < values.size(); ++i) {
        values[i] = keep(mesh.vertices[i].position);
        if (values[i] <= 0) continue;
        kept[i] = int(out.vertices.size());
        out.vertices.push_back(mesh.vertices[i]);
    }
    std::unordered_map<std::uint64_t, std::uint32_t> cuts;
    // The inside vertex comes first in the key, so both triangles at an edge find the same cut
    // vertex and the surface stays joined there.
    const auto cut = [&](std::uint32_t inside, std::uint32_t outside) {
        const auto [found, added] =
            cuts.try_emplace(std::uint64_t(inside) << 32 | outside, std::uint32_t(out.vertices.size()));
        if (added) {
            const Vertex &a = mesh.vertices[inside], &b = mesh.vertices[outside];
            // The inside value is above 0 and the other at most 0, so the divisor can't vanish.
            // Values of 3 and -1 put the cut at t = 0.75.
            const float t = values[inside] / (values[inside] - values[outside]);
            out.vertices.push_back({mix(a.position, b.position, t), normalized(mix(a.normal, b.normal, t)),
                                    mix(a.light, b.light, t)});
        }
        return found->second;
    };
    for (const Triangle &t : mesh.triangles) {
        std::uint32_t v[3] = {t.a, t.b, t.c};
        const int inside = (kept[t.a] >= 0) + (kept[t.b] >= 0) + (kept[t.c] >= 0);
        if (inside == 0) continue;
        if (inside == 3) {
            out.triangles.push_back(
                {std::uint32_t(kept[t.a]), std::uint32_t(kept[t.b]), std::uint32_t(kept[t.c]), t.material});
            continue;
        }
        // Turn the odd one out to the front.
        while ((kept[v[0]] >= 0) != (inside == 1)) std::rotate(v, v + 1, v + 3);
        // One corner inside leaves a smaller triangle, two leave a four-sided piece made of two
        // triangles. The edge pairs run the way the kept piece winds and use the new mesh's
        // numbers.
        if (inside == 1) {
            const auto b = cut(v[0], v[1]), c = cut(v[0], v[2]);
            out.triangles.push_back({std::uint32_t(kept[v[0]]), b, c, t.material});
            if (edges) edges->insert(edges->end(), {b, c});
        } else {
            const auto b = cut(v[1], v[0]), c = cut(v[2], v[0]);
            const auto kb = std::uint32_t(kept[v[1]]), kc = std::uint32_t(kept[v[2]]);
            out.triangles.push_back({b, kb, kc, t.material});
            out.triangles.push_back({b, kc, c, t.material});
            if (edges) edges->insert(edges->end(), {c, b});
        }
    }
    return out;
}

Mesh grid(int columns, int rows, const std::function<Vec3(float, float)> &point, Material material) {
    Mesh out;
    // The slope is taken from points to both sides, so point is also asked for u and v from -0.001
    // to 1.001.
    const float e = 1e-3f;
    for (int j = 0; j <= rows; ++j)
        for (int i = 0; i <= columns; ++i) {
            const float u = float(i) / columns, v = float(j) / rows;
            const Vec3 along = point(u + e, v) - point(u - e, v), across = point(u, v + e) - point(u, v - e);
            out.vertices.push_back({point(u, v), normalized(cross(along, across)), 1});
        }
    for (int j = 0; j < rows; ++j)
        for (int i = 0; i < columns; ++i) {
            // With 16 columns a row has 17 vertices, so i = 2, j = 1 gives a = 19, b = 20, c = 36,
            // d = 37. Both triangles wind to match the cross product used for the normals.
            const auto a = std::uint32_t(j * (columns + 1) + i), b = a + 1, c = a + columns + 1, d = c + 1;
            out.triangles.push_back({a, b, d, material});
            out.triangles.push_back({a, d, c, material});
        }
    return out;
}

Mesh tube(std::vector<Vec3> path, float radius, Material material, float flatten) {
    // The ends close within half a stretch: that of a long one would taper to a needle.
    for (int end = 0; end < 2; ++end) {
        const Vec3 first = path[1] - path[0];
        if (length(first) > 4 * radius)
            path.insert(path.begin() + 1, path[0] + normalized(first) * (2 * radius));
        // Reversing twice treats both ends with the same code and restores the path's order.
        std::reverse(path.begin(), path.end());
    }
    const int last = int(path.size()) - 1;
    const auto along = [&](float v) {
        const float at = std::clamp(v, 0.0f, 1.0f) * last;
        // At v = 1 this picks the last stretch with a fraction of 1, so i + 1 stays within the
        // path. The path needs at least two points.
        const int i = std::min(int(at), last - 1);
        return mix(path[i], path[i + 1], at - i);
    };
    const auto ring = [&](float u, float v) {
        const Vec3 direction = normalized(along(v + 0.03f) - along(v - 0.03f));
        // A bar that runs nearly along z takes x as its reference instead, as the cross product
        // would shrink towards zero.
        const Vec3 side =
            normalized(cross(direction, std::abs(direction.z) > 0.9f ? Vec3{1, 0, 0} : Vec3{0, 0, 1}));
        const Vec3 up = cross(side, direction);
        // The ends close like a sausage.
        const float end = std::min({1.0f, (v + 0.001f) * last * 2, (1.001f - v) * last * 2});
        // The radius follows a quarter circle over half a stretch: end = 0.5 gives 0.87 of it.
        const float r = radius * std::sqrt(std::max(0.0f, 1 - (1 - end) * (1 - end)));
        // Runs backwards so that the normals grid works out point away from the bar.
        const float angle = -u * Turn;
        return along(v) + side * (std::cos(angle) * r) + up * (std::sin(angle) * r * flatten);
    };
    return grid(16, last * 4, ring, material);
}

Mesh revolved(const std::vector<Vec3> &outline, int segments, Material material) {
    const int last = int(outline.size()) - 1;
    Mesh out;
    for (int j = 0; j <= last; ++j) {
        const Vec3 before = outline[std::max(0, j - 1)], after = outline[std::min(last, j + 1)];
        // The normal is this slope turned by a quarter: an outline running straight out from the
        // axis faces +y, one running up along y faces the axis.
        const Vec3 slope = normalized(after - before); // x: radius, y: along the axis
        for (int i = 0; i <= segments; ++i) {
            const float angle = Turn * i / segments, c = std::cos(angle), s = std::sin(angle);
            const float radius = outline[j].x;
            out.vertices.push_back(
                {{c * radius, outline[j].y, s * radius}, {-c * slope.y, slope.x, -s * slope.y}, 1});
        }
    }
    for (int j = 0; j < last; ++j)
        for (int i = 0; i < segments; ++i) {
            const auto a = std::uint32_t(j * (segments + 1) + i), b = a + 1, c = a + segments + 1, d = c + 1;
            out.triangles.push_back({a, b, d, material});
            out.triangles.push_back({a, d, c, material});
        }
    return out;
}

} // namespace demo::car
