/*
 * Declares the mediator between the options view and its models: context and module events reach
 * it through mapListeners(), taps on the grid through mapSignals().
 */
#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/b2c/options/AirOptionsView.h"

namespace b2c {

class AirOptionsMediator : public MortiseSignalModuleMediator {
    Inject<AirOptionsView> m_view;
    Inject<B2COptionsManager> m_manager;
    Inject<B2COptionsFactoryModel> m_layout;
    Inject<AirOptionsModel> m_model;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void onRegister() override;

protected:
    void mapListeners() override;
    void mapSignals() override;

private:
    // Only asks for the category; the items are put in by fillGrid() when UPDATED arrives.
    void showCategory(const QString &id);
    void fillGrid();
    void optionClicked(const QString &code);
    void labelClicked(const QString &code);
    void gridTurned(const QString &sign);
    void viewChanged();
};

} // namespace b2c
