/*
 * Switches between the application and the video player on AirVideoEvent. Launching hides the
 * application layer and plays the event's address; closing reverses both.
 */
#include "configurator/b2c/frame/VideoCommands.h"

#include "configurator/air/core/layers/IAirApplicationViewController.h"

namespace b2c {

namespace {

class AirLaunchVideoCommand : public Command {
    Inject<AirVideoEvent> m_event;
    Inject<IAirApplicationViewController> m_view;

public:
    void execute() override {
        const auto player = m_view->videoPlayer();
        if (!player) return; // hiding the application would leave nothing on the screen
        m_view->setApplicationLayerVisible(false);
        player->play(m_event->videoURL);
    }
};

class AirCloseVideoCommand : public Command {
    Inject<IAirApplicationViewController> m_view;

public:
    void execute() override {
        // Shown before the player closes, so that the screen is not empty in between, and also
        // when there is no player.
        m_view->setApplicationLayerVisible(true);
        if (const auto player = m_view->videoPlayer()) player->close();
    }
};

} // namespace

void mapVideoCommands(CommandMap &moduleCommands) {
    moduleCommands.map<AirVideoEvent, AirLaunchVideoCommand>(AirVideoEvent::LAUNCH_VIDEO);
    moduleCommands.map<AirVideoEvent, AirCloseVideoCommand>(AirVideoEvent::CLOSE_VIDEO);
}

} // namespace b2c
