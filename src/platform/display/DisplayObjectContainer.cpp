/*
 * Keeps an ordered list of children and moves objects in and out of it, with the notices that go
 * with that. The adding calls meet in insert, the removing ones in take, and an object that comes
 * from another container passes through that container's take first. On entry setStage marks the
 * whole subtree before announce tells it; on leaving, announceLeaving tells it while the stage is
 * still set, and only then is the link cut. Listeners run in the middle of these steps, so the
 * code holds references, walks copies and checks the state again afterwards.
 */
#include "platform/display/DisplayObjectContainer.h"

#include "platform/display/DisplayEvents.h"
#include "platform/display/DisplayObjectExtras.h"
#include "platform/display/Stage.h"

namespace platform {

DisplayObjectContainer::~DisplayObjectContainer() {
    // A child may outlive its container when others hold it, and m_parent doesn't own, so it must
    // not be left pointing here. No notices are sent.
    for (const auto &child : m_children) child->m_parent = nullptr;
}

Ref<IDisplayObject> DisplayObjectContainer::addChild(const Ref<IDisplayObject> &child) {
    const Ref<DisplayObject> object = &child->displayObject();
    const bool here = object->m_parent == this;
    // insert counts places without the child itself. With three children, one of them that is
    // added again goes to 2, the end of the two that remain; a new one goes to 3.
    insert(object, m_children.size() - (here ? 1 : 0));
    return child;
}

Ref<IDisplayObject> DisplayObjectContainer::addChildAt(const Ref<IDisplayObject> &child, int index) {
    const Ref<DisplayObject> object = &child->displayObject();
    const int places = static_cast<int>(m_children.size()) - (object->m_parent == this ? 1 : 0);
    if (index < 0 || index > places) throw Error("There is no place " + QString::number(index));
    insert(object, static_cast<size_t>(index));
    return child;
}

void DisplayObjectContainer::insert(const Ref<DisplayObject> &child, size_t index) {
    // Walks from here to the root: putting in this container or one of its ancestors would close a
    // loop, and the walks along m_parent would not end.
    for (const DisplayObject *object = this; object; object = object->m_parent)
        if (object == child.get()) throw Error("An object can't be put into itself");

    const Ref<DisplayObjectContainer> self(this); // listeners may let go of this container
    if (child->m_parent == this) {
        std::erase(m_children, child);
        m_children.insert(m_children.begin() + static_cast<ptrdiff_t>(index), child);
        child->placeChanged();
        return;
    }
    if (child->m_parent) {
        child->m_parent->take(child);
        if (child->m_parent) return; // a listener has put it elsewhere meanwhile
        // Listeners of the old parent's notices may have shortened this list since the index was
        // worked out.
        index = std::min(index, m_children.size());
    }
    m_children.insert(m_children.begin() + static_cast<ptrdiff_t>(index), child);
    child->m_parent = this;
    setStage(*child, m_stage);
    child->placeChanged();
    if (child->m_stage) announce(*child);
}

Ref<IDisplayObject> DisplayObjectContainer::removeChild(const Ref<IDisplayObject> &child) {
    const Ref<DisplayObject> object = &child->displayObject();
    if (object->m_parent != this) throw Error("The object to remove is not a child of this container");
    take(object);
    return child;
}

Ref<IDisplayObject> DisplayObjectContainer::removeChildAt(int index) {
    const Ref<IDisplayObject> child = getChildAt(index);
    take(&child->displayObject());
    return child;
}

// Both ends are included: of four children, 1 and 2 take out the second and third. Widening to
// size_t before adding 1 keeps the default end from overflowing. The copy keeps positions steady
// while take shrinks the list.
void DisplayObjectContainer::removeChildren(int from, int to) {
    const auto all = m_children;
    const size_t end = std::min(all.size(), static_cast<size_t>(std::max(0, to)) + 1);
    for (size_t i = static_cast<size_t>(std::max(0, from)); i < end; ++i)
        if (all[i]->m_parent == this) take(all[i]);
}

void DisplayObjectContainer::take(const Ref<DisplayObject> &child) {
    // The two references keep both alive to the end: the list's own reference goes with the erase,
    // and a listener may drop the rest.
    const Ref<DisplayObjectContainer> self(this);
    const Ref<DisplayObject> object = child;
    // A listener of the notices may remove the object itself, or put it elsewhere: then that is what counts.
    if (!std::exchange(object->m_leaving, true)) object->dispatch<StageEvent>(StageEvent::REMOVED, true);
    // If a listener removes the object, that inner take sends no second REMOVED, finishes the job
    // and clears m_leaving, and this outer one does nothing more.
    if (object->m_leaving && object->m_stage) announceLeaving(*object);
    if (object->m_leaving && object->m_stage) object->m_stage->letGo(*object);
    if (!object->m_leaving) return;

    object->m_leaving = false;
    object->placeChanged();
    std::erase(m_children, object);
    object->m_parent = nullptr;
    setStage(*object, nullptr);
}

void DisplayObjectContainer::setStage(DisplayObject &object, Stage *stage) {
    if (object.m_stage == stage) return;
    object.m_stage = stage;
    object.m_shown = {};
    if (object.m_extras) object.m_extras->forgetPictures();
    object.stageChanged(stage);
    for (const auto &child : object.children()) setStage(*child, stage);
}

// Parents first. What a listener adds meanwhile is told by its own addChild, what it removes is not told.
void DisplayObjectContainer::announce(DisplayObject &object) {
    const Ref<DisplayObject> self(&object);
    // m_onStage tells whether the notice was given, apart from m_stage, so an object that a
    // listener's addChild has announced already isn't told twice.
    if (!object.m_onStage) {
        object.m_onStage = true;
        object.dispatch<StageEvent>(StageEvent::ADDED_TO_STAGE);
    }
    const auto children = object.children();
    for (const auto &child : children)
        if (child->m_stage && child->m_parent == &object) announce(*child);
}

void DisplayObjectContainer::announceLeaving(DisplayObject &object) {
    const Ref<DisplayObject> self(&object);
    if (object.m_onStage) {
        object.m_onStage = false;
        object.dispatch<StageEvent>(StageEvent::REMOVED_FROM_STAGE);
    }
    const auto children = object.children();
    for (const auto &child : children)
        if (child->m_stage && child->m_parent == &object) announceLeaving(*child);
}

Ref<IDisplayObject> DisplayObjectContainer::getChildAt(int index) const {
    if (index < 0 || index >= static_cast<int>(m_children.size()))
        throw Error("There is no child " + QString::number(index));
    return m_children[static_cast<size_t>(index)];
}

Ref<IDisplayObject> DisplayObjectContainer::getChildByName(const QString &name) const {
    for (const auto &child : m_children)
        if (child->m_name == name) return child;
    return {};
}

int DisplayObjectContainer::getChildIndex(const Ref<IDisplayObject> &child) const {
    const auto found = std::find(m_children.begin(), m_children.end(), child);
    if (found == m_children.end()) throw Error("The object is not a child of this container");
    return static_cast<int>(found - m_children.begin());
}

void DisplayObjectContainer::setChildIndex(const Ref<IDisplayObject> &child, int index) {
    // Called for its error alone, since addChildAt would take in a stranger. For A, B, C, moving A
    // to 2 gives B, C, A.
    getChildIndex(child);
    DisplayObjectContainer::addChildAt(child, index);
}

void DisplayObjectContainer::swapChildren(const Ref<IDisplayObject> &a, const Ref<IDisplayObject> &b) {
    const auto first = static_cast<size_t>(getChildIndex(a)), second = static_cast<size_t>(getChildIndex(b));
    std::swap(m_children[first], m_children[second]);
    m_children[first]->placeChanged();
    m_children[second]->placeChanged();
}

// A container contains itself, and null is in none.
bool DisplayObjectContainer::contains(const Ref<IDisplayObject> &object) const {
    if (!object) return false;
    for (const DisplayObject *inner = &object->displayObject(); inner; inner = inner->m_parent)
        if (inner == this) return true;
    return false;
}

} // namespace platform
