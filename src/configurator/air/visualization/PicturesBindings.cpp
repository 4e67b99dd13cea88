#include "configurator/air/visualization/PicturesBindings.h"

#include "configurator/air/visualization/VisualizationCommands.h"
#include "configurator/air/visualization/VisualizationServices.h"

namespace air {

void bindPictures(Context &root) {
    mapVisualizationServices(root.injector());
    mapVisualizationCommands(root.commands(), root.moduleCommands());
}

} // namespace air
