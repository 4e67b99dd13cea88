#include "configurator/air/visualization/VisualizationServices.h"

#include "configurator/air/visualization/AirExternalVisualizationImagesModel.h"
#include "configurator/air/visualization/AirLoadInternalVisualizationImagesService.h"

namespace air {

void mapVisualizationServices(Injector &injector) {
    injector.mapSingleton<IAirCacheManager>();
    injector.mapSingleton<IAirImagesLoaderService, AirImagesByteArrayLoaderService>();
    injector.mapSingleton<IAirResolutionImageModel>();
    injector.mapSingleton<IAirLoadExternalVisualizationImagesService>();
    injector.mapSingleton<IAirLoadExtVisualizationImagesFromURIService>();
    injector.mapSingleton<IAirLoadEmbeddedExternalVisualizationImagesService>();
    injector.mapSingleton<IAirLoadInternalVisualizationImagesService>();
    injector.mapSingleton<IAirExternalVisualizationImagesModel>();
}

} // namespace air
