#pragma once

#include "configurator/air/component/text/AirConfiguratorText.h"
#include "configurator/air/core/messages/IPopinContentWebView.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "platform/web/WebView.h"

namespace b2c {

// A page below its two buttons, back and reload. Phone numbers go to the system.
class PopinContentWebView : public MortiseSprite, public IPopinContentWebView {
public:
    void init(int width, int height, const QString &address,
              const std::optional<Parameters> &parameters) override;
    void display() override { m_webView->load(m_url); }
    void close() override;

    // While something must be seen above the page, its picture stands in.
    void hideWebView() { m_webView->setFrozen(true); }
    void displayWebView() { m_webView->setFrozen(m_isClosing); }
    bool isClosing() const { return m_isClosing; }

    const Ref<WebView> &webView() const { return m_webView; }
    const Ref<Sprite> &historyBackBtn() const { return m_historyBackBtn; }
    const Ref<Sprite> &refreshBtn() const { return m_refreshBtn; }

    // Of the page alone.
    double width() const override { return m_pageArea.width(); }
    double height() const override { return m_pageArea.height(); }

private:
    Ref<Sprite> addTopButton(const QString &symbol, int height);
    void showState(bool isLoading, const QString &message = {});
    void failed(WebView::Failure failure);
    void locationChanging(WebView::Navigation &navigation);

    QString m_url;
    QRect m_pageArea;
    bool m_isClosing = false;
    const Ref<WebView> m_webView = make<WebView>();
    const Ref<AirConfiguratorText> m_message = make<AirConfiguratorText>(nullptr, true);
    Ref<Sprite> m_historyBackBtn, m_refreshBtn;
    Ref<AirGlobalLoader> m_loaderAnim;
};

} // namespace b2c
