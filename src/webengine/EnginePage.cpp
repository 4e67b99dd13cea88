#include "webengine/EnginePage.h"

#include <QGuiApplication>
#include <QLoggingCategory>
#include <QPointer>
#include <QQmlComponent>

#ifdef Q_OS_LINUX
#include <unistd.h>
#endif

namespace webengine {

namespace {

void prepareEngine(bool hasFingers) {
    static bool isPrepared = false;
    if (std::exchange(isPrepared, true)) return;
    QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);
    if (hasFingers) { // a page then shows where it is while it scrolls, and has no bar beside it
        const QByteArray flags = qgetenv("QTWEBENGINE_CHROMIUM_FLAGS");
        qputenv("QTWEBENGINE_CHROMIUM_FLAGS", flags + " --enable-features=OverlayScrollbar");
    }
    // Drawing in software, it needs no driver. It would load one to ask it about threads, which takes longer
    // than the rest of its start.
    qputenv("QT_OPENGL_NO_SANITY_CHECK", "1");
    // The engine's report on its start reads the OpenGL context, and crashes where there is none.
    QLoggingCategory::setFilterRules("qt.webenginecontext.info=false");
#ifdef Q_OS_LINUX
    if (geteuid() == 0) qputenv("QTWEBENGINE_DISABLE_SANDBOX", "1"); // as root it would not start
#endif
}

} // namespace

EnginePage::EnginePage(platform::WebPageHost &host)
    : m_host(&host) {
    QQmlEngine::setObjectOwnership(this, QQmlEngine::CppOwnership);
    QQmlComponent component(&m_qml, QUrl("qrc:/webengine/Page.qml"));
    if (component.isReady())
        m_view = qobject_cast<QQuickItem *>(
            component.createWithInitialProperties({{"page", QVariant::fromValue(this)}}));
    if (!m_view) {
        qWarning().noquote() << "No web engine:" << component.errorString();
        return;
    }
    m_view->setParentItem(contentItem());
    connect(qApp, &QCoreApplication::aboutToQuit, this, &EnginePage::end); // before the engine does
}

EnginePage::~EnginePage() {
    m_host = nullptr;
    delete m_view;
}

void EnginePage::end() {
    m_host = nullptr;
    m_results.clear();
    hide();
    deleteLater();
}

void EnginePage::order(const char *function, const QJSValueList &arguments) {
    const auto carryOut = [=, this] {
        const QJSValue view = m_qml.toScriptValue(m_view);
        if (m_host) view.property(function).callWithInstance(view, arguments);
    };
    QMetaObject::invokeMethod(this, carryOut, Qt::QueuedConnection);
}

// Calls of the former page that hang would keep the next one from its host, which has six connections.
void EnginePage::leave(const char *function, const QJSValueList &arguments) {
    m_lastLoad.start();
    order("stop");
    order(function, arguments);
}

void EnginePage::load(const QUrl &address) { leave("open", {address.toString(QUrl::FullyEncoded)}); }

void EnginePage::loadHtml(const QString &html, const QUrl &origin) {
    m_expectsOwnHtml = true;
    leave("openHtml", {html, origin.toString(QUrl::FullyEncoded)});
}

void EnginePage::reload() { leave("reload"); }

void EnginePage::goBack() { // perhaps only within the page
    order("stop");
    order("goBack");
}

void EnginePage::runScript(const QString &script, const std::function<void(const QVariant &)> &result) {
    m_results[++m_numScripts] = result;
    order("run", {script, m_numScripts});
}

void EnginePage::scriptEnded(int id, const QVariant &result) {
    const bool isWrapped = result.metaType() == QMetaType::fromType<QJSValue>(); // lists and records are
    if (const auto tell = m_results.take(id)) tell(isWrapped ? result.value<QJSValue>().toVariant() : result);
}

void EnginePage::place(const QRect &area, double zoom) {
    m_view->setPosition(area.topLeft());
    m_view->setSize(area.size());
    m_view->setProperty("zoom", zoom);
}

bool EnginePage::allows(const QUrl &address, bool isMainFrame) {
    static const QStringList framed{"http", "https", "about", "data", "blob"};
    if (!isMainFrame && framed.contains(address.scheme())) return true;
    if (address.scheme() == "data" && std::exchange(m_expectsOwnHtml, false)) return true;
    return m_host && m_host->allowsNavigation(address);
}

// There is no second window: the page opens in this one, where the host is asked as for any link.
void EnginePage::followLink(const QUrl &address) {
    if (address.scheme() == "http" || address.scheme() == "https")
        load(address);
    else
        allows(address, true);
}

// Cut off, the former page may still say that it has failed. It is older than the last load.
void EnginePage::messagePosted(double age, const QString &message) {
    if (age <= m_lastLoad.elapsed()) tell(&Host::posted, message);
}

void EnginePage::dialogAsked(const QJSValue &dialog, const QString &message, bool isQuestion) {
    m_dialogs[++m_numDialogs] = dialog;
    tell(&Host::answerAsked, message, isQuestion, [page = QPointer(this), id = m_numDialogs](bool accepted) {
        if (page) page->order("answer", {page->m_dialogs.take(id), accepted});
    });
}

void EnginePage::loadEnded(bool succeeded) {
    m_isWrittenIn = false;
    tell(&Host::loadEnded, succeeded);
}

bool EnginePage::isInField() const {
    QInputMethodQueryEvent query(Qt::ImEnabled);
    QCoreApplication::sendEvent(focusObject(), &query);
    return query.value(Qt::ImEnabled).toBool();
}

// A field has a use for Escape, and a list that has dropped down. What was written would go with the page.
bool EnginePage::needsEscape() const {
    const auto lists = findChildren<QWindow *>();
    return m_isWrittenIn || isInField() ||
           std::any_of(lists.begin(), lists.end(), std::mem_fn(&QWindow::isVisible));
}

// These keys leave the page, which has the keyboard once it was touched. A device's back key always does.
bool EnginePage::isTakenAsBackKey(QEvent &event) const {
    const bool isKey = event.type() == QEvent::KeyPress || event.type() == QEvent::KeyRelease;
    const int key = isKey ? static_cast<QKeyEvent &>(event).key() : 0;
    if (key != Qt::Key_Back && (key != Qt::Key_Escape || needsEscape())) return false;
    QCoreApplication::sendEvent(QWindow::parent(), &event);
    const bool isTaken = event.isAccepted();
    event.accept(); // or the page would not look at it
    return isTaken;
}

bool EnginePage::event(QEvent *event) {
    if (isTakenAsBackKey(*event)) return true;
    switch (event->type()) {
    case QEvent::FocusOut: // the host gives it back at once: without it a drop-down list would close
        if (m_host && QGuiApplication::focusWindow() == QWindow::parent()) return true;
        break;
    case QEvent::KeyPress:
    case QEvent::InputMethod: m_isWrittenIn |= isInField(); [[fallthrough]];
    case QEvent::MouseButtonPress:
    case QEvent::TouchBegin: tell(&Host::userActed, true); break;
    case QEvent::Wheel: tell(&Host::userActed, false); break;
    default: break;
    }
    return QQuickWindow::event(event);
}

} // namespace webengine

extern "C" Q_DECL_EXPORT platform::WebPage *createWebPage(platform::WebPageHost &host, bool hasFingers) {
    webengine::prepareEngine(hasFingers);
    auto page = std::make_unique<webengine::EnginePage>(host);
    return page->isUsable() ? page.release() : nullptr;
}
