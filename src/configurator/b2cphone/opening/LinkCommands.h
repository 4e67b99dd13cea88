#pragma once

#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "configurator/air/core/model/AirCarChooserModel.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/air/core/model/IAirApplicationStateModel.h"
#include "configurator/b2cphone/opening/LinkDelegates.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/events/DataEvents.h"

// Configurations that somebody shared, kept or advertises: each has a link, which grows old with the range.
namespace b2cphone {

// The link of the car on the screen is needed, for a friend, a dealer or the garage. While one is being made,
// further requests are dropped.
class AppGetSharedURICommand : public Command {
    Inject<SharedURIServiceEvent> m_event;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<SharedURICacheModel> m_cache;
    Inject<ISharedConfigurationUriAMFDelegateImpl> m_delegate;

public:
    void execute() override;
};

class AppGetSharedURIResultCommand : public Command {
    Inject<SharedURIServiceEvent> m_event;
    Inject<SharedURICacheModel> m_cache;

public:
    void execute() override;
};

class GetConfigurationFromUriCommand : public Command {
    Inject<GetConfFromURIServiceEvent> m_event;
    Inject<ISharedConfigurationUriAMFDelegateImpl> m_delegate;

public:
    void execute() override { m_delegate->getConfigurationFromUri(m_event->uri); }
};

// The server has opened a link. Whoever asked may want less than all that follows: see the switches of
// IAirApplicationStateModel.
class AppResultGetConfFromUriCommand : public Command {
public:
    void execute() override;

private:
    void takeConfiguration(); // unless it is too old
    QRgb getColorFromModelKey(const QString &modelKey) const;
    void setupConfig();
    void displayPopin(const QString &textKey);

    Inject<GetConfFromURIServiceEvent> m_event;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IAirApplicationStateModel> m_stateModel;
    Inject<IAirCarChooserModel> m_range;
    Inject<AirServicesModulesDataCacheModel> m_cache;
    Inject<HistoryNavigationModel> m_history;
};

// It could not. The link is given up: a restart would only ask for it again.
class FaultGetConfFromUriCommand : public Command {
    Inject<IAirApplicationStateModel> m_stateModel;

public:
    void execute() override;
};

// The levels of a linked configuration are there: now it can be shown.
class AirURIParseEquipmentsDataCommand : public Command {
    Inject<ParseEquipmentsDataEvent> m_event;
    Inject<IAirApplicationStateModel> m_stateModel;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<AirServicesModulesDataCacheModel> m_cache;

public:
    void execute() override;
};

} // namespace b2cphone
