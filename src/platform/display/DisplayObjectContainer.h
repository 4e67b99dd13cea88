/*
 * Declares a display object that holds an ordered list of other display objects and answers
 * questions about them by index, name or ancestry. Its public calls change the list through insert
 * and take, apart from swapChildren, which exchanges two entries in place.
 */
#pragma once

#include "platform/display/DisplayObject.h"

namespace platform {

class DisplayObjectContainer : public DisplayObject, public virtual IDisplayObjectContainer {
public:
    ~DisplayObjectContainer() override;

    Ref<IDisplayObject> addChild(const Ref<IDisplayObject> &child) override;
    Ref<IDisplayObject> addChildAt(const Ref<IDisplayObject> &child, int index) override;
    Ref<IDisplayObject> removeChild(const Ref<IDisplayObject> &child) override;
    Ref<IDisplayObject> removeChildAt(int index) override;
    void removeChildren(int from = 0, int to = std::numeric_limits<int>::max()) override;
    int numChildren() const override { return static_cast<int>(m_children.size()); }
    Ref<IDisplayObject> getChildAt(int index) const override;
    Ref<IDisplayObject> getChildByName(const QString &name) const override;
    int getChildIndex(const Ref<IDisplayObject> &child) const override;
    void setChildIndex(const Ref<IDisplayObject> &child, int index) override;
    void swapChildren(const Ref<IDisplayObject> &a, const Ref<IDisplayObject> &b) override;
    bool contains(const Ref<IDisplayObject> &object) const override;
    bool mouseChildren() const override { return m_mouseChildren; }
    void setMouseChildren(bool enabled) override { m_mouseChildren = enabled; }

    bool mouseEnabled() const { return m_mouseEnabled; } // when off, only its children take input
    void setMouseEnabled(bool enabled) { m_mouseEnabled = enabled; }

    // Whether a second click soon after the first is also told as a double click, here or below.
    bool doubleClickEnabled() const { return m_doubleClickEnabled; }
    void setDoubleClickEnabled(bool enabled) { m_doubleClickEnabled = enabled; }

    // A reference to the live list: copy it before running anything that may add or remove
    // children.
    const std::vector<Ref<DisplayObject>> &children() const override { return m_children; }

private:
    friend class HitTest;
    friend class Stage;

    DisplayObjectContainer *asContainer() override { return this; }
    // The index counts places after the child is taken out of this list, and must not be beyond
    // its end.
    void insert(const Ref<DisplayObject> &child, size_t index);
    void take(const Ref<DisplayObject> &child); // with the notices of leaving
    // Static, as are the two below, since they go down through objects that need not be
    // containers.
    static void setStage(DisplayObject &object, Stage *stage);
    static void announce(DisplayObject &object);
    static void announceLeaving(DisplayObject &object);

    // Holds the children alive; each points back with m_parent, which insert and take keep in step
    // with this list.
    std::vector<Ref<DisplayObject>> m_children;
    bool m_mouseChildren = true, m_mouseEnabled = true, m_doubleClickEnabled = false;
};

} // namespace platform
