/*
 * Draws text from a built-in table of 5 by 7 dots. inked() picks the character under a point and
 * measures how far the point lies from the strokes between its dots; writeLabel() asks it for each
 * pixel of a dark box in the image's corner and turns the answer into grey.
 */
#include "Glyphs.h"

#include "Vec.h"

#include <QHash>
#include <array>

namespace demo::car {
namespace {

using Glyph = std::array<quint8, 7>; // a row a byte, the left dot in bit 4

// Built on the first call, and only once even when several threads arrive together. To read a row,
// write it in binary: 14 is 01110, the three middle dots.
const QHash<QChar, Glyph> &glyphs() {
    static const QHash<QChar, Glyph> all{
        {'0', {14, 17, 19, 21, 25, 17, 14}}, {'1', {4, 12, 4, 4, 4, 4, 14}},
        {'2', {14, 17, 1, 6, 8, 16, 31}},    {'3', {14, 17, 1, 6, 1, 17, 14}},
        {'4', {2, 6, 10, 18, 31, 2, 2}},     {'5', {31, 16, 30, 1, 1, 17, 14}},
        {'6', {6, 8, 16, 30, 17, 17, 14}},   {'7', {31, 1, 2, 4, 8, 8, 8}},
        {'8', {14, 17, 17, 14, 17, 17, 14}}, {'9', {14, 17, 17, 15, 1, 2, 12}},
        {'A', {14, 17, 17, 31, 17, 17, 17}}, {'B', {30, 17, 17, 30, 17, 17, 30}},
        {'C', {14, 17, 16, 16, 16, 17, 14}}, {'D', {30, 17, 17, 17, 17, 17, 30}},
        {'E', {31, 16, 16, 30, 16, 16, 31}}, {'F', {31, 16, 16, 30, 16, 16, 16}},
        {'G', {14, 17, 16, 23, 17, 17, 15}}, {'H', {17, 17, 17, 31, 17, 17, 17}},
        {'I', {14, 4, 4, 4, 4, 4, 14}},      {'J', {7, 2, 2, 2, 2, 18, 12}},
        {'K', {17, 18, 20, 24, 20, 18, 17}}, {'L', {16, 16, 16, 16, 16, 16, 31}},
        {'M', {17, 27, 21, 21, 17, 17, 17}}, {'N', {17, 25, 21, 19, 17, 17, 17}},
        {'O', {14, 17, 17, 17, 17, 17, 14}}, {'P', {30, 17, 17, 30, 16, 16, 16}},
        {'Q', {14, 17, 17, 17, 21, 18, 13}}, {'R', {30, 17, 17, 30, 20, 18, 17}},
        {'S', {15, 16, 16, 14, 1, 1, 30}},   {'T', {31, 4, 4, 4, 4, 4, 4}},
        {'U', {17, 17, 17, 17, 17, 17, 14}}, {'V', {17, 17, 17, 10, 10, 10, 4}},
        {'W', {17, 17, 17, 21, 21, 27, 17}}, {'X', {17, 17, 10, 4, 10, 17, 17}},
        {'Y', {17, 17, 10, 4, 4, 4, 4}},     {'Z', {31, 1, 2, 4, 8, 16, 31}},
        {'_', {0, 0, 0, 0, 0, 0, 31}},       {'/', {1, 1, 2, 4, 8, 16, 16}},
        {':', {0, 4, 4, 0, 4, 4, 0}},        {'.', {0, 0, 0, 0, 0, 4, 4}},
    };
    return all;
}

// Places outside the grid count as empty, so callers may ask for neighbours of an edge dot without
// checking.
bool dot(const Glyph &glyph, int x, int y) {
    return x >= 0 && x < 5 && y >= 0 && y < 7 && glyph[y] >> (4 - x) & 1;
}

// The line runs from the origin to (dx, dy). With both zero it is a single point, which avoids
// dividing by zero and lets a dot be joined to itself.
float distanceToLine(float x, float y, float dx, float dy) {
    const float t = dx || dy ? clamp01((x * dx + y * dy) / (dx * dx + dy * dy)) : 0;
    return norm(x - t * dx, y - t * dy);
}

} // namespace

float inked(const QString &text, float x, float y) {
    constexpr float Pen = 0.48f, Outside = -1;
    const int letter = int(std::floor(x / 6));
    if (letter < 0 || letter >= text.size() || y < -1 || y > 8) return Outside;
    const auto glyph = glyphs().constFind(text[letter]);
    // A character without a pattern, such as a space, leaves a gap of full width.
    if (glyph == glyphs().cend()) return Outside;
    // From here dots have whole coordinates: x = 8.5 lies in the second character and becomes 2,
    // its middle column.
    x -= 6 * letter + 0.5f;
    y -= 0.5f;
    // Neighbouring dots are joined by strokes; a diagonal only where no corner leads round it.
    float nearest = 2;
    // Strokes reach no further than the next dot, so the 3 by 3 dots around the nearest one
    // include an end of each stroke that the pen could touch here.
    const int cx = int(std::lround(x)), cy = int(std::lround(y));
    for (int j = cy - 1; j <= cy + 1; ++j)
        for (int i = cx - 1; i <= cx + 1; ++i) {
            if (!dot(*glyph, i, j)) continue;
            const auto join = [&](int dx, int dy) {
                if (!dot(*glyph, i + dx, j + dy)) return;
                // In the L, the upright's last dot but one and the foot's second dot stay
                // unjoined, as the corner dot links them already.
                if (dx && dy && (dot(*glyph, i + dx, j) || dot(*glyph, i, j + dy))) return;
                nearest = std::min(nearest, distanceToLine(x - i, y - j, float(dx), float(dy)));
            };
            for (int dy = -1; dy <= 1; ++dy)
                for (int dx = -1; dx <= 1; ++dx) join(dx, dy);
        }
    return Pen - nearest;
}

void writeLabel(QImage &image, const QString &text) {
    // The table holds no small letters.
    const QString capitals = text.toUpper();
    // An image 800 high gets dots of 5 pixels and a margin of 10, so six characters take a box of
    // 195 by 55. The margin counts even for an empty text, so callers check for that first.
    const float dot = std::max(1.0f, image.height() / 160.0f), margin = 2 * dot;
    const int width = int((6 * capitals.size() - 1) * dot + 2 * margin), height = int(7 * dot + 2 * margin);
    for (int y = 0; y < std::min(height, image.height()); ++y)
        for (int x = 0; x < std::min(width, image.width()); ++x) {
            // Samples the pixel's centre; scaling by the dot turns the distance into pixels, so
            // the stroke's edge blends over one pixel.
            const float ink =
                clamp01(0.5f + dot * inked(capitals, (x + 0.5f - margin) / dot, (y + 0.5f - margin) / dot));
            const int grey = int(mix(26, 255, ink));
            image.setPixel(x, y, qRgb(grey, grey, grey));
        }
}

} // namespace demo::car
