#pragma once

#include <variant>

#include <QColor>
#include <QImage>
#include <QList>
#include <QMarginsF>

namespace platform {

struct DropShadow {
    double distance = 4;
    double angle = 45; // degrees, clockwise from the right
    QRgb color = 0x000000;
    double alpha = 1;
    double blurX = 4, blurY = 4;
    double strength = 1;
    bool inner = false;
    bool operator==(const DropShadow &) const = default;
};

struct Glow {
    QRgb color = 0xFF0000;
    double alpha = 1;
    double blurX = 6, blurY = 6;
    double strength = 2;
    bool inner = false;
    bool operator==(const Glow &) const = default;
};

using Filter = std::variant<DropShadow, Glow>;
using Filters = QList<Filter>;

// The shadow or glow that was painted last, and around what. Content mostly changes within its outline: then
// the costly part, the blur, need not be done again.
struct LastHalo {
    Filter filter;
    QImage outline, halo;
};

QMarginsF filterReach(const Filters &filters); // how far they paint beyond what they are applied to
// The source must have that margin around it.
QImage applyFilters(const QImage &source, const Filters &filters, LastHalo &last);
Filters scaled(Filters filters, double factor); // for a surface with more pixels

} // namespace platform
