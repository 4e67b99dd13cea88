#pragma once

#include "configurator/b2c/productplan/ProductPlanModels.h"

namespace b2c {

// The tab bar at the lower edge of the screen, which rises over the car with a tab's content.
class B2CProductPlanTabsView : public AirAbstractTabsView {
public:
    static constexpr double SWYPE_MAX_DURATION = 500; // milliseconds
    static constexpr double SWYPE_MIN_DISTANCE = 50, SWYPE_TOLERANCE_H = 50;
    static constexpr double SWYPE_START_BAND = 75; // from the top of the page

    void recordStartPoint(QPointF stagePoint);
    bool hasSwypedDown(QPointF releasePoint);
    void close();

protected:
    void layout() override;

private:
    std::optional<QPointF> m_pressPoint; // on the stage; none when it was below the band
    double m_pressTime = 0;
};

class B2CProductPlanTabsMediator : public AirAbstractTabsMediator {
    Inject<B2CProductPlanTabsView> m_view;
    Inject<B2CProductPlanModel> m_model;
    Inject<IAirTabsModel> m_tabsModel;
    Inject<B2CProductPlanViewsModel> m_views;
    Inject<B2CProductPlanHelpModel> m_help;

public:
    void onRegister() override;

protected:
    AirAbstractTabsView &tabsView() override { return *m_view; }
    QList<AirTabButtonVo> getTabs() override { return m_model->getTabs(); }
    Ref<AirTabContainerProperties> getProperties() override {
        return m_tabsModel->getTabContainerProperties();
    }
    Ref<AirTabContainerTransition> getTransition() override {
        return m_tabsModel->getTabContainerTransition();
    }
    Ref<IAirButton> getCustomButton() override;
    void mapListeners() override;
    void mapSignals() override;

private:
    void contentChanged(const QString &state, const Ref<AirTabAbstractContent> &content);
    void containerMoved(const QString &status);
    void uncoverCar(bool uncovered);

    Ref<IAirButton> m_configureButton;
};

} // namespace b2c
