/*
 * Draws placed meshes into an image, tile by tile on all cores. Vertices are projected first, then
 * triangles are listed by tile, and then each tile finds the nearest triangle at each sample and
 * has the shader colour what is visible. Triangles are split into two layers, the viewer's side of
 * the body's skin and what lies beyond it; the second counts only where a window is in front.
 * Lists belong to one job and pixels to one tile, so no locks are needed, but the shader is called
 * from several threads at once.
 */
#include "Raster.h"

#include "Parallel.h"

#include <array>

namespace demo::car {
namespace {

constexpr int Tile = 32;
constexpr int Samples = 8; // no two in one row or column; pairs are neighbours
constexpr float SampleX[Samples] = {0.5625f, 0.9375f, 0.3125f, 0.0625f, 0.1875f, 0.4375f, 0.8125f, 0.6875f};
constexpr float SampleY[Samples] = {0.3125f, 0.0625f, 0.1875f, 0.4375f, 0.8125f, 0.6875f, 0.5625f, 0.9375f};
// A triangle with a corner nearer than this is dropped whole, not cut.
constexpr float Near = 0.03f;
constexpr std::uint32_t None = ~0u;

// The inverse of the distance changes evenly across the screen, which the distance itself doesn't.
// That lets fill() blend it linearly between the corners.
struct ScreenVertex {
    float x, y, closeness; // 1 / distance; 0 behind the eye
    float facing;
};

enum Layer { EyeSide, Beyond, Layers };

// Depends on the order of the enum: the cabin's materials have to stay from Seat onwards.
bool belongsToCabin(Material material) { return material >= Material::Seat; }

// Samples lie pixel by pixel, so sample s of pixel (x, y) is at (y * Tile + x) * Samples + s. The
// row length is Tile even for a tile cut off by the image's edge.
struct TileBuffer {
    std::array<float, Tile * Tile * Samples> closeness[Layers];
    std::array<std::uint32_t, Tile * Tile * Samples> id[Layers];
    std::array<Shade, Tile * Tile> picture;
    std::array<float, Tile * Tile> brightness; // of it
};

// From light to the screen's levels.
constexpr int EncodedLast = 16384;
// The sRGB curve as a table, to save a power per channel. Values run from 0 to 255 and stay
// fractional, as packed() still multiplies them by the opacity: half light gives about 187.5.
const std::array<float, EncodedLast + 1> Encoded = [] {
    std::array<float, EncodedLast + 1> table;
    for (int i = 0; i <= EncodedLast; ++i) {
        const float v = float(i) / EncodedLast;
        table[i] = 255 * (v < 0.0031308f ? 12.92f * v : 1.055f * std::pow(v, 1 / 2.4f) - 0.055f);
    }
    return table;
}();

// Light beyond white rolls off instead of clipping.
Vec3 toned(Vec3 c) {
    // Both parts meet at 0.7 with the same slope, so no edge shows. A value of 1 becomes about
    // 0.89, and larger ones approach 1.
    const auto roll = [](float v) { return v < 0.7f ? v : 0.7f + 0.3f * (1 - std::exp(-(v - 0.7f) / 0.3f)); };
    return {roll(c.x), roll(c.y), roll(c.z)};
}

class Renderer {
public:
    // Tiles are rounded up: a width of 100 takes 4 columns, the last one partly used.
    Renderer(const std::vector<Placed> &scene, const Camera &camera, const Shader &shader,
             Viewpoint viewpoint)
        : m_scene(scene)
        , m_camera(camera)
        , m_shader(shader)
        , m_viewpoint(viewpoint)
        , m_columns((int(camera.width) + Tile - 1) / Tile)
        , m_rows((int(camera.height) + Tile - 1) / Tile) {}

    QImage run() {
        project();
        sort();
        QImage image(int(m_camera.width), int(m_camera.height), QImage::Format_ARGB32_Premultiplied);
        // Fetched once before the threads start, because bits() may detach the image's data. The
        // image starts out unfilled; the tiles write every pixel of it.
        m_bits = image.bits();
        m_stride = image.bytesPerLine();
        parallelFor(m_columns * m_rows, [this](int tile) { drawTile(tile); });
        return image;
    }

private:
    void project() {
        m_vertices.resize(m_scene.size());
        for (std::size_t i = 0; i < m_scene.size(); ++i)
            m_vertices[i].resize(m_scene[i].mesh->vertices.size());
        parallelFor(int(m_scene.size()) * 8, [this](int job) {
            const Placed &p = m_scene[job / 8];
            const std::size_t count = p.mesh->vertices.size();
            // Eighths are rounded down at both ends, so neighbouring jobs meet without gap or
            // overlap: 10 vertices split at 0, 1, 2, 3, 5, 6, 7, 8 and 10.
            const std::size_t from = count * (job % 8) / 8, to = count * (job % 8 + 1) / 8;
            auto &out = m_vertices[job / 8];
            for (std::size_t i = from; i < to; ++i) out[i] = screen(p, p.mesh->vertices[i]);
        });
    }

