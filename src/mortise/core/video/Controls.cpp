/*
 * Builds a control bar from a skin's named parts and lays it out for a given width. setContent
 * wraps each part it finds and sorts it onto the seek bar's row or off it. setSize then scales the
 * places of the parts off the row and packs the row from left to right, the seek bar taking what
 * the others leave. Each layout starts from the width of the last, so setContent must come before
 * setSize.
 */
#include "mortise/core/video/Controls.h"

namespace mortise {

template <class Part> Ref<Part> Controls::wrap(const QString &name) {
    const auto drawn = m_content->part(name);
    // A part that the skin lacks gives a null Ref, which the other methods check for.
    if (!drawn) return {};
    const auto part = make<Part>();
    m_content->addChild(part);
    part->setContent(drawn);
    if constexpr (std::is_same_v<Part, SeekBar>)
        m_innerComponents.push_back(part);
    else
        assign(part, part->centerY());
    return part;
}

void Controls::setContent(const Ref<Symbol> &skin) {
    SkinWrapper::setContent(skin);
    // The seek bar comes first, as assign measures the other parts against its row; without one
    // they all count as off the row.
    m_seekBar = wrap<SeekBar>(u"mySeekBar"_s);
    m_labels = TimeLabels::of(*skin);
    addLabel(m_labels.current, u"00:00 "_s + m_timeSeparator);
    addLabel(m_labels.total, u"00:00"_s);
    m_volume = wrap<VolumeBar>(u"volumeBtn"_s);
    m_play = wrap<SwitchButton>(u"playBtn"_s);
    m_mute = wrap<SwitchButton>(u"muteBtn"_s);
    m_fullscreen = wrap<SwitchButton>(u"fullscreenBtn"_s);
    m_stop = wrap<SwitchButton>(u"stopBtn"_s);
    m_background = skin->part(u"background"_s);
    // The order of wrapping says nothing about places, so the row is sorted by x as drawn.
    std::stable_sort(m_innerComponents.begin(), m_innerComponents.end(),
                     [](const auto &a, const auto &b) { return a->x() < b->x(); });
    m_initWidth = width();
}

void Controls::addLabel(const Ref<TextField> &label, const QString &text) {
    if (!label) return;
    label->setAutoSize(TextField::AutoSize::Left);
    // Filled before assign, which adds the label's width to the row's.
    label->setText(text);
    assign(label, label->y() + toInt(label->height() / 2));
}

void Controls::assign(const Ref<DisplayObject> &part, double centerY) {
    const bool isOnRow = m_seekBar && std::abs(m_seekBar->centerY() - centerY) < m_seekBar->height();
    (isOnRow ? m_innerComponents : m_outComponents).push_back(part);
    if (isOnRow) m_componentsWidth += part->width() + OFFSET_COMPONENT;
}

void Controls::setSize(double width) {
    if (!m_content || width <= 0) return; // from nothing the parts could not grow back
    // From 400 to 600 the ratio is 1.5, and a part at 100 moves to 150.
    const double ratio = m_initWidth > 0 ? width / m_initWidth : 1;
    if (m_background) m_background->setWidth(width);
    for (const auto &part : m_outComponents) {
        const bool followsMute = m_mute && part == m_volume && m_volume->isVertical();
        part->setX(followsMute ? m_mute->x() : part->x() * ratio);
    }
    layoutRow(width);
    m_initWidth = width;
}

void Controls::layoutRow(double width) {
    // With two buttons of 30 and 20, m_componentsWidth is 2.5 + 35 + 25 = 62.5, which leaves the
    // seek bar 337.5 of 400.
    if (m_seekBar) m_seekBar->setSize(width - m_componentsWidth);
    double x = 0;
    for (const auto &part : m_innerComponents) {
        // Allows for drawings that don't begin at their origin: with a left bound of -4, a part
        // meant for 50 is put at 54.
        part->setX(x - part->getBounds().left());
        if (part == m_seekBar)
            x += m_seekBar->trackBar()->width();
        else
            x += part->width() + (part == m_labels.current ? 0 : OFFSET_COMPONENT);
    }
}

void Controls::update(uint bytesLoaded, uint bytesTotal, double currentTime, double totalTime) {
    if (!m_content) return;
    if (m_seekBar) m_seekBar->update(bytesLoaded, bytesTotal, currentTime, totalTime);
    m_labels.show(currentTime, totalTime, m_timeSeparator);
}

void Controls::isProgressiveDownload() {
    if (m_seekBar) m_seekBar->isProgressiveDownload();
}

void Controls::isStreaming() {
    if (m_seekBar) m_seekBar->isStreaming();
}

void Controls::setTimeSeparator(const QString &separator) {
    m_timeSeparator = separator;
    if (m_seekBar) m_seekBar->timeSeparator = separator;
}

void Controls::destroy() {
    m_innerComponents.clear();
    m_outComponents.clear();
    // This has to run before SkinWrapper::destroy, which lets go of m_content.
    for (const auto &button : {m_mute, m_play, m_fullscreen, m_stop}) {
        if (!button || !m_content) continue;
        button->destroy();
        m_content->removeChild(button);
    }
    SkinWrapper::destroy();
}

} // namespace mortise
