/*
 * Maps the services and models behind the car's pictures as singletons, so that all who have them
 * injected share one disk cache and one image loader.
 */
#include "configurator/air/visualization/VisualizationServices.h"

#include "configurator/air/visualization/AirExternalVisualizationImagesModel.h"
#include "configurator/air/visualization/AirLoadInternalVisualizationImagesService.h"

namespace air {

void mapVisualizationServices(Injector &injector) {
    injector.mapSingleton<AirCacheManager>();
    // Users ask for the interface, so another loader can be put in here without touching them.
    injector.mapSingleton<IAirImagesLoaderService, AirImagesByteArrayLoaderService>();
    injector.mapSingleton<AirResolutionImageModel>();
    injector.mapSingleton<AirLoadExternalVisualizationImagesService>();
    injector.mapSingleton<AirLoadExtVisualizationImagesFromURIService>();
    injector.mapSingleton<AirLoadEmbeddedExternalVisualizationImagesService>();
    injector.mapSingleton<AirLoadInternalVisualizationImagesService>();
    injector.mapSingleton<AirExternalVisualizationImagesModel>();
}

} // namespace air
