/*
 * Declares the go-between of the electric step's view and model, which shows the model's news and
 * reports the visitor's gestures.
 */
#pragma once

#include "configurator/b2c/electric/AirElvoView.h"
#include "configurator/b2c/electric/AirModuleElvoModelManager.h"
#include "configurator/b2c/footer/StepFrame.h"
#include "platform/mvc/Mediator.h"

namespace b2c {

class B2CElvoMediator : public Mediator {
    Inject<AirElvoView> m_view;
    Inject<AirModuleElvoModel> m_model;
    Inject<AirModuleElvoModelManager> m_pictures;
    Inject<StepFrame> m_frame;

public:
    void onRegister() override;

private:
    void datasAreSet();
    void datasAreUpdated();
    void listenToView();
    // Includes showPrices(), so a caller needs only one of the two.
    void showTerms();
    void showPrices();
    void sliderReleased(const QString &type);
    void serviceClicked(const QString &code);
};

} // namespace b2c
