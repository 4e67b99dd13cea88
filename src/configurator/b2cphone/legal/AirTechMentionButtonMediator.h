#pragma once

#include "configurator/air/component/buttons/IAirTechMentionButton.h"
#include "configurator/common/core/model/ConfiguratorCoreModel.h"

namespace b2cphone {

// Labels a technical-mention button wherever it is shown, and asks for the pop-in at its click.
class AirTechMentionButtonMediator : public Mediator {
public:
    void onRegister() override;

private:
    void clicked();
    Ref<DConfiguration> configurationWithMotor(const QString &code) const;

    Inject<IAirTechMentionButton> m_view;
    Inject<IConfiguratorCoreModel> m_model;
};

} // namespace b2cphone
