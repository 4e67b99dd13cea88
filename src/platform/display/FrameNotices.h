#pragma once

#include "platform/core/Clock.h"

namespace platform {

class DisplayObject;
class Stage;

// Tells frames to whoever listens for them, on the stage or off it, in the order of asking. The clock only
// runs while somebody does.
class FrameNotices : public virtual Object {
public:
    // A StageEvent like ENTER_FRAME, but only on frames that follow a change on a stage, seen or hidden.
    static inline const QString FRAME_AFTER_CHANGE = u"frameAfterChange"_s;

    static void listen(DisplayObject &object, const QString &type, bool listening);
    static void tellRender(Stage &stage); // to the listeners on that stage
    static void treeChanged();

private:
    using Listeners = std::vector<Weak<DisplayObject>>;

    static FrameNotices &instance();
    void frame();
    void frameAfterChange();
    static void tell(Listeners &listeners, const QString &type, const Stage *stage = nullptr); // on that one

    Listeners m_frame, m_render, m_afterChange;
    Clock::Token m_ticks, m_changeTicks;
    bool m_hasTreeChanged = false;
};

} // namespace platform
