#pragma once

#include "configurator/air/core/view/DragViewController.h"
#include "configurator/air/visualization/AirVisualizationTouchView.h"
#include "platform/skybox/SkyBox.h"

namespace air {

// The car from inside, as large as the screen. An engine draws it into a picture, whenever the camera or the
// faces change; a subclass names the engine and says how the camera follows the fingers.
class AirAbstractSkyBoxView : public AirVisualizationTouchView {
public:
    void created() override;

    void update(const SkyBox::Faces &faces); // of missing ones it says a word; without any the picture stays
    virtual void cloneCurrent() {}           // new faces are on their way
    virtual void clear() {}                  // blank faces
    void freeze();                           // the picture stays, the faces go, until the next update
    bool isFrozen() const { return m_isFrozen; }
    void frameRender();
    const Ref<BitmapData> &drawCurrentViewBitmapData() const { return m_pixels; }

    // From press to release. The update says whether the picture changed.
    virtual void startMouseDrag();
    void stopMouseDrag() { m_drag->stopDrag(); }
    bool updateDragPosition();
    bool isDragRotate() const { return m_drag->isDrag(); }
    double dragPositionX() const { return m_drag->dragX(); }

    virtual void goToStartPosition(const Callback<> &complete) = 0;
    virtual SkyCamera camera() const = 0;

    void zoomIn(double = 0, double = 0) override;
    void zoomOut(const Callback<> & = {}) override;
    // False as two fingers begin, true after them; after a double tap, whether it is zoomed in.
    const Signal<bool> &zoomSignal() const { return m_zoom; }

    void dispose() override;

protected:
    static constexpr double SENSITIVITY = 0.1; // of the drag's position, for a pixel
    static constexpr double MOCKUP_HEIGHT = 768;

    // The lens is what the subclass zooms by, in its own unit.
    AirAbstractSkyBoxView(const Ref<SkyBox> &engine, double wideLens, double narrowLens);
    double lens() const { return m_lens; }
    virtual double magnified(double factor) const = 0; // the lens that shows all so much larger
    double screenScale() const; // by which the mockup's view grows: a wider screen shows more of the cabin

    virtual void dragged(QPointF) {} // by so many pixels

    void startZoomHandler() override;
    void updateZoomHandler(double factor, double, double) override;
    void endZoomHandler() override;

    Ref<DragViewController> m_drag;

private:
    void setLens(double lens);
    void zoomTo(double lens);
    void showNotice(bool shown);

    const Ref<SkyBox> m_engine;
    const double m_wideLens, m_narrowLens;
    double m_lens;
    Ref<BitmapData> m_pixels;
    Ref<IDisplayObject> m_notice;
    std::optional<SkyCamera> m_drawn;
    bool m_isFrozen = false, m_isPinching = false;
    Signal<bool> m_zoom;
};

} // namespace air
