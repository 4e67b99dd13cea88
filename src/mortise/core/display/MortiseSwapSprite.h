#pragma once

#include "mortise/core/display/MortiseSprite.h"

namespace mortise {

// A sprite that can be replaced by a picture of itself while it moves, shadows included. What is added to it
// goes into an inner container with a margin around it; x and y tell where that content is, not the margin.
class MortiseSwapSprite : public MortiseSprite {
public:
    static constexpr double MARGIN = 20;

    MortiseSwapSprite();

    // Shows the picture, made anew each time, or the live content again. The area is the content's size when
    // none is given; the margins come on top.
    void swapBitmap(bool on, const std::optional<QRectF> &area = {}, bool transparent = true,
                    bool removeContent = true);
    QRectF rectWithShadow() const { return m_area; } // of the last picture

    void dispose() override;

    double x() const override { return MortiseSprite::x() + MARGIN; }
    void setX(double x) override { MortiseSprite::setX(x - MARGIN); }
    double y() const override { return MortiseSprite::y() + MARGIN; }
    void setY(double y) override { MortiseSprite::setY(y - MARGIN); }

    // All of these are the content's.
    double width() const override { return m_content->width(); }
    double height() const override { return m_content->height(); }
    double alpha() const override { return m_content->alpha(); }
    void setAlpha(double alpha) override { m_content->setAlpha(alpha); }
    Ref<IDisplayObject> mask() const override { return m_content->mask(); }
    void setMask(const Ref<IDisplayObject> &mask) override { m_content->setMask(mask); }
    Filters filters() const override { return m_content->filters(); }
    void setFilters(const Filters &filters) override { m_content->setFilters(filters); }
    double mouseX() const override { return m_content->mouseX(); }
    double mouseY() const override { return m_content->mouseY(); }
    bool mouseChildren() const override { return m_content->mouseChildren(); }
    void setMouseChildren(bool enabled) override { m_content->setMouseChildren(enabled); }
    bool buttonMode() const override { return m_content->buttonMode(); }
    void setButtonMode(bool button) override { m_content->setButtonMode(button); }
    Graphics &graphics() override { return m_content->graphics(); }

    Ref<IDisplayObject> addChild(const Ref<IDisplayObject> &child) override;
    Ref<IDisplayObject> addChildAt(const Ref<IDisplayObject> &child, int index) override;
    Ref<IDisplayObject> removeChild(const Ref<IDisplayObject> &child) override;
    Ref<IDisplayObject> removeChildAt(int index) override;
    Ref<IDisplayObject> getChildAt(int index) const override;
    Ref<IDisplayObject> getChildByName(const QString &name) const override;
    int numChildren() const override { return m_content->numChildren(); }

private:
    void takeOff(const Ref<IDisplayObject> &own);

    Ref<MortiseSprite> m_content = make<MortiseSprite>();
    Ref<Bitmap> m_snapshot = make<Bitmap>();
    QRectF m_area{0, 0, 2 * MARGIN, 2 * MARGIN};
};

} // namespace mortise
