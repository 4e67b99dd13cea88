#pragma once

#include "mortise/core/video/SeekAndVolumeBars.h"

namespace mortise {

// The control bar of a video box, made of a skin's parts; any of them may be missing. Those on the seek bar's
// row stand side by side, and the seek bar takes the rest of the width.
class Controls : public SkinWrapper {
public:
    static constexpr double OFFSET_COMPONENT = 5; // between two parts of the row

    void setContent(const Ref<Symbol> &skin) override;
    void update(uint bytesLoaded, uint bytesTotal, double currentTime, double totalTime);
    void setSize(double width);
    void isProgressiveDownload();
    void isStreaming();
    void destroy() override;

    const Ref<SeekBar> &mySeekBar() const { return m_seekBar; }
    const Ref<VolumeBar> &volumeBtn() const { return m_volume; }
    const Ref<SwitchButton> &playBtn() const { return m_play; }
    const Ref<SwitchButton> &muteBtn() const { return m_mute; }
    const Ref<SwitchButton> &fullscreenBtn() const { return m_fullscreen; }
    const Ref<SwitchButton> &stopBtn() const { return m_stop; }
    const Ref<Symbol> &background() const { return m_background; }

    const QString &timeSeparator() const { return m_timeSeparator; } // after the current time
    void setTimeSeparator(const QString &separator);

private:
    template <class Part> Ref<Part> wrap(const QString &name);
    void addLabel(const Ref<TextField> &label, const QString &text);
    void assign(const Ref<DisplayObject> &part, double centerY);
    void layoutRow(double width);

    Ref<SeekBar> m_seekBar;
    Ref<VolumeBar> m_volume;
    Ref<SwitchButton> m_play, m_mute, m_fullscreen, m_stop;
    Ref<Symbol> m_background;
    TimeLabels m_labels;
    std::vector<Ref<DisplayObject>> m_innerComponents, m_outComponents; // on the row, and off it
    double m_componentsWidth = OFFSET_COMPONENT / 2;                    // of the row without the seek bar
    double m_initWidth = 0;                                             // of the last layout
    QString m_timeSeparator;
};

} // namespace mortise
