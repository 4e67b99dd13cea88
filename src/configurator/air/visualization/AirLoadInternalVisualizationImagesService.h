#pragma once

#include "configurator/air/visualization/AbstractLoadImagesService.h"

namespace air {

// The car as it is configured, from the driver's seat: the six faces of a cube, in the server's order. They
// come before AirImagesVisualizationEvent::INTERNAL_IMAGES_COMPLETE or not at all.
class AirLoadInternalVisualizationImagesService : public AbstractLoadImagesService {
public:
    void load() override;
    void stop() override;

protected:
    void imagesFinished(bool anyLoaded) override;

private:
    void batchLoaded(const QStringList &addresses);
};

} // namespace air
