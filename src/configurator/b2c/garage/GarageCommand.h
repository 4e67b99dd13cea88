#pragma once

#include "configurator/air/core/messages/PopInCommand.h"
#include "configurator/b2c/garage/GarageModel.h"

namespace b2c {

// The base of the garage's commands, most of which put a question to the visitor.
class GarageCommand : public PopInCommand {
protected:
    using Buttons = std::vector<Ref<AirPopInControlsVO>>;

    Ref<AirPopInControlsVO> cancelButton(const Action &action = {});

    // Without an action for it, a tap beside the box does nothing.
    Ref<AirPopInVO> popIn(const QString &titleKey, const QString &message, const Buttons &buttons,
                          const Action &tappedBeside = {});
    void showError(const QString &titleKey, const QString &messageKey, const Action &closed = {});
    void hideLoader() const;

    Inject<GarageModel> m_garage;
    Inject<CommandMap> m_commands;
};

} // namespace b2c
