/*
 * Shows a web page in a native window laid over the object's place on the stage. The engine comes
 * from a library at the first load and reports back through the host methods, which set the state
 * and tell the listeners. At each painting takePlace() compares the object with what lies above
 * it: where a part is free the window stands there, otherwise it is parked far outside and draw()
 * paints its last snapshot. m_isLive says which holds, m_hasPage whether there is anything to
 * show, and m_patience is set while a load is awaited.
 */
#include "platform/web/WebView.h"

#include <QGuiApplication>
#include <QLibrary>

#include "platform/device/Addresses.h"
#include "platform/device/DeviceProfile.h"
#include "platform/display/Canvas.h"
#include "platform/input/InputEvents.h"
#include "platform/web/MouseFinger.h"
#include "platform/web/Uncovered.h"
#include "platform/window/Window.h"

namespace platform {

namespace {

constexpr double FIRST_PAINT =
    500; // milliseconds: right at the end of its loading a page is often still white
constexpr QPoint PARKING(-20000, 0); // hidden, the engine would stop drawing

QString engineLibrary;

QString textOf(const QUrl &address) { return address.toString(QUrl::FullyEncoded); }

} // namespace

// The page isn't deleted here: after end() it calls this host no more and deletes itself.
WebView::~WebView() {
    if (page()) page()->end();
}

void WebView::setEngineLibrary(const QString &path) { engineLibrary = path; }

bool WebView::startEngine() {
    if (page()) return true;
    // The first start holds everything up for a moment. What has changed is seen before.
    if (const auto window = Window::opened()) {
        QEvent paint(QEvent::UpdateRequest);
        QCoreApplication::sendEvent(&window->surface(), &paint);
    }
    // The file name has no ending, as QLibrary adds the platform's own. The library stays loaded
    // when this variable goes, since only unload() would release it.
    QLibrary library(engineLibrary.isEmpty()
                         ? QCoreApplication::applicationDirPath() + u"/../lib/libwebengine"_s
                         : engineLibrary);
    const auto create = reinterpret_cast<CreateWebPage>(library.resolve("createWebPage"));
    const bool hasFingers = !DeviceProfile::current().isDesktop();
    m_page = create && !isRetired() ? create(*this, hasFingers) : nullptr;
    if (!m_page) return false;
    m_pageWindow = &m_page->window();
    // The window is the filter's parent and so deletes it.
    if (hasFingers) m_pageWindow->installEventFilter(new MouseFinger(m_pageWindow));
    QObject::connect(qGuiApp, &QGuiApplication::focusWindowChanged, m_pageWindow,
                     Callback<>(Handler{this, &WebView::takeKeyboard}));
    takePlace();
    return true;
}

void WebView::dispose() {
    // First, while the page and its window are still known, or the keyboard couldn't go back.
    returnKeyboard();
    if (page()) page()->end();
    m_pageWindow = nullptr;
    m_patience = m_refresh = nullptr;
    m_waitingScripts.clear();
    m_snapshot = {};
    IDisposable::dispose();
}

// Loading

void WebView::load(const QString &address) {
    const QUrl url(address);
    if (!isWebAddress(url)) return fail(Failure::Refused);
    m_address = address;
    m_mayOpenOutside = true;
    if (!startEngine()) return openOutside(textOf(url));
    loadStarted();
    page()->load(url);
}

void WebView::loadHtml(const QString &html, const QString &origin) {
    if (!isWebAddress(QUrl(origin))) return fail(Failure::Refused);
    if (!startEngine()) return fail(Failure::NoEngine);
    loadStarted();
    page()->loadHtml(html, QUrl(origin));
}

// After a failure m_address is the one that failed and m_shownAddress the last that succeeded. If
// A was shown and B failed, reload() tries B and historyBack() loads A.
void WebView::reload() {
    if (m_hasPage && page())
        page()->reload();
    else
        load(m_address);
}

void WebView::historyBack() {
    if (m_hasPage && page())
        page()->goBack();
    else if (!m_shownAddress.isEmpty())
        load(m_shownAddress);
}

void WebView::openOutside(const QString &address) {
    // Uses up the permission, so a page that asks twice after one press gets one opening. load()
    // and userActed() renew it.
    if (!std::exchange(m_mayOpenOutside, false)) return;
    const Callback<> nothingOpens = Handler{this, [=, this] {
                                                if (!m_hasPage) fail(Failure::Unreachable);
                                                unopened.dispatch(address);
                                            }};
    if (openAddress(address, nothingOpens) && !m_hasPage) fail(Failure::OpenedOutside); // none will come
}

// While a load is awaited, scripts are kept for the page to come; loadStopped() runs them and
// fail() drops them.
void WebView::runScript(const QString &script, const Callback<const QVariant &> &result) {
    if (m_patience)
        m_waitingScripts.emplace_back(script, result);
    else if (page())
        page()->runScript(script, [result](const QVariant &value) { result(value); });
}

bool WebView::allowsNavigation(const QUrl &address) {
    const Ref<WebView> self(this); // a listener may let go of it
    Navigation navigation{textOf(address)};
    // Listeners hear of every address, also of those refused below for not being a web address. A
    // refused one leaves m_address as it was.
    locationChanging.dispatch(navigation);
    if (navigation.isCancelled || !isWebAddress(address)) return false;
    m_address = navigation.address;
    return true;
}

void WebView::loadStarted() {
    m_patience = Clock::after(PATIENCE, Handler{this, [this] { fail(Failure::Unreachable); }});
    busy.dispatch(true);
}

// Without a page to stay at, the wait goes on: for the load that replaced this one, or until patience ends.
void WebView::loadStopped() {
    if (!m_hasPage) return;
    // Must be cleared before the scripts run, or runScript() would put them back in the queue. If
    // a listener of busy starts another load, they are queued again for that one, in a list that
    // is no longer being walked through.
    m_patience = nullptr;
    busy.dispatch(false);
    for (const auto &[script, result] : std::exchange(m_waitingScripts, {})) runScript(script, result);
}

void WebView::loadEnded(bool succeeded) {
    if (!succeeded) return fail(Failure::Unreachable);
    // Set before loadStopped(), which returns at once without a page.
    m_hasPage = true;
    m_shownAddress = m_address;
    loadStopped();
    invalidate();
    m_refresh = Clock::after(FIRST_PAINT, Handler{this, &WebView::refreshSnapshot});
    loaded.dispatch();
}

// All state is settled before the listeners hear of it, so one of them may start another load.
// Without m_hasPage, draw() paints nothing and takePlace() keeps the window parked.
void WebView::fail(Failure failure) {
    m_patience = nullptr;
    m_waitingScripts.clear();
    m_hasPage = false;
    park();
    invalidate();
    busy.dispatch(false);
    failed.dispatch(failure);
}

void WebView::addressChanged(const QUrl &address) { locationChanged.dispatch(textOf(address)); }

void WebView::fileAsked(const QUrl &address) {
    if (isWebAddress(address)) downloadAsked.dispatch(textOf(address));
}

void WebView::answerAsked(const QString &message, bool isQuestion, const std::function<void(bool)> &answer) {
    dialogAsked.dispatch(make<WebDialog>(message, isQuestion, answer));
}

void WebView::posted(const QString &message) { messagePosted.dispatch(message); }

// Who waits for the visitor to go away listens to the pointer.
void WebView::userActed(bool pressed) {
    // A press grants an opening outside; scrolling neither grants nor withdraws it.
    m_mayOpenOutside |= pressed;
    if (const auto outer = parent(); outer && stage())
        outer->dispatchEvent(make<MouseEvent>(MouseEvent::MOUSE_MOVE, stage()->pointer(),
                                              outer->globalToLocal(stage()->pointer())));
}

// Showing

void WebView::setSize(QSizeF size) {
    m_size = size;
    invalidate();
}

void WebView::setFrozen(bool frozen) {
    m_isFrozen = frozen;
    // A live page needs no refresh here, as takePlace() parks it and that takes a snapshot.
    if (frozen && !m_isLive) refreshSnapshot(); // the page goes on out of sight
    takePlace();
}

void WebView::setVisible(bool visible) {
    if (visible && !isVisible() && !m_isLive) refreshSnapshot(); // likewise
    DisplayObject::setVisible(visible);
}

void WebView::stageChanged(Stage *stage) {
    // Comes before the return below, so the page leaves its place even when no window is open.
    if (!stage) park();
    const auto window = Window::opened();
    if (!window) return;
    if (stage)
        window->addEventListener(WindowEvent::PAINTING, Handler{this, &WebView::takePlace});
    else
        window->removeEventListener(WindowEvent::PAINTING, Handler{this, &WebView::takePlace});
}

// The native window holds the free part, or the whole when parked, and the page is shifted inside
// it. If the object is at (100, 50) with 400 × 300 and the free part at (100, 120) with 400 × 230,
// the page goes to (0, -70), so its lower part stays where it belongs.
void WebView::takePlace() {
    const auto window = Window::opened();
    if (!page() || !window || window->stage() != stage() || m_size.isEmpty()) return;
    if (window->stageToWindow().isRotating()) return park(); // a native view can't lie sideways
    const QTransform toWindow = stageMatrix() * window->stageToWindow();
    const QRect whole = toWindow.mapRect(drawnBounds()).toRect();
    const QRectF uncovered = m_hasPage && !m_isFrozen ? uncoveredArea(*this) : QRectF();
    const QRect free = window->stageToWindow().mapRect(uncovered).toRect() & whole;
    // Before m_windowArea changes, since the snapshot taken here belongs to the old place.
    if (free.isEmpty()) park();
    if (whole.isEmpty()) return;

    m_isLive = !free.isEmpty();
    const QRect held = m_isLive ? free : whole;
    m_windowArea = toWindow.inverted().mapRect(QRectF(held));
    page()->place(whole.translated(-held.topLeft()), toWindow.m11());
    m_pageWindow->setParent(&window->surface());
    m_pageWindow->setGeometry(QRect(m_isLive ? held.topLeft() : PARKING, held.size()));
    m_pageWindow->setVisible(true);
    takeKeyboard();
}

// Does nothing unless the page was live, so it can be called at every painting. The snapshot is
// for draw(), which the invalidation brings about.
void WebView::park() {
    if (!std::exchange(m_isLive, false) || !page()) return;
    takeSnapshot();
    invalidate();
    m_pageWindow->setPosition(PARKING);
    returnKeyboard();
}

// A window manager knows only the whole window. It gives that the keyboard at each click, also on the page,
// and when the visitor comes back to the application.
void WebView::takeKeyboard() {
    // Takes the keyboard from the window around it only, never from another one. Once the page has
    // it the condition fails, so the change of focus that this causes doesn't start it again.
    if (m_isLive && page() && QGuiApplication::focusWindow() == m_pageWindow->parent())
        m_pageWindow->requestActivate();
}

void WebView::returnKeyboard() {
    if (page() && QGuiApplication::focusWindow() == m_pageWindow) m_pageWindow->parent()->requestActivate();
}

// Constant because draw() calls it; it writes nothing but the cached picture and its area.
void WebView::takeSnapshot() const {
    if (!page() || !m_pageWindow->isVisible()) return;
    m_snapshot = page()->picture();
    m_snapshot.setDevicePixelRatio(1);
    // Kept with the picture: m_windowArea may move on while this snapshot is still being shown.
    m_snapshotArea = m_windowArea;
}

void WebView::refreshSnapshot() {
    takeSnapshot();
    invalidate();
}

void WebView::draw(Canvas &canvas) const {
    if (!m_hasPage) return;
    // A picture of the tree may be about to slide. In the window the native view covers what is drawn here.
    const auto window = Window::opened();
    // Outside the window's own painting the native view is not in the picture, so a live page
    // needs a fresh snapshot. During it the old one will do, which saves taking one per frame.
    if (m_isLive && !(window && window->isPainting())) takeSnapshot();
    canvas.drawImage(m_snapshotArea, m_snapshot, true);
}

} // namespace platform
