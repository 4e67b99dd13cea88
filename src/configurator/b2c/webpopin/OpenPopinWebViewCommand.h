#pragma once

#include "configurator/air/core/messages/IPopinContentWebView.h"
#include "configurator/air/core/messages/PopInCommand.h"

namespace b2c {

class PopinWebViewEvent : public Event {
public:
    // On no bus: it is handed to the command.
    static inline const QString OPEN_POPIN_WEBVIEW = u"PopinWebViewEvent.OPEN_POPIN_WEBVIEW"_s;
    static inline const QString CLOSE_POPIN_WEBVIEW =
        u"PopinWebViewEvent.CLOSE_POPIN_WEBVIEW"_s; // module bus

    explicit PopinWebViewEvent(const QString &type, const QString &url = u""_s,
                               const std::optional<IPopinContentWebView::Parameters> &params = {},
                               int width = -1)
        : Event(type)
        , url(url)
        , params(params)
        , width(width) {}

    const QString url; // a null one is an error
    const std::optional<IPopinContentWebView::Parameters> params;
    const int width; // in the mockup's units; -1 and 0 are the standard
};

// Shows a page in a pop-in that fits the device.
class OpenPopinWebViewCommand : public PopInCommand {
    Inject<PopinWebViewEvent> m_event;

public:
    void execute() override;
};

void openWebPopin(CommandMap &commands, const QString &url, int width = -1);

} // namespace b2c
