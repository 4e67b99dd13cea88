#pragma once

#include "configurator/air/core/view/DragViewController.h"
#include "configurator/air/visualization/AirVisualizationTouchView.h"
#include "platform/core/Clock.h"

namespace air {

// The car on the screen. It draws and measures; its mediator decides which picture shows.
class AirDragVisuView : public AirVisualizationTouchView {
public:
    static constexpr double ZOOM_TIME = 0.5; // seconds
    static constexpr double MAX_ZOOM_FACTOR = 1.5;

    void created() override;

    void setShowAll(bool showAll); // the whole screen, or a band at its top; before the first picture
    // A view of the car, in the size that the settings say. A wide screen shows its edges stretched beside
    // it.
    void updateImage(const QImage &picture);
    void cloneImage(const QImage &picture); // any other picture, as large as the screen
    void showOutline();                     // while there is no picture at all
    void letGo();                           // of the picture, whose pixels the next one takes
    void releasePixels();                   // until the next picture
    void showNotice(bool shown);            // that pictures are missing
    void liftNotice(double distance) { m_noticeLayer->setY(-toInt(distance)); }

    // The car makes way for the footer. Mirror images fill the edges that this bares.
    void lift(double distance);
    void stepBack(double scale); // smaller, towards the top; before the first picture

    // From press to release: turns the car, or pans when it is zoomed in. updateRenderSignal comes each
    // frame.
    void startMouseDrag();
    void stopMouseDrag();
    bool isDragging() const { return m_rotation->isDrag() || m_pan->isDrag(); }
    const Signal<> &updateRenderSignal() const { return m_updateRender; }

    // The angle that the finger has turned the car to: a degree for each pixel, growing to the left.
    double dragPositionX() const { return m_rotation->dragX(); }
    void initDragPosition(double angle); // a finger that is down goes on from there
    double updateRotationDragPosition();
    void moveByPosition(double angle, double seconds, const Callback<> &complete); // by itself

    void panImage(); // glides after the finger

    void zoomIn(double centreX = 0, double centreY = 0) override;
    void zoomOut(const Callback<> &complete = {}) override;
    bool isTweening() const;
    const Signal<bool> &zoomSignal() const { return m_zoom; } // two fingers: false as they begin, true after

    void dispose() override;

protected:
    void startZoomHandler() override;
    void updateZoomHandler(double factor, double centreX, double centreY) override;
    void endZoomHandler() override;

private:
    void show(const QImage &picture, bool scaled);
    void placeMirrors();
    void render(bool eachFrame);
    void zoomTo(double scale, QPointF place, const Callback<> &complete);
    void place(QPointF place); // kept over the whole screen
    void zoomed();

    QSizeF m_screen; // as much of it as the car has
    double m_scale = 1;
    Ref<Sprite> m_container = make<Sprite>();
    Ref<Bitmap> m_picture = make<Bitmap>(make<BitmapData>(1, 1, false), true);
    Ref<Sprite> m_scene = make<Sprite>(); // the picture and its mirror images
    const Ref<Sprite> m_noticeLayer = make<Sprite>();
    QImage m_fitted; // what doesn't have the screen's own pixels is drawn into this one
    Ref<DragViewController> m_rotation, m_pan;
    Clock::Token m_frames;
    Clock::Token m_settling; // a pan goes the rest of its way after the finger has left
    bool m_isPinching = false;
    Signal<> m_updateRender;
    Signal<bool> m_zoom;
};

} // namespace air
