#pragma once

#include "platform/core/Clock.h"

namespace platform {

class DisplayObject;
class Stage;

// Tells frames to whoever listens for them, on the stage or off it, in the order of asking. The clock only
// runs while somebody does.
class FrameNotices : public virtual Object {
public:
    static void listen(DisplayObject &object, const QString &type, bool listening);
    static void tellRender(Stage &stage); // to the listeners on that stage

private:
    using Listeners = std::vector<Weak<DisplayObject>>;

    static FrameNotices &instance();
    void frame();
    template <class Chosen> static void tell(Listeners &listeners, const QString &type, Chosen chosen);

    Listeners m_frame, m_render;
    Clock::Token m_ticks;
};

} // namespace platform
