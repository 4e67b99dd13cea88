#pragma once

#include "configurator/air/core/view/AbstractModuleViewController.h"
#include "configurator/b2c/toolbox/B2CToolBoxMenuLeftView.h"
#include "configurator/b2c/toolbox/B2CToolBoxMenuRightView.h"
#include "configurator/common/core/context/ConfiguratorActor.h"

namespace b2c {

// Makes and keeps the lists. It shows none itself: they lie in the side panel.
class B2CToolBoxViewController : public AbstractModuleViewController {};

// What the toolbox has put into the application's layers, which outlive it.
class B2CToolBoxViewsModel : public ConfiguratorModuleActor {
public:
    void createRighMenu(); // a moment after the left one
    void dispose() override;

    Ref<B2CToolBoxMenuLeftView> menuLeft;
    Ref<B2CToolBoxMenuRightView> menuRight;
    Ref<AirConfiguratorView> lastList; // that the side panel was given

private:
    void rightMenuIsDue();

    Clock::CallToken m_rightMenuCall;
};

} // namespace b2c
