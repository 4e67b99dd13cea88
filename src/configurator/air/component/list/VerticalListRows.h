#pragma once

#include "configurator/air/component/grid/AirGridVisualItem.h"

namespace air {

// The row of one item.
class AirVerticalListGridItem : public AirGridVisualItem {
public:
    using AirGridVisualItem::AirGridVisualItem;

protected:
    QString symbolOf(AirGridItemState state) const override;
};

// The more, less or clear row: white words on a dark ground.
class AirVerticalListPlusMinusItem : public MortiseSprite {
public:
    AirVerticalListPlusMinusItem(double width, double height, const QString &code);

    const QString &code() const { return m_code; }
    void setLabel(const QString &label);
    double height() const override { return m_hover->height(); }

    Signal<> clickSignal;

private:
    void clicked();

    const QString m_code;
    const Ref<Bitmap> m_hover;
    const Ref<AirConfiguratorText> m_title = make<AirConfiguratorText>(nullptr, true);
};

} // namespace air
