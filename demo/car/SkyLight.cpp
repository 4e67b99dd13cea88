/*
 * Bakes sky light into mesh vertices by working out how much of the sky dome each one sees.
 * bakeSkyLight() spreads directions over the dome and gives each its own Shadow, a depth map seen
 * along that direction. The blocking triangles are drawn into the maps first; then each vertex is
 * lifted off its surface, projected into them and compared with the stored depths. A map must be
 * finished before it is asked, and a mesh lit before soften() averages it.
 */
#include "SkyLight.h"

#include "Parallel.h"

namespace demo::car {
namespace {

// Lies far below the depths project() gives, so a map point that nothing covers counts as open.
constexpr float Empty = -1e9f;

// The scene seen from one direction of the sky, as a map of how near to the sky the first thing lies.
class Shadow {
public:
    // The helper axis for m_right changes near the zenith, where the cross product with z would
    // shrink to nothing. The map spans the whole diameter: radius 2.5 and detail 0.018 give
    // int(277.8) + 1 = 278 points a side.
    Shadow(Vec3 direction, float radius, float detail)
        : m_direction(direction)
        , m_right(normalized(cross(direction, std::abs(direction.z) > 0.9f ? Vec3{1, 0, 0} : Vec3{0, 0, 1})))
        , m_up(cross(m_right, direction))
        , m_scale(1 / detail)
        , m_size(int(2 * radius / detail) + 1)
        , m_nearest(std::size_t(m_size) * m_size, Empty) {}

    Vec3 project(Vec3 p) const {
        return {dot(p, m_right) * m_scale + m_size / 2, dot(p, m_up) * m_scale + m_size / 2,
                dot(p, m_direction)};
    }

