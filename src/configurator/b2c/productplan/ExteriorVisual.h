/*
 * Declares the view that stacks the car module, the title and the banner, and the mediator that
 * fills it and keeps the title and the help hints up to date from the injected models.
 */
#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/visualization/AirExternalVisualizationImagesModel.h"
#include "configurator/b2c/productplan/ProductPlanModels.h"

namespace b2c {

// The top of the page: the car that turns, its name over it, and the banner.
class B2CProductPlanExternalVisualizationView : public AirConfiguratorView {
public:
    B2CProductPlanExternalVisualizationView();

    void addExternalVisualizationModule(const Ref<IDisplayObject> &module);
    // Children are drawn in the order they are added, so the banner, which the mediator adds after
    // the car and its title, lies over both.
    void addInfoBannerModule(const Ref<IDisplayObject> &module) { addChild(module); }
    void setTitle(const QString &markup, QRgb color = 0);
    const Ref<AirConfiguratorText> &title() const { return m_title; }

private:
    // Made with the view and not replaced later, so the mediator can hide, show or measure it at
    // any time.
    const Ref<AirConfiguratorText> m_title = make<AirConfiguratorText>(nullptr, true);
};

class B2CProductPlanExternalVisualizationMediator : public MortiseSignalModuleMediator {
    Inject<B2CProductPlanExternalVisualizationView> m_view;
    Inject<B2CProductPlanHelpModel> m_help;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirExternalVisualizationImagesModel> m_images;

public:
    void onRegister() override;

protected:
    void mapListeners() override;

private:
    void showTitle();
};

} // namespace b2c
