#pragma once

#include <QPainter>

#include "platform/display/BitmapData.h"

namespace platform {

class DisplayObject;
class Stage;

// An image whose pixels are counted one by one, whatever its ratio.
struct SinglePixels {
    explicit SinglePixels(QImage &source)
        : image(source.bits(), source.width(), source.height(), source.bytesPerLine(), source.format())
        , fromUnits(QTransform::fromScale(source.devicePixelRatio(), source.devicePixelRatio())) {}

    QImage image; // shares them with the source
    QTransform fromUnits;
};

// Walks a subtree and draws it onto an image: what is visible, within its clip windows and masks, in its
// colours.
class Painter {
public:
    // The part of the stage, in its coordinates, that the area covers.
    static void paintStage(QImage &surface, Stage &stage, const QRect &area);
    // What has to be painted again because of changes since the last call.
    static void collectChanges(Stage &stage, QRegion &region);
    // The object alone: its own place, colours and visibility don't count.
    static void paintObject(QImage &target, const DisplayObject &object, const DrawOptions &options);

private:
    // Zoom is the number of pixels for each unit that filters are measured in.
    Painter(QImage &target, const QRect &clip, bool smooth, double zoom);

    struct Clip {
        QRect window; // what the scroll windows leave
        QRect area;   // of that, what is to be painted
        Clip within(const QRect &other) const { return {window & other, area & other}; }
    };
    // What each step down the tree hands on.
    struct Place {
        QTransform matrix;
        ColorTransform color;
        Clip clip;
    };

    static QRect reach(const DisplayObject &object, const QTransform &matrix, double zoom);
    static void collect(const DisplayObject &object, const QTransform &parent, const QRect &clip,
                        bool covered, QRegion &region);

    void paintChild(const DisplayObject &child, const Place &parent);
    void paintPlaced(const DisplayObject &object, const Place &place);
    void paintUnmasked(const DisplayObject &object, const Place &place);
    void paintContent(const DisplayObject &object, const Place &place);
    void paintPicture(const DisplayObject &object, const Place &place);
    void paintMasked(const DisplayObject &object, const Place &place);
    void drawPicture(const QImage &image, QPoint at, const Place &place);
    void clipTo(const QRect &area);

    QPainter m_painter;
    QRect m_clip;
    bool m_smooth;
    double m_zoom;
    bool m_isStage = false; // and not a picture of something: then objects note where they show
};

} // namespace platform
