#pragma once

#include "configurator/air/visualization/AirCacheManager.h"
#include "configurator/b2c/firstrun/InitSettingsFormView.h"

namespace b2c {

// Fills the form, with the choice of the last run, and lets the start go on with the new one.
class InitSettingsFormMediator : public MortiseSignalModuleMediator {
    Inject<InitSettingsFormView> m_view;
    Inject<InitSettingsModel> m_model;
    Inject<AirCacheManager> m_cache;

public:
    void onRegister() override;

private:
    Ref<AirInitSettingsVO> storedChoice() const;
    void keyPressed(KeyboardEvent &event);
    void validate();
};

} // namespace b2c
