/*
 * Shows messages and yes/no questions by running scripts in an unseen web page and drawing the
 * dialogs it raises as pop-ins. Context events reach the view through its mediator; the view calls
 * the page, and the dialog that comes back leaves through dialogAsked for the mediator to show.
 * The answer to a question returns as a change of the page's address. If the web view has failed,
 * the view makes the dialog itself and gets the answer directly.
 */
#include "configurator/air/popin/AirNativeAlert.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QRegularExpression>

#include "configurator/air/core/layers/LayerEvents.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/settings/AirPackagedPath.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace air {

namespace {

// Both the script function that is called and the name by which its answer is recognised in the
// address.
const QString CONFIRM_FUNCTION = u"configuratorAlertConfirm"_s;

QString text(const char *key) {
    return ConfiguratorBundleUtil::getString(u"nexil.application.popin."_s + QLatin1String(key));
}

// From "?function=configuratorAlertConfirm&result=true" the key "result" gives "true". The value
// ends at "&", "#" or the end of the address, and a missing key gives an empty string.
QString valueIn(const QString &address, const QString &key) {
    return QRegularExpression(u"\\b%1=(.+?)(?:[&#]|$)"_s.arg(key)).match(address).captured(1);
}

class AirNativeAlertMediator : public Mediator {
    Inject<AirNativeAlertView> m_view;

    void onRegister() override {
        addContextListener(AirPopInContextEvent::SHOW_NATIVE_ALERT,
                           Handler{this, &AirNativeAlertMediator::alert});
        addContextListener(AirPopInContextEvent::SHOW_CONFIRM_ALERT,
                           Handler{this, &AirNativeAlertMediator::confirm});
        m_view->dialogAsked.add(Handler{this, &AirNativeAlertMediator::showBox});
    }
    void alert(AirPopInContextEvent &event) { m_view->showAlert(event.alertMessage); }
    void confirm(AirPopInContextEvent &event) { m_view->showConfirm(event.alertMessage, event.callback); }
    void showBox(const Ref<WebDialog> &dialog) {
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, createWebDialogPopInVo(dialog));
    }
};

// Carries the question from the bus between modules to the context's own bus, where the mediator
// listens.
class AirPopInShowConfirmCommand : public Command {
    Inject<AirLayerEvent> m_event;

    void execute() override {
        dispatch<AirPopInContextEvent>(AirPopInContextEvent::SHOW_CONFIRM_ALERT, m_event->alertMessage,
                                       m_event->callback);
    }
};

class AirPopInStartupCommand : public Command {
    Inject<DisplayObjectContainer> m_module;

    void execute() override { m_module->addChild(make<AirNativeAlertView>()); }
};

} // namespace

void AirNativeAlertView::showAlert(const QString &message) { open(message, false); }

void AirNativeAlertView::showConfirm(const QString &message, const Callback<bool> &callback) {
    // Stored before the page is called, since the answer is delivered to whatever callback is held
    // here.
    m_configuratorAlertConfirmCallback = callback;
    open(message, true);
}

void AirNativeAlertView::open(const QString &message, bool isQuestion) {
    // The page is built for the first message, so a session without any never starts a web view.
    if (!m_webView) buildWebView();
    if (!m_hasFailed) {
        // A JSON array turns the message into a script literal with quotes and line breaks
        // escaped; the call then spreads it, as in alert(...["Say \"yes\""]).
        const QString arguments =
            QString::fromUtf8(QJsonDocument(QJsonArray{message}).toJson(QJsonDocument::Compact));
        return m_webView->runScript(
            u"%1(...%2)"_s.arg(isQuestion ? CONFIRM_FUNCTION : u"alert"_s, arguments));
    }
    // A machine without the engine gets its box too.
    const Callback<bool> answer =
        isQuestion ? Handler{this, &AirNativeAlertView::answered} : Callback<bool>();
    // Leaves by the same signal as the page's own dialogs, so the mediator shows both alike.
    dialogAsked.dispatch(make<WebDialog>(message, isQuestion, [answer](bool accepted) { answer(accepted); }));
}

// The listeners are attached before loading starts, so that no failure or address change is
// missed.
void AirNativeAlertView::buildWebView() {
    m_webView = make<WebView>();
    m_webView->locationChanged.add(Handler{this, &AirNativeAlertView::locationChanged});
    m_webView->failed.add(Handler{this, [this] { m_hasFailed = true; }});
    m_webView->dialogAsked.add(
        Handler{this, [this](const Ref<WebDialog> &dialog) { dialogAsked.dispatch(dialog); }});
    m_webView->loadHtml(readPackagedText(u"html/index.html"_s), u"http://application.invalid/"_s);
}

void AirNativeAlertView::locationChanged(const QString &address) {
    if (address.startsWith(u"data:")) return; // the page itself, whose script names both keys
    // Other addresses are ignored; for this one, any result but "true" counts as no.
    if (valueIn(address, u"function"_s) == CONFIRM_FUNCTION)
        answered(valueIn(address, u"result"_s) == u"true");
}

void AirNativeAlertView::dispose() {
    // There is no web view if no message was ever shown.
    if (m_webView) m_webView->dispose();
    AirConfiguratorView::dispose();
}

Ref<AirPopInVO> createWebDialogPopInVo(const Ref<WebDialog> &dialog) {
    // This helper may borrow the dialog by reference because it runs only before the return; the
    // handler outlives the function and so holds its own reference.
    const auto button = [&dialog](bool accepts) {
        const QString label = text(accepts ? "controls.confirm" : "controls.cancel");
        // The buttons alone hold the dialog: a box that is swept away says no.
        const Handler answer{dialog, [dialog, accepts] { dialog->answer(accepts); }};
        return accepts ? AirPopInHelper::confirmButton(label, answer)
                       : AirPopInHelper::greyButton(label, answer);
    };
    // Escaped before the breaks are inserted, or the tags would show as text: "a<b", a line break
    // and "c" become "a&lt;b<br/>c".
    const QString message = dialog->message.toHtmlEscaped().replace(u'\n', u"<br/>"_s);
    // A plain message gets the confirm button alone, as there is nothing to decline.
    if (!dialog->isQuestion)
        return AirPopInHelper::createPopInVo(text("alert.title"), message, {button(true)});
    return AirPopInHelper::createPopInVo(text("confirm.title"), message, {button(false), button(true)});
}

void mapNativeAlert(Context &popInContext) {
    popInContext.mediators().map<AirNativeAlertView, AirNativeAlertMediator>();
    popInContext.commands().map<ContextEvent, AirPopInStartupCommand>(ContextEvent::STARTUP_COMPLETE);
    popInContext.moduleCommands().map<AirLayerEvent, AirPopInShowConfirmCommand>(
        AirLayerEvent::SHOW_CONFIRM_ALERT);
}

} // namespace air
