/*
 * Plays a film over the whole stage, with a round close button at the top right. The skin tells
 * whether a film is open, so loadVideo first closes what is there, then sets skin and size, and
 * after that hands the address to the base class. A click on the button does not close the player
 * by itself: it sends a signal, and the listener sees to the rest.
 */
#include "configurator/b2c/videoplayer/AirApplicationVideoPlayer.h"

#include "configurator/air/core/model/AirColorConst.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"

namespace b2c {

static MortiseAssetsManager &assets() { return MortiseAssetsManager::getInstance(); }

void AirApplicationVideoPlayer::created() {
    VideoBox::created();
    verbose = true;
    setScaleMode(VideoScaleMode::SHOW_ALL);
    const auto clicked = [this](Event &event) {
        event.stopPropagation(); // anywhere else a click plays or pauses
        m_closePlayer.dispatch();
    };
    m_closeButton->addEventListener(MouseEvent::CLICK, Handler{this, clicked});
}

// On a dark ground, so that it shows on any picture.
void AirApplicationVideoPlayer::buildCloseButton() {
    const double side = byDensity(72);
    Graphics &ground = m_closeButton->graphics();
    // The square is invisible but takes clicks, so the target is larger than what shows: a disc 48
    // wide in a square of 72 leaves 12 on each side, before density.
    ground.beginFill(AirColorConst::BLACK, 0);
    ground.drawRect(0, 0, side, side);
    ground.beginFill(AirColorConst::GREY_ULTRA_DARK);
    ground.drawCircle(side / 2, side / 2, byDensity(24));
    const auto cross = assets().getAssetById(u"CloseBtn"_s);
    cross->setScaleX(0.75);
    cross->setScaleY(0.75);
    // The width is read after the scaling, so the cross is centred as it is drawn: one 30 wide in
    // a square of 72 begins at 21.
    cross->setX(half(side - cross->width()));
    cross->setY(half(side - cross->height()));
    m_closeButton->addChild(cross);
    m_closeButton->setMouseChildren(false);
    m_closeButton->setButtonMode(true);
}

void AirApplicationVideoPlayer::loadVideo(const QString &url, bool autoPlay) {
    if (isOpen()) close();
    setSkin(assets().getAssetById(u"AirPlayerBaseSkin"_s));
    setSize(assets().stageWidth(), assets().stageHeight());
    selectPlayer();
    VideoBox::loadVideo(url, autoPlay);
    if (DeviceProfile::current().isAndroid()) makeRoomForTimes();
    // Drawn for the first film and kept for the later ones.
    if (m_closeButton->numChildren() == 0) buildCloseButton();
    // Added after the skin, so that it lies over the picture and the controls.
    addChild(m_closeButton);
    layout();
}

void AirApplicationVideoPlayer::makeRoomForTimes() {
    const auto control = skin()->part(u"control"_s);
    const auto total = control->part<TextField>(u"myTotalTime"_s);
    const auto seekBar = control->part(u"mySeekBar"_s);
    const double room = byDensity(5);
    // The current time goes left of the total: with the total at 500 and 60 wide, and a room of 5,
    // it begins at 435. The seek bar gives up the same 5.
    control->part<TextField>(u"myCurrentTime"_s)->setX(total->x() - total->width() - room);
    seekBar->setWidth(seekBar->width() - room);
}

void AirApplicationVideoPlayer::close() {
    // The button is a child just while a film is loaded, so its parent is asked for first.
    if (m_closeButton->parent()) removeChild(m_closeButton);
    VideoBox::close();
}

void AirApplicationVideoPlayer::layout() {
    m_closeButton->setX(assets().stageWidth() - m_closeButton->width());
}

} // namespace b2c
