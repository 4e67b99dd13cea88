#include "platform/window/Surface.h"

#include <QGuiApplication>
#include <QInputDevice>
#include <QInputMethodQueryEvent>
#include <QScopedValueRollback>
#include <QScreen>

#include "platform/device/DeviceProfile.h"
#include "platform/display/BitmapData.h"
#include "platform/display/DisplayEvents.h"
#include "platform/display/StageOrientation.h"

namespace platform {

namespace {

// A new state comes in several steps. It is reached when nothing has moved for a moment, and a window system
// that never answers is not waited for.
constexpr double SETTLING = 60, PATIENCE = 400; // milliseconds

constexpr double LINES_PER_NOTCH = 3;
constexpr QRgb MARGIN_COLOR = 0x1A1A1A; // beside a stage of another shape than the window

QString stageOrientationOf(const QScreen &screen, Qt::ScreenOrientation orientation) {
    static const QStringList names{StageOrientation::DEFAULT, StageOrientation::ROTATED_RIGHT,
                                   StageOrientation::UPSIDE_DOWN, StageOrientation::ROTATED_LEFT};
    const bool isKnown = screen.nativeOrientation() != Qt::PrimaryOrientation;
    return names[screen.angleBetween(isKnown ? screen.nativeOrientation() : Qt::LandscapeOrientation,
                                     orientation) /
                 90];
}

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
    if (hasTouchScreen()) InputTranslator::setSupportsTouch(true);
    connect(qGuiApp, &QGuiApplication::focusWindowChanged, this, &Surface::takeFocus);
}

// Before the members go: Qt takes the focus from a window that is being destroyed.
Window::Surface::~Surface() { disconnect(qGuiApp, nullptr, this, nullptr); }

void Window::Surface::fitStage() {
    if (size().isEmpty()) return;
    if (!m_keepsStageSize) resizeStage();
    BitmapData::setFineness(std::max(1.0, stageToHeld().m11() * devicePixelRatio()));
}

void Window::Surface::resizeStage() {
    QSize wanted = heldSize();
    if (!m_leastStageSize.isEmpty()) {
        if (wanted.height() > wanted.width()) wanted.transpose();
        if (wanted.height() > m_greatestStageHeight)
            wanted = (QSizeF(wanted) * m_greatestStageHeight / wanted.height()).toSize();
        if (wanted.expandedTo(m_leastStageSize) != wanted)
            wanted = QSizeF(wanted).scaled(m_leastStageSize, Qt::KeepAspectRatioByExpanding).toSize();
    }
    m_stage->setFullScreenSize(wanted); // the window plays the device's screen
    m_stage->resize(wanted);
}

// The stage's corner lies on a whole pixel of the screen. A stage of the window's shape fills it, although
// its size is rounded: the last column can't be painted by half.
QTransform Window::Surface::stageToHeld() const {
    const QSize held = heldSize();
    const QSizeF stage = m_stage->size();
    if (stage.isEmpty() || size().isEmpty()) return {};
    const double wide = held.width() / stage.width(), high = held.height() / stage.height();
    const auto [least, greatest] = std::minmax({wide, high});
    const bool fills = std::max(stage.width() * (wide - least), stage.height() * (high - least)) < least;
    const double scale = fills ? greatest : least;
    const auto half = [this](double room) {
        return std::round(room * devicePixelRatio() / 2) / devicePixelRatio();
    };
    return {scale,
            0,
            0,
            scale,
            half(held.width() - stage.width() * scale),
            half(held.height() - stage.height() * scale)};
}

QTransform Window::Surface::heldToWindow() const {
    return isTurned() ? screen()->transformBetween(m_heldAs, m_screenOrientation, QRect(QPoint(), size()))
                      : QTransform::fromTranslate(0, -lift());
}

// How far the stage moves up, so that the line that is being written stands above a soft keyboard.
double Window::Surface::lift() const {
    const auto field = m_text->field();
    if (!field || m_keyboardHeight == 0) return 0;
    const QRectF caret = (field->stageMatrix() * stageToHeld()).mapRect(field->caretBox());
    return std::round(std::clamp(caret.bottom() + caret.height() - height(), 0.0, 1.0 * m_keyboardHeight));
}

// A device makes room for its keyboard by a lower window. Fitted into that, nothing could be read any more.
void Window::Surface::fitKeyboard() {
    const QSize before = m_store.size() + QSize(0, m_keyboardHeight);
    const auto field = m_text->field();
    const bool isWriting = !DeviceProfile::current().isDesktop() && field && field->isEditable();
    const bool isKeyboard = isWriting && !isTurned() && width() == before.width();
    m_keyboardHeight = isKeyboard ? std::max(0, before.height() - height()) : 0;
}

// The stage begins lying, however the device is held. A screen that stands from the start and can't be
// touched is a monitor, on which a device is only played: nobody could turn that.
void Window::Surface::autoOrient() {
    if (screen()->isLandscape(screen()->orientation())) m_heldAs = screen()->orientation();
    m_stage->setOrientation(stageOrientationOf(*screen(), m_heldAs));
    m_screenOrientation = hasTouchScreen() ? screen()->orientation() : m_heldAs;
    connect(screen(), &QScreen::orientationChanged, this, &Surface::takeOrientation);
    takeSize();
}

// The window's new size may come before this or after it.
void Window::Surface::takeOrientation(Qt::ScreenOrientation orientation) {
    const Ref<platform::Window> window(&m_window); // a handler may let go of it
    const QString wanted = stageOrientationOf(*screen(), orientation);
    m_stage->setOrientation(wanted);
    m_screenOrientation = orientation;
    if (m_stage->orientation() == wanted) m_heldAs = orientation;
    takeSize();
}

void Window::Surface::takeSize() {
    fitKeyboard();
    m_store.resize(size());
    fitStage();
    if (m_asked != Asked::Nothing && !m_unanswered) settle(); // a size alone is no answer
    m_window.dispatch<WindowEvent>(WindowEvent::RESIZE);
    paint(true); // not every window system exposes a window that shrinks
}

// In a native view, or in its drop-down list, the user is still in the application.
void Window::Surface::takeFocus(const QWindow *holder) {
    const bool hasFocus = holder && (holder == this || isAncestorOf(holder));
    if (hasFocus == std::exchange(m_hasFocus, hasFocus)) return;
    const Ref<platform::Window> window(&m_window); // a handler may let go of it
    window->dispatch<WindowEvent>(hasFocus ? WindowEvent::ACTIVATE : WindowEvent::DEACTIVATE);
}

void Window::Surface::takePresence() {
    m_lastInput = Clock::now();
    if (!m_idleCheck) checkIdle();
    if (std::exchange(m_isIdle, false)) m_window.dispatch<WindowEvent>(WindowEvent::USER_PRESENT);
}

// Looks again when the time would be up, so that a moving pointer sets no timer.
void Window::Surface::checkIdle() {
    const double left = m_lastInput + IDLE_THRESHOLD - Clock::now();
    if (left >= 1) {
        m_idleCheck = Clock::after(left, Handler{&m_window, [this] { checkIdle(); }});
        return;
    }
    m_idleCheck = nullptr;
    m_isIdle = true;
    m_window.dispatch<WindowEvent>(WindowEvent::USER_IDLE);
}

// As large as the screen, so that no change of its state shows another size.
void Window::Surface::openMaximized() {
    m_hasNoOtherSize = true;
    ask(Qt::WindowMaximized);
    setVisible(true);
}

void Window::Surface::ask(Qt::WindowState state) {
    m_asked = Asked::WindowState;
    m_unanswered |= windowStates() != Qt::WindowStates(state);
    m_patience = Clock::after(m_unanswered ? PATIENCE : SETTLING, Handler{&m_window, [this] { answer(); }});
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
    if (windowStates() == Qt::WindowNoState && std::exchange(m_hasNoOtherSize, false)) leaveRoom();
    m_window.dispatch<WindowEvent>(WindowEvent::STATE_CHANGE);
}

// For its frame.
void Window::Surface::leaveRoom() {
    const QRect room = screen()->availableGeometry();
    const int x = room.width() / 10, y = room.height() / 10;
    setGeometry(room.adjusted(x, y, -x, -y));
}

void Window::Surface::settle() {
    m_unanswered = false;
    m_patience = Clock::after(SETTLING, Handler{&m_window, [this] { answer(); }});
}

void Window::Surface::answer() {
    if (std::exchange(m_unanswered, false) && windowStates() & (Qt::WindowFullScreen | Qt::WindowMaximized)) {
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

// The tree is drawn at the size at which it is seen, so that texts and drawings stay sharp.
void Window::Surface::paint(bool everything) {
    m_window.dispatch<WindowEvent>(WindowEvent::PAINTING);
    const QTransform matrix = stageToWindow();
    if (std::exchange(m_paintedMatrix, matrix) != matrix) {
        QGuiApplication::inputMethod()->setInputItemTransform(matrix);
        everything = true;
    }
    const QRect window(QPoint(), size()), stage(QPoint(), m_stage->size());
    const QRegion changed = everything ? stage : m_stage->dirty();
    if (!isExposed() || changed.isEmpty()) return;
    QRegion region = everything ? window : QRect();
    for (const QRect &area : changed) region += matrix.mapRect(QRectF(area)).toAlignedRect() & window;

    const QScopedValueRollback painting(m_isPainting, true);
    m_store.beginPaint(region);
    auto &pixels = static_cast<QImage &>(*m_store.paintDevice()); // a raster surface's is an image
    const bool isMoved = !heldToWindow().isIdentity();
    if (!isMoved) m_heldPixels = {};
    isMoved ? paintMoved(pixels, changed, everything) : paintStage(pixels, changed, everything);
    m_store.endPaint();
    m_store.flush(region);
}

void Window::Surface::paintStage(QImage &pixels, const QRegion &changed, bool withMargins) {
    if (withMargins) pixels.fill(QColor(MARGIN_COLOR));
    const QTransform matrix = stageToHeld();
    const QRect stage(QPoint(), m_stage->size());
    const double ratio = pixels.devicePixelRatio();
    const QRect shown = (matrix * QTransform::fromScale(ratio, ratio)).mapRect(stage) & pixels.rect();
    QImage part(pixels.scanLine(shown.y()) + shown.x() * pixels.depth() / 8, shown.width(), shown.height(),
                pixels.bytesPerLine(), pixels.format());
    part.setDevicePixelRatio(ratio * matrix.m11());
    m_stage->paint(part, changed);
}

// Whatever moves the stage in the window paints everything, so the pixels that are kept are whole.
void Window::Surface::paintMoved(QImage &pixels, const QRegion &changed, bool withMargins) {
    const QSize held = (QSizeF(heldSize()) * pixels.devicePixelRatio()).toSize();
    if (m_heldPixels.size() != held) m_heldPixels = QImage(held, pixels.format());
    m_heldPixels.setDevicePixelRatio(pixels.devicePixelRatio());
    paintStage(m_heldPixels, changed, withMargins);
    QPainter painter(&pixels);
    painter.setTransform(heldToWindow());
    if (!withMargins)
        painter.setClipRect(stageToHeld().mapRect(QRectF(changed.boundingRect())).toAlignedRect());
    painter.drawImage(QPoint(), m_heldPixels);
}

bool Window::Surface::event(QEvent *event) {
    const Ref<platform::Window> window(&m_window); // a handler may let go of it
    bool taken = false;
    guarded("window", [&] { taken = take(*event); });
    return taken || QWindow::event(event);
}

bool Window::Surface::take(QEvent &event) {
    if (event.isInputEvent() || event.type() == QEvent::InputMethod) takePresence();
    if (event.isInputEvent()) m_input->setEventTime(static_cast<QInputEvent &>(event).timestamp());
    switch (event.type()) {
    case QEvent::UpdateRequest: paint(false); return true;
    case QEvent::Expose: paint(true); return false;
    case QEvent::Resize: takeSize(); return false;
    case QEvent::WindowStateChange: takeState(); return false;
    case QEvent::Close:
        event.setAccepted(m_window.dispatch<WindowEvent>(WindowEvent::CLOSING, false, true));
        return !event.isAccepted();
    case QEvent::MouseButtonPress:
    case QEvent::MouseButtonRelease:
    case QEvent::MouseMove: takeMouse(static_cast<QMouseEvent &>(event)); return true;
    case QEvent::Leave: m_input->leave(); return false;
    case QEvent::Wheel: {
        const auto &wheel = static_cast<QWheelEvent &>(event);
        const QPointF point = toStage(wheel.position());
        if (isOnStage(point)) m_input->wheel(point, wheel.angleDelta().y() / 120.0 * LINES_PER_NOTCH);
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
    const QPointF point = toStage(event.position());
    if (!m_isPressed && !isOnStage(point)) { // what waits beside the stage is out of reach
        m_input->leave();
    } else if (event.type() == QEvent::MouseMove) {
        m_input->move(point);
    } else if (event.button() == Qt::LeftButton) {
        m_isPressed = event.type() == QEvent::MouseButtonPress;
        m_isPressed ? m_input->press(point) : m_input->release(point);
    }
    showCursor();
}

void Window::Surface::takeTouch(const QTouchEvent &event) {
    InputTranslator::setSupportsTouch(true);
    if (event.type() == QEvent::TouchCancel) return m_input->touchCancel(); // such an event has no points
    for (const QEventPoint &point : event.points()) {
        const QPointF place = toStage(point.position());
        if (point.state() == QEventPoint::Released)
            m_input->touchEnd(point.id(), place);
        else if (point.state() == QEventPoint::Pressed && isOnStage(place))
            m_input->touchBegin(point.id(), place);
        else if (point.state() == QEventPoint::Updated)
            m_input->touchMove(point.id(), place);
    }
}

// A key that is held down goes on writing. Whatever else it does, it does once.
bool Window::Surface::takeKey(const QKeyEvent &event) {
    const bool down = event.type() == QEvent::KeyPress;
    // X11 tells a repeat as a release and a press at one moment, and Qt misses some of them.
    const std::pair stroke(event.key(), event.timestamp());
    const bool isRepeat = event.isAutoRepeat() || stroke == m_releasedKey;
    if (!down) m_releasedKey = stroke;
    const QString &type = down ? KeyboardEvent::KEY_DOWN : KeyboardEvent::KEY_UP;
    if (!isRepeat && !m_input->key(type, event.key(), event.modifiers(), event.text())) return true;
    const bool isWritten = down && m_text->key(event.key(), event.modifiers(), event.text());
    return isWritten || isRepeat; // a back key that nobody takes may close the window
}

} // namespace platform
