/*
 * Works out which part of an object on the stage can be seen. uncoveredArea() climbs from the
 * object through its containers, narrowing the area by their clips and looking at the siblings
 * above at each level. Everything is compared in stage coordinates and by bounding boxes, so an
 * object counts as covering even where its shape leaves a hole.
 */
#include "platform/web/Uncovered.h"

#include "platform/display/Sprite.h"
#include "platform/display/Stage.h"

namespace platform {

namespace {

QRectF clipped(QRectF area, DisplayObject &object) {
    if (const auto window = object.scrollRect()) area &= object.stageMatrix().mapRect(*window);
    if (const auto mask = object.mask()) area &= mask->getBounds(object.stage());
    return area;
}

// Looks down into a container, with the area narrowed by its own clips: what they cut away can't
// cover anything. Any alpha above 0 counts.
bool covers(DisplayObject &object, QRectF area) {
    if (!object.isVisible() || object.alpha() <= 0) return false;
    area = clipped(area, object);
    const auto touches = [&](const QRectF &own) {
        return object.stageMatrix().mapRect(own).intersects(area);
    };
    const auto &children = object.children();
    if (children.empty()) return touches(object.contentBounds());
    if (auto *sprite = dynamic_cast<Sprite *>(&object); sprite && touches(sprite->graphics().bounds()))
        return true;
    return std::any_of(children.begin(), children.end(),
                       [&](const auto &child) { return covers(*child, area); });
}

bool isCoveredBySiblings(DisplayObject &object, const QRectF &area) {
    const auto &siblings = object.parent()->children();
    const Ref<IDisplayObject> mask = object.mask();
    // The last child lies on top, so this goes from there down to the object, which must be among
    // its parent's children to end the loop. A mask of the object only clips it and is passed
    // over.
    for (auto above = siblings.rbegin(); above->get() != &object; ++above)
        if (Ref<IDisplayObject>(*above) != mask && covers(**above, area)) return true;
    return false;
}

} // namespace

QRectF uncoveredArea(DisplayObject &object) {
    const Ref<Stage> stage = object.stage();
    const QTransform matrix = object.stageMatrix();
    if (!stage || matrix.type() > QTransform::TxScale) return {};
    QRectF area = matrix.mapRect(object.contentBounds()) & QRectF({}, stage->size());
    // Each container's visibility, fading and clips also apply to what is in it. The clip comes
    // before the siblings, so one that lies over a part already cut off does no harm.
    for (DisplayObject *outer = &object; outer->parent(); outer = outer->parent().get()) {
        if (!outer->isVisible() || outer->alpha() < 1) return {};
        area = clipped(area, *outer);
        if (isCoveredBySiblings(*outer, area)) return {};
    }
    return area;
}

} // namespace platform
