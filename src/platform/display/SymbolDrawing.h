#pragma once

#include <QGradient>
#include <QPainterPath>
#include <QTransform>

#include "platform/display/TextFormat.h"

namespace platform {

struct SymbolShape {
    QPainterPath path;
    std::optional<QColor> fill;
    std::optional<QGradient> gradient; // in place of the fill
    std::optional<QColor> stroke;
    double strokeWidth = 1;
    Qt::PenCapStyle cap = Qt::FlatCap;
    Qt::PenJoinStyle join = Qt::MiterJoin;
};

// A drawing as read from its file, already at its scale. Named groups, frames and texts are parts of their
// own; the shapes between them are one part each time.
struct SymbolPart {
    enum class Kind { Clip, Shapes, Text };

    Kind kind = Kind::Clip;
    QString name;
    QTransform matrix;
    double alpha = 1;
    int frame = 0;      // the parent's frame that this belongs to, or 0
    bool plays = false; // through its frames, from the start
    std::vector<SymbolPart> children;
    std::vector<SymbolShape> shapes;
    TextFormat format;
};

// The subset of SVG that symbols are drawn in. On top of it stand these attributes:
//   id                  on a group or text: a named part, with its own origin where its transform puts it
//   data-frame="N"      on a group: shown in frame N of the clip around it
//   data-play="loop"    on a group: its frames play by themselves
//   data-placeholder    "true": nothing of it shows, but it has its place and size
//   data-registration   on svg, "x,y": the point that is the symbol's own origin
//   data-bitmap         "true", on svg: the symbol is a picture of the drawing's size
struct SymbolDrawing {
    SymbolPart content;
    bool isPicture = false;
    QSizeF size; // of a picture

    static SymbolDrawing read(const QByteArray &svg, double scale); // an error when it can't be read
};

QPainterPath parsePath(const QString &data); // the "d" of an SVG path

} // namespace platform
