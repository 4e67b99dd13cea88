/*
 * Keeps weak lists of the objects that listen for frame and render events and dispatches those
 * events to them. listen maintains the lists, clock ticks drive ENTER_FRAME and
 * FRAME_AFTER_CHANGE, and RENDER goes out when tellRender is called. The clock tokens are dropped
 * when there is nothing left to tell.
 */
#include "platform/display/FrameNotices.h"

#include "platform/display/DisplayEvents.h"
#include "platform/display/Stage.h"

namespace platform {

FrameNotices &FrameNotices::instance() {
    static auto *notices = new Ref<FrameNotices>(make<FrameNotices>()); // objects may outlast static ones
    return **notices;
}

void FrameNotices::listen(DisplayObject &object, const QString &type, bool listening) {
    const bool frame = type == StageEvent::ENTER_FRAME, render = type == StageEvent::RENDER;
    if (!frame && !render && type != FRAME_AFTER_CHANGE) return;
    FrameNotices &self = instance();
    Listeners &listeners = frame ? self.m_frame : render ? self.m_render : self.m_afterChange;
    const Weak<DisplayObject> weak(&object);
    // Asking again moves an object to the end rather than listing it twice.
    std::erase_if(listeners, [&](const auto &other) { return other == weak || other.expired(); });
    if (listening) listeners.push_back(weak);
    // Only the clock for ENTER_FRAME is started here; treeChanged starts the other one.
    if (!frame) return;
    if (listeners.empty())
        self.m_ticks = nullptr;
    else if (!self.m_ticks)
        self.m_ticks = Clock::everyFrame(Handler{&self, &FrameNotices::frame});
}

void FrameNotices::tell(Listeners &listeners, const QString &type, const Stage *stage) {
    // An object can vanish, or the one it called back, without having stopped listening.
    std::erase_if(listeners, [&](const auto &weak) {
        const auto object = weak.lock();
        return !object || !object->hasEventListener(type);
    });
    // Listeners may call listen during the round, which would change the list under the loop.
    const auto copy = listeners;
    for (const auto &weak : copy) {
        const auto object = weak.lock();
        if (object && (!stage || object->stage().get() == stage)) object->dispatch<StageEvent>(type);
    }
}

void FrameNotices::frame() {
    tell(m_frame, StageEvent::ENTER_FRAME);
    if (m_frame.empty()) m_ticks = nullptr;
}

void FrameNotices::treeChanged() {
    FrameNotices &self = instance();
    self.m_hasTreeChanged = true;
    if (!self.m_changeTicks && !self.m_afterChange.empty())
        self.m_changeTicks = Clock::everyFrame(Handler{&self, &FrameNotices::frameAfterChange});
}

void FrameNotices::frameAfterChange() {
    // The flag is cleared before telling, so a change made by a listener counts for the next
    // frame. A frame without a change drops the ticks until treeChanged asks for them again.
    if (std::exchange(m_hasTreeChanged, false))
        tell(m_afterChange, FRAME_AFTER_CHANGE);
    else
        m_changeTicks = nullptr;
}

void FrameNotices::tellRender(Stage &stage) { tell(instance().m_render, StageEvent::RENDER, &stage); }

} // namespace platform
