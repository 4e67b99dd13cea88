/*
 * Runs the root of a display tree: focus, pointer drag, orientation, display state, and above all
 * the record of what must be painted again. A change reaches noteChange(), which tells the window
 * once and then keeps quiet while m_noted is set. dirty() gathers the changed places into
 * m_region, and paint() draws a region and takes it off that record.
 */
#include "platform/display/Stage.h"

#include "platform/display/DisplayEvents.h"
#include "platform/display/FrameNotices.h"
#include "platform/display/HitTest.h"
#include "platform/display/Painter.h"
#include "platform/display/StageOrientation.h"

namespace platform {

Stage::Stage(QSize size)
    : m_size(size)
    , m_fullScreenSize(size) {
    m_stage = this;
    m_region = QRect(QPoint(), size);
}

Stage::~Stage() {
    for (const auto &child : children()) setStage(*child, nullptr);
}

void Stage::resize(QSize size) {
    if (size == m_size) return;
    m_size = size;
    m_region = QRect(QPoint(), size);
    noteChange();
    dispatch<StageEvent>(StageEvent::RESIZE);
}

void Stage::setColor(QRgb color) {
    m_color = color;
    m_region = QRect(QPoint(), m_size);
    noteChange();
}

void Stage::setWindow(const Callback<> &stageDirty, const Callback<> &displayStateWanted) {
    m_stageDirty = stageDirty;
    m_displayStateWanted = displayStateWanted;
}

void Stage::setDisplayState(DisplayState state) {
    m_displayState = state;
    if (m_displayStateWanted) return m_displayStateWanted();
    m_stateCall = Clock::after(0, Handler{this, [=, this] { displayStateReached(state); }});
}

void Stage::displayStateReached(DisplayState state) {
    m_displayState = state;
    dispatch<StageEvent>(StageEvent::FULL_SCREEN);
}

void Stage::setOrientation(const QString &orientation) {
    if (orientation == m_orientation) return;
    if (!dispatch<StageOrientationEvent>(orientation)) return;
    m_orientation = orientation;
    dispatch<StageEvent>(StageEvent::ORIENTATION_CHANGE);
}

void Stage::setFocus(const Ref<IDisplayObject> &object) {
    if (object == m_focus || (object && object->stage().get() != this)) return;
    // The new focus is in place before the events go out, so listeners already see it. A FOCUS_OUT
    // listener may move the focus again, hence the check before FOCUS_IN.
    const Ref<IDisplayObject> previous = std::exchange(m_focus, object);
    if (previous) previous->dispatchEvent(make<StageEvent>(StageEvent::FOCUS_OUT, true));
    if (object && m_focus == object) object->dispatchEvent(make<StageEvent>(StageEvent::FOCUS_IN, true));
}

void Stage::requestRender() {
    if (!m_renderTick) m_renderTick = Clock::everyFrame(Handler{this, &Stage::tellRender});
}

void Stage::tellRender() {
    // The token is dropped before telling, so a request made by a listener during the notice gets
    // a tick of its own. Without a pending request this does nothing, which lets dirty() call it
    // each time.
    if (std::exchange(m_renderTick, nullptr)) FrameNotices::tellRender(*this);
}

void Stage::setPointer(QPointF point) {
    m_pointer = point;
    const auto sprite = m_drag.sprite.lock();
    if (!sprite || !sprite->parent()) return;
    QPointF place = sprite->parent()->globalToLocal(point) - m_drag.grip;
    if (const auto &bounds = m_drag.bounds) {
        // The bounds hold the origin, not the outline: with a right edge at 100, a place of 130
        // becomes 100.
        place.setX(std::max(bounds->left(), std::min(place.x(), bounds->right())));
        place.setY(std::max(bounds->top(), std::min(place.y(), bounds->bottom())));
    }
    sprite->setX(place.x());
    sprite->setY(place.y());
}

Ref<DisplayObjectContainer> Stage::objectAt(QPointF point) {
    DisplayObjectContainer *found = HitTest::find(*this, point);
    return found ? found : this;
}

void Stage::noteChange() {
    if (std::exchange(m_noted, true)) return;
    m_stageDirty();
}

void Stage::letGo(DisplayObject &object) {
    if (object.m_stage != this) return;
    bool shown = true; // of what was hidden since it was painted, nothing is left to repaint
    for (auto *outer = object.m_parent; outer; outer = outer->m_parent)
        shown = shown && (outer->m_visible || !outer->m_shown.isEmpty());
    if (shown) m_region += object.m_shown;

    // True for the object itself and for what lies at whatever depth inside it.
    const auto holds = [&](const DisplayObject *inner) {
        while (inner && inner != &object) inner = inner->m_parent;
        return inner != nullptr;
    };
    if (const auto dragged = m_drag.sprite.lock(); dragged && holds(dragged.get())) m_drag = {};
    if (m_focus && holds(&m_focus->displayObject())) setFocus(nullptr);
}

QRegion Stage::dirty() {
    // Render listeners can still alter the tree, so they are told before the changes are
    // collected.
    tellRender();
    noteChangedMasks(*this);
    Painter::collectChanges(*this, m_region);
    m_region &= QRect(QPoint(), m_size);
    // Each rectangle is a walk through the tree: many small ones cost more than what lies between them.
    if (m_region.rectCount() > 8) m_region = m_region.boundingRect();
    m_noted = !m_region.isEmpty(); // nothing may have come of the changes
    return m_region;
}

void Stage::paint(QImage &surface, const QRegion &region) {
    dirty();
    for (const QRect &area : region) Painter::paintStage(surface, *this, area);
    // What the caller's region left out stays recorded. The flag must be cleared first, or
    // noteChange() would return without telling the window about the rest.
    m_region -= region;
    m_noted = false;
    if (!m_region.isEmpty()) noteChange();
}

} // namespace platform
