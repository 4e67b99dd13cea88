/*
 * Draws the cube by looking up its texels on several threads. draw() lets the calling thread and
 * its helpers fetch bands of rows from a shared counter until none is left, and returns when all
 * are done. Within a row, Cube works out the exact place on a face once per run of pixels and
 * steps evenly between two such places. Runs that meet a face's edge or the row's end are sampled
 * pixel by pixel instead. The faces must stay unchanged while a drawing lasts, as Cube holds bare
 * pointers to their pixels.
 */
#include "platform/skybox/SoftwareSkyBox.h"

#include <atomic>
#include <cstring>

#include <QSemaphore>

namespace platform {

namespace {

// Along so many pixels the perspective is taken as straight: off by less than a thirtieth of a texel.
constexpr int RUN = 8;
constexpr int BAND = 16;         // rows that a thread takes at a time
constexpr float FIXED = 1 << 16; // a texel, in fixed point

// Each byte from a to b, by a weight of 0 to 256. Two pixels at once in 64 bits.
template <class Word> Word blend(Word a, Word b, unsigned weight) {
    // Every other byte gets 16 bits of room. The largest sum, 255 × 256 + 128 = 65408, still fits,
    // so nothing carries into the neighbour. HALF makes the shift round: 10 and 21 at weight 128
    // give 3968 + 128 = 4096, so 16. The odd bytes are already in place in the upper halves and
    // need no shift back.
    constexpr auto EVEN = Word(0x00FF00FF00FF00FF), HALF = Word(0x0080008000800080);
    const Word even = (a & EVEN) * (256 - weight) + (b & EVEN) * weight + HALF;
    const Word odd = (a >> 8 & EVEN) * (256 - weight) + (b >> 8 & EVEN) * weight + HALF;
    return (even >> 8 & EVEN) | (odd & ~EVEN);
}

// A place on a face, in texels; whole numbers are their centres.
struct Spot {
    int face;
    float u, v;
};

class Cube {
public:
    explicit Cube(const SkyBox::Faces &faces)
        : m_edge(faces[0].width())
        , m_half(m_edge / 2.0f) {
        for (size_t i = 0; i < faces.size(); ++i) {
            m_texels[i] = reinterpret_cast<const QRgb *>(faces[i].constBits());
            m_strides[i] = faces[i].bytesPerLine() / sizeof(QRgb);
        }
    }

    // A run's end is the start of the next, which saves half the divisions. With 20 pixels, runs
    // begin at 0, 8 and 16; the last would end at 24, so its four pixels are sampled singly. On a
    // face a row is a straight line, so when both ends lie inside, all between does too.
    void drawRow(QVector3D first, QVector3D step, QRgb *pixels, int count) const {
        Spot from = spotOf(first);
        for (int x = 0; x < count; x += RUN) {
            const Spot to = spotOf(first + step * (x + RUN));
            if (x + RUN <= count && from.face == to.face && isInside(from) && isInside(to))
                drawRun(from, to, pixels + x);
            else
                for (int i = x; i < std::min(x + RUN, count); ++i)
                    pixels[i] = sample(spotOf(first + step * i));
            from = to;
        }
    }

private:
    // The component of greatest size names the face, and dividing by it projects the ray there.
    // With an edge of 512, the ray (0.5, 0, 1) meets the front at u = 255.5 + 0.5 × 256 = 383.5, v
    // = 255.5. The signs and axes must match rayOf(), which goes the other way.
    Spot spotOf(QVector3D ray) const {
        const float x = ray.x(), y = ray.y(), z = ray.z();
        const auto on = [this](int face, float right, float down, float depth) {
            const float scale = m_half / std::abs(depth), middle = m_half - 0.5f;
            return Spot{face, middle + right * scale, middle + down * scale};
        };
        if (std::abs(z) >= std::abs(x) && std::abs(z) >= std::abs(y))
            return z > 0 ? on(SkyBox::Front, x, -y, z) : on(SkyBox::Back, -x, -y, z);
        if (std::abs(x) >= std::abs(y))
            return x > 0 ? on(SkyBox::Right, -z, -y, x) : on(SkyBox::Left, z, -y, x);
        return y > 0 ? on(SkyBox::Top, x, z, y) : on(SkyBox::Bottom, x, -z, y);
    }

