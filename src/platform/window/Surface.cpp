#include "platform/window/Surface.h"

#include <QGuiApplication>
#include <QInputDevice>
#include <QInputMethodQueryEvent>
#include <QScreen>

#include "platform/display/DisplayEvents.h"

namespace platform {

namespace {

// A new state comes in several steps. It is reached when nothing has moved for a moment, and a window system
// that never answers is not waited for.
constexpr double SETTLING = 60, PATIENCE = 400; // milliseconds

constexpr double LINES_PER_NOTCH = 3;

bool hasTouchScreen() {
    const auto devices = QInputDevice::devices();
    return std::any_of(devices.begin(), devices.end(), [](const QInputDevice *device) {
        return device->type() == QInputDevice::DeviceType::TouchScreen;
    });
}

} // namespace

Window::Surface::Surface(platform::Window &window, const Ref<Stage> &stage)
    : m_window(window)
    , m_stage(stage)
    , m_input(make<InputTranslator>(stage))
    , m_text(make<TextInputController>(stage)) {
    setSurfaceType(RasterSurface);
    stage->setFullScreenSize(screen()->size());
    if (hasTouchScreen()) InputTranslator::setSupportsTouch(true);
}

void Window::Surface::ask(Qt::WindowState state) {
    m_asked = Asked::WindowState;
    m_unanswered = windowStates() != Qt::WindowStates(state);
    m_patience = Clock::after(PATIENCE, Handler{&m_window, [this] { answer(); }});
    setWindowStates(state);
}

void Window::Surface::showDisplayState() {
    const bool full = m_stage->displayState() != Stage::DisplayState::Normal;
    ask(full ? Qt::WindowFullScreen : Qt::WindowNoState);
    m_asked = Asked::DisplayState;
}

void Window::Surface::takeState() {
    if (m_asked != Asked::Nothing) return settle();
    // The user did it.
    const bool full = windowStates() & Qt::WindowFullScreen;
    if (!full && m_stage->displayState() != Stage::DisplayState::Normal)
        m_stage->displayStateReached(Stage::DisplayState::Normal);
    m_window.dispatch<WindowEvent>(WindowEvent::STATE_CHANGE);
}

void Window::Surface::settle() {
    m_unanswered = false;
    m_patience = Clock::after(SETTLING, Handler{&m_window, [this] { answer(); }});
}

void Window::Surface::answer() {
    if (m_unanswered && windowStates() & (Qt::WindowFullScreen | Qt::WindowMaximized)) {
        setGeometry(screen()->geometry()); // a screen without a window manager
        return settle();
    }
    if (std::exchange(m_asked, Asked::Nothing) == Asked::DisplayState)
        m_stage->displayStateReached(m_stage->displayState());
    else
        m_window.dispatch<WindowEvent>(WindowEvent::STATE_CHANGE);
}

void Window::Surface::setPointerVisible(bool visible) {
    m_pointerVisible = visible;
    showCursor();
}

void Window::Surface::showCursor() {
    Qt::CursorShape shape = m_text->isOverText()      ? Qt::IBeamCursor
                            : m_input->isOverButton() ? Qt::PointingHandCursor
                                                      : Qt::ArrowCursor;
    if (!m_pointerVisible) shape = Qt::BlankCursor;
    if (cursor().shape() != shape) setCursor(shape);
}

void Window::Surface::paint(const QRegion &region) {
    if (!isExposed() || region.isEmpty()) return;
    m_store.beginPaint(region);
    m_stage->paint(static_cast<QImage &>(*m_store.paintDevice()), region); // a raster surface's is an image
    m_store.endPaint();
    m_store.flush(region);
}

bool Window::Surface::event(QEvent *event) {
    const Ref<platform::Window> window(&m_window); // a handler may let go of it
    bool taken = false;
    guarded("window", [&] { taken = take(*event); });
    return taken || QWindow::event(event);
}

bool Window::Surface::take(QEvent &event) {
    switch (event.type()) {
    case QEvent::UpdateRequest: paint(m_stage->dirty()); return true;
    case QEvent::Expose: paint(QRect(QPoint(), size())); return false;
    case QEvent::Resize:
        m_store.resize(size());
        m_stage->resize(size());
        if (m_asked != Asked::Nothing) settle();
        return false;
    case QEvent::WindowStateChange: takeState(); return false;
    case QEvent::FocusIn: m_window.dispatch<WindowEvent>(WindowEvent::ACTIVATE); return false;
    case QEvent::FocusOut: m_window.dispatch<WindowEvent>(WindowEvent::DEACTIVATE); return false;
    case QEvent::Close:
        event.setAccepted(m_window.dispatch<WindowEvent>(WindowEvent::CLOSING, false, true));
        return !event.isAccepted();
    case QEvent::MouseButtonPress:
    case QEvent::MouseButtonRelease:
    case QEvent::MouseMove: takeMouse(static_cast<QMouseEvent &>(event)); return true;
    case QEvent::Leave: m_input->leave(); return false;
    case QEvent::Wheel: {
        const auto &wheel = static_cast<QWheelEvent &>(event);
        m_input->wheel(wheel.position(), wheel.angleDelta().y() / 120.0 * LINES_PER_NOTCH);
        return true;
    }
    case QEvent::TouchBegin:
    case QEvent::TouchUpdate:
    case QEvent::TouchEnd:
    case QEvent::TouchCancel: takeTouch(static_cast<QTouchEvent &>(event)); return true;
    case QEvent::KeyPress:
    case QEvent::KeyRelease: return takeKey(static_cast<QKeyEvent &>(event));
    case QEvent::InputMethod: m_text->inputMethod(static_cast<QInputMethodEvent &>(event)); return true;
    case QEvent::InputMethodQuery: {
        auto &query = static_cast<QInputMethodQueryEvent &>(event);
        for (uint bit = 1; bit != 0; bit <<= 1)
            if (const auto asked = static_cast<Qt::InputMethodQuery>(bit); query.queries() & asked)
                query.setValue(asked, m_text->inputMethodQuery(asked));
        return true;
    }
    default: return false;
    }
}

void Window::Surface::takeMouse(const QMouseEvent &event) {
    if (event.source() != Qt::MouseEventNotSynthesized) return; // the touch itself has told it
    if (event.type() == QEvent::MouseMove)
        m_input->move(event.position());
    else if (event.button() != Qt::LeftButton)
        return;
    else if (event.type() == QEvent::MouseButtonPress)
        m_input->press(event.position());
    else
        m_input->release(event.position());
    showCursor();
}

void Window::Surface::takeTouch(const QTouchEvent &event) {
    InputTranslator::setSupportsTouch(true);
    if (event.type() == QEvent::TouchCancel) return m_input->touchCancel(); // such an event has no points
    for (const QEventPoint &point : event.points()) {
        if (point.state() == QEventPoint::Released)
            m_input->touchEnd(point.id(), point.position());
        else if (point.state() == QEventPoint::Pressed)
            m_input->touchBegin(point.id(), point.position());
        else if (point.state() == QEventPoint::Updated)
            m_input->touchMove(point.id(), point.position());
    }
}

bool Window::Surface::takeKey(const QKeyEvent &event) {
    const bool down = event.type() == QEvent::KeyPress;
    const QString &type = down ? KeyboardEvent::KEY_DOWN : KeyboardEvent::KEY_UP;
    if (!m_input->key(type, event.key(), event.modifiers(), event.text())) return true;
    return down && m_text->key(event.key(), event.modifiers(), event.text());
}

} // namespace platform
