#pragma once

#include "configurator/air/visualization/AirImagesLoaderService.h"
#include "configurator/b2c/electric/AirModuleElvoModel.h"
#include "configurator/common/core/managers/AbstractCoreManager.h"

namespace b2c {

// Loads the services' pictures, and tells each on itself as an AirImageLoadEvent.
class AirModuleElvoModelManager : public AbstractCoreManager {
public:
    void loadImagesGridService(); // those that are missing
    void dispose() override;

private:
    void show(const QString &code, const Ref<Bitmap> &picture);

    Inject<AirModuleElvoModel> m_model;
    Inject<IAirImagesLoaderService> m_loader;
    Inject<IConfiguratorCoreModel> m_coreModel;
    int m_queue = 0;
};

} // namespace b2c