    // The inverse of spotOf() for the centre of a texel. A u or v outside the face gives a ray
    // that leans past its edge, so spotOf() then finds the neighbour.
    QVector3D rayOf(int face, int u, int v) const {
        const float right = (u + 0.5f) / m_half - 1, down = (v + 0.5f) / m_half - 1;
        switch (face) {
        case SkyBox::Front: return {right, -down, 1};
        case SkyBox::Right: return {1, -down, -right};
        case SkyBox::Back: return {-right, -down, -1};
        case SkyBox::Left: return {-1, -down, right};
        case SkyBox::Top: return {right, 1, down};
        default: return {right, -1, -down};
        }
    }

    // All four texels around it lie on its face, with room for rounding.
    bool isInside(Spot spot) const {
        return std::min(spot.u, spot.v) >= 0.5f && std::max(spot.u, spot.v) <= m_edge - 1.5f;
    }

    void drawRun(Spot from, Spot to, QRgb *pixels) const {
        const QRgb *texels = m_texels[from.face];
        const qsizetype stride = m_strides[from.face];
        // The upper 16 bits are the texel, the next 8 the weight: 10.75 is 704512, which gives
        // texel 10 and weight 192 of 256.
        int u = from.u * FIXED, v = from.v * FIXED;
        const int stepU = (to.u - from.u) * (FIXED / RUN), stepV = (to.v - from.v) * (FIXED / RUN);
        for (int i = 0; i < RUN; ++i, u += stepU, v += stepV) {
            const QRgb *corner = texels + (v >> 16) * stride + (u >> 16);
            quint64 upper, lower;
            // Takes a texel and its right neighbour together, so one blend serves both columns.
            // memcpy because the address need not be a multiple of 8.
            std::memcpy(&upper, corner, sizeof upper);
            std::memcpy(&lower, corner + stride, sizeof lower);
            const quint64 between = blend(upper, lower, v >> 8 & 255);
            QRgb pair[2];
            std::memcpy(pair, &between, sizeof pair);
            pixels[i] = blend(pair[0], pair[1], u >> 8 & 255);
        }
    }

    QRgb sample(Spot spot) const {
        // Rounds down, not towards zero, as a spot may lie before the first texel: -0.25 gives
        // texel -1 and weight 192.
        const int u = std::floor(spot.u), v = std::floor(spot.v);
        const unsigned right = (spot.u - u) * 256, down = (spot.v - v) * 256;
        return blend(blend(texel(spot.face, u, v), texel(spot.face, u, v + 1), down),
                     blend(texel(spot.face, u + 1, v), texel(spot.face, u + 1, v + 1), down), right);
    }

    // Beyond the face's edge it is the neighbour's, so that no seam shows.
    QRgb texel(int face, int u, int v) const {
        if (std::min(u, v) < 0 || std::max(u, v) >= m_edge) {
            // With an edge of 512, u = -1 on the front leads to column 511 on the left face. At a
            // corner of the cube both u and v are outside, and the place found can lie about half
            // a texel off the neighbour too, so it is clamped.
            const Spot beyond = spotOf(rayOf(face, u, v));
            face = beyond.face;
            u = std::clamp(qRound(beyond.u), 0, m_edge - 1);
            v = std::clamp(qRound(beyond.v), 0, m_edge - 1);
        }
        return m_texels[face][v * m_strides[face] + u];
    }

    const int m_edge;
    const float m_half;
    const QRgb *m_texels[6];
    qsizetype m_strides[6];
};

} // namespace

// The calling thread draws too, hence one less: four threads on two cores make one helper.
SoftwareSkyBox::SoftwareSkyBox(int threads)
    : m_helpers(std::min(threads, QThread::idealThreadCount()) - 1) {}

void SoftwareSkyBox::draw(const SkyCamera::Rays &rays, QImage &picture) {
    const Cube cube(m_faces);
    // Fetched once, before the threads start, because bits() may detach the image.
    uchar *const bits = picture.bits();
    // fetch_add gives each band to one thread, so no two write the same row. At 40 rows the bands
    // start at 0, 16 and 32; whoever gets 48 stops.
    std::atomic<int> nextRow = 0;
    const auto drawBands = [&] {
        for (int top; (top = nextRow.fetch_add(BAND)) < picture.height();)
            for (int y = top; y < std::min(top + BAND, picture.height()); ++y)
                cube.drawRow(rays.corner + rays.right / 2 + rays.down * (y + 0.5f), rays.right,
                             reinterpret_cast<QRgb *>(bits + y * picture.bytesPerLine()), picture.width());
    };
    QSemaphore finished;
    for (int i = 0; i < m_helpers; ++i)
        m_pool.start([&] {
            drawBands();
            finished.release();
        });
    drawBands();
    // The helpers use this call's local variables, so it must not return before each has finished.
    finished.acquire(m_helpers);
}

} // namespace platform