    ScreenVertex screen(const Placed &p, const Vertex &v) const {
        const Vec3 d = p.place(v.position) - m_camera.eye;
        const float z = dot(d, m_camera.forward);
        // Positive when the normal looks towards the eye, as d leads away from it.
        const float facing = -dot(p.turn(v.normal), d);
        if (z < Near) return {0, 0, 0, facing};
        // The focal length is in pixels. Rows count downwards, hence the minus for the height.
        const float k = m_camera.focal / z;
        return {m_camera.width / 2 + dot(d, m_camera.right) * k,
                m_camera.height / 2 - dot(d, m_camera.up) * k, 1 / z, facing};
    }

    // Lists for each tile which triangles touch it; each job writes lists of its own.
    void sort() {
        // A fixed number rather than the count of cores: the order in the lists, which decides
        // between equally close triangles, is then the same on each machine.
        constexpr int Jobs = 16;
        m_lists.assign(Jobs, {});
        for (auto &layers : m_lists)
            for (auto &tiles : layers) tiles.resize(m_columns * m_rows);
        parallelFor(Jobs, [this](int job) {
            for (std::size_t s = 0; s < m_scene.size(); ++s) {
                const auto &triangles = m_scene[s].mesh->triangles;
                const std::size_t from = triangles.size() * job / Jobs,
                                  to = triangles.size() * (job + 1) / Jobs;
                for (std::size_t i = from; i < to; ++i) list(job, s, i, triangles[i]);
            }
        });
    }

    void list(int job, std::size_t instance, std::size_t number, const Triangle &t) {
        const auto &v = m_vertices[instance];
        const ScreenVertex &a = v[t.a], &b = v[t.b], &c = v[t.c];
        if (a.closeness == 0 || b.closeness == 0 || c.closeness == 0) return;
        // On an outline a triangle faces both ways; left out, it would leave a notch.
        const auto [away, towards] = std::minmax({a.facing, b.facing, c.facing});
        // From the cabin the skin's outer side is the far one, so a skin triangle counts as facing
        // the eye only if all its corners do; from outside one corner is enough. Either way a
        // doubtful triangle goes to the viewer's own layer.
        const bool inner = isSkin(t.material) && m_viewpoint == Viewpoint::Cabin;
        const bool towardsEye = (inner ? away : towards) > 0;
        // Other materials are closed off from behind, but the skin's back is kept because it is
        // the cabin's inner wall.
        if (!towardsEye && !isSkin(t.material)) return;
        const bool inCabin = isSkin(t.material) ? !towardsEye : belongsToCabin(t.material);
        // Seen from outside, a seat goes to Beyond and skin facing the eye to EyeSide; seen from
        // the cabin, the seat is on the EyeSide.
        const Layer layer = inCabin == (m_viewpoint == Viewpoint::Cabin) ? EyeSide : Beyond;
        const int x0 = std::max(0, int(std::floor(std::min({a.x, b.x, c.x}))) / Tile);
        const int y0 = std::max(0, int(std::floor(std::min({a.y, b.y, c.y}))) / Tile);
        const float right = std::max({a.x, b.x, c.x}), bottom = std::max({a.y, b.y, c.y});
        // Needed because the division below rounds towards zero, which would put a triangle left
        // of or above the image into the first tiles.
        if (right < 0 || bottom < 0) return;
        // The limit is applied before the conversion, so a corner far off the screen can't
        // overflow the integer.
        const int x1 = int(std::min(right / Tile, float(m_columns - 1)));
        const int y1 = int(std::min(bottom / Tile, float(m_rows - 1)));
        // Goes by the triangle's bounding box, so a tile may be listed that the triangle itself
        // misses; fill() then finds no samples in it.
        for (int y = y0; y <= y1; ++y)
            for (int x = x0; x <= x1; ++x)
                m_lists[job][layer][y * m_columns + x].push_back(std::uint32_t(instance << 24 | number));
    }

    // An id of 0x02000005 is triangle 5 of the third mesh placed. The split leaves room for 256
    // placed meshes, and triangle numbers have to fit 24 bits.
    const Triangle &triangle(std::uint32_t id) const {
        return m_scene[id >> 24].mesh->triangles[id & 0xFFFFFF];
    }

