/*
 * Links the root view and the window with the modules. Signals of the view about panels and help
 * go out as module events, and a changed shape goes out as an orientation event on the mediator's
 * own bus. The command at the end takes the answer from such an event and shows or hides the
 * warning on the view.
 */
#include "configurator/b2c/frame/AirApplicationMediator.h"

#include "configurator/air/core/help/HelpEvents.h"
#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/settings/AirNexilPlatformUtil.h"
#include "platform/device/DeviceProfile.h"
#include "platform/display/DisplayEvents.h"
#include "platform/display/Stage.h"
#include "platform/window/Window.h"

namespace b2c {

void AirApplicationMediator::onRegister() {
    // Just one source is listened to, and resized() measures the same one: the window where there
    // is one, else the stage.
    if (const auto window = Window::opened())
        window->addEventListener(WindowEvent::RESIZE, Handler{this, &AirApplicationMediator::resized});
    else
        m_view->stage()->addEventListener(StageEvent::RESIZE,
                                          Handler{this, &AirApplicationMediator::resized});
    m_view->closeOffCanvasSignal().add(Handler{this, &AirApplicationMediator::closePanelAsked});
    // The handlers outlive this method, so each keeps its own copy of the event type.
    const auto relay = [this](const QString &type) {
        return Handler{this, [this, type](bool isLeft) {
                           const auto event = make<AirOffCanvasEvent>(type);
                           event->isCanvasLeft = isLeft;
                           dispatchToModules(Ref<Event>(event));
                       }};
    };
    m_view->onCompleteDisplayOffCanvas().add(relay(AirOffCanvasEvent::DISPLAY_COMPLETE));
    m_view->onCompleteCloseOffCanvas().add(relay(AirOffCanvasEvent::CLOSE_COMPLETE));
    m_view->helpAllIsHidedSignal().add(
        Handler{this, [this] { dispatchToModules<AirHelpEvent>(AirHelpEvent::ALL_IS_HIDED); }});
}

// Nobody can turn a monitor: there the window shows the stage smaller.
void AirApplicationMediator::resized() {
    const QSize shape = Window::opened() ? Window::opened()->size() : m_view->stage()->size();
    const auto device = AirNexilPlatformUtil::getInstance(); // also knows a package that was made for phones
    const bool isPhone = device ? device->isPhone() : DeviceProfile::current().isPhone;
    // A tablet of 800 x 1200 gives true and brings the warning; 1200 x 800 gives false and takes
    // it off. A square counts as upright, while phones and desktops give false in whatever shape.
    const bool upright = shape.width() <= shape.height() && !isPhone && !DeviceProfile::current().isDesktop();
    dispatch<AirDesktopOrientionChangeEvent>(AirDesktopOrientionChangeEvent::ORIENTATION_CHANGE, upright);
}

// In the 360° step the panel belongs to a view of the step: leaving the view closes it.
void AirApplicationMediator::closePanelAsked() {
    if (m_browseModel->currentModuleOrigin() == AirModuleOrigin::VISUALIZATION)
        dispatchToModules(AirBrowseShortcut::browseToModule(AirModuleOrigin::VISUALIZATION));
    else
        dispatchToModules<AirOffCanvasEvent>(AirOffCanvasEvent::CLOSE);
}

void AirCheckOrientationCommand::execute() {
    m_event->upright ? m_view->showOrientationWarning() : m_view->hideOrientationWarning();
}

} // namespace b2c
