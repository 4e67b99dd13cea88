#pragma once

#include "configurator/b2c/leads/LeadCar.h"
#include "configurator/b2c/leads/LeadEvents.h"

namespace b2c {

// Tells the statistics which way a car was passed on: by the id of its lead.
void trackShare(const QString &channel);

// The ways that pass the car's link on.
class ShareLinkCommand : public Command {
protected:
    // A network's page. Its host is a free setting, and reached over HTTPS unless it names a scheme itself.
    void openNetwork(const QString &hostSetting, const QString &pathAndQuery);

    Inject<ShareConfigEvent> m_event;
    Inject<LeadCar> m_car;

private:
    Inject<AirConfigXmlManager> m_config;
    Inject<CommandMap> m_commands;
};

class ShareConfigEmailCommand : public ShareLinkCommand {
public:
    void execute() override;
};

class ShareFacebookCommand : public ShareLinkCommand {
public:
    void execute() override;

private:
    QString pictureAddress() const;
    Inject<IConfiguratorCoreModel> m_coreModel;
};

class ShareTwitterCommand : public ShareLinkCommand {
public:
    void execute() override;
};

} // namespace b2c