    bool isWindow(std::uint32_t id) const { return id != None && triangle(id).material == Material::Shell; }

    void drawTile(int tile) {
        // Kept per thread and reused for later tiles. When no window is in sight, Beyond isn't
        // refilled and still holds another tile's data, so it may be read only behind a window.
        thread_local TileBuffer buffer;
        const int left = tile % m_columns * Tile, top = tile / m_columns * Tile;
        const auto fillLayer = [&](Layer layer) {
            buffer.closeness[layer].fill(0);
            buffer.id[layer].fill(None);
            for (const auto &lists : m_lists)
                for (const std::uint32_t id : lists[layer][tile])
                    fill(buffer, layer, id, float(left), float(top));
        };
        fillLayer(EyeSide);
        const auto &ids = buffer.id[EyeSide];
        if (std::any_of(ids.begin(), ids.end(), [this](auto id) { return isWindow(id); })) fillLayer(Beyond);
        const int right = std::min(left + Tile, int(m_camera.width));
        const int bottom = std::min(top + Tile, int(m_camera.height));
        const int width = right - left, height = bottom - top;
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) {
                const Shade shade = resolve(buffer, y * Tile + x, left + x, top + y, Samples);
                const Vec3 &c = shade.colour;
                buffer.picture[y * Tile + x] = shade;
                // The root spreads the dark tones, so that one threshold in isBusy() serves dark
                // and bright places: 0.01 and 0.04 become 0.1 and 0.2.
                buffer.brightness[y * Tile + x] = std::sqrt(0.3f * c.x + 0.6f * c.y + 0.1f * c.z);
            }
        for (int y = 0; y < height; ++y) {
            auto *line = reinterpret_cast<QRgb *>(m_bits + std::size_t(top + y) * m_stride) + left;
            for (int x = 0; x < width; ++x) {
                const int pixel = y * Tile + x;
                const auto *ids = &buffer.id[EyeSide][pixel * Samples];
                const bool drawn = std::any_of(ids, ids + Samples, [](auto id) { return id != None; });
                // The second look takes samples in pairs instead of all eight. Its result goes
                // only to the image, so the neighbours are still compared by their first look.
                line[x] = packed(drawn && isBusy(buffer, x, y, width, height)
                                     ? resolve(buffer, pixel, left + x, top + y, 2)
                                     : buffer.picture[pixel]);
            }
        }
    }

    // Whether a pixel differs so much from its neighbours that one look into it isn't enough.
    bool isBusy(const TileBuffer &buffer, int x, int y, int width, int height) const {
        const auto brightness = [&](int px, int py) {
            // Held within the tile, as the neighbouring tile may be drawn at the same time
            // elsewhere. At the tile's edge a pixel is compared with itself, which gives 0.
            return buffer.brightness[std::clamp(py, 0, height - 1) * Tile + std::clamp(px, 0, width - 1)];
        };
        const float here = brightness(x, y);
        const auto step = [&](int dx, int dy) { return std::abs(brightness(x + dx, y + dy) - here); };
        return std::max({step(1, 0), step(-1, 0), step(0, 1), step(0, -1)}) > 0.07f;
    }

