#pragma once

#include "configurator/air/core/browse/IAirBrowseModel.h"
#include "configurator/air/core/model/AirConfiguratorCoreModel.h"

namespace air {

// A tap on the car, from outside or inside: closes the list that is open over it, else clears the screen of
// all but the car, or brings the interface back.
class AirVisualizationTouchTapCommand : public Command {
public:
    void execute() override;

private:
    Inject<IAirBrowseModel> m_browseModel;
    Inject<IConfiguratorCoreModel> m_coreModel;
};

} // namespace air
