#pragma once

#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/model/AirCarChooserModel.h"
#include "configurator/air/core/model/AirServicesModulesDataCacheModel.h"
#include "configurator/air/core/model/IAirApplicationStateModel.h"
#include "configurator/b2cphone/opening/LinkDelegates.h"
#include "configurator/common/core/events/CriterionEvents.h"
#include "configurator/common/core/events/DataEvents.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"
#include "configurator/common/core/remote/FeatureDelegates.h"

// Configurations that somebody shared, kept or advertises: each has a link, which grows old with the range.
namespace b2cphone {

// A car's link is needed, for a friend, a dealer or the garage. While one is being made, further requests are
// dropped.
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

// From a link's answer until its levels or its failure, the screen still offers the choices of the car
// before. A tap would apply them to the link's car, so the screen takes none, and shows the busy sign. A
// link that takes the first one's place keeps it so.
class GuardFormerScreenCommand : public Command {
    Inject<Event> m_event;
    Inject<IAirApplicationStateModel> m_stateModel;
    Inject<IAirApplicationViewController> m_view;

public:
    void execute() override;
};

// Of all that is being opened, by link or by model, the last counts.
class GetConfigurationFromUriCommand : public Command {
    Inject<GetConfFromURIServiceEvent> m_event;
    Inject<IAirApplicationStateModel> m_stateModel;
    Inject<ISharedConfigurationUriAMFDelegateImpl> m_delegate;
    Inject<IConfigurationAMFDelegate> m_modelDelegate;

public:
    void execute() override;
};

// The server has opened a link. Whoever asked may want less than all that follows: see LinkUse.
class AppResultGetConfFromUriCommand : public Command {
public:
    void execute() override;

private:
    void awaitRange();
    void rangeEnded();
    QString modelKey() const; // null when neither the answer nor the range tells it
    void takeItsTurn();       // the car in progress is kept first
    void awaitReader();
    void open();
    void takeConfiguration();
    void setupConfig();
    void displayPopin(const QString &textKey);

    Inject<GetConfFromURIServiceEvent> m_event;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<IAirApplicationStateModel> m_stateModel;
    Inject<AirCarChooserModel> m_range;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<ISharedConfigurationUriAMFDelegateImpl> m_delegate;
    Inject<IFamiliesModelAMFDelegate> m_rangeDelegate;
    Inject<IAirApplicationViewController> m_view;
    Clock::CallToken m_reader;
    double m_readingTime = 4000; // milliseconds: what has stood longer has been read
};

// It could not. The link is given up: a restart would only ask for it again.
class FaultGetConfFromUriCommand : public Command {
    Inject<GetConfFromURIServiceEvent> m_event;
    Inject<IAirApplicationStateModel> m_stateModel;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override;
};

// The levels of a linked configuration are there: now it can be shown.
class AirURIParseEquipmentsDataCommand : public Command {
    Inject<LinkLevelsEvent> m_event;
    Inject<IAirApplicationStateModel> m_stateModel;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override;
};

} // namespace b2cphone
