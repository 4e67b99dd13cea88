#pragma once

#include "configurator/air/multilang/AirMultiLangModel.h"
#include "configurator/air/visualization/AirImagesLoaderService.h"

namespace air {

// Fetches the flags, tells each on the picker's bus, and reports the picker ready after the last.
class AirMultiLangManager : public ConfiguratorActor {
public:
    bool hasImages() const;
    void loadMultiLangImages();
    void dispose() override;

private:
    void flagLoaded(const Ref<MortiseLoaderResult> &flag);
    void queueEnded();
    void releaseQueue();

    Inject<AirMultiLangModel> m_model;
    Inject<IAirImagesLoaderService> m_loader;
    std::optional<int> m_queue;
};

} // namespace air
