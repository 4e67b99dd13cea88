#include "Glyphs.h"

#include <QHash>
#include <array>

namespace demo::car {
namespace {

using Glyph = std::array<quint8, 7>; // a row a byte, the left dot in bit 4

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
        {'U', {17, 17, 17, 17, 17, 17, 14}}, {'V', {17, 17, 17, 17, 17, 10, 4}},
        {'W', {17, 17, 17, 21, 21, 27, 17}}, {'X', {17, 17, 10, 4, 10, 17, 17}},
        {'Y', {17, 17, 10, 4, 4, 4, 4}},     {'Z', {31, 1, 2, 4, 8, 16, 31}},
        {'_', {0, 0, 0, 0, 0, 0, 31}},
    };
    return all;
}

} // namespace

bool isInked(const QString &text, float x, float y) {
    if (x < 0 || y < 0 || y >= 7 || x >= 6 * text.size()) return false;
    const int column = int(x) % 6;
    const auto glyph = glyphs().constFind(text[int(x) / 6]);
    return column < 5 && glyph != glyphs().cend() && glyph->at(int(y)) >> (4 - column) & 1;
}

void writeLabel(QImage &image, const QString &text) {
    const QString capitals = text.toUpper();
    const int dot = std::max(1, image.height() / 160), margin = 2 * dot;
    const int width = (6 * int(capitals.size()) - 1) * dot + 2 * margin, height = 7 * dot + 2 * margin;
    for (int y = 0; y < std::min(height, image.height()); ++y)
        for (int x = 0; x < std::min(width, image.width()); ++x) {
            const bool ink = isInked(capitals, float(x - margin) / dot, float(y - margin) / dot);
            image.setPixel(x, y, ink ? 0xFFFFFFFF : 0xFF1A1A1A);
        }
}

} // namespace demo::car
