#pragma once

#include "configurator/air/core/messages/PopInEvents.h"
#include "configurator/air/core/view/AirConfiguratorView.h"
#include "platform/web/WebView.h"

namespace air {

// On the pop-in context's own bus. The message is plain text.
class AirPopInContextEvent : public Event {
public:
    static inline const QString SHOW_CONFIRM_ALERT = u"AirPopInEventShow"_s;
    static inline const QString SHOW_NATIVE_ALERT = u"AirPopInEventShowAlert"_s;

    AirPopInContextEvent(const QString &type, const QString &alertMessage,
                         const Callback<bool> &callback = {})
        : Event(type)
        , alertMessage(alertMessage)
        , callback(callback) {}

    const QString alertMessage;
    const Callback<bool> callback;
};

// Raises message and yes/no boxes through a packaged page that is never seen.
class AirNativeAlertView : public AirConfiguratorView {
public:
    void showAlert(const QString &message);
    void showConfirm(const QString &message,
                     const Callback<bool> &callback = {}); // in place of one that waits

    const Signal<const Ref<WebDialog> &> dialogAsked;

    void dispose() override;

private:
    void open(const QString &message, bool isQuestion);
    void buildWebView();
    void locationChanged(const QString &address);
    void answered(bool accepted) { std::exchange(m_configuratorAlertConfirmCallback, {})(accepted); }

    Ref<WebView> m_webView;
    bool m_hasFailed = false;
    Callback<bool> m_configuratorAlertConfirmCallback;
};

// The box of any page's alert() or confirm(): the engine has none of its own.
Ref<AirPopInVO> createWebDialogPopInVo(const Ref<WebDialog> &dialog);

void mapNativeAlert(Context &popInContext);

} // namespace air
