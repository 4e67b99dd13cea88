#pragma once

#include <QBackingStore>

#include "platform/input/InputTranslator.h"
#include "platform/input/TextInputController.h"
#include "platform/window/Window.h"

namespace platform {

// The window as Qt sees it.
class Window::Surface : public QWindow {
public:
    Surface(platform::Window &window, const Ref<Stage> &stage);
    ~Surface() override;

    const Ref<Stage> &stage() const { return m_stage; }

    void openMaximized();
    void ask(Qt::WindowState state);
    void showDisplayState(); // the stage's
    void setPointerVisible(bool visible);

    void setLeastStageSize(QSize size) { m_leastStageSize = size; }
    void setGreatestStageHeight(int height) { m_greatestStageHeight = height; }
    void keepStageSize() { m_keepsStageSize = true; }
    void fitStage();
    void takePresence(); // the user has done something
    bool isPainting() const { return m_isPainting; }
    QTransform stageToWindow() const { return stageToHeld() * heldToWindow(); }
    void autoOrient();
    // The window as the stage has it: lying, also when the screen has stood it up against the stage's will,
    // and with the part that a soft keyboard has taken.
    QSize heldSize() const {
        return isTurned() ? size().transposed() : QSize(width(), height() + m_keyboardHeight);
    }

protected:
    bool event(QEvent *event) override;

private:
    bool take(QEvent &event); // false: left to Qt
    void takeMouse(const QMouseEvent &event);
    void takeTouch(const QTouchEvent &event);
    bool takeKey(const QKeyEvent &event);
    void takeState();
    void leaveRoom();
    void takeSize();
    void takeFocus(const QWindow *holder);
    void checkIdle();
    void settle();
    void answer();
    void takeOrientation(Qt::ScreenOrientation orientation);
    bool isTurned() const { return m_heldAs != m_screenOrientation && height() > width(); }
    void resizeStage();
    QTransform stageToHeld() const;
    QTransform heldToWindow() const;
    double lift() const;
    void fitKeyboard();
    void paint(bool everything);
    void paintStage(QImage &pixels, const QRegion &changed, bool withMargins);
    void paintMoved(QImage &pixels, const QRegion &changed, bool withMargins);
    void showCursor();
    QPointF toStage(QPointF point) const { return stageToWindow().inverted().map(point); }
    bool isOnStage(QPointF stagePoint) const { return QRectF({}, m_stage->size()).contains(stagePoint); }

    platform::Window &m_window; // QSurface has a Window of its own
    Ref<Stage> m_stage;
    Ref<InputTranslator> m_input;
    Ref<TextInputController> m_text;
    QBackingStore m_store{this};
    bool m_pointerVisible = true, m_isPressed = false, m_hasFocus = false;
    std::pair<int, quint64> m_releasedKey; // the last one, and when
    int m_keyboardHeight = 0;              // that the window has lost
    QTransform m_paintedMatrix;
    QSize m_leastStageSize;
    int m_greatestStageHeight = INT_MAX;
    bool m_keepsStageSize = false, m_isPainting = false;
    Qt::ScreenOrientation m_screenOrientation = Qt::LandscapeOrientation;
    Qt::ScreenOrientation m_heldAs = Qt::LandscapeOrientation; // the last one that the stage followed
    QImage m_heldPixels;                                       // while it is turned or lifted

    // A state that was asked for and not answered yet.
    enum class Asked { Nothing, WindowState, DisplayState };
    Asked m_asked = Asked::Nothing;
    bool m_unanswered = false;     // by the window system, so far
    bool m_hasNoOtherSize = false; // than the screen's, as it opened maximised
    Clock::CallToken m_patience;

    double m_lastInput = 0;
    bool m_isIdle = false;
    Clock::CallToken m_idleCheck; // none while he is idle
};

} // namespace platform
