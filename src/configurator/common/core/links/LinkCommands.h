#pragma once

#include "configurator/common/core/links/LinkDelegates.h"
#include "platform/mvc/Command.h"

namespace common {

// Gets the link of the configuration in progress. While one is being made, further requests are dropped.
class GetSharedConfigurationURICommand : public Command {
    Inject<IConfiguratorCoreModel> coreModel;
    Inject<SharedURICacheModel> cache;
    Inject<ISharedConfigurationUriAMFDelegateImpl> delegate;

public:
    void execute() override;

protected:
    Inject<SharedURIServiceEvent> event;
};

class ResultGetSharedConfigurationURICommand : public Command {
    Inject<SharedURICacheModel> cache;

public:
    void execute() override { cache->keep(event->dSharedConfigurationUri); }

protected:
    Inject<SharedURIServiceEvent> event;
};

class GetConfigurationFromUriCommand : public Command {
    Inject<GetConfFromURIServiceEvent> event;
    Inject<ISharedConfigurationUriAMFDelegateImpl> delegate;

public:
    void execute() override { delegate->getConfigurationFromUri(event->uri); }
};

// Makes the configuration of a link the one in progress, unless it is too old.
class ResultGetConfFromUriCommand : public Command {
public:
    void execute() override;

protected:
    virtual QRgb getColorFromModelKey(const QString &modelKey) const;

    Inject<GetConfFromURIServiceEvent> event;
    Inject<IConfiguratorCoreModel> coreModel;
};

} // namespace common
