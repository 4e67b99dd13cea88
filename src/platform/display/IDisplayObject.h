#pragma once

#include <optional>

#include <QRectF>
#include <QString>

#include "platform/display/ColorTransform.h"
#include "platform/display/Filter.h"
#include "platform/events/EventDispatcher.h"

namespace platform {

class DisplayObject;
class DisplayObjectContainer;
class Graphics;
class Stage;

// What can be placed on the screen. A base of every view's interface, so that a view known only by its
// interface can be positioned, sized and attached. Widgets override these members: layout code always calls
// them.
class IDisplayObject : public virtual IEventDispatcher {
public:
    virtual DisplayObject &displayObject() = 0; // the object itself, whatever interface one holds

    // Place of the own origin in the parent, in pixels.
    virtual double x() const = 0;
    virtual void setX(double x) = 0;
    virtual double y() const = 0;
    virtual void setY(double y) = 0;

    // Extent of the content as the parent sees it, invisible and transparent children included. Writing
    // scales.
    virtual double width() const = 0;
    virtual void setWidth(double width) = 0;
    virtual double height() const = 0;
    virtual void setHeight(double height) = 0;

    virtual double scaleX() const = 0;
    virtual void setScaleX(double scale) = 0;
    virtual double scaleY() const = 0;
    virtual void setScaleY(double scale) = 0;
    virtual double rotation() const = 0; // degrees, clockwise, read back in -180 to 180
    virtual void setRotation(double degrees) = 0;

    virtual double alpha() const = 0; // 0 is invisible, yet still takes input
    virtual void setAlpha(double alpha) = 0;
    virtual bool isVisible() const = 0; // what is not visible takes no input
    virtual void setVisible(bool visible) = 0;

    virtual Ref<IDisplayObject> mask() const = 0; // only what lies under the mask's shapes shows
    virtual void setMask(const Ref<IDisplayObject> &mask) = 0;
    virtual Filters filters() const = 0;
    virtual void setFilters(const Filters &filters) = 0;
    virtual ColorTransform colorTransform() const = 0;
    virtual void setColorTransform(const ColorTransform &transform) = 0;

    // The clip window: shows this part of the content, with its top left at the object's origin, and clips
    // input. Its size counts as the content's size.
    virtual std::optional<QRectF> scrollRect() const = 0;
    virtual void setScrollRect(const std::optional<QRectF> &window) = 0;

    virtual QString name() const = 0;
    virtual void setName(const QString &name) = 0;

    virtual Ref<DisplayObjectContainer> parent() const = 0;
    virtual Ref<Stage> stage() const = 0; // empty while the object is not on the screen's tree

    // The pointer in own coordinates.
    virtual double mouseX() const = 0;
    virtual double mouseY() const = 0;

    // Extent in another object's coordinates, filters not counted; in the object's own when none is given.
    virtual QRectF getBounds(const Ref<IDisplayObject> &space = {}) const = 0;
    virtual QPointF globalToLocal(QPointF stagePoint) const = 0;
    virtual QPointF localToGlobal(QPointF point) const = 0;
    virtual bool hitTestPoint(QPointF stagePoint, bool shape = false) const = 0;
    virtual bool hitTestObject(const Ref<IDisplayObject> &other) const = 0;
};

class IDisplayObjectContainer : public virtual IDisplayObject {
public:
    // Takes the child from its old parent and puts it on top. Entering the stage is announced before it
    // returns.
    virtual Ref<IDisplayObject> addChild(const Ref<IDisplayObject> &child) = 0;
    virtual Ref<IDisplayObject> addChildAt(const Ref<IDisplayObject> &child, int index) = 0;
    virtual Ref<IDisplayObject>
    removeChild(const Ref<IDisplayObject> &child) = 0; // an error when it is no child
    virtual Ref<IDisplayObject> removeChildAt(int index) = 0;
    virtual void removeChildren(int from = 0, int to = std::numeric_limits<int>::max()) = 0;

    virtual int numChildren() const = 0;
    virtual Ref<IDisplayObject> getChildAt(int index) const = 0;
    virtual Ref<IDisplayObject> getChildByName(const QString &name) const = 0;
    virtual int getChildIndex(const Ref<IDisplayObject> &child) const = 0;
    virtual void setChildIndex(const Ref<IDisplayObject> &child, int index) = 0;
    virtual void swapChildren(const Ref<IDisplayObject> &a, const Ref<IDisplayObject> &b) = 0;
    virtual bool contains(const Ref<IDisplayObject> &object) const = 0; // itself, or inside at any depth

    virtual bool
    mouseChildren() const = 0; // when off, the container itself is the target of all input inside it
    virtual void setMouseChildren(bool enabled) = 0;
};

} // namespace platform
