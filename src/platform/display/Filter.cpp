/*
 * Paints drop shadows and glows around or inside a picture, going by its opacity alone. Both kinds
 * become a Halo: the opacity is blurred along rows and then columns, coloured through a table and
 * shifted, and the source is combined with it. Filters run in list order, each on the result of
 * the one before. The margin from filterReach has to be in the source already, since applyFilters
 * keeps the picture's size and cuts off what goes beyond.
 */
#include "platform/display/Filter.h"

#include <array>

#include <QPainter>

namespace platform {

namespace {

// One channel of a picture, with 8 bits more than it had, so that repeated averages stay smooth.
struct Plane {
    int width, height;
    std::vector<uint16_t> values;
};

// Three averages in a row look like a soft, round blur. These are their radii.
std::array<int, 3> radii(double blur) {
    // Mixes two neighbouring odd window widths so that three passes come near a Gaussian of this
    // sigma; few is how many take the smaller one. Blur 6 gives sigma 1.8, lower 3 and few 2.07,
    // so the radii are 1, 1 and 2. Blur 0 gives three zeros, which is no blur.
    const double sigma = std::clamp(blur, 0.0, 255.0) * 0.3;
    int lower = static_cast<int>(std::sqrt(4 * sigma * sigma + 1));
    if (lower % 2 == 0) --lower;
    const double few = (12 * sigma * sigma - 3 * lower * lower - 12 * lower - 9) / (-4.0 * lower - 4);
    const int radius = (lower - 1) / 2;
    std::array<int, 3> result;
    for (int i = 0; i < 3; ++i) result[static_cast<size_t>(i)] = i < std::lround(few) ? radius : radius + 1;
    return result;
}

// Each average carries a pixel its radius further, so the three add up: 4 pixels for blur 6.
int reach(double blur) {
    const auto all = radii(blur);
    return all[0] + all[1] + all[2];
}

// Keeps a running sum, so a step costs one addition and one subtraction whatever the radius.
// Beyond the ends the outermost value is repeated. With radius 1, 0 0 9 0 0 becomes 0 3 3 3 0. The
// spare line must be as long as the line, and the swap leaves the result in the latter.
void average(std::vector<uint16_t> &line, std::vector<uint16_t> &spare, int radius) {
    const int length = static_cast<int>(line.size()), window = 2 * radius + 1;
    const auto at = [&](int i) { return uint32_t(line[static_cast<size_t>(std::clamp(i, 0, length - 1))]); };
    uint32_t sum = 0;
    for (int i = -radius; i < radius; ++i) sum += at(i);
    for (int i = 0; i < length; ++i) {
        sum += at(i + radius);
        spare[static_cast<size_t>(i)] = static_cast<uint16_t>(sum / static_cast<uint32_t>(window));
        sum -= at(i - radius);
    }
    line.swap(spare);
}

// Blurs the rows and turns the plane on its side: twice makes it whole.
Plane blurRowsAndTurn(const Plane &plane, double blur) {
    Plane turned{plane.height, plane.width, std::vector<uint16_t>(plane.values.size())};
    const auto width = static_cast<size_t>(plane.width), height = static_cast<size_t>(plane.height);
    std::vector<uint16_t> line(width), spare(width);
    const auto steps = radii(blur);
    for (size_t y = 0; y < height; ++y) {
        const auto row = plane.values.begin() + static_cast<ptrdiff_t>(y * width);
        // The line still holds the blurred row from the round before, so an equal row reuses it.
        if (y == 0 || !std::equal(row - plane.width, row, row)) { // most rows of a box are like the last
            std::copy_n(row, width, line.begin());
            for (const int radius : steps)
                if (radius > 0) average(line, spare, radius);
        }
        for (size_t x = 0; x < width; ++x) turned.values[x * height + y] = line[x];
    }
    return turned;
}

Plane opacity(const QImage &outline) {
    Plane plane{outline.width(), outline.height(), {}};
    plane.values.reserve(static_cast<size_t>(plane.width) * static_cast<size_t>(plane.height));
    for (int y = 0; y < plane.height; ++y) {
        // Needs one byte per pixel, as Format_Alpha8 has. Qt pads rows to four bytes, so they are
        // fetched one by one.
        const uchar *line = outline.constScanLine(y);
        std::transform(line, line + plane.width, std::back_inserter(plane.values),
                       [](uchar value) { return static_cast<uint16_t>(value << 8); });
    }
    return plane;
}

Plane blurred(const Plane &plane, double blurX, double blurY) {
    return blurRowsAndTurn(blurRowsAndTurn(plane, blurX), blurY);
}

// What shadows and glows have in common: the picture's outline, blurred, moved and in one colour.
struct Halo {
    QRgb color;
    double alpha, blurX, blurY, strength;
    bool inner;
    QPoint offset;
};

Halo haloOf(const DropShadow &shadow) {
    const double angle = shadow.angle * M_PI / 180;
    // Since y grows downwards, the default 4 at 45 degrees moves 2.83 each way, rounded to 3 right
    // and 3 down.
    const QPointF offset(std::cos(angle) * shadow.distance, std::sin(angle) * shadow.distance);
    return {shadow.color,    shadow.alpha, shadow.blurX,    shadow.blurY,
            shadow.strength, shadow.inner, offset.toPoint()};
}

Halo haloOf(const Glow &glow) {
    return {glow.color, glow.alpha, glow.blurX, glow.blurY, glow.strength, glow.inner, {}};
}

// The halo alone. An inner one covers everything outside of the outline.
QImage paintedHalo(const QImage &outline, const Halo &halo) {
    Plane plane = opacity(outline);
    if (halo.inner)
        for (uint16_t &value : plane.values) value = static_cast<uint16_t>(0xFF00 - value);
    plane = blurred(plane, halo.blurX, halo.blurY);

    std::array<QRgb, 256> colors;
    for (int i = 0; i < 256; ++i) {
        // Strength is capped at full before alpha is applied: with strength 2 and alpha 0.5, level
        // 100 gives 100 and level 200 gives 127.5, rounded to 128.
        const double alpha = std::min(255.0, i * halo.strength) * std::clamp(halo.alpha, 0.0, 1.0);
        colors[static_cast<size_t>(i)] =
            qPremultiply((halo.color & 0xFFFFFF) | static_cast<QRgb>(std::lround(alpha)) << 24);
    }
    QImage image(outline.size(), QImage::Format_ARGB32_Premultiplied);
    auto value = plane.values.cbegin();
    for (int y = 0; y < image.height(); ++y) {
        auto *line = reinterpret_cast<QRgb *>(image.scanLine(y));
        for (int x = 0; x < image.width(); ++x) line[x] = colors[*value++ >> 8];
    }
    if (halo.offset.isNull()) return image;

    QImage moved(image.size(), image.format());
    // The strip that the shift lays bare counts as outside the outline: the strongest colour for
    // an inner halo, nothing for an outer one.
    moved.fill(halo.inner ? colors[255] : 0);
    QPainter painter(&moved);
    painter.setCompositionMode(QPainter::CompositionMode_Source);
    painter.drawImage(halo.offset, image);
    return moved;
}

template <class Kind> QImage withHalo(const QImage &source, const Kind &kind, LastHalo &last) {
    const Halo halo = haloOf(kind);
    QImage outline = source.convertToFormat(QImage::Format_Alpha8);
    if (last.filter != Filter(kind) || last.outline != outline)
        last = {kind, outline, paintedHalo(outline, halo)};

    // Shares its pixels with the kept halo until painting detaches it, so the kept one stays as it
    // was.
    QImage result = last.halo;
    QPainter painter(&result);
    // DestinationAtop lays the halo over the source but keeps the source's opacity, which cuts off
    // an inner halo outside the picture.
    painter.setCompositionMode(halo.inner ? QPainter::CompositionMode_DestinationAtop
                                          : QPainter::CompositionMode_SourceOver);
    painter.drawImage(0, 0, source);
    return result;
}

QMarginsF reachOf(const Halo &halo) {
    if (halo.inner) return QMarginsF(1, 1, 1, 1); // shows what lies outside
    // For the default shadow the blur reaches 2 and the offset is 3, so it needs 0 on the left and
    // top and 5 on the right and bottom.
    const int x = reach(halo.blurX), y = reach(halo.blurY);
    const QPoint offset = halo.offset;
    return QMarginsF(std::max(0, x - offset.x()), std::max(0, y - offset.y()), std::max(0, x + offset.x()),
                     std::max(0, y + offset.y()));
}

void scale(DropShadow &shadow, double factor) {
    shadow.distance *= factor;
    shadow.blurX *= factor;
    shadow.blurY *= factor;
}
void scale(Glow &filter, double factor) {
    filter.blurX *= factor;
    filter.blurY *= factor;
}

} // namespace

QMarginsF filterReach(const Filters &filters) {
    // Margins add up because a later filter also spreads what an earlier one has painted.
    QMarginsF margins;
    for (const Filter &filter : filters)
        margins += std::visit([](const auto &kind) { return reachOf(haloOf(kind)); }, filter);
    return margins;
}

QImage applyFilters(const QImage &source, const Filters &filters, LastHalo &last) {
    QImage result = source.convertToFormat(QImage::Format_ARGB32_Premultiplied);
    for (const Filter &filter : filters)
        result = std::visit([&](const auto &kind) { return withHalo(result, kind, last); }, filter);
    return result;
}

Filters scaled(Filters filters, double factor) {
    for (Filter &filter : filters) std::visit([&](auto &kind) { scale(kind, factor); }, filter);
    return filters;
}

} // namespace platform
