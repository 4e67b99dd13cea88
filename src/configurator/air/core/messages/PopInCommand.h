#pragma once

#include "configurator/air/core/messages/PopInEvents.h"
#include "platform/mvc/Command.h"

namespace air {

// A command that puts a question to the visitor. Labels are given by their keys.
class PopInCommand : public Command {
protected:
    using Action = std::function<void()>;

    // The pop-in holds the command through its answers, so one that a restart sweeps away leaves nothing.
    Callback<> answer(const Action &action);
    Ref<AirPopInControlsVO> confirmButton(const QString &labelKey, const Action &action = {});
    Ref<AirPopInControlsVO> greyButton(const QString &labelKey, const Action &action = {});

    void show(const Ref<AirPopInVO> &popIn); // its own view if it has one, else its message
    void closePopIn() const;                 // the last one that it has shown
    static QString text(const QString &key);

private:
    Weak<AirPopInVO> m_popIn;
};

} // namespace air
