#pragma once

#include "configurator/air/core/view/IBackKeyTarget.h"
#include "configurator/b2c/frame/IOffCanvas.h"
#include "configurator/b2c/frame/PushedApplication.h"
#include "mortise/core/resources/MortiseAssetsManager.h"
#include "platform/input/HeldTap.h"

namespace b2c {

// The two side panels. One at a time is open; it pushes the application aside, and a tap on the application
// asks to close it; a drag turns the car there. Opening one closes the other first. A button that is tapped
// while the application moves, or just after, acts once it can, and one of the header or the footer once the
// panel has closed.
class AirOffCanvasViewController : public IDisposable {
public:
    AirOffCanvasViewController(const Ref<AirViewLayer> &panelLayer, const Ref<IAirViewLayer> &catcherLayer,
                               const Ref<IAirViewLayer> &application, const Ref<IAirViewLayer> &page,
                               const Ref<IAirViewLayer> &header, double density);

    void show(IOffCanvas::Side side, const Ref<IDisplayObject> &content, double arrowPosition,
              const Ref<MediatorMap> &mediatorMap, bool open);
    // The callback takes the place of the notice that a panel has closed.
    void closeOffCanvas(const Callback<> &callback = {});

    Signal<> closeOffCanvasSignal() const { return m_catcher->closeAsked; }
    Signal<bool> onCompleteDisplayOffCanvas() const { return m_displayed; } // of the left one?
    Signal<bool> onCompleteCloseOffCanvas() const { return m_closed; }

private:
    // Lies over the application while a panel is open.
    struct Catcher : AirViewLayer, IBackKeyTarget, IGivesWay {
        const Signal<> closeAsked;
        void giveWay() override { closeAsked.dispatch(); }
        bool takeBackKey() override {
            giveWay();
            return true;
        }
    };

    const Ref<IOffCanvas> &panel(IOffCanvas::Side side) const {
        return side == IOffCanvas::Side::Left ? m_left : m_right;
    }
    Ref<IOffCanvas> panelInUse() const; // opening, open or closing
    void fitToStage();
    void startDisplay(IOffCanvas::Side side, bool open);
    void follow(IOffCanvas::Side side);
    void displayed(IOffCanvas::Side side);
    void closed(bool left);
    void picturePressed(MouseEvent &event);
    void pictureClicked();
    Ref<DisplayObjectContainer> belowCatcher(QPointF stagePoint) const;
    void holdWhatStoodAt(QPointF stagePoint); // before the panel opened
    void catcherPressed(MouseEvent &event);
    void catcherClicked(MouseEvent &event);

    const Ref<AirViewLayer> m_panelLayer;
    const Ref<IAirViewLayer> m_catcherLayer;
    PushedApplication m_application;
    const Ref<Catcher> m_catcher = make<Catcher>();
    const Ref<Bitmap> m_catcherArea = MortiseAssetsManager::getInstance().getBitmapBackground(0);
    Ref<IOffCanvas> m_left, m_right;
    Signal<bool> m_displayed, m_closed;
    Callback<> m_afterClose;
    double m_openTime = 0;
    const Ref<HeldTap> m_tapped = make<HeldTap>();      // on the moving picture
    const Ref<HeldTap> m_tappedFrame = make<HeldTap>(); // through the catcher
};

} // namespace b2c
