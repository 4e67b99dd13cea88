/*
 * Fills the screen with the window and runs the next command when the window reports that it is
 * done. fillScreen() holds the command and listens for the one event that fits its mode; reached()
 * is the common end of both modes and of the case with nothing to resize. The subclass chooses the
 * mode from the settings and starts AirAppStartupCommand from screenFilled().
 */
#include "configurator/b2cphone/start/AirWindowCommands.h"

#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/b2cphone/start/AirAppStartupCommand.h"
#include "platform/device/DeviceProfile.h"
#include "platform/display/DisplayEvents.h"
#include "platform/window/Window.h"

namespace b2cphone {

void AirFillScreenCommand::fillScreen(bool maximized) {
    const auto window = Window::opened();
    if (!window || AirConfiguratorVarsSingleton::getInstance().isWindowSizeGiven) return reached();
    detain();
    // Listen before asking, so that an answer given during the call is not missed.
    const auto answered = Handler{this, &AirFillScreenCommand::reached};
    if (maximized) {
        window->addEventListener(WindowEvent::STATE_CHANGE, answered);
        window->maximize();
    } else {
        window->stage()->addEventListener(StageEvent::FULL_SCREEN, answered);
        window->stage()->setDisplayState(Stage::DisplayState::FullScreenInteractive);
    }
}

void AirFillScreenCommand::reached() {
    // An equal handler finds the listener again. Both events are taken off, since the mode is not
    // known here.
    const auto answered = Handler{this, &AirFillScreenCommand::reached};
    if (const auto window = Window::opened()) {
        window->removeEventListener(WindowEvent::STATE_CHANGE, answered);
        window->stage()->removeEventListener(StageEvent::FULL_SCREEN, answered);
        window->keepStageSize(); // screens are laid out from here on
    }
    release();
    screenFilled();
}

// Needs a desktop and exactly "true"; a phone, or any other value, gets full screen.
bool AirApplicationFullScreenCommand::isMaximizeWanted(const AirConfigXmlManager &settings) {
    return DeviceProfile::current().isDesktop() && settings.getProperty(u"maximizeWindow"_s) == u"true";
}

void AirApplicationFullScreenCommand::execute() { fillScreen(isMaximizeWanted(*m_xmlConfig)); }

void AirApplicationFullScreenCommand::screenFilled() { m_commands->execute<AirAppStartupCommand>(); }

} // namespace b2cphone
