#pragma once

#include "configurator/air/visualization/AbstractLoadImagesService.h"
#include "configurator/air/visualization/VistrelBatch.h"

namespace air {

// The car as it is configured, from the driver's seat: the six faces of a cube, in the server's order. They
// come before AirImagesVisualizationEvent::INTERNAL_IMAGES_COMPLETE or not at all.
class AirLoadInternalVisualizationImagesService : public AbstractLoadImagesService {
public:
    void created() override;
    void load();
    void stop(); // faces that are there stay
    void dispose() override;

protected:
    void imagesFinished(bool anyLoaded) override;

private:
    void batchLoaded(const QStringList &addresses);

    Inject<IAirCacheManager> m_cache;
    Inject<IAirImagesLoaderService> m_loader;
    Ref<VistrelBatch> m_batch;
    bool m_onlyFirst = false;
};

using IAirLoadInternalVisualizationImagesService = AirLoadInternalVisualizationImagesService;

} // namespace air
