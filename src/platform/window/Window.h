#pragma once

#include <QWindow>

#include "platform/display/Stage.h"

namespace platform {

class WindowEvent : public Event {
public:
    static inline const QString ACTIVATE = u"activate"_s; // the user is back in the application
    static inline const QString DEACTIVATE = u"deactivate"_s;
    static inline const QString USER_IDLE = u"userIdle"_s;       // no input for IDLE_THRESHOLD
    static inline const QString USER_PRESENT = u"userPresent"_s; // the first input after that
    static inline const QString STATE_CHANGE = u"displayStateChange"_s;
    static inline const QString RESIZE = u"windowResize"_s;
    static inline const QString PAINTING = u"painting"_s; // just before: native views take their places
    static inline const QString CLOSING = u"closing"_s;   // can be prevented

    using Event::Event;
};

// The one window. It shows the stage, paints what changed of it, and brings it the user's input. Every state
// that is asked for is answered once it is reached: a maximised or minimised window with STATE_CHANGE, a full
// screen with the stage's FULL_SCREEN; also when it was so before, and where no window system answers.
class Window : public EventDispatcher {
public:
    enum class State { Normal, Maximized, Minimized };
    static constexpr double IDLE_THRESHOLD = 300'000; // milliseconds

    explicit Window(const Ref<Stage> &stage);
    ~Window() override;
    void created() override;

    static Ref<Window> opened(); // empty when none is open
    static Ref<Window> active(); // the same, while it has the user's attention

    void open(State state = State::Normal); // in the stage's size
    void close();
    QSize size() const; // as the stage lies in it

    // The stage is shown as large as fits, centred. At first it takes the window's size, enlarged and turned
    // as far as the least size asks; once screens are laid out for it, it keeps the size that it has.
    void setLeastStageSize(QSize size);
    void setGreatestStageHeight(int height); // for a screen that is small, however many pixels it has
    void keepStageSize();
    QTransform stageToWindow() const;
    bool isPainting() const; // the stage is being drawn for the window, and not into a picture
    // From now on the stage is asked to follow the screen when that turns. Where it refuses, it is drawn
    // sideways, and so stays as it lay on the device.
    void autoOrient();

    State state() const;
    void maximize();
    void bringToFront();

    void setPointerVisible(bool visible);

    Ref<Stage> stage() const;
    QWindow &surface(); // for native views that lie over the stage

private:
    class Surface;
    std::unique_ptr<Surface> m_surface;
};

} // namespace platform
