#pragma once

#include "configurator/air/core/projection/AirProjectionManager.h"
#include "configurator/air/internalvisualization/AirAbstractSkyBoxView.h"
#include "configurator/air/internalvisualization/AirInternalVisualizationModel.h"

namespace air {

// Brings the faces and the fingers to the view, and the view to the second screen. In the customization the
// camera goes back to its start after each gesture.
class AirSkyBoxMediator : public AirVisualizationTouchMediator {
public:
    void onRemove() override;

protected:
    Ref<AirVisualizationTouchView> abstractView() const override { return m_view.ref(); }
    void mapListeners() override;
    void mapSignals() override;
    void swapZoom(double x, double y) override;

private:
    void updateSkyBox();
    void showFaces(const SkyBox::Faces &faces);

    void pressed();
    void followFinger();
    void released();
    void zoomChanged(bool ended);
    void rotationEnded();
    void requestBookmark();
    void goToStart();
    void panelOpened();
    void arrived();
    bool restsAtStart() const { return !m_view->zoomActive() && m_model->persoViewEnabled(); }

    void project();
    void projectSoon();
    void tell(const QString &type) { dispatch<AirInternalVisualizationEvent>(type); }

    Inject<AirAbstractSkyBoxView> m_view;
    Inject<AirInternalVisualizationModel> m_model;
    Inject<IAirProjectionManager> m_projection;
    Clock::Token m_frames;          // while a finger is down
    std::optional<double> m_pressX; // until something turns after a press
    double m_projectionTime = 0;
};

} // namespace air
