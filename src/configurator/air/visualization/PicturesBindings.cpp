/*
 * Sets the policy for large memory blocks first, then maps the picture services, then the commands
 * that have them injected.
 */
#include "configurator/air/visualization/PicturesBindings.h"

#include "configurator/air/visualization/VisualizationCommands.h"
#include "configurator/air/visualization/VisualizationServices.h"
#include "mortise/core/utils/SystemUtil.h"

namespace air {

void bindPictures(Context &root) {
    SystemUtil::keepLargeBlocksOffTheHeap();
    mapVisualizationServices(root.injector());
    mapVisualizationCommands(root.commands(), root.moduleCommands());
}

} // namespace air