    void draw(Vec3 a, Vec3 b, Vec3 c) {
        const float area = (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
        if (std::abs(area) < 1e-6f) return;
        const int x0 = std::max(0, int(std::ceil(std::min({a.x, b.x, c.x}))));
        const int y0 = std::max(0, int(std::ceil(std::min({a.y, b.y, c.y}))));
        const int x1 = std::min(m_size - 1, int(std::max({a.x, b.x, c.x})));
        const int y1 = std::min(m_size - 1, int(std::max({a.y, b.y, c.y})));
        for (int y = y0; y <= y1; ++y)
            for (int x = x0; x <= x1; ++x) {
                const float u = ((x - a.x) * (c.y - a.y) - (y - a.y) * (c.x - a.x)) / area;
                const float v = ((b.x - a.x) * (y - a.y) - (b.y - a.y) * (x - a.x)) / area;
                if (u < 0 || v < 0 || u + v > 1) continue;
                float &nearest = m_nearest[std::size_t(y) * m_size + x];
                nearest = std::max(nearest, a.z + u * (b.z - a.z) + v * (c.z - a.z));
            }
    }

    // The share of the four points around that lies in the open.
    float open(Vec3 p) const {
        // Stops one short of the last point, because the neighbours at x + 1 and y + 1 are read
        // too.
        const int x = std::clamp(int(p.x), 0, m_size - 2), y = std::clamp(int(p.y), 0, m_size - 2);
        const float fx = clamp01(p.x - x), fy = clamp01(p.y - y);
        const auto free = [&](int dx, int dy) {
            return m_nearest[std::size_t(y + dy) * m_size + x + dx] < p.z ? 1.0f : 0.0f;
        };
        return mix(mix(free(0, 0), free(1, 0), fx), mix(free(0, 1), free(1, 1), fx), fy);
    }

    Vec3 direction() const { return m_direction; }

private:
    // Keep this order: members initialise as declared, m_up needs m_right and m_nearest needs
    // m_size.
    Vec3 m_direction, m_right, m_up;
    float m_scale;
    int m_size;
    std::vector<float> m_nearest;
};

// Evens out the steps between the few directions.
void soften(Mesh &mesh) {
    std::vector<float> sums(mesh.vertices.size()), counts(mesh.vertices.size());
    for (int pass = 0; pass < 3; ++pass) {
        std::fill(sums.begin(), sums.end(), 0.0f);
        std::fill(counts.begin(), counts.end(), 0.0f);
        for (const Triangle &t : mesh.triangles) {
            const float mean =
                (mesh.vertices[t.a].light + mesh.vertices[t.b].light + mesh.vertices[t.c].light) / 3;
            for (const auto v : {t.a, t.b, t.c}) {
                sums[v] += mean;
                ++counts[v];
            }
        }
        // Written only after the triangles are summed, so a pass reads the old light throughout. A
        // vertex no triangle uses keeps its value.
        for (std::size_t i = 0; i < sums.size(); ++i)
            if (counts[i] > 0) mesh.vertices[i].light = sums[i] / counts[i];
    }
}

} // namespace

void bakeSkyLight(const std::vector<Mesh *> &meshes,
                  const std::function<bool(const Mesh &, const Triangle &)> &blocks, const SkyLight &sky) {
    Vec3 low{1e9f, 1e9f, 1e9f}, high = -low;
    for (const Mesh *mesh : meshes)
        for (const Vertex &v : mesh->vertices) {
            low = {std::min(low.x, v.position.x), std::min(low.y, v.position.y),
                   std::min(low.z, v.position.z)};
            high = {std::max(high.x, v.position.x), std::max(high.y, v.position.y),
                    std::max(high.z, v.position.z)};
        }
    const Vec3 middle = (low + high) / 2;
    const float radius = length(high - low) / 2;

    // Holds pointers into the meshes' triangle lists, which must not grow or move until the maps
    // are drawn.
    std::vector<std::vector<const Triangle *>> blocking(meshes.size());
    parallelFor(int(meshes.size()), [&](int m) {
        for (const Triangle &t : meshes[m]->triangles)
            if (blocks(*meshes[m], t)) blocking[m].push_back(&t);
    });

    std::vector<Shadow> shadows;
    for (int i = 0; i < sky.directions; ++i) { // a spiral covers the dome evenly
        // Even steps in z cut the dome into bands of equal area. With 64 directions and lowest at
        // 0.05, z runs from 0.993 down to 0.057.
        const float z = mix(1.0f, sky.lowest, (i + 0.5f) / sky.directions), r = std::sqrt(1 - z * z);
        shadows.emplace_back(Vec3{r * std::cos(i * 2.3999632f), r * std::sin(i * 2.3999632f), z}, radius,
                             sky.detail);
    }
    parallelFor(sky.directions, [&](int i) {
        std::vector<Vec3> points;
        for (std::size_t m = 0; m < meshes.size(); ++m) {
            points.clear();
            for (const Vertex &v : meshes[m]->vertices)
                points.push_back(shadows[i].project(v.position - middle));
            // Of a closed body, the side turned to the sky is enough.
            for (const Triangle *t : blocking[m])
                if (!sky.closed || dot(meshes[m]->vertices[t->a].normal, shadows[i].direction()) > -0.1f)
                    shadows[i].draw(points[t->a], points[t->b], points[t->c]);
        }
    });

    for (Mesh *mesh : meshes) {
        const int chunk = 1024, count = int(mesh->vertices.size());
        parallelFor((count + chunk - 1) / chunk, [&](int job) {
            for (int i = job * chunk; i < std::min(count, (job + 1) * chunk); ++i) {
                Vertex &v = mesh->vertices[i];
                // Starts 1.3 map steps off the surface, 0.0234 m by default, or the vertex could
                // be shaded by its own triangles.
                const Vec3 start = v.position + v.normal * (1.3f * sky.detail) - middle;
                float seen = 0, all = 0;
                for (const Shadow &shadow : shadows) {
                    // Light falls on a matt surface by the cosine; directions from behind it count
                    // neither as seen nor as missing.
                    const float weight = dot(shadow.direction(), v.normal);
                    if (weight <= 0) continue;
                    all += weight;
                    seen += weight * shadow.open(shadow.project(start) + Vec3{0, 0, 0.4f * sky.detail});
                }
                // Half the weighted sky seen gives 0.15 + 0.85 * 0.5 = 0.575 by default. A vertex
                // facing no direction gets the reflected part alone.
                v.light = sky.reflected + (1 - sky.reflected) * (all > 0 ? seen / all : 0);
            }
        });
        soften(*mesh);
    }
}

} // namespace demo::car
