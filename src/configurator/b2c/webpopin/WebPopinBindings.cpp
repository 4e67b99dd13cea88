#include "configurator/b2c/webpopin/WebPopinBindings.h"

#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "configurator/air/core/events/AirApplicationEvents.h"
#include "configurator/air/popin/AirNativeAlert.h"
#include "configurator/b2c/webpopin/OpenPopinWebViewCommand.h"
#include "configurator/b2c/webpopin/PopinContentWebView.h"
#include "platform/device/Addresses.h"

namespace b2c {

namespace {

class PopinContentWebMediator : public Mediator {
    using Self = PopinContentWebMediator;
    Inject<PopinContentWebView> m_view;

    void onRegister() override {
        m_view->addEventListener(MouseEvent::CLICK, Handler{this, &Self::clicked});
        const auto &page = m_view->webView();
        page->locationChanging.add(Handler{this, &Self::locationChanging});
        page->downloadAsked.add(Handler{this, [](const QString &address) { openAddress(address); }});
        page->dialogAsked.add(Handler{this, &Self::showBox});
        addModuleListener(PopinQuitAppEvent::OPEN_POPIN_QUIT_APP,
                          Handler{this, [this] { m_view->hideWebView(); }});
        addModuleListener(PopinQuitAppEvent::CLOSE_POPIN_QUIT_APP,
                          Handler{this, [this] { m_view->displayWebView(); }});
        addContextListener(AirApplicationEvent::RESET_APPLICATION, Handler{this, &Self::visitorGone});
    }

    // On home no restart takes the page away, and the next visitor must not read what was typed into it.
    void visitorGone() {
        dispatchToModules<AirPopInEvent>(AirPopInEvent::CLOSE);
        dispatchToModules<PopinWebViewEvent>(PopinWebViewEvent::CLOSE_POPIN_WEBVIEW);
    }

    void clicked(MouseEvent &event) {
        const auto target = event.target().as<Sprite>();
        if (target == m_view->historyBackBtn()) m_view->webView()->historyBack();
        if (target == m_view->refreshBtn()) m_view->reload();
    }

    // Documents are read outside the application.
    void locationChanging(WebView::Navigation &navigation) {
        if (navigation.isCancelled || !navigation.address.endsWith(u".pdf", Qt::CaseInsensitive)) return;
        navigation.isCancelled = true;
        m_view->webView()->historyBack();
        openAddress(navigation.address);
    }

    void showBox(const Ref<WebDialog> &dialog) {
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, createWebDialogPopInVo(dialog));
    }
};

} // namespace

void bindWebPopin(Context &root) {
    MortiseFactory::getInstance().setClass<IPopinContentWebView, PopinContentWebView>();
    root.mediators().map<PopinContentWebView, PopinContentWebMediator>();
}

} // namespace b2c
