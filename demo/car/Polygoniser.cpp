/*
 * Turns a field into a triangle mesh by sampling it on a grid, placing a vertex in each crossed
 * cell, joining the cells around crossed grid edges and then pulling the vertices onto the
 * surface. The steps run in that order because each reads what earlier ones stored in the shared
 * values, numbers and mesh. Parallel jobs write only to their own slots or layer lists, which are
 * then joined in order of z, so the result doesn't depend on timing. The field is called from
 * several threads at once and has to allow that.
 */
#include "Mesh.h"
#include "Parallel.h"

namespace demo::car {
namespace {

constexpr int BlockSize = 8;

// Surface nets: one vertex in each cell that the surface crosses, moved onto the surface afterwards.
class Polygoniser {
public:
    Polygoniser(const Field &field, Box bounds, float cell)
        : m_field(field)
        , m_origin(bounds.from)
        , m_cell(cell)
        , m_nx(cells(bounds.to.x - bounds.from.x))
        , m_ny(cells(bounds.to.y - bounds.from.y))
        , m_nz(cells(bounds.to.z - bounds.from.z)) {}

    // Meant for one call per object: the mesh is moved out at the end, and m_firsts is only ever
    // added to.
    Mesh run(Material material) {
        sample();
        makeVertices();
        makeFaces(material);
        settle();
        return std::move(m_mesh);
    }

private:
    // Rounds up to whole blocks, and an exact fit still gets one more: an extent of 2 with cells
    // of 0.25 is 8 cells and becomes 16.
    int cells(float extent) const { return (int(extent / m_cell) / BlockSize + 1) * BlockSize; }
    // Nodes are the cells' corners, so there is one more of them than cells along each axis.
    std::size_t node(int x, int y, int z) const { return (std::size_t(z) * (m_ny + 1) + y) * (m_nx + 1) + x; }
    std::size_t cellIndex(int x, int y, int z) const { return (std::size_t(z) * m_ny + y) * m_nx + x; }
    Vec3 at(float x, float y, float z) const { return m_origin + Vec3{x, y, z} * m_cell; }

    // Most of the room is far from the surface: a block is sampled only when its centre is near enough.
    void sample() {
        // The node at the start of the layer past the last one has the number of all nodes
        // together.
        m_values.assign(node(0, 0, m_nz + 1), 1e9f);
        const int bx = m_nx / BlockSize, by = m_ny / BlockSize, bz = m_nz / BlockSize;
        // 0.87 of a block's side is just over half its diagonal. With the factor 2.2, a field that
        // changes by at most 2.2 per unit of length can't reach 0 in a skipped block. Cells of
        // 0.01 give a reach of about 0.15.
        const float reach = BlockSize * m_cell * 0.87f * 2.2f;
        parallelFor(bz, [&](int k) {
            for (int j = 0; j < by; ++j)
                for (int i = 0; i < bx; ++i) {
                    const int x0 = i * BlockSize, y0 = j * BlockSize, z0 = k * BlockSize;
                    const float half = BlockSize / 2.0f;
                    const float centre = m_field(at(x0 + half, y0 + half, z0 + half));
                    const bool far = std::abs(centre) > reach;
                    // Shared nodes belong to the block with the higher number; the last row closes the grid.
                    const int ex = i == bx - 1, ey = j == by - 1, ez = k == bz - 1;
                    for (int z = z0; z < z0 + BlockSize + ez; ++z)
                        for (int y = y0; y < y0 + BlockSize + ey; ++y)
                            for (int x = x0; x < x0 + BlockSize + ex; ++x)
                                m_values[node(x, y, z)] = far ? centre : m_field(at(x, y, z));
                }
        });
    }

    void makeVertices() {
        m_numbers.assign(std::size_t(m_nx) * m_ny * m_nz, -1);
        std::vector<std::vector<Vertex>> layers(m_nz);
        parallelFor(m_nz, [&](int z) {
            for (int y = 0; y < m_ny; ++y)
                for (int x = 0; x < m_nx; ++x) {
                    const auto point = crossing(x, y, z);
                    if (point.z < 0) continue;
                    // Numbers count within the layer, since a job can't know how many vertices the
                    // layers below will have; number() adds that later.
                    m_numbers[cellIndex(x, y, z)] = int(layers[z].size());
                    layers[z].push_back({at(point.x, point.y, point.z), {}, 1});
                }
        });
        for (int z = 0; z < m_nz; ++z) {
            m_firsts.push_back(int(m_mesh.vertices.size()));
            m_mesh.vertices.insert(m_mesh.vertices.end(), layers[z].begin(), layers[z].end());
        }
    }

