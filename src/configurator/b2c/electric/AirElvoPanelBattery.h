#pragma once

#include "configurator/air/core/view/AirConfiguratorView.h"
#include "configurator/b2c/electric/AirElvoContainerSliders.h"

namespace b2c {

// A bar that opens the sliders below it. A tap on the bar, or anywhere else in the step, closes them again.
// Their values are AirModuleElvoModel's.
class AirElvoPanelBattery : public AirConfiguratorView {
public:
    static double headerHeight();

    explicit AirElvoPanelBattery(const Ref<AirElvoContainerSliders> &sliders)
        : m_sliders(sliders) {}
    void created() override;

    const Ref<AirElvoContainerSliders> &containerSlider() const { return m_sliders; }
    bool opened() const { return bool(m_stage); }
    void open();
    void close();
    void dispose() override;

    const Signal<> panelOpeningSignal, panelClosingSignal;

private:
    void turnChevron();
    void stagePressed(MouseEvent &event);
    void stageClicked();
    void leaveStage();

    const Ref<AirElvoContainerSliders> m_sliders;
    Ref<IDisplayObject> m_chevron;
    Ref<Stage> m_stage;           // while it is open
    bool m_isPressBeside = false; // a slider may be let go anywhere
};

} // namespace b2c
