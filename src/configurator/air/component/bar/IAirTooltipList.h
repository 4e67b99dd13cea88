#pragma once

#include "mortise/core/display/MortiseSprite.h"
#include "platform/mvc/ClassHandle.h"

namespace air {

// One choice of a tooltip list.
struct AirTooltipListItemVO {
    QString id;
    QString icon; // a symbol
    QString label;
    ClassHandle commandClass; // what the host runs on a tap
    QString labelStyle;
    bool operator==(const AirTooltipListItemVO &) const = default;
};

class IAirTooltipListItem : public virtual IDisplayObject, public virtual IDisposable {
public:
    virtual const AirTooltipListItemVO &vo() const = 0;
};

// A small list that slides out of a bar button, with an arrow that points at it.
class IAirTooltipList : public virtual IDisplayObject, public virtual IDisposable {
public:
    using Items = std::vector<AirTooltipListItemVO>;

    virtual void init(double width, double height, const Items &items = {}, bool up = true,
                      int iconWidth = 40) = 0; // hidden at first
    virtual bool initialized() const = 0;
    virtual const Items &itemsVO() const = 0;
    virtual void setItemsVO(const Items &items) = 0;
    virtual bool isUp() const = 0; // opens upwards from its place
    virtual void setUp(bool up) = 0;
    virtual void validate() = 0;
    virtual void clear() = 0;

    virtual void setPosition(double x, double y) = 0; // of the middle of its upper edge
    virtual void show(const Callback<> &complete = {}) = 0;
    virtual void hide(const Callback<> &complete = {}, bool animated = true) = 0;

    virtual const Signal<Ref<IAirTooltipListItem>> &itemClickedSignal() const = 0;
    virtual const Signal<> &showSignal() const = 0; // when it begins to show
    virtual const Signal<> &hideSignal() const = 0;
    virtual const Signal<> &initializedSignal() const = 0;
    virtual const Signal<> &redrawSignal() const = 0; // its size changed
};

} // namespace air
