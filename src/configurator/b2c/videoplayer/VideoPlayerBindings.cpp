/*
 * Shows a film in place of the application and takes it away again, by two events on the module
 * bus. The launch command starts the film and hides the application layer; the close command
 * brings the layer back and closes the player. The mediator turns the button, the keys, a playing
 * error and the demands of other modules into the same close event, so that they share one way
 * out.
 */
#include "configurator/b2c/videoplayer/VideoPlayerBindings.h"

#include "configurator/air/core/browse/BrowseEvents.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/b2c/videoplayer/AirApplicationVideoPlayer.h"
#include "configurator/b2c/videoplayer/AirVideoEvent.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

class AirLaunchVideoCommand : public Command {
    Inject<AirVideoEvent> m_event;
    Inject<IAirApplicationViewController> m_view;

public:
    void execute() override {
        m_view->videoPlayer()->loadVideo(m_event->videoURL, true);
        // The layer is hidden, not removed, and AirCloseVideoCommand makes it visible again.
        m_view->setApplicationLayerVisible(false);
    }
};

class AirCloseVideoCommand : public Command {
    Inject<IAirApplicationViewController> m_view;

public:
    void execute() override {
        m_view->setApplicationLayerVisible(true);
        m_view->videoPlayer()->close();
    }
};

class AirApplicationVideoPlayerMediator : public MortiseSignalModuleMediator {
    Inject<AirApplicationVideoPlayer> m_view;

protected:
    // Whatever else wants the screen ends the film: it would go on unseen behind it.
    void mapListeners() override {
        using Self = AirApplicationVideoPlayerMediator;
        for (const QString &type : {AirBrowseEvent::WAIT_MODULE_READY,
                                    AirApplicationEvent::RESTART_APPLICATION, AirPopInEvent::SHOW})
            addModuleListener(type, Handler{this, &Self::close});
        m_view->addEventListener(AutoPlayerEvent::ERROR, Handler{this, &Self::failed});
        // The stage hears keys wherever the focus is, and the highest priority lets keyPressed
        // take a key before other listeners act on it.
        m_view->stage()->addEventListener(KeyboardEvent::KEY_DOWN, Handler{this, &Self::keyPressed}, false,
                                          std::numeric_limits<int>::max()); // before the navigation
    }

    void mapSignals() override {
        m_view->closePlayerSignal().add(Handler{this, &AirApplicationVideoPlayerMediator::close});
    }

private:
    void close() {
        // Pop-ins and restarts come without a film too; unchecked, each of them would send
        // CLOSE_VIDEO and make the application layer visible.
        if (m_view->isOpen()) dispatchToModules<AirVideoEvent>(AirVideoEvent::CLOSE_VIDEO);
    }

    void failed() {
        // The film goes first, so that the application is back beneath the message. SHOW leads to
        // close as well, through the listener above.
        close();
        const auto message = AirPopInHelper::createPopInMessageVo(
            ConfiguratorBundleUtil::getString(u"nexil.b2c.video.error.title"_s),
            ConfiguratorBundleUtil::getString(u"nexil.b2c.video.error.message"_s));
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, message);
    }

    void keyPressed(KeyboardEvent &event) {
        // Without a film, and for other keys, the event goes on untouched, so Escape and Back keep
        // their use in the application.
        if (!m_view->isOpen() || (event.key != Qt::Key_Escape && event.key != Qt::Key_Back)) return;
        // The first call holds back the platform's own answer to the key, the second the other
        // listeners: one press ends the film and does nothing more.
        event.preventDefault();
        event.stopImmediatePropagation();
        close();
    }
};

} // namespace

void bindVideoPlayer(Context &root) {
    MortiseFactory::getInstance().setClass<IAirApplicationVideoPlayer, AirApplicationVideoPlayer>();
    // Mapped for the concrete class, which is what the mediator injects, and not for the
    // interface.
    root.mediators().map<AirApplicationVideoPlayer, AirApplicationVideoPlayerMediator>();
    root.moduleCommands().map<AirVideoEvent, AirLaunchVideoCommand>(AirVideoEvent::LAUNCH_VIDEO);
    root.moduleCommands().map<AirVideoEvent, AirCloseVideoCommand>(AirVideoEvent::CLOSE_VIDEO);
}

} // namespace b2c
