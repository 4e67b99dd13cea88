/*
 * Declares the home screen's commands around two small bases. HomePicturesCommand holds the images
 * model and the two sources, so a subclass merely decides when to call showLink or showPackaged.
 * HomeConfigurationCommand offers the question, the storing and the footer, and its subclasses
 * choose among these steps. The commands have no fields but injected ones: what must outlast a run
 * goes into the models.
 */
#pragma once

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/model/IAirApplicationStateModel.h"
#include "configurator/air/visualization/AirExternalVisualizationImagesModel.h"
#include "configurator/b2c/home/HomeEvents.h"
#include "configurator/b2c/home/HomeModels.h"
#include "configurator/common/core/events/ConfiguratorApiServiceImplEvent.h"
#include "configurator/common/core/events/LinkEvents.h"
#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"
#include "configurator/common/core/settings/ConfiguratorVarsSingleton.h"
#include "platform/mvc/CommandMap.h"

namespace b2c {

// Chooses where the turntable's pictures come from: the link of the car on show, or the packaged ones.
class HomePicturesCommand : public Command {
protected:
    // onlyFirst ends up in the core model's flag; showPackaged sets that same flag to true by
    // itself.
    void showLink(bool onlyFirst);
    void showPackaged();
    // The model is injected as the general interface, while the flags for the pictures are reached
    // through the Air type.
    AirConfiguratorCoreModel &coreModel() { return AirConfiguratorCoreModel::of(*m_coreModel); }

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<AirExternalVisualizationImagesModel> m_images;
    Inject<AirLoadExtVisualizationImagesFromURIService> m_linkService;
    Inject<AirLoadEmbeddedExternalVisualizationImagesService> m_packagedService;
    Inject<B2CHomeModel> m_homeModel;
};

// Belongs before the home screen's loads: the mark it sets on the sources is what their disposal
// goes by.
class HomeInitVisualizationPropertiesCommand : public HomePicturesCommand {
public:
    void execute() override;
};

// Stops m_renderedService before it starts a home source, then prepares the help before the views
// are added.
class B2CHomeStartupCommand : public HomePicturesCommand {
    Inject<IAirBrowseModel> m_browseModel;
    Inject<AirLoadExternalVisualizationImagesService> m_renderedService;
    Inject<B2CHomeHelpModel> m_helpModel;
    Inject<DisplayObjectContainer> m_module;

public:
    void execute() override;
};

class HomeSubModuleReadyCommand : public Command {
public:
    void execute() override { dispatchToModules<AirBrowseEvent>(AirBrowseEvent::MODULE_READY); }
};

class B2CHomeModuleAnimCompleteCommand : public Command {
public:
    void execute() override;
};

// The home screen stands: now the other 23 pictures.
class LoadVisuHomeImagesCommand : public HomePicturesCommand {
public:
    void execute() override;
};

// The packaged car stands in, and the real one is asked for again.
class LoadVisuFromURIFailedCommand : public HomePicturesCommand {
    Inject<AirConfigXmlManager> m_config;

public:
    void execute() override;
};

class VisuHomeImageCompleteCommand : public HomePicturesCommand {
    Inject<IAirApplicationStateModel> m_state;

public:
    void execute() override;
};

// "Configure this car" has frozen the turntable, and the visitor is still here.
class EnableImagesBatchCommand : public Command {
public:
    void execute() override { dispatch<HomeEvent>(HomeEvent::ENABLE_IMAGES_BATCH); }
};

// What the server knows of the car on show decides which leads it has.
class HomeConfigurationCommand : public Command {
protected:
    // Null is a valid value and means that nothing is known of the car;
    // B2CHomeGetConfigFromKeyCommand then asks for it.
    void keep(const Ref<DConfiguratorInfos> &infos) {
        AirConfiguratorCoreModel::of(*m_coreModel).initConfigurationHome = infos;
    }
    // May run more than once: B2CHomeFooterMediator shows the footer at the first announcement and
    // renews its leads at later ones.
    void buildFooter();
    void askByKey();

    Inject<IConfiguratorCoreModel> m_coreModel;
    Inject<ICommonFooterModel> m_footerModel;
    Inject<B2CHomeModel> m_homeModel;
    Inject<IConfigurationAMFDelegate> m_delegate;
};

class B2CHomeGetConfigFromKeyCommand : public HomeConfigurationCommand {
public:
    void execute() override {
        // A configuration that is already stored isn't asked for again, and in that case no footer
        // is built here either.
        if (!AirConfiguratorCoreModel::of(*m_coreModel).initConfigurationHome) askByKey();
    }
};

// Takes the answer to a question by key; as there is no further fallback, the footer comes even if
// the answer is empty.
class B2CHomeGetConfigResultCommand : public HomeConfigurationCommand {
    Inject<ConfiguratorApiServiceImplEvent> m_event;

public:
    void execute() override;
};

// Takes the answer to a question by uri, which may also belong to another car or to one that is
// being opened; such an answer leaves the stored configuration alone.
class B2CHomeGetFromUriResultCommand : public HomeConfigurationCommand {
    Inject<GetConfFromURIServiceEvent> m_event;

public:
    void execute() override;
};

// Asks nothing and stores nothing: the footer is built from whatever is known by then.
class B2CBuildFooterCommand : public HomeConfigurationCommand {
public:
    void execute() override { buildFooter(); }
};

// Forgets a car that was waiting to be opened before it leads on to the range.
class OpenNewConfigurationCommand : public Command {
    Inject<IAirApplicationStateModel> m_state;

public:
    void execute() override;
};

class OpenVehicleConfigurationCommand : public Command {
    Inject<AirConfigXmlManager> m_config;
    Inject<IAirApplicationStateModel> m_state;
    // openWebPopin needs it, for a car that has a link but no uri.
    Inject<CommandMap> m_commands;

public:
    void execute() override;
};

} // namespace b2c
