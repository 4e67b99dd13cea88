#pragma once

#include "mortise/core/video/AbstractPlayer.h"
#include "mortise/core/video/Controls.h"
#include "platform/input/InputEvents.h"
#include "platform/net/HttpLoader.h"

namespace mortise {

// A player in a skin, driven like a player. The skin's parts, all optional, are control, loader, startBtn
// and bg.
class VideoBox : public MortiseSprite, public virtual IVideoPlayer {
public:
    static inline const QString FLV = u"Flv"_s; // the progressive player, also for unknown kinds
    static inline const QString STREAM = u"Stream"_s;
    static inline const QString YOUTUBE = u"Youtube"_s;

    void created() override;

    Ref<Symbol> skin() const override { return m_skin; }
    void setSkin(const Ref<Symbol> &skin) override; // on a new box, or after close()
    void setSkinUrl(const QString &url);            // a drawing that is a skin, or whose part "player" is
    void selectPlayer(const QString &type = FLV);   // the caller closes the former one
    void connect(const QString &address);           // an error with another player than that of streams
    void loadPreviewPicture(const QString &url);    // shows before the film is played, and after a stop

    void loadVideo(const QString &url, bool autoPlay = false) override;
    void play() override { goOn(&IVideoPlayer::play); }
    void restart() override { goOn(&IVideoPlayer::restart); }
    void resume() override { goOn(&IVideoPlayer::resume); }
    void pause() override;
    void stop() override;
    void seek(double time) override;
    void close() override; // takes the skin off too

    double currentTime() const override { return m_player ? m_player->currentTime() : 0; }
    double totalTime() const override { return m_player ? m_player->totalTime() : 0; }
    uint bytesLoaded() const override { return m_player ? m_player->bytesLoaded() : 0; }
    uint bytesTotal() const override { return m_player ? m_player->bytesTotal() : 0; }
    bool isPlaying() const override { return m_player && m_player->isPlaying(); }
    double volume() const override { return m_player ? m_player->volume() : m_volumeBox; }
    void setVolume(double volume) override;

    void setSize(double width, double height) override; // only this lays the box out
    double width() const override { return m_size.width(); }
    void setWidth(double width) override;
    double height() const override { return m_size.height(); }
    void setHeight(double height) override;

    const QString &scaleMode() const { return m_scaleMode; }
    void setScaleMode(const QString &mode);
    bool disableStageVideo() const { return m_disableStageVideo; }
    void setDisableStageVideo(bool disabled);
    QString timeSeparator() const { return m_control ? m_control->timeSeparator() : QString(); }
    void setTimeSeparator(const QString &separator); // of the present bar; a blank comes before it

    void dispose() override;

    bool controlInside = false;      // the bar lies over the film, not below it
    bool autoHideControls = false;   // it comes and goes with the pointer
    bool autoHideFsControls = false; // the same, in full screen only
    bool verbose = false;

protected:
    virtual void goFullscreen();
    virtual void exitFullscreen();
    virtual void clickVolumeBar();
    virtual void clickTrackBar();
    virtual void checkControl(bool withPreview = false);
    virtual void scale(const Ref<Sprite> &container);
    virtual void startListener();
    virtual void stopListener();
    virtual void videoFinish();

private:
    // What full screen changes.
    struct Windowed {
        Weak<DisplayObjectContainer> parent;
        QRectF place;
        QPointF controlPlace;
        bool controlInside;
    };

    void goOn(void (IVideoPlayer::*order)());
    void tell(const QString &type) { dispatch<AutoPlayerEvent>(type, QVariant(), QString(), true); }
    void listenToPlayer();
    void fetch(Ref<HttpLoader> &loader, const QString &url, const Callback<const QByteArray &> &arrived);
    void skinArrived(const QByteArray &drawing);
    void previewArrived(const QImage &picture);
    void showLoader(bool waits);
    void turnLoader();
    void layout() { setSize(width(), height()); }
    void refresh();

    void clicked(Event &event);
    void switched(const Ref<SwitchButton> &button);
    void pressed(Event &event);
    void released() { m_drag = nullptr; }
    void pointerCame(Event &event);
    void pointerWent(Event &event);
    void popVolumeBar(bool up);
    bool isAutoHiding() const { return autoHideControls || (autoHideFsControls && m_windowed); }
    void displayStateChanged();
    void keyPressed(KeyboardEvent &event);

    Ref<IVideoPlayer> m_player;
    Ref<Controls> m_control;
    Ref<SwitchButton> m_startPlay;
    Ref<Symbol> m_skin, m_loader, m_background;
    const Ref<Sprite> m_preview = make<Sprite>();
    Ref<HttpLoader> m_skinFile, m_previewFile;

    QSizeF m_size{0, 0};
    QString m_scaleMode = VideoScaleMode::EXACT_FIT;
    double m_volumeBox = 1;   // with a player, the last audible level
    bool m_isWaiting = false; // for the film
    bool m_pauseState = false, m_playerIsStreaming = false, m_disableStageVideo = false;
    bool m_previewLoaded = false;
    std::optional<Windowed> m_windowed; // while in full screen
    Clock::CallToken m_refresh, m_volumeHiding;
    Clock::Token m_drag;
};

} // namespace mortise
