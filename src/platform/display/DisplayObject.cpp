/*
 * Keeps the state of a display object and carries each change up to the stage. A setter returns
 * early if nothing differs; otherwise it stores the value and calls placeChanged(), or
 * invalidate() if the object's own cached bounds are affected too. Both clear the ancestors'
 * cached bounds and raise their versions. Rare state lives in Extras, made on first use. A mask
 * and its object point at each other, and maskedObjects lists the objects that have one, for
 * noteChangedMasks().
 */
#include "platform/display/DisplayObject.h"

#include "platform/display/DisplayEvents.h"
#include "platform/display/DisplayObjectExtras.h"
#include "platform/display/FrameNotices.h"
#include "platform/display/Stage.h"

namespace platform {

namespace {

// NaN differs even from itself, so the setters' early return would never apply to it, and it would
// spread into every matrix built from it.
double finite(double value) { return std::isfinite(value) ? value : 0; }

std::vector<DisplayObject *> maskedObjects; // few have a mask

} // namespace

DisplayObject::DisplayObject() = default;

DisplayObject::~DisplayObject() {
    if (!m_extras || !m_extras->mask) return;
    // The mask can outlive this object, and both its back pointer and the list entry are raw
    // pointers.
    m_extras->mask->extras().masked = nullptr;
    std::erase(maskedObjects, this);
}

DisplayObject::Extras &DisplayObject::extras() {
    if (!m_extras) m_extras = std::make_unique<Extras>();
    return *m_extras;
}

void DisplayObject::setX(double x) {
    x = finite(x);
    if (x == m_x) return;
    m_x = x;
    placeChanged();
}

void DisplayObject::setY(double y) {
    y = finite(y);
    if (y == m_y) return;
    m_y = y;
    placeChanged();
}

void DisplayObject::setScaleX(double scale) {
    scale = finite(scale);
    if (scale == m_scaleX) return;
    m_scaleX = scale;
    placeChanged();
}

void DisplayObject::setScaleY(double scale) {
    scale = finite(scale);
    if (scale == m_scaleY) return;
    m_scaleY = scale;
    placeChanged();
}

void DisplayObject::setRotation(double degrees) {
    // Brings the angle to -180 to 180, so 270 is stored as -90. setExtent() relies on this range
    // when it looks for objects on their side.
    degrees = std::remainder(finite(degrees), 360);
    if (degrees == m_rotation) return;
    m_rotation = degrees;
    placeChanged();
}

double DisplayObject::width() const { return matrix().mapRect(contentBounds()).width(); }
void DisplayObject::setWidth(double width) { setExtent(width, true); }
double DisplayObject::height() const { return matrix().mapRect(contentBounds()).height(); }
void DisplayObject::setHeight(double height) { setExtent(height, false); }

// Scales from the unscaled content, so that a size of 0 can be left again. Of an object that lies on its
// side, the other axis runs along the wanted one.
void DisplayObject::setExtent(double size, bool horizontal) {
    if (!std::isfinite(size)) return;
    const double turn = std::abs(m_rotation);
    const bool sideways = turn > 45 && turn < 135;
    // Content of 100 by 50 turned by 90 degrees shows its height as its width. Setting the width
    // to 100 therefore divides by 50 and sets m_scaleY to 2.
    const bool alongX = horizontal != sideways;
    const QRectF content = contentBounds();
    const double unscaled = alongX ? content.width() : content.height();
    if (unscaled == 0) return; // no scale gives an empty object a size
    double &scale = alongX ? m_scaleX : m_scaleY;
    const double next = std::copysign(1, scale) * size / unscaled; // what is mirrored stays so
    if (next == scale) return;
    scale = next;
    placeChanged();
}

void DisplayObject::setAlpha(double alpha) {
    alpha = finite(alpha);
    if (alpha == m_color.alpha) return;
    m_color.alpha = alpha;
    placeChanged();
}

void DisplayObject::setColorTransform(const ColorTransform &transform) {
    if (transform == m_color) return;
    m_color = transform;
    placeChanged();
}

void DisplayObject::setVisible(bool visible) {
    if (visible == m_visible) return;
    m_visible = true; // a hidden object's changes are not looked at, but this one is
    placeChanged();
    // Comes last, because placeChanged() reads m_visible to decide whether the stage hears of the
    // change. Both hiding and showing need it to be true at that moment.
    m_visible = visible;
}

Ref<IDisplayObject> DisplayObject::mask() const {
    if (!m_extras) return {};
    return m_extras->mask;
}

void DisplayObject::setMask(const Ref<IDisplayObject> &mask) {
    const Ref<DisplayObject> next = mask ? &mask->displayObject() : nullptr;
    const Ref<DisplayObject> previous = m_extras ? m_extras->mask : nullptr;
    // An object can't be its own mask; such a call leaves the present mask in place.
    if (next == previous || next.get() == this) return;
    // Done for a new mask as well as for none: the entry is added again below, so an object is
    // listed once at most.
    std::erase(maskedObjects, this);
    if (previous) {
        previous->extras().masked = nullptr;
        previous->placeChanged(); // it shows itself again
    }
    if (next) {
        // A mask serves one object at a time, so the other one gives it up. This has to happen
        // before masked is set to this object, since the nested call clears that pointer.
        if (DisplayObject *other = next->extras().masked) other->DisplayObject::setMask(nullptr);
        next->placeChanged();
        next->extras().masked = this;
        maskedObjects.push_back(this);
    }
    extras().mask = next;
    placeChanged();
}

// Whether a mask has moved, or something around it, or looks different: what it masks changes with it.
void DisplayObject::noteChangedMasks(const Stage &stage) {
    for (DisplayObject *object : maskedObjects) {
        if (object->m_stage != &stage) continue;
        // Moving a mask raises the versions of its ancestors but not its own, so the matrix is
        // compared as well. It also catches a move of a container between the two.
        const std::pair look(object->maskMatrix(), object->m_extras->mask->m_version);
        // The new look is stored whatever the result, so one change is reported once.
        if (std::exchange(object->m_extras->maskLook, look) != look) object->placeChanged();
    }
}

Filters DisplayObject::filters() const { return m_extras ? m_extras->filters : Filters(); }

void DisplayObject::setFilters(const Filters &filters) {
    if (filters == this->filters()) return;
    extras().filters = filters;
    extras().forgetPictures();
    // Not just placeChanged(): visibleBounds() keeps a margin that depends on the filters, and
    // only invalidate() clears this object's own bounds.
    invalidate();
}

std::optional<QRectF> DisplayObject::scrollRect() const { return m_extras ? m_extras->window : std::nullopt; }

void DisplayObject::setScrollRect(const std::optional<QRectF> &window) {
    if (window == scrollRect()) return;
    extras().window = window;
    // The window is part of the cached visible bounds, so these have to be cleared too.
    invalidate();
}

void DisplayObject::setCacheAsBitmap(bool cache) {
    if (cache == m_cacheAsBitmap) return;
    m_cacheAsBitmap = cache;
    extras().forgetPictures();
    placeChanged();
}

bool DisplayObject::isMask() const { return m_extras && m_extras->masked; }

bool DisplayObject::isPaintedAsOne() const {
    return m_cacheAsBitmap || (m_extras && (m_extras->mask || !m_extras->filters.isEmpty()));
}

Ref<DisplayObjectContainer> DisplayObject::parent() const { return m_parent; }
Ref<Stage> DisplayObject::stage() const { return m_stage; }

const std::vector<Ref<DisplayObject>> &DisplayObject::children() const {
    // The caller gets a reference, so the empty list has to outlive the call; all childless
    // objects share this one.
    static const std::vector<Ref<DisplayObject>> none;
    return none;
}

QList<Ref<EventDispatcher>> DisplayObject::ancestors() const {
    QList<Ref<EventDispatcher>> path;
    // The nearest parent comes first and the topmost ancestor last.
    for (auto *object = m_parent; object; object = object->m_parent) path.emplaceBack(object);
    return path;
}

void DisplayObject::listeningChanged(const QString &type, bool listening) {
    FrameNotices::listen(*this, type, listening);
}

void DisplayObject::invalidate() {
    // Raises this object's own version, which placeChanged() does only for the ancestors.
    // noteChangedMasks() recognises new content in a mask by it.
    ++m_version;
    m_contentKnown = m_visibleKnown = false;
    placeChanged();
}

void DisplayObject::placeChanged() {
    // Stays true only if the object and all its ancestors are visible. A move inside a hidden
    // panel still clears bounds and raises versions, but the stage isn't told to repaint.
    bool seen = m_visible;
    m_changed = true;
    for (DisplayObject *object = m_parent; object; object = object->m_parent) {
        ++object->m_version;
        object->m_contentKnown = object->m_visibleKnown = false;
        // Leaves a trail from the top down to the object, whose own flag is m_changed.
        object->m_changedBelow = true;
        seen = seen && object->m_visible;
    }
    // Off the stage there is nobody to tell, but the ancestors' bounds had to be cleared all the
    // same, as they can be asked for at any time.
    if (!m_stage) return;
    FrameNotices::treeChanged();
    if (seen) m_stage->noteChange();
}

} // namespace platform
