#pragma once

#include "configurator/b2c/equipmentmotor/B2CEquipmentMotorsView.h"
#include "configurator/b2c/footer/StepFrame.h"

namespace b2c {

// Builds the page and reports it ready, takes the footer into it, and opens the way on once a level and a
// motor are chosen.
class B2CEquipmentMotorsMediator : public MortiseSignalModuleMediator {
public:
    void onRegister() override;

protected:
    void mapListeners() override;
    void mapSignals() override;

private:
    Ref<DisplayObjectContainer> page() const { return m_view->scrollView().as<DisplayObjectContainer>(); }
    void addFooter();
    void addFilters() { m_view->showFilters(m_model->getFilterGroupsData()); }
    void placeHelp();
    void choicesChanged();
    void askFor(bool level, bool motor);
    void stageClicked(MouseEvent &event);

    Inject<B2CEquipmentMotorsView> m_view;
    Inject<B2CEquipMotorModel> m_model;
    Inject<B2CEquipMotorHelpModel> m_helpModel;
    Inject<AirConfigXmlManager> m_config;
    Inject<StepFrame> m_frame;
    bool m_hasFooter = false;
};

} // namespace b2c
