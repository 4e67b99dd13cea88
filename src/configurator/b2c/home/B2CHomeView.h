#pragma once

#include "configurator/air/component/buttons/IAirButton.h"
#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/help/AirHelpButtonView.h"
#include "configurator/air/core/view/AirConfiguratorView.h"
#include "configurator/air/externalvisualization/AirExternalVisualizationModule.h"

namespace b2c {

// The car on its turntable, its name above, and the button that configures it. The button slides in when the
// visitor has touched the car.
class B2CHomeView : public AirConfiguratorView {
public:
    void addExternalVisualizationModule();
    void addTitle(const QString &oneLine, const QString &multiline);
    void addHelpButton();
    void addAppInfoButton(); // hidden
    void addConfigureButton(const QString &label);

    void showTitle();
    void showConfigureButton();
    void validate();

    const Ref<AirExternalVisualizationModule> &externalModule() const { return m_car; }
    const Ref<AirConfiguratorText> &title() const { return m_title; }
    const Ref<IAirButtonIcon> &configureButton() const { return m_configureButton; }
    Signal<> configButtonClickedSignal() const { return m_configureClicked; }
    Ref<IDisplayObject> appInfoButton() const { return m_appInfo; }
    Signal<> showAppInfoIconSignal() const { return m_appInfoShown; }
    Signal<> showAppInfoSignal() const { return m_appInfoClicked; }

    void dispose() override;

private:
    void showAppInfoButton();
    void placeTitle();
    void drawShade();

    Ref<AirExternalVisualizationModule> m_car;
    const Ref<Sprite> m_shade = make<Sprite>(); // between the car and its name
    Ref<AirConfiguratorText> m_title;
    Ref<AirHelpButtonView> m_helpButton;
    Ref<Symbol> m_appInfo;
    Ref<IAirButtonIcon> m_configureButton;
    Signal<> m_configureClicked, m_appInfoShown, m_appInfoClicked;
};

} // namespace b2c
