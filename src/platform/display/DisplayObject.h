#pragma once

#include <QTransform>

#include "platform/display/IDisplayObject.h"

namespace platform {

class Canvas;

// The base of all that is drawn. The raw members below are what painting and bounds use; the virtual
// accessors are what everybody else calls.
class DisplayObject : public EventDispatcher, public virtual IDisplayObject {
public:
    DisplayObject();
    ~DisplayObject() override;

    DisplayObject &displayObject() override { return *this; }

    double x() const override { return m_x; }
    void setX(double x) override;
    double y() const override { return m_y; }
    void setY(double y) override;
    double width() const override;
    void setWidth(double width) override;
    double height() const override;
    void setHeight(double height) override;
    double scaleX() const override { return m_scaleX; }
    void setScaleX(double scale) override;
    double scaleY() const override { return m_scaleY; }
    void setScaleY(double scale) override;
    double rotation() const override { return m_rotation; }
    void setRotation(double degrees) override;
    double alpha() const override { return m_color.alpha; }
    void setAlpha(double alpha) override;
    bool isVisible() const override { return m_visible; }
    void setVisible(bool visible) override;
    Ref<IDisplayObject> mask() const override;
    void setMask(const Ref<IDisplayObject> &mask) override;
    Filters filters() const override;
    void setFilters(const Filters &filters) override;
    ColorTransform colorTransform() const override { return m_color; }
    void setColorTransform(const ColorTransform &transform) override;
    std::optional<QRectF> scrollRect() const override;
    void setScrollRect(const std::optional<QRectF> &window) override;
    QString name() const override { return m_name; }
    void setName(const QString &name) override { m_name = name; }
    Ref<DisplayObjectContainer> parent() const override;
    Ref<Stage> stage() const override;
    double mouseX() const override;
    double mouseY() const override;
    QRectF getBounds(const Ref<IDisplayObject> &space = {}) const override;
    QPointF globalToLocal(QPointF stagePoint) const override;
    QPointF localToGlobal(QPointF point) const override;
    bool hitTestPoint(QPointF stagePoint, bool shape = false) const override;
    bool hitTestObject(const Ref<IDisplayObject> &other) const override;

    // Raw geometry. The object's place in its parent, and what takes the coordinates of its content to the
    // stage's (or the topmost ancestor's): there the scroll window's shift is included.
    QTransform matrix() const;
    void setMatrix(const QTransform &matrix);
    QTransform stageMatrix() const;

    // The raw children, lowest first: for painting, bounds and hit tests.
    virtual const std::vector<Ref<DisplayObject>> &children() const;

    // A hint that the content seldom changes: it is drawn once into pixels and those are moved.
    void setCacheAsBitmap(bool cache);
    bool cacheAsBitmap() const { return m_cacheAsBitmap; }

    // Extent of the whole content in own coordinates. With a scroll window it is the window's size.
    QRectF contentBounds() const;

    // Something in this object looks different now. Subclasses call it after each visible change.
    void invalidate();

protected:
    friend class DisplayObjectContainer;
    friend class HitTest;
    friend class Painter;
    friend class Stage;

    // For subclasses: the object's own drawing, without children.
    virtual QRectF drawnBounds() const { return {}; }
    virtual void draw(Canvas &) const {}
    virtual bool drawnHit(QPointF) const { return false; } // whether something is drawn at this point
    virtual bool isBox() const { return false; }           // whether the drawing covers all of its bounds

    QList<Ref<EventDispatcher>> ancestors() const override;
    void listeningChanged(const QString &type, bool listening) override;
    // Entering (or, with none, leaving) the stage: for the object's own books, not for changes of the tree.
    virtual void stageChanged(Stage *) {}

private:
    struct Extras; // mask, filters, scroll window, caches: few objects have them

    virtual DisplayObjectContainer *asContainer() { return nullptr; }
    Extras &extras();
    bool isMask() const;
    bool isPaintedAsOne() const;       // through a picture of the whole subtree
    QTransform contentMatrix() const;  // matrix() behind the scroll window's shift
    QTransform rootMatrix() const;     // own coordinates to the stage's
    QRectF visibleBounds() const;      // of what is painted, filters not counted
    double filterMargin() const;       // how far they paint beyond that, here and below, in the stage's units
    QTransform maskMatrix() const;     // the mask's coordinates to own ones
    bool shapeAt(QPointF point) const; // whether anything visible is drawn there, in content coordinates
    void placeChanged();               // the parent looks different, this object's content does not
    static void noteChangedMasks(const Stage &stage);
    void setExtent(double size, bool horizontal);

    double m_x = 0, m_y = 0, m_scaleX = 1, m_scaleY = 1, m_rotation = 0;
    ColorTransform m_color;
    bool m_visible = true, m_cacheAsBitmap = false;
    bool m_onStage = false, m_leaving = false; // told that it is on the stage; being told that it leaves
    mutable bool m_changed = false, m_changedBelow = false; // since the stage last looked
    mutable bool m_contentKnown = false, m_visibleKnown = false;
    uint32_t m_version = 0; // counts changes of the content
    DisplayObjectContainer *m_parent = nullptr;
    Stage *m_stage = nullptr;
    QString m_name;
    std::unique_ptr<Extras> m_extras;

    mutable QRectF m_contentBounds, m_visibleBounds;
    mutable double m_filterMargin = 0;
    mutable QRect m_shown; // where on the stage it was last painted
};

} // namespace platform
