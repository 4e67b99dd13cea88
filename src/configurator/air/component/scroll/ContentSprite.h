/*
 * Passes the child operations on to m_inner, so that counts, indices and lookups from outside
 * concern the inner container's children and m_inner itself does not appear among them. A subclass
 * can then shift m_inner or clip the outer sprite without touching the children's own positions.
 */
#pragma once

#include "mortise/core/display/MortiseSprite.h"

namespace air {

// A container whose children lie in an inner one, which a subclass can move or clip.
class ContentSprite : public MortiseSprite {
public:
    Ref<IDisplayObject> addChild(const Ref<IDisplayObject> &child) override {
        return m_inner->addChild(child);
    }
    Ref<IDisplayObject> addChildAt(const Ref<IDisplayObject> &child, int index) override {
        return m_inner->addChildAt(child, index);
    }
    Ref<IDisplayObject> removeChild(const Ref<IDisplayObject> &child) override {
        return m_inner->removeChild(child);
    }
    Ref<IDisplayObject> removeChildAt(int index) override { return m_inner->removeChildAt(index); }
    void removeChildren(int from = 0, int to = std::numeric_limits<int>::max()) override {
        m_inner->removeChildren(from, to);
    }
    int numChildren() const override { return m_inner->numChildren(); }
    Ref<IDisplayObject> getChildAt(int index) const override { return m_inner->getChildAt(index); }
    Ref<IDisplayObject> getChildByName(const QString &name) const override {
        return m_inner->getChildByName(name);
    }
    int getChildIndex(const Ref<IDisplayObject> &child) const override {
        return m_inner->getChildIndex(child);
    }
    void setChildIndex(const Ref<IDisplayObject> &child, int index) override {
        m_inner->setChildIndex(child, index);
    }
    void swapChildren(const Ref<IDisplayObject> &a, const Ref<IDisplayObject> &b) override {
        m_inner->swapChildren(a, b);
    }

protected:
    explicit ContentSprite(const Ref<MortiseSprite> &inner)
        : m_inner(inner) {
        // The qualified call goes past the override above, which would add the inner container to
        // itself. It makes m_inner a real child of this sprite.
        MortiseSprite::addChild(inner);
    }
    const Ref<MortiseSprite> m_inner;
};

} // namespace air
