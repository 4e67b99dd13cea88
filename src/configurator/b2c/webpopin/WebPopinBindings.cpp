/*
 * Connects the web page content to the rest of the application. The binding function registers the
 * content class with the factory and maps its mediator. The mediator then turns clicks into page
 * navigation, sends documents, mails and downloads outside, freezes the page while the quit pop-in
 * is open, and shows the page's dialogs as pop-ins. It closes nothing itself but sends the close
 * event that OpenPopinWebViewCommand listens for.
 */
#include "configurator/b2c/webpopin/WebPopinBindings.h"

#include "configurator/air/core/browse/HistoryNavigationModel.h"
#include "configurator/air/core/messages/AirPopInHelper.h"
#include "configurator/air/core/messages/WayOut.h"
#include "configurator/air/popin/AirNativeAlert.h"
#include "configurator/b2c/webpopin/OpenPopinWebViewCommand.h"
#include "configurator/b2c/webpopin/PopinContentWebView.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"

namespace b2c {

namespace {

class PopinContentWebMediator : public Mediator {
    using Self = PopinContentWebMediator;
    Inject<PopinContentWebView> m_view;
    // Kept for the life of the mediator, so a reload of the page does not reset it.
    bool m_hasShownBox = false;

    void onRegister() override {
        m_view->addEventListener(MouseEvent::CLICK, Handler{this, &Self::clicked});
        const auto &page = m_view->webView();
        page->locationChanging.add(Handler{this, &Self::locationChanging});
        page->downloadAsked.add(
            Handler{this, [this](const QString &address) { m_view->webView()->openOutside(address); }});
        page->unopened.add(
            Handler{this, [this](const QString &address) { tellNothingOpens(*this, address); }});
        page->dialogAsked.add(Handler{this, &Self::showBox});
        addModuleListener(PopinQuitAppEvent::OPEN_POPIN_QUIT_APP,
                          Handler{this, [this] { m_view->hideWebView(); }});
        // The view keeps the page frozen if it began to close in the meantime.
        addModuleListener(PopinQuitAppEvent::CLOSE_POPIN_QUIT_APP,
                          Handler{this, [this] { m_view->displayWebView(); }});
    }

    void closePage() { dispatchToModules<PopinWebViewEvent>(PopinWebViewEvent::CLOSE_POPIN_WEBVIEW); }

    void clicked(MouseEvent &event) {
        // A click on anything else matches neither button and does nothing.
        const auto target = event.target().as<Sprite>();
        if (target == m_view->historyBackBtn()) m_view->webView()->historyBack();
        if (target == m_view->refreshBtn()) m_view->webView()->reload();
    }

    // Documents are read outside the application, and mails are written there.
    void locationChanging(WebView::Navigation &navigation) {
        // Only the end of the address counts, in either case: "guide.PDF" is a document,
        // "guide.pdf?x=1" is not.
        const bool isDocument = navigation.address.endsWith(u".pdf", Qt::CaseInsensitive);
        // The view listens to the same signal and cancels phone links; those must not be opened a
        // second time here.
        if (navigation.isCancelled || !(isDocument || navigation.address.startsWith(u"mailto:"))) return;
        navigation.isCancelled = true;
        if (isDocument) m_view->webView()->historyBack();
        m_view->webView()->openOutside(navigation.address);
    }

    // A page that asks without end would hold the visitor: from the second box on he can leave it.
    void showBox(const Ref<WebDialog> &dialog) {
        if (m_view->isClosing()) return;
        const auto box = createWebDialogPopInVo(dialog);
        // The exchange returns the old value: false for the first box, which stays as it is, and
        // true from the second on, which gets the leave button in front of its other controls.
        if (std::exchange(m_hasShownBox, true))
            box->controls.insert(box->controls.begin(),
                                 AirPopInHelper::greyButton(
                                     ConfiguratorBundleUtil::getString(u"nexil.b2c.popinWebview.leave"_s),
                                     Handler{this, &Self::closePage}));
        dispatchToModules<AirPopInEvent>(AirPopInEvent::SHOW, box);
    }
};

} // namespace

// Must run before the first web pop-in is opened, since the command gets its content from the
// factory by interface.
void bindWebPopin(Context &root) {
    MortiseFactory::getInstance().setClass<IPopinContentWebView, PopinContentWebView>();
    root.mediators().map<PopinContentWebView, PopinContentWebMediator>();
}

} // namespace b2c
