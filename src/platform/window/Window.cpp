/*
 * Passes the window's calls on to its Surface, which holds the stage and does the work, and
 * remembers the window opened last. The stage reaches back through two handlers: one requests an
 * update, which makes the surface paint what is dirty, the other takes a new display state to the
 * window system. Limits on the stage's size are only stored, so they belong before open(), which
 * fits the stage by them.
 */
#include "platform/window/Window.h"

#include <QScreen>

#include "platform/window/Surface.h"

namespace platform {

namespace {

Weak<Window> openWindow;

} // namespace

Window::Window(const Ref<Stage> &stage)
    : m_surface(std::make_unique<Surface>(*this, stage)) {}

// The stage may outlive the window, so its handlers go while the surface still exists.
Window::~Window() { m_surface->stage()->setWindow({}, {}); }

void Window::created() {
    m_surface->stage()->setWindow(Handler{this, [this] { m_surface->requestUpdate(); }},
                                  Handler{this, [this] { m_surface->showDisplayState(); }});
}

Ref<Window> Window::opened() {
    const auto window = openWindow.lock();
    return window && window->m_surface->isVisible() ? window : nullptr;
}

Ref<Window> Window::active() {
    const auto window = opened();
    return window && window->m_surface->isActive() ? window : nullptr;
}

void Window::open(State state) {
    openWindow = this;
    // Fitting does nothing in an empty window, so the size comes first. With a least size of
    // 1000x600, a stage of 800x600 becomes 1000x750 in a window of 800x600.
    m_surface->resize(stage()->size());
    m_surface->fitStage();
    state == State::Maximized ? m_surface->openMaximized() : m_surface->show();
    // Starts the idle clock, even if no input ever comes.
    m_surface->takePresence();
}

void Window::close() { m_surface->close(); }
QSize Window::size() const { return m_surface->heldSize(); }

void Window::autoOrient() { m_surface->autoOrient(); }

void Window::setLeastStageSize(QSize size) { m_surface->setLeastStageSize(size); }
void Window::setGreatestStageHeight(int height) { m_surface->setGreatestStageHeight(height); }
void Window::keepStageSize() { m_surface->keepStageSize(); }
QTransform Window::stageToWindow() const { return m_surface->stageToWindow(); }
bool Window::isPainting() const { return m_surface->isPainting(); }

Window::State Window::state() const {
    const Qt::WindowStates states = m_surface->windowStates();
    // These are flags: a window both minimised and maximised counts as minimised.
    if (states & Qt::WindowMinimized) return State::Minimized;
    return states & Qt::WindowMaximized ? State::Maximized : State::Normal;
}

void Window::maximize() { m_surface->ask(Qt::WindowMaximized); }

void Window::bringToFront() {
    if (state() == State::Minimized)
        m_surface->setWindowStates(m_surface->windowStates() & ~Qt::WindowMinimized);
    m_surface->raise();
    m_surface->requestActivate();
}

void Window::setPointerVisible(bool visible) { m_surface->setPointerVisible(visible); }

Ref<Stage> Window::stage() const { return m_surface->stage(); }
QWindow &Window::surface() { return *m_surface; }

} // namespace platform
