#pragma once

#include "configurator/air/core/messages/PopInEvents.h"
#include "configurator/common/core/events/Co2EfficiencyEvent.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"
#include "platform/mvc/Command.h"

namespace b2cphone {

// A tap on the technical mentions: the server knows the figures.
class ShowTechMentionPopinCommand : public Command {
    Inject<AirPopInEvent> m_event;

public:
    void execute() override;
};

class Co2EfficiencyRequestCommand : public Command {
    Inject<Co2EfficiencyEvent> m_event;
    Inject<IConfigurationAMFDelegate> m_delegate;
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    void execute() override {
        m_delegate->loadConsumptionAndCo2EfficiencyData(
            m_event->dConfiguration ? m_event->dConfiguration : m_coreModel->currentConfiguration);
    }
};

// Shows the legal text about consumption and CO2.
class AirCo2EfficiencyResultCommand : public Command {
    Inject<Co2EfficiencyEvent> m_event;
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    void execute() override;
    static QString legalText(const Ref<DConsumptionAndCo2EfficiencyData> &data); // markup
};

} // namespace b2cphone
