#include "demo/server/Scenery.h"

#include <cmath>

#include <QLinearGradient>
#include <QPainter>
#include <QPainterPath>

#include "demo/car/CarPictures.h"

namespace demo {

namespace {

struct Layer {
    const char *colour;
    double height;    // above the horizon, of the picture's height
    double roughness; // 0: gentle waves, 1: a skyline
    int seed;
};

struct Landscape {
    const char *name;
    const char *zenith, *glow, *nearGround, *farGround;
    QList<Layer> layers; // from the farthest
};

const Landscape &landscape(const QString &name) {
    static const QList<Landscape> all{
        {"COAST",
         "#5f86a6",
         "#f3d9bd",
         "#8d8f90",
         "#b9b4ab",
         {{"#b7b3b4", 0.10, 0.1, 3}, {"#8c9aa5", 0.06, 0.2, 11}, {"#5f7786", 0.025, 0.1, 5}}},
        {"HILLS",
         "#7fa3b8",
         "#f0ecd9",
         "#8f8d84",
         "#b8b6a4",
         {{"#b5c0bd", 0.14, 0.2, 7}, {"#93a592", 0.09, 0.2, 2}, {"#6c8368", 0.045, 0.3, 9}}},
        {"CITY",
         "#2c3a55",
         "#d9a27c",
         "#5a5c62",
         "#85807f",
         {{"#8b7f8c", 0.15, 1, 4}, {"#5d5a70", 0.11, 1, 8}, {"#3b3f55", 0.06, 1, 6}}},
    };
    for (const Landscape &entry : all)
        if (name == QLatin1String(entry.name)) return entry;
    return all.first();
}

// A silhouette's height at an angle in degrees; whole waves a turn, so that it closes.
double ridge(const Layer &layer, double angle) {
    const double a = angle * M_PI / 180;
    if (layer.roughness < 1) {
        double sum = 0;
        for (int wave : {5, 9, 17, 31})
            sum += std::sin(a * (wave + layer.seed % 3) + layer.seed * wave) /
                   std::pow(wave, 0.75 - layer.roughness / 2);
        return layer.height * (0.55 + 0.75 * sum);
    }
    const uint house = uint(std::floor(angle * 1.2 + 864)) % 432;
    const uint hash = (house * 2654435761u) ^ (uint(layer.seed) * 40503u * house);
    return layer.height * (0.35 + 0.65 * ((hash >> 12) % 100) / 100.0);
}

// A part of the whole circle, with the angle in its middle.
void paint(QPainter &painter, const Landscape &land, double angle, double fieldOfView, double horizon,
           const QSizeF &size) {
    const double width = size.width(), height = size.height();
    painter.setRenderHint(QPainter::Antialiasing);
    QLinearGradient sky(0, 0, 0, horizon);
    sky.setColorAt(0, land.zenith);
    sky.setColorAt(1, land.glow);
    painter.fillRect(QRectF(0, 0, width, horizon + 1), sky);
    painter.setPen(Qt::NoPen);
    for (const Layer &layer : land.layers) {
        QPainterPath shape(QPointF(0, horizon + 1));
        for (double x = 0; x <= width + 2; ++x) {
            const double there = angle - (x / width - 0.5) * fieldOfView;
            shape.lineTo(x, horizon - std::max(0.0, ridge(layer, there)) * height);
        }
        shape.lineTo(width + 2, horizon + 1);
        painter.fillPath(shape, QColor(layer.colour));
    }
    QLinearGradient ground(0, horizon, 0, height);
    ground.setColorAt(0, land.farGround);
    ground.setColorAt(1, land.nearGround);
    painter.fillRect(QRectF(0, horizon, width, height - horizon), ground);
    QColor haze(land.glow);
    QLinearGradient air(0, horizon - height * 0.08, 0, horizon + height * 0.06);
    for (auto [place, density] : {std::pair{0.0, 0.0}, {0.57, 0.55}, {1.0, 0.0}}) {
        haze.setAlphaF(float(density));
        air.setColorAt(place, haze);
    }
    painter.fillRect(QRectF(0, horizon - height * 0.08, width, height * 0.14), air);
}

} // namespace

// Out of focus, as behind any car in a good photograph: painted small, and enlarged in two steps.
void paintScenery(QPainter &painter, const QString &name, double azimuth, const QSizeF &size) {
    QImage land((size / 6).toSize(), QImage::Format_RGB32);
    QPainter small(&land);
    paint(small, landscape(name), azimuth, 50, 0.31 * land.height(), land.size()); // at the camera's height
    small.end();
    land = land.scaled(2 * land.size(), Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    painter.setRenderHint(QPainter::SmoothPixmapTransform); // it would leave the edges half transparent
    painter.drawImage(QRectF({}, size).adjusted(-2, -2, 2, 2), land);
}

QImage sceneryAround(const QString &name) {
    constexpr int Fineness = 8; // pixels a degree, or houses would be spikes
    QImage picture(360 * Fineness, int(Fineness * car::PanoramaHeight), QImage::Format_RGB32);
    QPainter painter(&picture);
    // The car stands a little above the land, or one who looks at the seats would see nothing of it.
    paint(painter, landscape(name), 0, 360, 0.66 * picture.height(), picture.size());
    painter.end();
    return picture.scaled(picture.size() / 2, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
}

} // namespace demo
