#include "platform/input/SeenButtons.h"

#include "platform/input/HeldTap.h"
#include "platform/input/Taps.h"

namespace platform {

constexpr double PAUSE = 100, LONGEST = 1000; // milliseconds, between two looks and of them all

void SeenButtons::watch() {
    m_end = Clock::now() + LONGEST;
    look();
}

void SeenButtons::forget() {
    m_looks.clear();
    m_next = nullptr;
}

void SeenButtons::look() {
    const double now = Clock::now();
    if (now >= m_end) return forget();
    while (m_looks.size() > 1 && m_looks[1].time <= now - AIM_TIME) m_looks.pop_front();
    m_looks.push_back({now, {}});
    lookInto(m_stage, m_looks.back().buttons);
    m_next = Clock::after(PAUSE, Handler{this, &SeenButtons::look});
}

// What lies under something that gives way shows through it.
void SeenButtons::lookInto(const Ref<DisplayObjectContainer> &container, std::vector<Seen> &buttons) const {
    if (buttonAround(container) == container) {
        const QRectF area = container->getBounds(m_stage);
        const QRectF shown = area & QRectF(QPointF(), m_stage->size());
        const auto hit = m_stage->objectAt(shown.center());
        if (!shown.isEmpty() && (container->contains(hit) || hit.as<IGivesWay>()))
            buttons.push_back({container, area});
    }
    if (!container->mouseChildren()) return;
    for (const auto &child : container->children())
        if (const auto inner = child.as<DisplayObjectContainer>(); inner && inner->isVisible())
            lookInto(inner, buttons);
}

// The last look that is old enough, or else the first one.
const SeenButtons::Look *SeenButtons::former() const {
    const Look *found = m_looks.empty() ? nullptr : &m_looks.front();
    for (const Look &look : m_looks)
        if (look.time <= Clock::now() - AIM_TIME) found = &look;
    return found;
}

std::optional<SeenButtons::Seen> SeenButtons::overtakenAt(QPointF point) const {
    const Look *look = former();
    if (!look) return {};
    const auto hit = buttonAround(m_stage->objectAt(point));
    std::optional<Seen> topmost;
    for (const Seen &seen : look->buttons) {
        if (!seen.area.contains(point)) continue;
        if (hit && seen.button.lock() == hit) return {};
        topmost = seen;
    }
    return topmost;
}

} // namespace platform
