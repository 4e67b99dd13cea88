#pragma once

#include "configurator/common/core/model/ConfiguratorCoreModel.h"

namespace common {

class InitConfigurationUtil {
public:
    // Makes the server's opening answer the configuration in progress. Call it only with one that has no
    // missingPart().
    static void setConfiguration(const Ref<DConfiguratorInfos> &infos, ConfiguratorCoreModel &model,
                                 const QString &modelKey);

    // A stored configuration that can still be opened. Others come without their parts.
    static bool isUpToDate(const DConfiguratorInfos &infos);
};

} // namespace common
