#include "platform/window/Window.h"

#include "platform/window/Surface.h"

namespace platform {

namespace {

Weak<Window> openWindow;

} // namespace

Window::Window(const Ref<Stage> &stage)
    : m_surface(std::make_unique<Surface>(*this, stage)) {}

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

void Window::open() {
    openWindow = this;
    m_surface->resize(stage()->size());
    m_surface->show();
}

void Window::close() { m_surface->close(); }

Window::State Window::state() const {
    const Qt::WindowStates states = m_surface->windowStates();
    if (states & Qt::WindowMinimized) return State::Minimized;
    return states & Qt::WindowMaximized ? State::Maximized : State::Normal;
}

void Window::maximize() { m_surface->ask(Qt::WindowMaximized); }
void Window::minimize() { m_surface->ask(Qt::WindowMinimized); }
void Window::restore() { m_surface->ask(Qt::WindowNoState); }

void Window::setPointerVisible(bool visible) { m_surface->setPointerVisible(visible); }

Ref<Stage> Window::stage() const { return m_surface->stage(); }
QWindow &Window::surface() { return *m_surface; }

} // namespace platform
