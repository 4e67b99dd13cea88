/*
 * Puts a player into a skin and drives both as one. Orders such as play, pause or seek go to the
 * player in m_player; the box then notes the pause state and brings the buttons, the preview and
 * the loader into line with it through checkControl(). Events from the player come back the other
 * way and mostly turn the loader on and off, while a timer copies times and bytes to the control
 * bar as long as the box is on the stage. Volume, size and scale mode are kept in the box, so a
 * player or skin chosen later takes them over. setSize() does the layout.
 */
#include "mortise/core/video/VideoBox.h"

#include "mortise/core/net/PictureDecoder.h"
#include "mortise/core/video/YoutubePlayer.h"
#include "platform/display/DisplayEvents.h"
#include "platform/display/Stage.h"
#include "platform/display/SymbolLibrary.h"
#include "platform/motion/Tween.h"

namespace mortise {

constexpr double REFRESH = 100; // milliseconds

// The mouse listeners sit on the box itself and tell the parts apart by event.target(), so a new
// skin needs no listeners of its own.
void VideoBox::created() {
    addEventListener(StageEvent::ADDED_TO_STAGE, Handler{this, &VideoBox::startListener});
    addEventListener(StageEvent::REMOVED_FROM_STAGE, Handler{this, &VideoBox::stopListener});
    addEventListener(MouseEvent::CLICK, Handler{this, &VideoBox::clicked});
    addEventListener(MouseEvent::MOUSE_DOWN, Handler{this, &VideoBox::pressed});
    addEventListener(MouseEvent::MOUSE_OVER, Handler{this, &VideoBox::pointerCame});
    addEventListener(MouseEvent::MOUSE_OUT, Handler{this, &VideoBox::pointerWent});
}

void VideoBox::dispose() {
    // close() leaves the two downloads alone, so they are disposed of here. Each loader exists
    // only after its first fetch.
    close();
    for (const auto &loader : {m_skinFile, m_previewFile})
        if (loader) loader->dispose();
    MortiseSprite::dispose();
}

// The skin

void VideoBox::setSkin(const Ref<Symbol> &skin) {
    if (m_control) m_control->destroy();
    // A skin still under way is given up, so that it does not replace this one later.
    if (m_skinFile) m_skinFile->cancel();
    m_skin = skin;
    m_control = make<Controls>();
    addChild(m_control);
    if (const auto bar = skin->part(u"control"_s)) {
        m_control->setContent(bar);
        // The play button is "on" while the film is paused: it then offers to play.
        if (m_control->playBtn()) m_control->playBtn()->setStateOn(m_pauseState);
        if (m_playerIsStreaming) m_control->isStreaming();
    }
    if (const auto loader = skin->part(u"loader"_s)) addChild(m_loader = loader);
    if (const auto start = skin->part(u"startBtn"_s)) {
        m_startPlay = make<SwitchButton>();
        m_startPlay->setContent(start);
        m_startPlay->setVisible(false);
        addChild(m_startPlay);
    }
    if (const auto background = skin->part(u"bg"_s)) {
        // Index 0 puts the background behind the film. A box without a width takes the
        // background's size: with one of 640 by 360 it becomes 640 by 360, while a box already 800
        // wide keeps its size and layout() stretches the background.
        addChildAt(m_background = background, 0);
        if (width() == 0) m_size = {background->width(), background->height()};
    }
    // Setting the level again also shows it on the new bar. A negative level stands for "unknown"
    // and gives way to the remembered one.
    setVolume(volume() < 0 ? m_volumeBox : volume()); // the service's player knows none before it is ready
    if (width() != 0) layout();
    // Without a skin the refresh chain has ended, so a box already on the stage must start it
    // again. Off the stage, startListener() does so later.
    if (stage()) refresh();
}

// The loader is passed by reference, so each of the two members holds one download at a time and a
// new request ends the former. The callback is added before load(), so that the answer finds it.
void VideoBox::fetch(Ref<HttpLoader> &loader, const QString &url,
                     const Callback<const QByteArray &> &arrived) {
    if (loader) loader->dispose();
    loader = make<HttpLoader>();
    loader->complete.add(arrived);
    loader->load({url});
}

void VideoBox::setSkinUrl(const QString &url) {
    fetch(m_skinFile, url, Handler{this, &VideoBox::skinArrived});
}

void VideoBox::skinArrived(const QByteArray &drawing) {
    const auto root = SymbolLibrary::createFrom(drawing);
    // A drawing with a child "control" is the skin itself; otherwise its part "player" is taken.
    // With neither, the present skin stays.
    if (const auto skin = root->getChildByName(u"control"_s) ? root : root->part(u"player"_s)) setSkin(skin);
}

// The preview

void VideoBox::loadPreviewPicture(const QString &url) {
    const auto decode = [this](const QByteArray &bytes) {
        decodePicture(bytes, Handler{this, &VideoBox::previewArrived});
    };
    fetch(m_previewFile, url, Handler{this, decode});
}

void VideoBox::previewArrived(const QImage &picture) {
    // A picture that could not be decoded leaves the former preview in place.
    if (picture.isNull()) return;
    m_preview->removeChildren();
    m_preview->addChild(make<Bitmap>(make<BitmapData>(picture), true));
    // The picture must be in the container by now, since scale() measures the container's bounds.
    scale(m_preview);
    checkControl(true);
    m_previewLoaded = true;
    showLoader(false);
}

// Fits the container and centres it in the box: a result 600 wide in a box 800 wide stands at x =
// 100. The two modes that keep the picture's shape measure against the whole box, the others
// against the player if there is one, so that the preview covers the same area as the film.
void VideoBox::scale(const Ref<Sprite> &container) {
    const bool keepsShape =
        m_scaleMode == VideoScaleMode::NO_BORDER || m_scaleMode == VideoScaleMode::SHOW_ALL;
    const QSizeF room = m_player && !keepsShape ? QSizeF(m_player->width(), m_player->height()) : m_size;
    const QSizeF size = VideoScaleMode::sizeIn(room, container->getBounds().size(), m_scaleMode);
    container->setWidth(size.width());
    container->setHeight(size.height());
    container->setX(half(width() - size.width()));
    container->setY(half(height() - size.height()));
}

// The player

void VideoBox::selectPlayer(const QString &type) {
    // The player may be chosen before a skin is set, so a bar without content is made to take the
    // calls below.
    if (!m_control) m_control = make<Controls>();
    m_playerIsStreaming = type == STREAM || type == YOUTUBE;
    m_playerIsStreaming ? m_control->isStreaming() : m_control->isProgressiveDownload();
    if (type == YOUTUBE) {
        const auto player = make<YoutubePlayer>();
        player->setEnabled(false);
        m_player = player;
    } else {
        Ref<AbstractPlayer> player;
        if (type == STREAM)
            player = make<StreamVideoPlayer>();
        else
            player = make<VideoPlayer>();
        player->scaleMode = m_scaleMode;
        player->alignCenter = true;
        player->verbose = verbose;
        player->setDisableStageVideo(m_disableStageVideo);
        m_player = player;
    }
    listenToPlayer();
    // Adding a child again moves it to the top, so the order of this list is the stacking order:
    // the film lowest, the start button highest. The background is not in the list and stays
    // beneath.
    for (const auto &part : QList<Ref<IDisplayObject>>{m_player, m_preview, m_control, m_loader, m_startPlay})
        if (part) addChild(part);
    setVolume(m_volumeBox);
    layout();
}

void VideoBox::listenToPlayer() {
    const auto started = [this] {
        showLoader(false);
        checkControl();
    };
    const auto toggled = [this](PlayerStageVideoToggleEvent &event) {
        // A film on the hardware plane lies behind the display tree, where an opaque background
        // would cover it.
        if (m_background) m_background->setAlpha(event.video == PlayerStageVideoToggleEvent::VIDEO ? 1 : 0);
    };
    m_player->addEventListener(PlayerStageVideoToggleEvent::TOGGLE, Handler{this, toggled});
    m_player->addEventListener(PlayerVideoEvent::FINISH, Handler{this, &VideoBox::videoFinish});
    m_player->addEventListener(PlayerVideoEvent::BUFFER_EMPTY, Handler{this, [this] { showLoader(true); }});
    for (const QString &type : {PlayerVideoEvent::START, YoutubePlayerEvent::STARTED})
        m_player->addEventListener(type, Handler{this, started});
    // Errors end the wait as well; otherwise the loader would go on turning for a film that can't
    // come.
    for (const QString &type : {PlayerVideoEvent::BUFFER_FULL, AutoPlayerEvent::ERROR,
                                YoutubePlayerEvent::ERROR, YoutubePlayerErrorEvent::ERROR})
        m_player->addEventListener(type, Handler{this, [this] { showLoader(false); }});
}

void VideoBox::connect(const QString &address) {
    if (!m_player) selectPlayer(STREAM);
    const auto player = m_player.as<StreamVideoPlayer>();
    if (!player) throw Error(u"function connect only allow on SteamVideoPlayer"_s);
    player->connect(address);
}

void VideoBox::loadVideo(const QString &url, bool autoPlay) {
    // The address decides the kind of player just when none has been selected; a present player is
    // kept whatever the address.
    if (!m_player) selectPlayer(url.contains(YoutubePlayer::serviceOrigin) ? YOUTUBE : FLV);
    m_player->loadVideo(url, autoPlay);
    m_pauseState = !autoPlay;
    showLoader(true);
}

// The common course of play(), restart() and resume(), which differ in the player's method they
// pass. The flag must change before checkControl(), which reads it to hide the start button and
// the preview.
void VideoBox::goOn(void (IVideoPlayer::*order)()) {
    if (m_player) (*m_player.*order)();
    tell(AutoPlayerEvent::PLAY);
    m_pauseState = false;
    checkControl(true);
}

void VideoBox::pause() {
    if (m_player) m_player->pause();
    tell(AutoPlayerEvent::PAUSE);
    m_pauseState = true;
    // Without the preview argument the film stays in view, so a pause shows the frame it stopped
    // at. stop() passes true and brings the preview back.
    checkControl();
}

void VideoBox::stop() {
    seek(0);
    if (m_player) m_player->stop();
    m_pauseState = true;
    checkControl(true);
}

void VideoBox::seek(double time) {
    if (m_player) m_player->seek(time);
}

void VideoBox::videoFinish() {
    // The box is rewound and stopped before the event goes out, so listeners may start another
    // film from it. This event bubbles, to reach the box's ancestors.
    stop();
    dispatch<PlayerVideoEvent>(PlayerVideoEvent::FINISH, QVariant(), true);
}

void VideoBox::close() {
    // Full screen is left first, while the box still has its bar and its stage.
    if (m_windowed) exitFullscreen();
    if (m_player) m_player->close();
    if (m_control) Tween::killAll(m_control);
    for (const auto &part :
         QList<Ref<IDisplayObject>>{m_player, m_background, m_loader, m_startPlay, m_control})
        if (part && contains(part)) removeChild(part);
    // A null m_skin also makes refresh() return at once, so the chain does not start again until
    // another skin is set.
    m_skin = m_loader = m_background = nullptr;
    m_startPlay = nullptr;
    m_refresh = nullptr;
    m_drag = nullptr;
}

void VideoBox::setVolume(double volume) {
    // With a player, silence is passed on but not remembered. After 0.6 and then 0 the player is
    // mute and m_volumeBox is still 0.6, which the next click on the mute button restores. Without
    // a player volume() reads this member, so 0 is stored too.
    if (volume != 0 || !m_player) m_volumeBox = volume;
    if (m_player) m_player->setVolume(volume);
    if (!m_control) return;
    if (m_control->muteBtn()) m_control->muteBtn()->setStateOn(volume > 0);
    if (m_control->volumeBtn()) m_control->volumeBtn()->showLevel(volume);
}

void VideoBox::setScaleMode(const QString &mode) {
    m_scaleMode = mode;
    // A player of another kind is left as it is. One made later gets the mode in selectPlayer().
    if (const auto player = m_player.as<AbstractPlayer>()) player->scaleMode = mode;
}

void VideoBox::setDisableStageVideo(bool disabled) {
    m_disableStageVideo = disabled;
    if (const auto player = m_player.as<AbstractPlayer>()) player->setDisableStageVideo(disabled);
}

// What shows

void VideoBox::setTimeSeparator(const QString &separator) {
    if (m_control) m_control->setTimeSeparator(u' ' + separator);
}

void VideoBox::showLoader(bool waits) {
    // The wait is kept apart from what is seen, because the start button can hide the loader while
    // the wait goes on. checkControl() calls turnLoader() again when that button may have changed.
    m_isWaiting = waits;
    turnLoader();
}

// Where the start button stands, it stands alone.
void VideoBox::turnLoader() {
    if (!m_loader) return;
    const bool shown = m_isWaiting && !(m_startPlay && m_startPlay->isVisible());
    m_loader->setVisible(shown);
    for (const auto &child : m_loader->children()) // unseen, its turning would still cost a frame each time
        if (const auto wheel = child.as<Symbol>(); wheel && wheel->totalFrames() > 1)
            shown ? wheel->play() : wheel->stop();
}

void VideoBox::checkControl(bool withPreview) {
    // This comes before turnLoader(), which asks whether the start button is visible.
    if (m_startPlay) m_startPlay->setVisible(m_pauseState);
    turnLoader();
    if (m_control && m_control->playBtn()) m_control->playBtn()->setStateOn(m_pauseState);
    if (!withPreview) return;
    m_preview->setVisible(m_pauseState);
    // The film is hidden only if a picture is there to take its place.
    if (m_previewLoaded && m_player) m_player->setVisible(!m_pauseState);
}

// Without a skin there is nothing to refresh, and the clock can rest.
void VideoBox::refresh() {
    if (!m_skin) return;
    m_control->update(bytesLoaded(), bytesTotal(), currentTime(), totalTime());
    // Each call books the next. The new token takes the place of the old, so direct calls from
    // elsewhere do not start a second chain.
    m_refresh = Clock::after(REFRESH, Handler{this, &VideoBox::refresh});
}

void VideoBox::startListener() { m_refresh = Clock::after(REFRESH / 2, Handler{this, &VideoBox::refresh}); }

void VideoBox::stopListener() {
    m_refresh = nullptr;
    // A drag asks for the pointer at each frame and must not outlive the stage.
    m_drag = nullptr;
}

void VideoBox::setSize(double width, double height) {
    m_size = {width, height};
    // The part of the bar below its own origin. With a top of -10 and a height of 40 it is 30, so
    // in a box 400 high the bar's origin stands at 370 and the film gets 370, or all 400 if
    // controlInside is set.
    const double barHeight = m_control ? m_control->height() + m_control->getBounds().top() : 0;
    const double videoHeight = std::max(0.0, controlInside ? height : height - barHeight);
    if (m_player) {
        m_player->setSize(width, videoHeight);
        m_player->setScrollRect(QRectF(0, 0, width, videoHeight));
    }
    if (m_background) {
        m_background->setWidth(width);
        m_background->setHeight(videoHeight);
    }
    for (const auto &centred : QList<Ref<IDisplayObject>>{m_startPlay, m_loader}) {
        if (!centred) continue;
        centred->setX(half(width));
        centred->setY(half(height));
    }
    if (m_control) {
        m_control->setSize(width);
        m_control->setY(height - barHeight);
    }
    // Last, because scale() may read the size the player was given above.
    if (m_previewLoaded) scale(m_preview);
}

// Notes the width and hands it to the player; the bar, the background and the preview follow at
// the next setSize().
void VideoBox::setWidth(double width) {
    m_size.setWidth(width);
    if (m_player) m_player->setWidth(width);
}

void VideoBox::setHeight(double height) {
    m_size.setHeight(height);
    if (m_player) m_player->setHeight(height);
}

// The pointer, and the full screen

void VideoBox::clicked(Event &event) {
    const auto target = event.target();
    // Buttons are compared by identity in switched(); a click elsewhere on the box toggles the
    // film.
    if (const auto button = target.as<SwitchButton>()) return switched(button);
    isPlaying() ? pause() : play();
}

void VideoBox::switched(const Ref<SwitchButton> &button) {
    if (button == m_startPlay) {
        play();
    } else if (button == m_control->playBtn()) {
        button->stateOn() ? resume() : pause();
    } else if (button == m_control->muteBtn()) {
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
    m_drag = Clock::everyFrame(Handler{this, follow});
    for (const bool capture : {true, false}) // the stage itself may be the target
        stage()->addEventListener(MouseEvent::MOUSE_UP, Handler{this, &VideoBox::released}, capture);
}

void VideoBox::clickVolumeBar() {
    if (const double level = m_control->volumeBtn()->levelAtPointer(); !std::isnan(level)) setVolume(level);
}

// A finger that rests asks for the same second at every frame: the film is let run through it.
void VideoBox::clickTrackBar() {
    const int second = toInt(m_control->mySeekBar()->fractionAtPointer() * totalTime());
    if (!m_drag || second != toInt(currentTime())) seek(second);
}

void VideoBox::pointerCame(Event &event) {
    if (!m_control) return;
    const auto target = event.target();
    if (isAutoHiding()) {
        // A fade-out that is still waiting would otherwise hide the bar under the pointer.
        Tween::killAll(m_control);
        tween(m_control, 0.5).autoAlpha(1);
    }
    if (target.is<VolumeBar>() || target == m_control->muteBtn()) popVolumeBar(true);
    if (const auto button = target.as<IButton>()) button->over();
}

void VideoBox::pointerWent(Event &event) {
    if (!m_control) return;
    if (const auto button = event.target().as<IButton>()) {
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
    // The old parent and place are noted before anything moves, and a set m_windowed marks full
    // screen from here on.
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
    m_control->setY(m_control->y() - m_windowed->controlPlace.x()); // its left margin becomes its lower one
    screen->addEventListener(StageEvent::FULL_SCREEN, Handler{this, &VideoBox::displayStateChanged});
    screen->addEventListener(KeyboardEvent::KEY_DOWN, Handler{this, &VideoBox::keyPressed});
}

void VideoBox::displayStateChanged() {
    if (stage() && stage()->displayState() == Stage::DisplayState::Normal) exitFullscreen();
}

void VideoBox::keyPressed(KeyboardEvent &event) {
    if (event.key == Qt::Key_Escape) exitFullscreen();
}

void VideoBox::exitFullscreen() {
    const auto screen = stage();
    if (!screen || !m_windowed) return;
    const Windowed before = *std::exchange(m_windowed, std::nullopt);
    screen->removeEventListener(StageEvent::FULL_SCREEN, Handler{this, &VideoBox::displayStateChanged});
    screen->removeEventListener(KeyboardEvent::KEY_DOWN, Handler{this, &VideoBox::keyPressed});
    screen->setDisplayState(Stage::DisplayState::Normal);
    // Restored before setSize(), which reads it to share out the height.
    controlInside = before.controlInside;
    if (m_control->fullscreenBtn()) m_control->fullscreenBtn()->setStateOn(true);
    if (const auto holder = before.parent.lock()) holder->addChild(this);
    setX(before.place.x());
    setY(before.place.y());
    Tween::killAll(m_control);
    tween(m_control, 0).x(before.controlPlace.x()).y(before.controlPlace.y()).autoAlpha(1);
    setSize(before.place.width(), before.place.height());
    refresh();
}

} // namespace mortise
