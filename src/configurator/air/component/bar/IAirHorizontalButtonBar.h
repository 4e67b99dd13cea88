#pragma once

#include "configurator/air/component/bar/IAirTooltipList.h"
#include "configurator/air/core/model/AirColorConst.h"

namespace air {

// One button of a bar.
struct HButtonBarItemVO {
    // The groups, in the order in which the bar shows them.
    static inline const QString TYPE_EXTERNAL_LEFT = u"externalLeft"_s;
    static inline const QString TYPE_DEFAULT = u"default"_s;
    static inline const QString TYPE_EXTERNAL_RIGHT = u"externalRight"_s;

    QString id;
    QString icon; // a symbol; none when empty
    QString label;
    ClassHandle commandClass; // what the host runs on a tap
    QString labelStyle;
    QString type = TYPE_DEFAULT;
    QRgb backgroundColor = AirColorConst::WHITE;
    QRgb iconColor = 0x373838;
    QRgb labelColor = 0x373838;
    int paddingX = 40;
    int paddingY = 20;
    std::optional<double> width; // without one it shares what the others leave

    std::vector<AirTooltipListItemVO> toolTipList; // the choices that a tap opens

    bool operator==(const HButtonBarItemVO &) const = default;
};

class IAirHorizontalButtonBarItem : public virtual IDisplayObject, public virtual IDisposable {
public:
    virtual const HButtonBarItemVO &vo() const = 0;
    virtual bool isDisabled() const = 0; // paler, and deaf
    virtual void setDisabled(bool disabled) = 0;
};

// A row of buttons on one white ground with a shadow.
class IAirHorizontalButtonBar : public virtual IDisplayObject, public virtual IDisposable {
public:
    using Items = std::vector<HButtonBarItemVO>;

    virtual void init(double width, double height, const Items &items = {}) = 0;
    virtual bool initialized() const = 0;
    virtual const Items &itemsVO() const = 0;
    virtual void setItemsVO(const Items &items) = 0; // validate() then places them
    virtual void validate() = 0;
    virtual void clear() = 0;
    virtual void disableItem(const QString &id, bool disabled) = 0;

    virtual double shadowTopHeight() const = 0;
    virtual double shadowBottomHeight() const = 0;
    virtual double shadowLeftWidth() const = 0;
    virtual double shadowRightWidth() const = 0;
    virtual void setBottomShadowVisible(bool visible) = 0;

    virtual const Signal<Ref<IAirHorizontalButtonBarItem>> &itemClickedSignal() const = 0;
    virtual const Signal<> &initializedSignal() const = 0;
    virtual const Signal<> &redrawSignal() const = 0;
};

} // namespace air
