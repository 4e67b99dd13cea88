#pragma once

#include "configurator/air/popin/PopInEvents.h"
#include "configurator/common/core/legal/Co2EfficiencyCommands.h"

namespace b2cphone {

// A tap on the technical mentions: the server knows the figures.
class ShowTechMentionPopinCommand : public Command {
    Inject<AirPopInEvent> m_event;

public:
    void execute() override;
};

class AirCo2EfficiencyResultCommand : public AbstractCo2EfficiencyResultCommand {
protected:
    void definePopinOptions() override;
    void showPopin() override;

private:
    void closed();
};

} // namespace b2cphone
