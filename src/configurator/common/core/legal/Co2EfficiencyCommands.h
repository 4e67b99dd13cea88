#pragma once

#include "configurator/common/core/events/Co2EfficiencyEvent.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"
#include "platform/mvc/Command.h"

namespace common {

class Co2EfficiencyRequestCommand : public Command {
    Inject<Co2EfficiencyEvent> event;
    Inject<IConfigurationAMFDelegate> delegate;
    Inject<IConfiguratorCoreModel> coreModel;

public:
    void execute() override {
        delegate->loadConsumptionAndCo2EfficiencyData(
            event->dConfiguration ? event->dConfiguration : coreModel->currentConfiguration);
    }
};

// Writes the legal text about consumption and CO2. Where it is shown, the subclass decides.
class AbstractCo2EfficiencyResultCommand : public Command {
public:
    void execute() override;

protected:
    virtual void definePopinOptions() {} // sets the title
    virtual void showPopin() {}

    Inject<Co2EfficiencyEvent> event;
    Inject<IConfiguratorCoreModel> coreModel;
    QString title;
    QString contentText; // markup
};

} // namespace common
