#pragma once

#include "configurator/common/core/remote/ConfigurationAMFDelegate.h"
#include "configurator/common/core/remote/FeatureDelegates.h"
#include "platform/mvc/Command.h"

namespace common {

// Opens the model in the settings, with the criteria link that they may hold.
class GetInitConfigCommand : public Command {
    Inject<IConfigurationAMFDelegate> delegate;

public:
    void execute() override;
};

class GetFamiliesModelCommand : public Command {
    Inject<IFamiliesModelAMFDelegate> delegate;

public:
    void execute() override { delegate->loadFamiliesModelData(); }
};

} // namespace common
