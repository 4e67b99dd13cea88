/*
 * Sets up a core with a configured car whose pictures come from a PictureServer of its own and are
 * kept in a temporary folder. The constructor maps the services, points the addresses to that
 * server and calls configure() for a first car. A test calls configure() again to change the car,
 * and then has to load by itself. The domain, the cache folder and the picture size are set for
 * the whole process, so the core built last decides them.
 */
#pragma once

#include "configurator/common/core/RunningCore.h"

#include <QTemporaryDir>

#include "configurator/air/core/events/VisualizationEvents.h"
#include "configurator/air/core/projection/AirProjectionManager.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/air/visualization/AirExternalVisualizationImagesModel.h"
#include "configurator/air/visualization/AirLoadInternalVisualizationImagesService.h"
#include "configurator/air/visualization/PictureServer.h"
#include "configurator/air/visualization/VisualizationServices.h"
#include "configurator/b2c/navigation/B2CBrowseModel.h"
#include "platform/device/Files.h"

using namespace b2c;

// A car is configured, and its pictures can be had.
struct RunningPictures : RunningCore {
    RunningPictures() {
        // Comes before the mappings, so that a cache made through them finds the temporary folder.
        Files::setFolder(Files::Folder::Cache, cacheFolder.path());
        injector->mapSingleton<IConfiguratorCoreModel, AirConfiguratorCoreModel>();
        mapVisualizationServices(*injector);
        injector->mapSingleton<AirConfigXmlManager>();
        injector->mapValue<IAirApplicationViewController>(nullptr);
        injector->mapValue<IAirApplicationStateModel>(nullptr);
        injector->mapValue<HistoryNavigationModel>(nullptr);
        injector->mapSingleton<IAirBrowseModel, B2CBrowseModel>();
        injector->mapSingleton<IAirProjectionManager, AirEmptyProjectionManager>();

        VistrelUrlManager::domain = pictures.domain();
        AirConfiguratorVarsSingleton::getInstance().externalImages = {64, 48};
        const auto infos = make<DConfiguratorInfos>();
        infos->modelInfos = make<DModelInfos>();
        infos->modelInfos->openTop = true;
        infos->pricingInfos = make<DPricingInfos>();
        infos->pricingInfos->dPriceFormatInfos = make<DPriceFormatInfos>();
        state().setInitConfiguration(infos);
        configure("ARDISE/LAGON/");
    }

    ~RunningPictures() override { injector->dispose(); } // while the cache has its folder

    // Puts a new version in place and leaves the former object as it was for those who still hold
    // it.
    void configure(const QString &line) {
        const auto version = make<DSimpleVCD>();
        version->vcdLine = make<DVCDImageParameters>();
        version->vcdLine->vcdLine = line;
        version->vcdLine->databaseId = "db";
        state().currentVCD = version;
    }
    AirConfiguratorCoreModel &state() { return AirConfiguratorCoreModel::of(*model()); }

    PictureServer pictures;
    QTemporaryDir cacheFolder;
};
