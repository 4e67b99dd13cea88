#pragma once

#include "configurator/air/core/analytics/AirAnalyticsManager.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/locale/AirLocaleCommands.h"
#include "configurator/air/restart/AirRestartApplicationManager.h"
#include "configurator/air/visualization/AirResolutionImageModel.h"
#include "configurator/b2cphone/start/AirApplicationStateModel.h"
#include "configurator/common/core/model/DataTypesCoreModel.h"
#include "configurator/common/core/remote/ConfiguratorRemoteObject.h"
#include "platform/mvc/CommandMap.h"

namespace b2cphone {

// What follows from the settings. It runs again when those of the server come late.
class TakeSettingsCommand : public Command {
    Inject<AirConfigXmlManager> m_xmlConfig;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirResolutionImageModel> m_resolutions;
    Inject<AirSelectLocaleTimerManager> m_localeTimer;
    Inject<AirRestartApplicationManager> m_restartManager;
    Inject<AirAnalyticsManager> m_analytics;

public:
    void execute() override;
};

// The settings are read and the window has its size: what lives as long as the application begins here. Then
// the server is asked. Without any settings the visitor is told, and nothing follows.
class AirAppStartupCommand : public Command {
public:
    void execute() override;

private:
    void widenDataTypes();
    void startServices();
    void createPopInModule();
    void showConfigError(bool hasStarted);

    Inject<IAirApplicationViewController> m_view;
    Inject<AirConfigXmlManager> m_xmlConfig;
    Inject<DataTypesCoreModel> m_dataTypes;
    Inject<IAirApplicationStateModel> m_stateModel;
    Inject<AirLoadingBundleService> m_bundleService;
    Inject<IConfiguratorRemoteObject> m_remote;
    Inject<MediatorMap> m_mediators;
    Inject<CommandMap> m_commands;
};

} // namespace b2cphone
