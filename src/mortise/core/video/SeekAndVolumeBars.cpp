/*
 * Wraps drawn skin parts as working controls: buttons, a volume bar, time labels and a seek bar. A
 * wrapper takes over the place of its drawing and holds it as a child until destroy. The volume
 * bar shows a level by scaling a mask and reads one back from the pointer. The seek bar fills its
 * load and play bars as shares of the track, and setSize shares the width between track and
 * labels.
 */
#include "mortise/core/video/SeekAndVolumeBars.h"

#include "mortise/core/utils/MathUtil.h"

namespace mortise {

void SkinWrapper::setContent(const Ref<Symbol> &part) {
    m_content = part;
    addChild(part);
    // The wrapper takes the part's place and the part goes to the origin, so it stays where it was
    // drawn. The place must be read before it is reset.
    setX(part->x());
    setY(part->y());
    part->setX(0);
    part->setY(0);
}

void SkinWrapper::destroy() {
    // A second call finds nothing to remove.
    if (const auto part = std::exchange(m_content, nullptr)) removeChild(part);
}

void ControlPart::setContent(const Ref<Symbol> &part) {
    SkinWrapper::setContent(part);
    setMouseChildren(false);
    setButtonMode(true);
}

void ControlButton::showContent(bool shown) {
    if (m_content) m_content->setVisible(shown);
}

void SwitchButton::setStateOn(bool on) {
    m_stateOn = on;
    out();
}

void SwitchButton::showLook(int frame) {
    if (m_content) m_content->gotoAndStop(frame);
}

// The volume

void VolumeBar::setContent(const Ref<Symbol> &part) {
    ControlButton::setContent(part);
    m_track = part->part(u"myTrack"_s);
    m_masker = part->part(u"myMasker"_s);
    m_cursor = part->part(u"cursor"_s);
    if (m_track) {
        const auto catcher = make<Shape>(); // the masked rest of the track takes the pointer too
        catcher->graphics().beginFill(0xFF0000, 0);
        catcher->graphics().drawRect(0, 0, m_track->width(), m_track->height());
        part->addChild(catcher);
        if (m_masker) m_track->setMask(m_masker);
    }
    // The shape of the drawing decides; equal sides count as horizontal. A vertical bar starts
    // hidden.
    m_orientation = part->width() < part->height() ? VERTICAL : HORIZONTAL;
    if (isVertical()) setVisible(false);
}

void VolumeBar::showLook(int frame) {
    if (m_track) m_track->gotoAndStop(frame);
}

void VolumeBar::showLevel(double level) {
    if (!m_masker) return;
    if (isVertical()) {
        // Scaled first, since the cursor is placed by the mask's new height: with the mask at 60
        // and 25 high, it goes to 35.
        m_masker->setScaleY(level);
        if (m_cursor) m_cursor->setY(m_masker->y() - m_masker->height());
    } else {
        m_masker->setScaleX(level);
        if (m_cursor) m_cursor->setX(m_masker->width() - m_masker->x());
    }
}

double VolumeBar::levelAtPointer() const {
    if (!m_track) return NaN;
    const double at = isVertical() ? mouseY() / m_track->height() : mouseX() / m_track->width();
    // The outer twentieths snap to the ends, so silence and full volume are easy to hit: 0.03
    // gives 0 and 0.97 gives 1.
    const double fraction = at < 0.05 ? 0 : at > 0.95 ? 1 : at;
    // y grows downwards while the level grows upwards, so a fifth of the way down means 0.8.
    return isVertical() ? 1 - fraction : fraction;
}

// The time

TimeLabels TimeLabels::of(const Symbol &part) {
    return {part.getChildByName(u"myCurrentTime"_s).as<TextField>(),
            part.getChildByName(u"myTotalTime"_s).as<TextField>()};
}

void TimeLabels::show(double currentTime, double totalTime, const QString &separator) const {
    const auto write = [](const Ref<TextField> &label, double time, const QString &suffix) {
        // An unknown time, NaN, leaves the label as it is; a negative one is written as zero.
        if (!label || std::isnan(time)) return;
        const QString text = MathUtil::secondsToTime(std::max(0.0, time)) + suffix;
        if (text != label->text()) label->setText(text);
    };
    write(current, currentTime, separator);
    write(total, totalTime, {});
}

void SeekBar::setContent(const Ref<Symbol> &part) {
    ControlPart::setContent(part);
    m_track = part->part(u"myTrackBar"_s);
    m_loadBar = part->part(u"myLoadBar"_s);
    m_playBar = part->part(u"myPlayBar"_s);
    m_cursor = part->part(u"myCursor"_s);
    m_labels = TimeLabels::of(*part);
    // Empties the bars, while the NaN times leave the labels' texts alone.
    update(0, 0, NaN, NaN);
}

void SeekBar::isStreaming() {
    if (m_loadBar) m_loadBar->setVisible(false);
}

// Of a whole that is unknown, nothing is filled.
void SeekBar::fill(const Ref<Symbol> &bar, double part, double whole) {
    if (!bar) return;
    bar->setX(m_track->x());
    // 30 of 120 seconds on a track of 200 gives 50. NaN fails both comparisons and so gives 0, and
    // more than the whole stops at the track's end.
    bar->setWidth(whole > 0 && part > 0 ? std::min(part / whole, 1.0) * m_track->width() : 0);
}

void SeekBar::update(uint bytesLoaded, uint bytesTotal, double currentTime, double totalTime) {
    if (!m_content) return;
    fill(m_loadBar, bytesLoaded, bytesTotal);
    fill(m_playBar, currentTime, totalTime);
    // Comes after the fill, as the cursor sits at the play bar's right end.
    if (m_cursor && m_playBar) m_cursor->setX(m_playBar->x() + m_playBar->width());
    m_labels.show(currentTime, totalTime, timeSeparator);
}

void SeekBar::setSize(double width) {
    if (!m_content) return;
    // Each label takes its text's width from the track: 300 with two labels of 30 leaves 240.
    for (const auto &label : {totalTime(), currentTime()})
        if (label) width -= label->textWidth();
    m_track->setWidth(std::max(0.0, width));
    // Labels right of the track move to its new end, so the track is resized first; those to its
    // left stay.
    for (const auto &label : {totalTime(), currentTime()})
        if (label && label->x() > m_track->x()) label->setX(m_track->x() + m_track->width());
}

} // namespace mortise
