#pragma once

#include "configurator/b2c/leads/LeadCar.h"
#include "configurator/b2c/leads/LeadEvents.h"

namespace b2c {

// Tells the statistics which way a car was passed on: by the id of its lead.
void trackShare(const QString &channel);

// The ways that pass the car's link on. Without one, which a server may fail to give, they say so.
class ShareLinkCommand : public Command {
public:
    void execute() override;

protected:
    virtual void share() = 0;
    // A network's page. Its host is a free setting, and reached over HTTPS unless it names a scheme itself.
    void openNetwork(const QString &hostSetting, const QString &pathAndQuery);

    Inject<ShareConfigEvent> m_event;
    Inject<LeadCar> m_car;

private:
    Inject<AirConfigXmlManager> m_config;
    Inject<CommandMap> m_commands;
};

class ShareConfigEmailCommand : public ShareLinkCommand {
    void share() override;
};

class ShareFacebookCommand : public ShareLinkCommand {
    void share() override;
    QString pictureAddress() const;

    Inject<IConfiguratorCoreModel> m_coreModel;
};

class ShareTwitterCommand : public ShareLinkCommand {
    void share() override;
};

} // namespace b2c
