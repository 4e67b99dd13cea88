#pragma once

#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/model/AirCarChooserModel.h"
#include "configurator/air/core/model/IAirApplicationStateModel.h"
#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/StartEvents.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"
#include "configurator/common/core/remote/FeatureDelegates.h"
#include "platform/mvc/Command.h"

// From the range to the first step of a configuration.
namespace b2cphone {

class GetFamiliesModelCommand : public Command {
    Inject<IFamiliesModelAMFDelegate> m_delegate;

public:
    void execute() override { m_delegate->loadFamiliesModelData(); }
};

// The range is there. A visitor who asked for it while the server was away gets it now.
class ParseFamiliesDataCommand : public Command {
    Inject<ParseFamiliesDataEvent> m_event;
    Inject<AirCarChooserModel> m_range;

public:
    void execute() override;
};

// Goes on with the models of the chosen family: to their chooser, or straight to the only one.
class AirParseModelsDataCommand : public Command {
    Inject<AirCarChooserModel> m_range;

public:
    void execute() override;
};

// A link has brought another model, and its configuration with it.
class LinkedModelEvent : public AirApplicationEvent {
public:
    LinkedModelEvent()
        : AirApplicationEvent(LOAD_MODEL_CONFIGURATION) {}
};

// A model is chosen, and the server is asked to open it. The car before stays until it has.
class AirLoadModelConfigurationCommand : public Command {
    Inject<AirApplicationEvent> m_event;
    Inject<IAirApplicationStateModel> m_stateModel;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override;
};

// Opens the model in the settings, with the criteria link that they may hold.
class GetInitConfigCommand : public Command {
    Inject<IConfigurationAMFDelegate> m_delegate;

public:
    void execute() override;
};

// It is open: no way leads back to the steps of the car before. One that came from a link goes its own way.
class AirInitConfigCompleteCommand : public Command {
    Inject<ConfiguratorApiServiceImplEvent> m_event;
    Inject<HistoryNavigationModel> m_history;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override;
};

// It will not open: the settings name the car that is still there.
class RestoreModelCommand : public Command {
    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirCarChooserModel> m_range;

public:
    void execute() override;
};

// The visitor has gone elsewhere, or is about to choose another car: the one that he asked for before must
// not come and take the screen.
class GiveUpOpeningCommand : public Command {
    Inject<Event> m_event;
    Inject<IConfigurationAMFDelegate> m_delegate;
    Inject<IAirApplicationStateModel> m_stateModel;
    Inject<IAirBrowseModel> m_browseModel;

public:
    void execute() override;
};

// The first step: the product plan, unless the settings leave it no tab.
class B2CStartModelConfigurationCommand : public Command {
    Inject<AirConfigXmlManager> m_config;

public:
    void execute() override;
};

void takeModelColor(QRgb color);                                          // everything that shows it follows
void takeModel(const QString &modelKey, const AirCarChooserModel &range); // its key and its colour

} // namespace b2cphone
