#include "configurator/b2c/simulator/SimulatorView.h"

#include <QDate>
#include <QJsonDocument>

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/b2c/frame/AirGlobalLoader.h"
#include "configurator/b2c/simulator/OfferRequest.h"
#include "configurator/common/core/text/ConfiguratorBundleUtil.h"
#include "platform/device/Addresses.h"

namespace b2c {

using Keys = KestraDictionaryKeys;

static QString text(const QString &key) {
    return ConfiguratorBundleUtil::getString(u"nexil.b2c.financement."_s + key);
}

void SimulatorView::place(const QRectF &area) {
    setVisible(area.width() > 1 && area.height() > 1);
    if (!isVisible()) return; // the page keeps its layout
    setX(area.x());
    setY(area.y());
    const bool isResized = std::exchange(m_size, area.size()) != area.size();
    layOut();
    if (isResized && m_isExcusing) showExcuse(); // the page may fail before the step has come
}

// The page is zoomed like the rest of the screen. A phone's is too low for all of it: there the page scrolls,
// and its small print is as large as the screens'.
void SimulatorView::layOut() {
    if (!m_page) return;
    const double zoom = DeviceProfile::current().isPhone ? 13.0 / 11 : std::min(byWidth(1), byHeight(1));
    m_page->setSize(m_size / zoom);
    m_page->setScaleX(zoom);
    m_page->setScaleY(zoom);
}

// The page

void SimulatorView::load(const QString &address) {
    if (!m_page) {
        m_page = make<WebView>();
        m_page->failed.add(Handler{this, &SimulatorView::pageFailed});
        m_page->messagePosted.add(Handler{this, &SimulatorView::messagePosted});
        m_page->busy.add(Handler{this, [this](bool isBusy) {
                                     if (m_page->isVisible()) followingLink.dispatch(isBusy);
                                 }});
        m_page->downloadAsked.add(Handler{this, [this](const QString &file) { showPdfPanel(file); }});
        addChild(m_page);
        layOut();
    }
    showNotice({});
    m_page->setVisible(false); // it still shows the price before
    m_patience = Clock::after(PATIENCE, Handler{this, &SimulatorView::pageFailed});
    m_page->load(address);
}

// The page speaks as soon as it has its figures. It draws up to four frames ahead of what can be seen.
static const QString TELL_WHEN_SEEN = uR"js((function draw(frames) {
    frames ? requestAnimationFrame(() => draw(frames - 1)) : host.post('{"action": "seen"}');
})(5))js"_s;

// Only the page's own word counts as loaded: any other page would load just as well.
void SimulatorView::messagePosted(const QString &message) {
    const KestraValues said = valuesOf(QJsonDocument::fromJson(message.toUtf8()).object());
    const QString action = said.value(u"action"_s);
    if (action == u"shown") return m_page->runScript(TELL_WHEN_SEEN);
    if (action == u"seen" && (m_patience || m_isExcusing)) return pageShown(); // better late than never
    if (action == u"failed") return pageFailed();
    if (action != u"keep" || !m_page->isVisible()) return;
    KestraValues choices;
    for (const QString &name : KestraParam::CHOICES) choices[name] = said.value(name);
    keepAsked.dispatch(choices);
}

void SimulatorView::pageShown() {
    showNotice({});
    m_page->setVisible(true);
    m_patience = nullptr;
    settled.dispatch();
}

void SimulatorView::pageFailed() {
    m_page->setVisible(false);
    showExcuse();
    // Not at once: the failure may come inside the call that loads.
    if (m_patience)
        m_patience = Clock::after(0, Handler{this, [this] {
                                                 m_patience = nullptr;
                                                 settled.dispatch();
                                             }});
}

