/*
 * Declares the mediator of the header bar and those of its two rows. What the rows have in common,
 * from building the entries to the delayed browsing after a tap, sits in an abstract base, which
 * asks its subclass for the entries and for what the back button does.
 */
#pragma once

#include "configurator/b2c/banner/InfoBannerModule.h"
#include "configurator/b2c/garage/GarageModel.h"
#include "configurator/b2c/header/HeaderEvents.h"
#include "configurator/b2c/header/HeaderViews.h"
#include "mortise/core/lib/MortiseSignalModuleMediator.h"

namespace b2c {

class B2CHeaderMediator : public MortiseSignalModuleMediator {
    Inject<B2CHeaderView> m_view;
    Inject<B2CHeaderModel> m_model;
    Inject<GarageModel> m_garage;

public:
    void onRegister() override;

protected:
    void mapListeners() override;

private:
    void initGarage();
    void updateGarageButton();
    // Needs the garage button, so it is called from initGarage() and from the listeners added
    // there.
    void countCars() { m_view->garageButton()->updateNbGarage(m_garage->listConfigs().size()); }
    void swapRows(B2CHeaderEvent &event);
};

// What the mediators of both rows do.
class B2CAbstractStepMediator : public MortiseSignalModuleMediator {
public:
    void onRegister() override;

protected:
    void mapListeners() override;
    void mapSignals() override;

    virtual const B2CHeaderModel::Entries &entries() const = 0;
    // Called for the row's own back button and also for the menu button while this row is on
    // screen.
    virtual void backClicked() = 0;
    void updateStepMenu(AirModuleOrigin selected);

    Inject<B2CHeaderModel> m_model;
    Inject<B2CHeaderHelpModel> m_helpModel;

private:
    void tapped(AirModuleOrigin step);
    void browse() { dispatch<B2CHeaderEvent>(B2CHeaderEvent::BROWSE_MODULE, m_tapped); }

    // The base works on the row through its abstract view. The subclasses inject the concrete one
    // for what that row alone can do.
    Inject<B2CAbstractHeaderStepView> m_row;
    // Holds the step between the tap and the delayed browse().
    AirModuleOrigin m_tapped;
};

class B2CFirstStepMediator : public B2CAbstractStepMediator {
    Inject<B2CHeaderFirstStepView> m_view;
    Inject<IAirBrowseModel> m_browseModel;

protected:
    void mapListeners() override;
    const B2CHeaderModel::Entries &entries() const override { return m_model->getFirstStepData(); }
    void backClicked() override;
};

class B2CSecondStepMediator : public B2CAbstractStepMediator {
    Inject<B2CHeaderSecondStepView> m_view;
    Inject<B2CEcoBonusModel> m_banner;

protected:
    void mapListeners() override;
    const B2CHeaderModel::Entries &entries() const override { return m_model->getSecondStepData(); }
    // Needs no browsing: the first row comes back while the module on screen stays.
    void backClicked() override { dispatch<B2CHeaderEvent>(B2CHeaderEvent::UPDATE_FIRST_STEP); }

private:
    void update(B2CHeaderEvent &event);
    void explainWayBack();
};

} // namespace b2c
