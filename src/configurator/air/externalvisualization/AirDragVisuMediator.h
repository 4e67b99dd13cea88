#pragma once

#include "configurator/air/core/projection/AirProjectionManager.h"
#include "configurator/air/externalvisualization/AirDragVisuView.h"
#include "configurator/air/externalvisualization/AirExternalVisualizationModel.h"

namespace air {

// Turns gestures into pictures: which one shows, when a gesture begins and ends, and where the car comes to
// rest.
class AirDragVisuMediator : public AirVisualizationTouchMediator {
public:
    void onRegister() override;
    void onRemove() override;

protected:
    Ref<AirVisualizationTouchView> abstractView() const override { return m_view.ref(); }
    void configure() override;
    void mapListeners() override;
    void mapSignals() override;
    void swapZoom(double x, double y) override;

private:
    void updateCurrentImage(bool isRotation);
    void project(); // onto the second screen
    void showStandIn();
    void drawStandIn();
    void showAgain();
    void showNotice() { m_view->showNotice(m_model->isIncomplete() && !m_isNoticeCovered); }
    void stopWaiting();
    void reportReady();
    void initDragPosition() { m_view->initDragPosition(m_model->getCurrentPositionX()); }

    void noteAngle() { m_pressAngle = m_view->dragPositionX(); }
    void released();
    void render();
    void rotate();
    void zoomChanged(bool ended);
    void tellTouchBegin();
    void tellMoved();

    void requestBookmark(AirDragVisuEvent &event);
    void bookmarksAvailable();
    void snapToBookmark();
    void moveOnFrame(int index);

    Inject<AirDragVisuView> m_view;
    Inject<AirExternalVisualizationModel> m_model;
    Inject<IAirProjectionManager> m_projection;
    bool m_isNoticeCovered = false;     // as the banner below the header, by what rises up to there
    std::optional<double> m_pressAngle; // from the start and from each press anywhere, until something turns
};

} // namespace air
