/*
 * Keeps a short history of which buttons showed where on the stage, so that a tap can be judged by
 * what lay there when the finger set out. watch() takes a look and listens for changed frames,
 * which schedule further looks; forget() drops them all. hasChangedAt() and beginRow() read that
 * history, so they need watch() before them.
 */
#include "platform/input/SeenButtons.h"

#include "platform/display/FrameNotices.h"
#include "platform/input/Taps.h"

namespace platform {

constexpr double PAUSE = 50; // milliseconds between two looks, at least

void SeenButtons::watch() {
    if (m_looks.empty())
        m_stage->addEventListener(FrameNotices::FRAME_AFTER_CHANGE, Handler{this, &SeenButtons::changed});
    look();
}

void SeenButtons::forget() {
    if (m_looks.empty()) return;
    m_stage->removeEventListener(FrameNotices::FRAME_AFTER_CHANGE, Handler{this, &SeenButtons::changed});
    m_looks.clear();
    m_next = nullptr;
}

// One pending look serves all changes until it comes. With the last look 20 ms ago it comes in 30
// ms; after a longer rest there is no wait.
void SeenButtons::changed() {
    const double pause = m_looks.back().time + PAUSE - Clock::now();
    if (!m_next) m_next = Clock::after(std::max(0.0, pause), Handler{this, &SeenButtons::look});
}

// The front look stays until its successor is itself AIM_TIME old, so it shows what stood 400 ms
// ago. With looks at 0, 100 and 450 and the clock at 520, the one at 0 goes and the one at 100
// stays.
void SeenButtons::look() {
    m_next = nullptr;
    while (m_looks.size() > 1 && m_looks[1].time <= Clock::now() - AIM_TIME) m_looks.pop_front();
    m_looks.push_back({Clock::now(), {}});
    lookInto(m_stage, m_looks.back().buttons);
}

void SeenButtons::lookInto(const Ref<DisplayObjectContainer> &container, std::vector<Seen> &buttons) const {
    if (buttonAround(container) == container) {
        // A button covered at the middle of its visible part is left out; one wholly off the stage
        // can't be tested so and is kept.
        const QRectF area = container->getBounds(m_stage), shown = area & QRectF({}, m_stage->size());
        if (!area.isEmpty() && (shown.isEmpty() || container->contains(m_stage->objectAt(shown.center()))))
            buttons.push_back({container, area});
    }
    if (!container->mouseChildren()) return;
    for (const auto &child : container->children())
        if (const auto inner = child.as<DisplayObjectContainer>(); inner && inner->isVisible())
            lookInto(inner, buttons);
}

Weak<DisplayObjectContainer> SeenButtons::Look::buttonAt(QPointF point) const {
    for (auto seen = buttons.rbegin(); seen != buttons.rend(); ++seen)
        if (seen->area.contains(point)) return seen->button;
    return {};
}

bool SeenButtons::hasChangedAt(QPointF point) const {
    const Weak<DisplayObjectContainer> none, before = m_looks.front().buttonAt(point);
    return before != none && before != m_looks.back().buttonAt(point);
}

void SeenButtons::beginRow(const Ref<DisplayObjectContainer> &first) {
    m_row = m_looks.back();
    // typeid compares exact classes; without a first button only what touches the screen stays.
    std::erase_if(m_row.buttons, [&](const Seen &seen) {
        const auto button = seen.button.lock();
        const bool isAlike = first && button && typeid(*button) == typeid(*first);
        return !isAlike && !seen.area.intersects(QRectF({}, m_stage->size()));
    });
}

bool SeenButtons::showedInRow(const Ref<DisplayObjectContainer> &button, QPointF point) const {
    const Weak<DisplayObjectContainer> wanted(button);
    const auto seen = std::ranges::find(m_row.buttons, wanted, &Seen::button);
    return seen != m_row.buttons.end() && (!seen->area.contains(point) || m_row.buttonAt(point) == wanted);
}

} // namespace platform
