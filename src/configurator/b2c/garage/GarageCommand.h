#pragma once

#include "configurator/air/core/messages/PopInEvents.h"
#include "configurator/b2c/garage/GarageModel.h"

namespace b2c {

// The base of the garage's commands, most of which put a question to the visitor.
class GarageCommand : public Command {
protected:
    using Action = std::function<void()>;
    using Buttons = std::vector<Ref<AirPopInControlsVO>>;

    // The pop-in holds the command through its answers, so one that a restart sweeps away leaves nothing.
    Callback<> answer(const Action &action);
    Ref<AirPopInControlsVO> confirmButton(const QString &labelKey, const Action &action = {});
    Ref<AirPopInControlsVO> cancelButton(const Action &action = {});

    // Without an action for it, a tap beside the box does nothing.
    Ref<AirPopInVO> popIn(const QString &titleKey, const QString &message, const Buttons &buttons,
                          const Action &tappedBeside = {});
    void show(const Ref<AirPopInVO> &popIn) const {
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, popIn);
    }
    void showError(const QString &titleKey, const QString &messageKey, const Action &closed = {});
    void hideLoader() const;
    static QString text(const QString &key);

    Inject<GarageModel> m_garage;
    Inject<CommandMap> m_commands;
};

} // namespace b2c
