/*
 * Declares the home module's two mediators, one for the screen with its car and one for the
 * footer. They don't call each other: events on the home bus link them, and each updates its own
 * entry in the help model.
 */
#pragma once

#include "configurator/air/core/model/IAirApplicationStateModel.h"
#include "configurator/air/visualization/AirExternalVisualizationImagesModel.h"
#include "configurator/b2c/apppopins/AppInfoModel.h"
#include "configurator/b2c/home/B2CHomeFooterView.h"
#include "configurator/b2c/home/B2CHomeView.h"
#include "configurator/b2c/home/HomeModels.h"
#include "configurator/common/core/events/LinkEvents.h"

namespace b2c {

class B2CHomeMediator : public MortiseSignalModuleMediator {
    Inject<B2CHomeView> m_view;
    Inject<B2CHomeModel> m_model;
    Inject<B2CHomeHelpModel> m_helpModel;
    Inject<AirConfigXmlManager> m_config;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IAirApplicationStateModel> m_state;
    Inject<AppInfoModel> m_appInfo;
    Inject<AirExternalVisualizationImagesModel> m_images;

public:
    void onRegister() override;

protected:
    void mapListeners() override;
    void mapSignals() override;

private:
    void freeStepFooter();
    void askForConfiguration();
    void showCar(const Ref<DConfiguratorInfos> &infos);
    void configureClicked();
    void picturesCame(); // or failed
    void carTouched();
    void inviteTouch(); // once the car can be turned, or no longer
    void showAppInfo();
    // m_isTouched turns true once and stays so. m_isInviting is the wish to invite, false from the
    // start on a phone; m_isInvited is the state last told to the help model, which inviteTouch
    // compares with the new one.
    bool m_isTouched = false, m_isInvited = false, m_isInviting = B2CHomeHelpModel::invitesTouch();
};

class B2CHomeFooterMediator : public MortiseSignalModuleMediator {
    Inject<B2CHomeFooterView> m_view;
    Inject<ICommonFooterModel> m_model;
    Inject<B2CHomeHelpModel> m_helpModel;

protected:
    void mapListeners() override;
    void mapSignals() override;

private:
    void showFooter();
    // Held while the footer waits for the server; showFooter resets it.
    Clock::CallToken m_impatience;
};

} // namespace b2c
