#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/messages/PopInEvents.h"
#include "configurator/air/core/view/IBackKeyTarget.h"
#include "configurator/common/core/events/Co2EfficiencyEvent.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"
#include "platform/mvc/Command.h"

namespace b2cphone {

struct TechMentionWish : public virtual Object {
    AirModuleOrigin step; // where the visitor waits for them
    QStringList car;      // that they are about, as codes
    OpenTargets openBefore;
};

// A tap on the technical mentions: the server knows the figures. More taps on the same engine's don't ask
// again.
class ShowTechMentionPopinCommand : public Command {
    Inject<AirPopInEvent> m_event;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<TechMentionWish> m_wish;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override;
};

class Co2EfficiencyRequestCommand : public Command {
    Inject<Co2EfficiencyEvent> m_event;
    Inject<IConfigurationAMFDelegate> m_delegate;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<TechMentionWish> m_wish;

public:
    void execute() override {
        m_delegate->loadConsumptionAndCo2EfficiencyData(
            m_event->dConfiguration ? m_event->dConfiguration : m_coreModel->currentConfiguration,
            Handler{m_wish.ref(), [wish = m_wish.ref().get()] { wish->step = {}; }});
    }
};

// Shows the legal text about consumption and CO2, unless the visitor has gone on to something else.
class AirCo2EfficiencyResultCommand : public Command {
    Inject<Co2EfficiencyEvent> m_event;
    Inject<TechMentionWish> m_wish;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    void execute() override;
    // Markup. An electric car has no class, and words of its own.
    static QString legalText(const Ref<DConsumptionAndCo2EfficiencyData> &data, bool isElectric);
};

} // namespace b2cphone
