#pragma once

#include "platform/display/Symbol.h"
#include "platform/display/TextField.h"

// The parts of a control bar. They show what they are told; the box gives meaning to the pointer on them.
namespace mortise {

// The times leave room for animated buttons: ours act at once.
class IButton : public virtual Object {
public:
    virtual void show(double seconds = 0.5, double delay = 0) = 0;
    virtual void hide(double seconds = 0.5, double delay = 0) = 0;
    virtual void over(double seconds = 0.5) = 0;
    virtual void out(double seconds = 0.5) = 0;
};

// Takes the place of one part of a skin, and holds it.
class SkinWrapper : public Sprite {
public:
    const Ref<Symbol> &content() const { return m_content; }
    virtual void setContent(const Ref<Symbol> &part); // once
    virtual void destroy();
    double centerY() const { return y() + getBounds().top() + toInt(height() / 2); }

protected:
    Ref<Symbol> m_content;
};

// One target for the pointer, whatever it is made of.
class ControlPart : public SkinWrapper {
public:
    void setContent(const Ref<Symbol> &part) override;
};

class ControlButton : public ControlPart, public virtual IButton {
public:
    void show(double = 0.5, double = 0) override { showContent(true); }
    void hide(double = 0.5, double = 0) override { showContent(false); }

private:
    void showContent(bool shown);
};

// Its symbol has four frames: on, on under the pointer, off, off under the pointer.
class SwitchButton : public ControlButton {
public:
    bool stateOn() const { return m_stateOn; }
    void setStateOn(bool on);
    void over(double = 0.5) override { showLook(m_stateOn ? 2 : 4); }
    void out(double = 0.5) override { showLook(m_stateOn ? 1 : 3); }

private:
    void showLook(int frame);

    bool m_stateOn = true;
};

// Of the parts myTrack (two frames), myMasker and cursor. A vertical one is hidden until it is popped up.
class VolumeBar : public ControlButton {
public:
    static inline const QString HORIZONTAL = u"VolumeHorizontal"_s;
    static inline const QString VERTICAL = u"VolumeVertical"_s;

    void setContent(const Ref<Symbol> &part) override;
    void over(double = 0.5) override { showLook(2); }
    void out(double = 0.5) override { showLook(1); }

    const Ref<Symbol> &trackBar() const { return m_track; }
    const Ref<Symbol> &masker() const { return m_masker; }
    const Ref<Symbol> &cursor() const { return m_cursor; }
    const QString &orientation() const { return m_orientation; }
    bool isVertical() const { return m_orientation == VERTICAL; }

    void showLevel(double level);
    double levelAtPointer() const; // the last twentieth at either end counts as the end; NaN without a track

private:
    void showLook(int frame);

    Ref<Symbol> m_track, m_masker, m_cursor;
    QString m_orientation = HORIZONTAL;
};

// The labels myCurrentTime and myTotalTime of a part, as far as it has them.
struct TimeLabels {
    static TimeLabels of(const Symbol &part);
    void show(double currentTime, double totalTime, const QString &separator) const; // NaN leaves a label

    Ref<TextField> current, total;
};

// Of the parts myTrackBar, which it must have, myLoadBar, myPlayBar and myCursor, and perhaps time labels.
class SeekBar : public ControlPart {
public:
    void setContent(const Ref<Symbol> &part) override;
    void isProgressiveDownload() {} // the load bar shows from the start
    void isStreaming();
    void update(uint bytesLoaded, uint bytesTotal, double currentTime, double totalTime);
    void setSize(double width);

    const Ref<Symbol> &trackBar() const { return m_track; }
    const Ref<Symbol> &loadBar() const { return m_loadBar; }
    const Ref<Symbol> &playBar() const { return m_playBar; }
    const Ref<Symbol> &cursor() const { return m_cursor; }
    const Ref<TextField> &currentTime() const { return m_labels.current; }
    const Ref<TextField> &totalTime() const { return m_labels.total; }
    double fractionAtPointer() const { return (m_content->mouseX() - m_track->x()) / m_track->width(); }

    QString timeSeparator;

private:
    void fill(const Ref<Symbol> &bar, double part, double whole);

    Ref<Symbol> m_track, m_loadBar, m_playBar, m_cursor;
    TimeLabels m_labels;
};

} // namespace mortise
