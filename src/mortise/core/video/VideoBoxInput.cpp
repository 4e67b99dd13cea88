/*
 * Turns the pointer and the Escape key into orders to the box. A click goes to a switch button or
 * toggles the film; a press on the seek or volume bar follows the pointer frame by frame until the
 * mouse button is released anywhere on the stage. Hovering shows the control bar and pops up a
 * vertical volume bar. Full screen moves the box onto the stage and keeps its old place in
 * m_windowed, which is also the sign that full screen is on.
 */
#include "mortise/core/video/VideoBox.h"
#include "platform/display/DisplayEvents.h"
#include "platform/display/Stage.h"
#include "platform/motion/Tween.h"

// What the pointer does to a video box, and its full screen.
namespace mortise {

void VideoBox::clicked(Event &event) {
    const auto target = event.target();
    if (const auto button = target.as<SwitchButton>()) return switched(button);
    isPlaying() ? pause() : play();
}

void VideoBox::switched(const Ref<SwitchButton> &button) {
    if (button == m_startPlay) {
        play();
    } else if (button == m_control->playBtn()) {
        button->stateOn() ? resume() : pause();
    } else if (button == m_control->muteBtn()) {
        // The remembered level is 0 if silence was set before there was a player; unmuting then
        // needs an audible one.
        if (m_volumeBox == 0) m_volumeBox = 1;
        setVolume(button->stateOn() ? 0 : m_volumeBox);
    } else if (button == m_control->fullscreenBtn()) {
        m_windowed ? exitFullscreen() : goFullscreen();
    } else if (button == m_control->stopBtn()) {
        stop();
    }
}

void VideoBox::pressed(Event &event) {
    const auto target = event.target();
    if (!target.is<SeekBar>() && !target.is<VolumeBar>()) return;
    const auto follow = target.is<SeekBar>() ? &VideoBox::clickTrackBar : &VideoBox::clickVolumeBar;
    event.preventDefault(); // wherever it ends, the drag clicks nothing
    (this->*follow)();
    // Set after the first call of follow, so that clickTrackBar() still finds no drag and seeks at
    // once.
    m_drag = Clock::everyFrame(Handler{this, follow});
    for (const bool capture : {true, false}) // the stage itself may be the target
        stage()->addEventListener(MouseEvent::MOUSE_UP, Handler{this, &VideoBox::released}, capture);
}

void VideoBox::clickVolumeBar() {
    if (const double level = m_control->volumeBtn()->levelAtPointer(); !std::isnan(level)) setVolume(level);
}

// A finger that rests asks for the same second at every frame: the film is let run through it.
void VideoBox::clickTrackBar() {
    // A quarter of the way along a film of 200 seconds gives second 50. While a drag rests there
    // and the film is at 50.2, no seek follows.
    const int second = toInt(m_control->mySeekBar()->fractionAtPointer() * totalTime());
    if (!m_drag || second != toInt(currentTime())) seek(second);
}

void VideoBox::pointerCame(Event &event) {
    if (!m_control) return;
    const auto target = event.target();
    if (isAutoHiding()) {
        Tween::killAll(m_control);
        tween(m_control, 0.5).autoAlpha(1);
    }
    if (target.is<VolumeBar>() || target == m_control->muteBtn()) popVolumeBar(true);
    if (const auto button = target.as<IButton>()) button->over();
}

void VideoBox::pointerWent(Event &event) {
    if (!m_control) return;
    if (const auto button = event.target().as<IButton>()) {
        // The delay gives the pointer time to cross from the mute button to the volume bar, where
        // popVolumeBar(true) drops the pending call.
        m_volumeHiding = Clock::after(200, Handler{this, [this] { popVolumeBar(false); }});
        button->out();
    }
    if (isAutoHiding()) tween(m_control, 0.5).delay(0.4).autoAlpha(0);
}

void VideoBox::popVolumeBar(bool up) {
    m_volumeHiding = nullptr;
    if (const auto &bar = m_control->volumeBtn(); bar && bar->isVertical()) bar->setVisible(up);
}

// The window shows the whole stage, so the stage's size is that of the full screen.
void VideoBox::goFullscreen() {
    const auto screen = stage();
    if (!screen || m_windowed || !m_control) return;
    tell(AutoPlayerEvent::FS);
    m_windowed = Windowed{parent(), QRectF(QPointF(x(), y()), m_size),
                          QPointF(m_control->x(), m_control->y()), controlInside};
    screen->setDisplayState(Stage::DisplayState::FullScreen);
    if (m_control->fullscreenBtn()) m_control->fullscreenBtn()->setStateOn(false);
    screen->addChild(this);
    setX(0);
    setY(0);
    controlInside = true;
    setSize(screen->stageWidth(), screen->stageHeight());
    m_control->setX(half(width() - m_control->width()));
    // With the bar at x = 10 in the window, it ends 10 above the place setSize() gave it.
    m_control->setY(m_control->y() - m_windowed->controlPlace.x()); // its left margin becomes its lower one
    screen->addEventListener(StageEvent::FULL_SCREEN, Handler{this, &VideoBox::displayStateChanged});
    screen->addEventListener(KeyboardEvent::KEY_DOWN, Handler{this, &VideoBox::keyPressed});
}

void VideoBox::displayStateChanged() {
    // Full screen can also end from outside the box, and the layout must follow.
    if (stage() && stage()->displayState() == Stage::DisplayState::Normal) exitFullscreen();
}

void VideoBox::keyPressed(KeyboardEvent &event) {
    if (event.key == Qt::Key_Escape) exitFullscreen();
}

void VideoBox::exitFullscreen() {
    const auto screen = stage();
    if (!screen || !m_windowed) return;
    // Emptied at once, so a further call returns at the check above.
    const Windowed before = *std::exchange(m_windowed, std::nullopt);
    screen->removeEventListener(StageEvent::FULL_SCREEN, Handler{this, &VideoBox::displayStateChanged});
    screen->removeEventListener(KeyboardEvent::KEY_DOWN, Handler{this, &VideoBox::keyPressed});
    screen->setDisplayState(Stage::DisplayState::Normal);
    controlInside = before.controlInside;
    if (m_control->fullscreenBtn()) m_control->fullscreenBtn()->setStateOn(true);
    // The parent is held weakly; if it is gone, the box stays on the stage.
    if (const auto holder = before.parent.lock()) holder->addChild(this);
    setX(before.place.x());
    setY(before.place.y());
    Tween::killAll(m_control);
    // Auto-hiding may have left the bar faded out, so its opacity is restored along with its
    // place.
    tween(m_control, 0).x(before.controlPlace.x()).y(before.controlPlace.y()).autoAlpha(1);
    setSize(before.place.width(), before.place.height());
    refresh();
}

} // namespace mortise
