/*
 * Lays out a web page under a row of two buttons and shows its loading and error states. init()
 * builds everything and keeps the address, and display() starts the load later. From then on the
 * web view's signals drive showState(), which swaps loader and message. Phone links are cancelled
 * and handed to the system.
 */
#include "configurator/b2c/webpopin/PopinContentWebView.h"

#include <QRegularExpression>

#include "configurator/air/component/text/TextStyling.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "mortise/core/utils/ScaleUtil.h"

namespace b2c {

namespace {

// In density units; init() converts them to pixels.
constexpr double TOP_BUTTON_HEIGHT = 32, TOP_BUTTON_BOTTOM_MARGIN = 10, TOP_BUTTON_INNER_MARGIN = 12;

// Keys and values are encoded separately, so that a separator inside a value cannot split the
// pair: the key "a b" with the value "c&d" gives "?a%20b=c%26d". An empty map gives a lone "?".
QString queryOf(const IPopinContentWebView::Parameters &parameters) {
    QByteArrayList pairs;
    for (const auto &[key, value] : parameters.asKeyValueRange())
        pairs << QUrl::toPercentEncoding(key) + '=' + QUrl::toPercentEncoding(value);
    return u'?' + QString::fromLatin1(pairs.join('&'));
}

// Without quotes and blanks; escapes of the reserved characters stay.
QString dialable(QString address) {
    // Doubling the escape of the percent sign makes these codes survive one decoding.
    // "tel:01%2045%2B7" becomes "tel:01%2045%252B7", decodes to "tel:01 45%2B7" and ends as
    // "tel:0145%2B7".
    static const QRegularExpression reserved(u"%(3B|2F|3F|3A|40|26|3D|2B|24|2C|23)"_s,
                                             QRegularExpression::CaseInsensitiveOption);
    // With Unicode properties the blanks include the no-break space.
    static const QRegularExpression noise(u"['\\s]"_s, QRegularExpression::UseUnicodePropertiesOption);
    return QUrl::fromPercentEncoding(address.replace(reserved, u"%25\\1"_s).toUtf8()).remove(noise);
}

} // namespace

void PopinContentWebView::init(int width, int height, const QString &address,
                               const std::optional<Parameters> &parameters) {
    m_url = parameters ? address + queryOf(*parameters) : address;
    const int buttonHeight = toInt(byDensity(TOP_BUTTON_HEIGHT));
    const int top = buttonHeight + toInt(byDensity(TOP_BUTTON_BOTTOM_MARGIN));
    // The buttons' strip is taken off the height: 530 with a strip of 42 leaves 488 for the page.
    m_pageArea = {0, top, width, height - top};

    m_historyBackBtn = addTopButton(u"B2CWebviewHistoryBack"_s, buttonHeight);
    m_refreshBtn = addTopButton(u"B2CWebviewReload"_s, buttonHeight);
    m_refreshBtn->setX(m_historyBackBtn->width() + toInt(byDensity(TOP_BUTTON_INNER_MARGIN)));

    m_message->setWidth(width);
    addChild(m_message);

    const double density = byDensity(1); // the page's type grows with the application's
    // Dividing the size and then scaling by the same factor fills the same area: at density 2, 800
    // by 600 becomes 400 by 300, drawn twice as large.
    m_webView->setSize(QSizeF(m_pageArea.size()) / density);
    m_webView->setScaleX(density);
    m_webView->setScaleY(density);
    m_webView->setY(top);
    m_webView->busy.add(Handler{this, [this](bool isBusy) { showState(isBusy); }});
    m_webView->failed.add(Handler{this, &PopinContentWebView::failed});
    m_webView->locationChanging.add(Handler{this, &PopinContentWebView::locationChanging});
    addChild(m_webView);
}

Ref<Sprite> PopinContentWebView::addTopButton(const QString &symbol, int height) {
    const auto button = make<Sprite>();
    button->addChild(MortiseAssetsManager::getInstance().getAssetById(symbol));
    button->setButtonMode(true);
    // Makes the button itself the target of a click, not the symbol in it; the mediator compares
    // targets with the two buttons.
    button->setMouseChildren(false);
    ScaleUtil::scale(button, button->width(), height);
    addChild(button);
    return button;
}

void PopinContentWebView::close() {
    // Set first, because displayWebView() reads it: a late call then keeps the page frozen.
    m_isClosing = true;
    hideWebView();
}

void PopinContentWebView::showState(bool isLoading, const QString &message) {
    // The old loader goes before a new one is made, so repeated busy signals do not pile up
    // loaders.
    if (const auto loader = std::exchange(m_loaderAnim, nullptr)) {
        removeChild(loader);
        loader->dispose();
    }
    if (isLoading) {
        m_loaderAnim = make<AirGlobalLoader>();
        const bool isBesidePage = m_webView->hasPage(); // a link leaves the page there until it has loaded
        m_loaderAnim->setX(half(width()));
        // Beside a visible page the loader sits in the middle of the button strip, at 21 for a
        // strip of 42; without one it uses half the page's height.
        m_loaderAnim->setY(half(isBesidePage ? m_pageArea.y() : height()));
        addChild(m_loaderAnim);
    }
    // Without a message this clears the text of an earlier failure.
    m_message->changeText(
        ConfiguratorBundleUtil::getSpanWrapper(centredParagraph(message), u"popinPrimaryText"_s));
    // Placed after the text is set, since the height depends on it.
    m_message->setY(half(height() - m_message->height()));
}

void PopinContentWebView::failed(WebView::Failure failure) {
    showState(false, ConfiguratorBundleUtil::getString(failure == WebView::Failure::OpenedOutside
                                                           ? u"nexil.b2c.popinWebview.outside"_s
                                                           : u"nexil.b2c.popinWebview.error"_s));
}

void PopinContentWebView::locationChanging(WebView::Navigation &navigation) {
    // The scheme may stand anywhere in the address; what comes before it is dropped.
    const qsizetype start = navigation.address.indexOf(u"tel:");
    if (start < 0) return;
    navigation.isCancelled = true;
    m_webView->openOutside(dialable(navigation.address.mid(start)));
}

} // namespace b2c