    // The mean of the places where the surface crosses the cell's edges; z < 0 when it doesn't.
    Vec3 crossing(int x, int y, int z) const {
        float v[8];
        int inside = 0;
        for (int i = 0; i < 8; ++i) {
            // The bits of i choose the corner: 1 steps along x, 2 along y, 4 along z.
            v[i] = m_values[node(x + (i & 1), y + (i >> 1 & 1), z + (i >> 2))];
            inside += v[i] < 0;
        }
        if (inside == 0 || inside == 8) return {0, 0, -1};
        Vec3 sum;
        int count = 0;
        for (int i = 0; i < 8; ++i)
            for (int bit = 1; bit < 8; bit <<= 1) {
                // Setting a bit that is still clear leads from the lower to the upper corner, so
                // each of the twelve edges is visited once.
                const int j = i | bit;
                if (j == i || (v[i] < 0) == (v[j] < 0)) continue;
                // The field is taken as linear along the edge: values of -1 and 3 cross at t =
                // 0.25.
                const float t = v[i] / (v[i] - v[j]);
                const Vec3 from{float(i & 1), float(i >> 1 & 1), float(i >> 2)};
                const Vec3 step{float(bit & 1), float(bit >> 1 & 1), float(bit >> 2)};
                sum += from + step * t;
                ++count;
            }
        return sum / float(count) + Vec3{float(x), float(y), float(z)};
    }

    void makeFaces(Material material) {
        std::vector<std::vector<Triangle>> layers(m_nz);
        parallelFor(m_nz, [&](int z) {
            for (int y = 0; y < m_ny; ++y)
                for (int x = 0; x < m_nx; ++x) {
                    const float here = m_values[node(x, y, z)];
                    // Handles one grid edge leaving this node. If the sign changes along it, the
                    // four cells around it are joined by two triangles; the offsets lead to the
                    // neighbouring cells.
                    const auto quad = [&](float there, int dx1, int dy1, int dz1, int dx2, int dy2, int dz2) {
                        if ((here < 0) == (there < 0)) return;
                        const int a = number(x, y, z);
                        int b = number(x - dx1, y - dy1, z - dz1);
                        const int c = number(x - dx1 - dx2, y - dy1 - dy2, z - dz1 - dz2);
                        int d = number(x - dx2, y - dy2, z - dz2);
                        if (a < 0 || b < 0 || c < 0 || d < 0) return;
                        // Swapping two corners turns the winding, so that the face looks towards
                        // the positive side whichever end of the edge is inside.
                        if (here < 0) std::swap(b, d);
                        const auto u = [](int i) { return std::uint32_t(i); };
                        layers[z].push_back({u(a), u(d), u(c), material});
                        layers[z].push_back({u(a), u(c), u(b), material});
                    };
                    // On the first rows the cells behind the edge don't exist. A surface that runs
                    // into the bounds therefore stays open there.
                    if (y && z) quad(m_values[node(x + 1, y, z)], 0, 1, 0, 0, 0, 1);
                    if (x && z) quad(m_values[node(x, y + 1, z)], 0, 0, 1, 1, 0, 0);
                    if (x && y) quad(m_values[node(x, y, z + 1)], 1, 0, 0, 0, 1, 0);
                }
        });
        for (const auto &layer : layers)
            m_mesh.triangles.insert(m_mesh.triangles.end(), layer.begin(), layer.end());
    }

    int number(int x, int y, int z) const {
        const int local = m_numbers[cellIndex(x, y, z)];
        return local < 0 ? -1 : local + m_firsts[z];
    }

    Vec3 gradient(Vec3 p) const {
        const float e = 0.002f;
        return Vec3{m_field(p + Vec3{e, 0, 0}) - m_field(p - Vec3{e, 0, 0}),
                    m_field(p + Vec3{0, e, 0}) - m_field(p - Vec3{0, e, 0}),
                    m_field(p + Vec3{0, 0, e}) - m_field(p - Vec3{0, 0, e})} /
               (2 * e);
    }

    void settle() {
        // The number of chunks is rounded up: 5000 vertices make 3, the last one shorter.
        const int chunk = 2048, count = int(m_mesh.vertices.size());
        parallelFor((count + chunk - 1) / chunk, [&](int i) {
            for (int v = i * chunk; v < std::min(count, (i + 1) * chunk); ++v) {
                Vertex &vertex = m_mesh.vertices[v];
                const Vec3 start = vertex.position;
                for (int step = 0; step < 2; ++step) {
                    const Vec3 g = gradient(vertex.position);
                    const float value = m_field(vertex.position);
                    // A Newton step along the slope: a value of 0.02 with a slope of 2 moves the
                    // vertex by 0.01. The lower limit of 0.1 keeps a nearly flat field from
                    // throwing it far away.
                    vertex.position += g * (-value / std::max(dot(g, g), 0.1f));
                }
                // Near a sharp corner the steps may run off.
                if (length(vertex.position - start) > m_cell) vertex.position = start;
                // Taken at the final position. It points to where the field rises, which is
                // outwards as the inside is negative.
                vertex.normal = normalized(gradient(vertex.position));
            }
        });
    }

    const Field &m_field;
    Vec3 m_origin;
    // Has to stay above the counts: members are initialised in this order, and cells() reads it.
    float m_cell;
    int m_nx, m_ny, m_nz;
    std::vector<float> m_values;
    std::vector<int> m_numbers; // vertex of each cell, counted within its layer
    std::vector<int> m_firsts;  // first vertex of each layer
    Mesh m_mesh;
};

} // namespace

Mesh polygonise(const Field &field, Box bounds, float cell, Material material) {
    return Polygoniser(field, bounds, cell).run(material);
}

} // namespace demo::car
