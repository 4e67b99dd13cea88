#include "platform/display/Stage.h"

#include "platform/display/DisplayEvents.h"
#include "platform/display/FrameNotices.h"
#include "platform/display/HitTest.h"
#include "platform/display/Painter.h"
#include "platform/display/StageOrientation.h"
#include "platform/display/StagePrivate.h"

namespace platform {

Stage::Stage(QSize size)
    : d(std::make_unique<Private>())
    , m_size(size)
    , m_fullScreenSize(size) {
    m_stage = this;
    d->region = QRect(QPoint(), size);
}

Stage::~Stage() {
    for (const auto &child : children()) setStage(*child, nullptr);
}

void Stage::resize(QSize size) {
    if (size == m_size) return;
    m_size = size;
    d->region = QRect(QPoint(), size);
    noteChange();
    dispatch<StageEvent>(StageEvent::RESIZE);
}

void Stage::setColor(QRgb color) {
    m_color = color;
    d->region = QRect(QPoint(), m_size);
    noteChange();
}

void Stage::setWindow(const Callback<> &stageDirty, const Callback<> &displayStateWanted) {
    m_stageDirty = stageDirty;
    m_displayStateWanted = displayStateWanted;
}

void Stage::setDisplayState(DisplayState state) {
    m_displayState = state;
    if (m_displayStateWanted) return m_displayStateWanted();
    d->stateCall = Clock::after(0, Handler{this, [=, this] { displayStateReached(state); }});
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
    const Ref<IDisplayObject> previous = std::exchange(m_focus, object);
    if (previous) previous->dispatchEvent(make<StageEvent>(StageEvent::FOCUS_OUT, true));
    if (object && m_focus == object) object->dispatchEvent(make<StageEvent>(StageEvent::FOCUS_IN, true));
}

void Stage::requestRender() {
    d->renderRequested = true;
    if (!d->renderTick) d->renderTick = Clock::everyFrame(Handler{this, &Stage::tellRender});
}

void Stage::tellRender() {
    d->renderTick = nullptr;
    if (std::exchange(d->renderRequested, false)) FrameNotices::tellRender(*this);
}

void Stage::setPointer(QPointF point) {
    m_pointer = point;
    const auto sprite = d->drag.sprite.lock();
    if (!sprite || !sprite->parent()) return;
    QPointF place = sprite->parent()->globalToLocal(point) - d->drag.grip;
    if (const auto &bounds = d->drag.bounds) {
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
    if (std::exchange(d->noted, true)) return;
    m_stageDirty();
}

void Stage::letGo(DisplayObject &object) {
    if (object.m_stage != this) return;
    bool shown = true; // of what was hidden since it was painted, nothing is left to repaint
    for (auto *outer = object.m_parent; outer; outer = outer->m_parent)
        shown = shown && (outer->m_visible || !outer->m_shown.isEmpty());
    if (shown) d->region += object.m_shown;

    const auto holds = [&](const DisplayObject *inner) {
        while (inner && inner != &object) inner = inner->m_parent;
        return inner != nullptr;
    };
    if (const auto dragged = d->drag.sprite.lock(); dragged && holds(dragged.get())) d->drag = {};
    if (m_focus && holds(&m_focus->displayObject())) setFocus(nullptr);
}

QRegion Stage::dirty() {
    tellRender();
    noteMovedMasks(*this);
    Painter::collectChanges(*this, d->region);
    d->region &= QRect(QPoint(), m_size);
    // Each rectangle is a walk through the tree: many small ones cost more than what lies between them.
    if (d->region.rectCount() > 8) d->region = d->region.boundingRect();
    d->noted = !d->region.isEmpty(); // nothing may have come of the changes
    return d->region;
}

void Stage::paint(QImage &surface, const QRegion &region) {
    dirty();
    for (const QRect &area : region) Painter::paintStage(surface, *this, area);
    d->region -= region;
    d->noted = false;
    if (!d->region.isEmpty()) noteChange();
}

} // namespace platform
