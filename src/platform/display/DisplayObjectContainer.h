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

    // The raw children, lowest first: for painting, bounds and hit tests.
    const std::vector<Ref<DisplayObject>> &children() const { return m_children; }

protected:
    void stageChanged(Stage *stage) override;

private:
    std::vector<Ref<DisplayObject>> m_children;
    bool m_mouseChildren = true, m_mouseEnabled = true;
};

} // namespace platform