    void fill(TileBuffer &buffer, Layer layer, std::uint32_t id, float left, float top) const {
        const Triangle &t = triangle(id);
        const auto &v = m_vertices[id >> 24];
        ScreenVertex a = v[t.a], b = v[t.b], c = v[t.c];
        a.x -= left, b.x -= left, c.x -= left;
        a.y -= top, b.y -= top, c.y -= top;
        float area = (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
        // The area is signed by the winding. Swapping two corners makes it positive for triangles
        // seen from behind too, so the tests below need one form only.
        if (area < 0) {
            std::swap(b, c);
            area = -area;
        }
        // Dropped before the divisions, which would blow up for a triangle seen edge-on.
        if (area < 1e-8f) return;
        // Each edge's value is 0 on the edge and 1 at the opposite corner.
        const float ux = (b.y - c.y) / area, uy = (c.x - b.x) / area;
        const float vx = (c.y - a.y) / area, vy = (a.x - c.x) / area;
        const int x0 = std::max(0, int(std::min({a.x, b.x, c.x}))),
                  y0 = std::max(0, int(std::min({a.y, b.y, c.y})));
        const int x1 = std::min(Tile - 1, int(std::max({a.x, b.x, c.x})));
        const int y1 = std::min(Tile - 1, int(std::max({a.y, b.y, c.y})));
        const float ac = a.closeness - c.closeness, bc = b.closeness - c.closeness;
        for (int y = y0; y <= y1; ++y)
            for (int x = x0; x <= x1; ++x) {
                float *closeness = &buffer.closeness[layer][(y * Tile + x) * Samples];
                std::uint32_t *ids = &buffer.id[layer][(y * Tile + x) * Samples];
                // Without a branch, so that all samples are worked out at once.
                for (int s = 0; s < Samples; ++s) {
                    const float px = x + SampleX[s] - c.x, py = y + SampleY[s] - c.y;
                    // u is the weight of a and w that of b; c gets the rest.
                    const float u = px * ux + py * uy, w = px * vx + py * vy;
                    const float near = c.closeness + u * ac + w * bc;
                    // Samples right on a shared edge pass for both triangles, so no gap opens
                    // between them. A tie in closeness keeps the one drawn first.
                    const bool seen = (u >= 0) & (w >= 0) & (u + w <= 1) & (near > closeness[s]);
                    closeness[s] = seen ? near : closeness[s];
                    ids[s] = seen ? id : ids[s];
                }
            }
    }

    // The colour of a pixel. Of so many samples at a time, those on the same surface are shaded once, at
    // their middle.
    Shade resolve(const TileBuffer &buffer, int pixel, int x, int y, int together) const {
        const int first = pixel * Samples;
        Shade sum{{}, 0};
        bool done[Samples] = {};
        for (int s = 0; s < Samples; ++s) {
            if (done[s]) continue;
            float mx = 0, my = 0;
            int count = 0;
            // Ends at the border of the sample's group: in pairs, s = 2 looks at 2 and 3; with 8
            // together it looks at all that follow.
            for (int o = s; o < (s / together + 1) * together; ++o) {
                if (done[o] || !sameSurface(buffer, first + s, first + o)) continue;
                done[o] = true;
                mx += SampleX[o];
                my += SampleY[o];
                ++count;
            }
            const Shade shade = through(buffer, first + s, x + mx / count, y + my / count);
            // Weighted by the share of samples: a surface that holds 3 of the 8 gives 3/8 of the
            // colour.
            sum.colour += shade.colour * (float(count) / Samples);
            sum.opacity += shade.opacity * count / Samples;
        }
        return sum;
    }

    bool sameSurface(const TileBuffer &buffer, int a, int b) const {
        for (int layer = 0; layer < Layers; ++layer) {
            const auto ia = buffer.id[layer][a], ib = buffer.id[layer][b];
            if (ia != ib) {
                // Neighbouring triangles of one material count as one surface if their closeness
                // differs by at most 0.4 %. A larger step means one part lies in front of another
                // and needs its own shading.
                if (ia == None || ib == None || triangle(ia).material != triangle(ib).material) return false;
                const float ca = buffer.closeness[layer][a], cb = buffer.closeness[layer][b];
                if (std::abs(ca - cb) > 0.004f * ca) return false;
            }
            // Nothing shows behind anything but a window, so deeper layers don't matter.
            if (!isWindow(ia)) break;
        }
        return true;
    }

    Shade through(const TileBuffer &buffer, int sample, float x, float y) const {
        const bool meetsCar = buffer.id[EyeSide][sample] != None;
        // The skin is open over the wheels too, where nobody looks out of the cabin.
        if (m_viewpoint == Viewpoint::Cabin && !meetsCar) return {{}, 1};
        const Vec3 ray = m_camera.ray(x, y);
        Shade result{{}, 0};
        // Adds from front to back, with colours already multiplied by their opacity. Behind glass
        // of opacity 0.6, 0.4 of the next layer comes through.
        const auto add = [&](const Shade &next) {
            result.colour += next.colour * (1 - result.opacity);
            result.opacity += next.opacity * (1 - result.opacity);
        };
        bool open = true; // only windows show what lies beyond
        for (int layer = 0; layer < Layers && open && meetsCar; ++layer) {
            const auto id = buffer.id[layer][sample];
            if (id == None) continue;
            add(m_shader.surface(hit(id, ray, layer)));
            open = isWindow(id);
        }
        // Rolled off before the background is added, which thus keeps its own tones.
        result.colour = toned(result.colour);
        if (open) add(m_shader.behind(m_camera.eye, ray, x / m_camera.width, y / m_camera.height));
        return result;
    }

    Hit hit(std::uint32_t id, Vec3 ray, int layer) const {
        const Triangle &t = triangle(id);
        const Placed &p = m_scene[id >> 24];
        const Vertex &a = p.mesh->vertices[t.a], &b = p.mesh->vertices[t.b], &c = p.mesh->vertices[t.c];
        const Vec3 pa = p.place(a.position), ab = p.place(b.position) - pa, ac = p.place(c.position) - pa;
        // Meets the ray with the triangle in the scene's space (Möller–Trumbore); u and v are the
        // weights of b and c.
        const Vec3 q = cross(ray, ac), from = m_camera.eye - pa;
        const float det = dot(ab, q);
        // One third each, roughly the triangle's middle, serves when the ray runs along its plane
        // and no meeting point can be worked out.
        float u = 0.333f, v = 0.333f;
        if (std::abs(det) > 1e-12f) {
            // The ray goes through the middle of several samples, which may lie outside this
            // triangle. Limiting the weights keeps the point on it.
            u = std::clamp(dot(from, q) / det, 0.0f, 1.0f);
            v = std::clamp(dot(ray, cross(from, ab)) / det, 0.0f, 1.0f - u);
        }
        const float w = 1 - u - v;
        Hit hit;
        hit.position = pa + ab * u + ac * v;
        // The skin shows its back in the layer beyond when seen from outside and in the near layer
        // when seen from the cabin. Its normal is then turned round.
        hit.inside = isSkin(t.material) && (layer == Beyond) == (m_viewpoint == Viewpoint::Outside);
        hit.normal = normalized(p.turn(a.normal * w + b.normal * u + c.normal * v)) * (hit.inside ? -1 : 1);
        // Round an outline's last bend the normal may look away from the eye.
        const float away = dot(hit.normal, ray) + 0.02f;
        // Takes off just enough of the ray's direction to leave the normal looking slightly
        // towards the eye: for a ray of length one, 0.03 becomes -0.02 before the length is
        // restored.
        if (away > 0) hit.normal = normalized(hit.normal - ray * away);
        hit.ray = ray;
        hit.light = a.light * w + b.light * u + c.light * v;
        // The width one pixel covers at this distance: 5 away with a focal length of 1000 gives
        // 0.005.
        hit.pixel = length(hit.position - m_camera.eye) / m_camera.focal;
        // A slanted surface puts more of itself into a pixel, here at most ten times as much.
        // Times the bend per metre, that is how far the surface turns within the pixel.
        const float across = hit.pixel / std::max(0.1f, -dot(hit.normal, ray));
        hit.bend = across * (a.bend * w + b.bend * u + c.bend * v);
        hit.material = t.material;
        if (hit.inside) hit.light = a.lightInside * w + b.lightInside * u + c.lightInside * v;
        return hit;
    }

    static QRgb packed(const Shade &shade) {
        const auto &[colour, opacity] = shade;
        if (opacity < 0.002f) return 0;
        const auto channel = [opacity = opacity](float v) {
            // The curve applies to the plain colour, so the opacity is divided out first and
            // multiplied in again, as the image format expects. A colour of 0.25 at opacity 0.5 is
            // looked up as 0.5 and stored as 94.
            return int(Encoded[int(clamp01(v / opacity) * EncodedLast + 0.5f)] * opacity + 0.5f);
        };
        return qRgba(channel(colour.x), channel(colour.y), channel(colour.z), int(opacity * 255 + 0.5f));
    }

    // Scene, camera and shader are only referred to and have to outlive the renderer, which
    // render() ensures by finishing within the call.
    const std::vector<Placed> &m_scene;
    const Camera &m_camera;
    const Shader &m_shader;
    const Viewpoint m_viewpoint;
    const int m_columns, m_rows;
    std::vector<std::vector<ScreenVertex>> m_vertices;
    // By job, layer and tile: instance in the upper 8 bits, triangle below.
    std::vector<std::array<std::vector<std::vector<std::uint32_t>>, Layers>> m_lists;
    uchar *m_bits = nullptr;
    qsizetype m_stride = 0;
};

} // namespace

Camera Camera::lookingAt(Vec3 eye, Vec3 target, float focal, QSize size) {
    Camera camera;
    camera.eye = eye;
    camera.forward = normalized(target - eye);
    // The z axis is up, so the view must not run straight along it: the cross product would have
    // no direction.
    camera.right = normalized(cross(camera.forward, {0, 0, 1}));
    // Already of length one, as right and forward are and stand at a right angle.
    camera.up = cross(camera.right, camera.forward);
    camera.focal = focal;
    camera.width = float(size.width());
    camera.height = float(size.height());
    return camera;
}

QImage render(const std::vector<Placed> &scene, const Camera &camera, const Shader &shader,
              Viewpoint viewpoint) {
    return Renderer(scene, camera, shader, viewpoint).run();
}

} // namespace demo::car
