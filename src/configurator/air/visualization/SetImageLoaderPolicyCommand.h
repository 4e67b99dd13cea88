#pragma once

#include "configurator/air/visualization/AirCacheManager.h"

namespace air {

// Gives the kept pictures their share of the disk, at the start.
class SetImageLoaderPolicyCommand : public Command {
public:
    void execute() override {
        m_cache->limitSizeAvailable = 70'000'000;
        m_cache->limitSizeDiskFixed = true;
        m_cache->checkMemoryDisk();
    }

private:
    Inject<AirCacheManager> m_cache;
};

} // namespace air
