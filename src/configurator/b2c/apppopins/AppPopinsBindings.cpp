/*
 * Maps the two opening events on the module bus to commands that each build a pop-in and show it.
 * When a pop-in is done with, its command sends the matching closing event back to the modules.
 * The information pop-in takes its content from the event, while the question whether to quit
 * needs none and can also be closed from outside.
 */
#include "configurator/b2c/apppopins/AppPopinsBindings.h"

#include "configurator/air/core/analytics/AirAnalyticsEvent.h"
#include "configurator/air/core/analytics/AirAnalyticsHelper.h"
#include "configurator/air/core/analytics/AnalyticsIds.h"
#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/messages/PopInCommand.h"
#include "configurator/air/core/messages/PopinsBundleModel.h"
#include "configurator/b2c/apppopins/B2CPopinAppInfoView.h"
#include "platform/window/Window.h"

namespace b2c {

namespace {

using Texts = PopinsBundleModel;

class OpenPopinAppInfoCommand : public PopInCommand {
    Inject<PopinAppInfoEvent> m_event;

public:
    void execute() override {
        // The view below is built from this data, so an opening event without it is refused before
        // anything is shown.
        if (!m_event->data) throw Error(u"NO DATA FOR APP INFO POPIN !"_s);
        const auto popIn = AirPopInHelper::createPopInVo(text(Texts::APP_INFO_POPIN_TITLE), {},
                                                         {greyButton(Texts::CLOSE, [this] { closed(); })});
        popIn->viewCustom = make<B2CPopinAppInfoView>(*m_event->data);
        // The pop-in takes its width from the finished view, so the view has to be built first.
        popIn->width = popIn->viewCustom->width();
        popIn->padding_y = popIn->innerMargin = 50;
        show(popIn);
        dispatchToModules<AirAnalyticsEvent>(AirAnalyticsEvent::TRACK_PAGE, AnalyticsPages::INFORMATION);
    }

private:
    void closed() {
        AirAnalyticsHelper::trackEvent(AnalyticsEvents::INFORMATION_CLOSE);
        dispatchToModules<PopinAppInfoEvent>(PopinAppInfoEvent::CLOSE_POPIN_APP_INFO);
    }
};

class QuitAppPopinCommand : public PopInCommand {
public:
    void execute() override {
        // Swept away, the question counts as declined: else the back key would never ask again.
        for (const QString &type : {AirPopInEvent::CLOSE, AirPopInEvent::CLOSE_ALL_POPINS,
                                    AirApplicationEvent::RESTART_APPLICATION})
            moduleBus()->addEventListener(type, Handler{this, &QuitAppPopinCommand::closed});

        // Cancelling and a click on the background share this one answer.
        const auto stay = [this] { closed(); };
        const auto popIn = AirPopInHelper::createPopInVo(
            text(Texts::QUITAPP_POPIN_TITLE), text(Texts::QUITAPP_POPIN_DESCRIPTION),
            {greyButton(Texts::QUITAPP_POPIN_CANCEL, stay),
             confirmButton(Texts::QUITAPP_POPIN_VALIDATE, [this] {
                 // The closing event goes out before the window closes, while the modules can
                 // still hear it. Without an open window, only the question goes away.
                 closed();
                 if (const auto window = Window::opened()) window->close();
             })});
        popIn->backgroundCancelEnabled = true;
        popIn->callbackBackgroundClick = answer(stay);
        show(popIn);
    }

private:
    void closed() {
        // Several routes can lead here for one pop-in, such as a button and then a CLOSE event.
        // The exchange lets the first one send the event and makes the others do nothing.
        if (!std::exchange(m_isClosed, true))
            dispatchToModules<PopinQuitAppEvent>(PopinQuitAppEvent::CLOSE_POPIN_QUIT_APP);
    }

    bool m_isClosed = false;
};

} // namespace

void bindAppPopins(Context &root) {
    root.injector().mapSingleton<AppInfoModel>();
    root.moduleCommands().map<PopinAppInfoEvent, OpenPopinAppInfoCommand>(
        PopinAppInfoEvent::OPEN_POPIN_APP_INFO);
    root.moduleCommands().map<PopinQuitAppEvent, QuitAppPopinCommand>(PopinQuitAppEvent::OPEN_POPIN_QUIT_APP);
}

} // namespace b2c
