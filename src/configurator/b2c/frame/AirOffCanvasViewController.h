#pragma once

#include "configurator/b2c/frame/IOffCanvas.h"
#include "configurator/b2c/frame/PushedApplication.h"
#include "mortise/core/resources/MortiseAssetsManager.h"

namespace b2c {

// The two side panels. One at a time is open; it pushes the application aside, and a tap on the application
// asks to close it; a drag turns the car there. Opening one closes the other first.
class AirOffCanvasViewController : public IDisposable {
public:
    AirOffCanvasViewController(const Ref<AirViewLayer> &panelLayer, const Ref<IAirViewLayer> &catcherLayer,
                               const Ref<IAirViewLayer> &application, const Ref<IAirViewLayer> &page,
                               const Ref<IAirViewLayer> &header, double density);

    void show(IOffCanvas::Side side, const Ref<IDisplayObject> &content, double arrowPosition,
              const Ref<MediatorMap> &mediatorMap, bool open);
    // The callback takes the place of the notice that a panel has closed.
    void closeOffCanvas(const Callback<> &callback = {});
    Ref<IOffCanvas> panelInUse() const; // opening, open or closing

    Signal<> closeOffCanvasSignal() const { return m_closeAsked; }
    Signal<bool> onCompleteDisplayOffCanvas() const { return m_displayed; } // of the left one?
    Signal<bool> onCompleteCloseOffCanvas() const { return m_closed; }

private:
    const Ref<IOffCanvas> &panel(IOffCanvas::Side side) const {
        return side == IOffCanvas::Side::Left ? m_left : m_right;
    }
    void fitToStage();
    void startDisplay(IOffCanvas::Side side, bool open);
    void follow(IOffCanvas::Side side);
    void displayed(IOffCanvas::Side side);
    void closed(bool left);
    void catcherPressed(MouseEvent &event);

    const Ref<AirViewLayer> m_panelLayer;
    const Ref<IAirViewLayer> m_catcherLayer;
    PushedApplication m_application;
    const Ref<AirViewLayer> m_catcher = make<AirViewLayer>(); // over the application, while a panel is open
    const Ref<Bitmap> m_catcherArea = MortiseAssetsManager::getInstance().getBitmapBackground(0);
    Ref<IOffCanvas> m_left, m_right;
    Signal<> m_closeAsked;
    Signal<bool> m_displayed, m_closed;
    Callback<> m_afterClose;
};

} // namespace b2c
