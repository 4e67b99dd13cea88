#pragma once

#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "configurator/air/core/messages/PopInCommand.h"
#include "configurator/air/core/model/IAirApplicationStateModel.h"
#include "configurator/air/core/remote/AirStartDelegates.h"
#include "configurator/air/core/settings/AirConfigBaseXmlManager.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/air/locale/AirLocaleCommands.h"
#include "configurator/air/multilang/AirMultiLangModel.h"
#include "configurator/air/restart/FormerVisitor.h"
#include "configurator/b2cphone/start/AirApplicationConfigurationService.h"
#include "configurator/b2cphone/start/Const.h"
#include "configurator/b2cphone/start/HardwareButtonsManager.h"
#include "configurator/b2cphone/start/ServerSettingsService.h"
#include "platform/mvc/CommandMap.h"

// The second half of the start, from the settings to the first screen, in the order in which it runs. A
// restart enters it at AirGetPlatformStatusCommand.
namespace b2cphone {

class AppSettingsCompleteCommand : public Command {
    Inject<HistoryNavigationModel> m_history;
    Inject<HardwareButtonsManager> m_buttons;

public:
    void execute() override;
};

// The application's own version, when the settings want it checked.
class AppLoadVersionningCommand : public Command {
    Inject<IAirApplicationStateModel> m_stateModel;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirApplicationConfigurationService> m_service;

public:
    void execute() override;
};

class LoadVersionningCompleteCommand : public Command {
    Inject<IConfiguratorCoreModel> m_coreModel;

public:
    void execute() override;
};

class AirGetPlatformStatusCommand : public Command {
    Inject<IAirApplicationStateModel> m_stateModel;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirGetPlatformStatusAMFDelegateImpl> m_delegate;

public:
    void execute() override;
};

// A question on the way, which the start waits for. It may stand there for days, so where the visitor has
// gone home comes first.
class StartQuestionCommand : public PopInCommand {
    Inject<FormerVisitor> m_visitor;
    Inject<IAirBrowseModel> m_browseModel;
    Inject<IAirApplicationViewController> m_view;

protected:
    void ask(const Ref<AirPopInVO> &question);
    Callback<> then(const Action &goOn);
};

// Offers the upgrade. Whatever the answer, the application goes on.
class AirGetPlatformStatusResultCommand : public StartQuestionCommand {
    Inject<AirPlatformEvent> m_event;
    Inject<AirConfigXmlManager> m_xmlConfig;

public:
    void execute() override;

private:
    QString setting(const char *name) const; // of the versioning
    QString message(const char *name) const;
    void upgrade();
    void goOn();
};

// Where texts and pictures are. Before, on iOS, the visitor is told when his country is not served, and a
// second attempt fetches the settings if the server has never given any.
class AirGetUrlServicesCommand : public StartQuestionCommand {
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirGetUrlServicesAMFDelegateImpl> m_delegate;
    Inject<AirConfigXmlManager> m_xmlConfig;
    Inject<ServerSettingsService> m_settings;
    Inject<CommandMap> m_commands;

public:
    void execute() override;

private:
    void request();
    void settingsTaken();
    void askServer();
};

class AirResultUrlServicesCommand : public Command {
    Inject<AirMultiLangModel> m_languages;
    Inject<AirUrlServicesEvent> m_event;
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirConfigBaseXmlManager> m_configBase;
    Inject<AirSelectLocaleAMFDelegateImpl> m_selectLocale;

public:
    void execute() override;

private:
    void takeAddresses();
    void takeFinanceSwitches();
    void takeLocales();
};

// One of the two questions failed. Home comes as it is without a server, unless somebody is in a step, and a
// word for who came by a link.
class ErrorBootServiceCommand : public Command {
    Inject<AirSelectLocaleTimerManager> m_localeTimer;
    Inject<FormerVisitor> m_visitor;
    Inject<IAirApplicationStateModel> m_stateModel;
    Inject<AirStartServiceEvent> m_event;
    Inject<IAirApplicationViewController> m_view;
    Inject<ServerSettingsService> m_settings;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override;
};

// The server answers, perhaps after a start that failed.
class ServerAnswersCommand : public Command {
    Inject<ServerSettingsService> m_settings;

public:
    void execute() override {
        if (Const::homeOfflineMode) m_settings->renewHome();
    }
};

// A restart begins as a start does, whatever the last one came to. What the visitor did meanwhile would be
// lost, so the screen takes no taps any more.
class PrepareRestartCommand : public Command {
    Inject<IAirApplicationViewController> m_view;
    Inject<ServerSettingsService> m_settings;

public:
    void execute() override;
};

class AirAppLoadConfigurationCommand : public Command {
    Inject<AirApplicationConfigurationService> m_service;

public:
    void execute() override { m_service->start(); }
};

// The first screen, or the configuration that the application was opened with.
class AppLoadConfigFinishCommand : public Command {
    Inject<IAirApplicationStateModel> m_stateModel;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override;
};

// The module that the browse model was told to begin with.
class AirStartBrowseApplicationCommand : public Command {
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override {
        dispatchToModules(AirBrowseShortcut::browseToModule(m_browseModel->startModuleOrigin()));
    }
};

class AirAppCheckNetworkConnectionCommand : public Command {
    Inject<IAirApplicationStateModel> m_stateModel;

public:
    void execute() override { m_stateModel->checkNetworkConnection(); }
};

} // namespace b2cphone
