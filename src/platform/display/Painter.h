#pragma once

#include <QPainter>

#include "platform/display/BitmapData.h"

namespace platform {

class DisplayObject;
class Stage;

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
    Painter(QImage &target, const QRect &clip, bool smooth);

    struct Clip {
        QRect window; // what the scroll windows leave
        QRect area;   // of that, what is to be painted
        Clip within(const QRect &other) const { return {window & other, area & other}; }
    };

    void paintChild(const DisplayObject &child, const QTransform &parent, const ColorTransform &color,
                    const Clip &clip);
    void paintPlaced(const DisplayObject &object, const QTransform &matrix, const ColorTransform &color,
                     const Clip &clip);
    void paintUnmasked(const DisplayObject &object, const QTransform &matrix, const ColorTransform &color,
                       const Clip &clip);
    void paintContent(const DisplayObject &object, const QTransform &matrix, const ColorTransform &color,
                      const Clip &clip);
    void paintPicture(const DisplayObject &object, const QTransform &matrix, const ColorTransform &color,
                      const Clip &clip);
    void paintMasked(const DisplayObject &object, const QTransform &matrix, const ColorTransform &color,
                     const Clip &clip);
    void clipTo(const QRect &area);
    static void collect(const DisplayObject &object, const QTransform &parent, const QRect &clip,
                        bool covered, QRegion &region);

    QPainter m_painter;
    QRect m_clip;
    bool m_smooth;
    double m_stageRatio = 0; // pixels for each unit of the stage; 0 when painting elsewhere
};

} // namespace platform
