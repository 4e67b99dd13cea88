#pragma once

#include "configurator/air/core/layers/IAirApplicationViewController.h"
#include "mortise/core/video/VideoBox.h"

namespace b2c {

// Fills the stage with a film, and has a button to close it. Without a film it is empty.
class AirApplicationVideoPlayer : public VideoBox, public virtual IAirApplicationVideoPlayer {
public:
    void created() override;

    void loadVideo(const QString &url, bool autoPlay = false) override;
    void close() override;
    bool isOpen() const { return bool(skin()); }
    void layout();

    const Ref<Sprite> &closeButton() const { return m_closeButton; }
    Signal<> closePlayerSignal() const { return m_closePlayer; }

private:
    void buildCloseButton();
    void makeRoomForTimes();

    const Ref<Sprite> m_closeButton = make<Sprite>();
    Signal<> m_closePlayer;
};

} // namespace b2c
