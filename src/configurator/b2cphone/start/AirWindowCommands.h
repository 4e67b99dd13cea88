#pragma once

#include "configurator/air/core/settings/AirConfigXmlManager.h"
#include "platform/mvc/CommandMap.h"

namespace b2cphone {

// Makes the window fill the screen and goes on once it does. A window of a given size stays as it is.
class AirFillScreenCommand : public Command {
protected:
    void fillScreen(bool maximized); // else without a frame
    virtual void screenFilled() = 0;

private:
    void reached();
};

// The settings are there: on to the end of the start.
class AirApplicationFullScreenCommand : public AirFillScreenCommand {
    Inject<AirConfigXmlManager> m_xmlConfig;
    Inject<CommandMap> m_commands;

public:
    void execute() override;
    static bool isMaximizeWanted(const AirConfigXmlManager &settings);

protected:
    void screenFilled() override;
};

} // namespace b2cphone