void SimulatorView::showExcuse() {
    if (isCarDeclined)
        showNotice(make<SimulatorNotice>(m_size, text(u"title"_s), text(u"declined"_s)));
    else
        showNotice(SimulatorNotice::unavailable(
            m_size, {{text(u"retry"_s), buttonColor, Handler{this, &SimulatorView::retry}}}));
    m_isExcusing = true;
}

// The step's loader only knows of the loads that the step asks for.
void SimulatorView::retry() {
    retryAsked.dispatch();
    if (m_notice) return; // it has failed at once
    const auto loader = make<AirGlobalLoader>();
    loader->setX(half(m_size.width()));
    loader->setY(half(m_size.height()));
    showNotice(loader);
}

void SimulatorView::tellKept(bool isKept) {
    if (m_page) m_page->runScript(isKept ? u"kept(true)"_s : u"kept(false)"_s);
}

void SimulatorView::forgetPage() {
    m_patience = nullptr;
    showNotice({});
    if (const auto page = std::exchange(m_page, nullptr)) {
        removeChild(page);
        page->dispose();
    }
}

void SimulatorView::showNotice(const Ref<MortiseSprite> &notice) {
    m_isExcusing = false;
    if (const auto former = std::exchange(m_notice, notice)) {
        removeChild(former);
        former->dispose();
    }
    if (notice) addChild(notice);
}

// The PDF panel

QString SimulatorView::translated(const QString &key, const QString &bundleKey) const {
    return translations.value(key, text(u"pdf."_s + bundleKey));
}

void SimulatorView::showPdfPanel(const QString &address) {
    const QString date = translations.value(Keys::PDF_PANEL_FILE_DATE_DICTIONARY_KEY,
                                            QDate::currentDate().toString(text(u"pdf.date"_s)));
    const auto close = [this] {
        showNotice({});
        pdfClosed.dispatch();
    };
    const std::vector<SimulatorNotice::Button> buttons{
        {translated(Keys::PDF_PANEL_BUTTON_CLOSE_DICTIONARY_KEY, u"close"_s), AirColorConst::GREY_MEDIUM,
         Handler{this, close}},
        {text(u"pdf.open"_s), buttonColor,
         Handler{this,
                 [this, address] {
                     openAddress(address, Handler{this, [this, address] { unopened.dispatch(address); }});
                 }}},
        {translated(Keys::PDF_PANEL_BUTTON_SEND_DICIONARY_KEY, u"send"_s), buttonColor,
         Handler{this, [this, address] { mailPdf(address); }}}};
    showNotice(make<SimulatorNotice>(m_size, translated(Keys::PDF_PANEL_FILE_NAME_DICTIONARY_KEY, u"name"_s),
                                     u"PDF · "_s + date, buttons));
}

// A mail address can't carry a file, so the mail carries the way to it.
void SimulatorView::mailPdf(const QString &address) {
    const QString title = translated(Keys::PDF_PANEL_EMAIL_TITLE_DICTIONARY_KEY, u"name"_s);
    openAddress(QString::fromLatin1("mailto:?subject=" + QUrl::toPercentEncoding(title) +
                                    "&body=" + QUrl::toPercentEncoding(address)),
                Handler{this, [this, address] { showMailAlert(address); }});
}

void SimulatorView::showMailAlert(const QString &address) {
    const std::vector<SimulatorNotice::Button> buttons{
        {translated(Keys::PDF_PANEL_ERROR_ALERT_BUTTON_CLOSE_LABEL_DICTIONARY_KEY, u"close"_s), buttonColor,
         Handler{this, [this, address] { showPdfPanel(address); }}}};
    showNotice(make<SimulatorNotice>(
        m_size, translated(Keys::PDF_PANEL_ERROR_ALERT_TITLE_DICTIONARY_KEY, u"name"_s),
        translated(Keys::PDF_PANEL_ERROR_ALERT_NOT_CONFIGURATED_MAILBOX_MESSAGE_DICTIONARY_KEY,
                   u"nomailbox"_s),
        buttons));
}

} // namespace b2c
