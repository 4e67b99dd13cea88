#pragma once

#include "configurator/air/component/expand/ExpandContainerListItem.h"
#include "configurator/air/core/settings/AirConfiguratorVarsSingleton.h"

namespace air {

// The open face of a chooser: a title and a cross, a row for each choice, and a button that asks for others.
class ExpandContainerList : public MortiseSprite {
public:
    using Item = Ref<ExpandContainerListItemVO>;

    void init(double width);
    bool initialized() const { return static_cast<bool>(m_more); }
    void setVo(const Ref<ExpandContainerListVO> &vo); // the rows are used again, by position

    // For an id that no row shows, these do nothing.
    void updatePricesForItem(const QString &id, const QString &price, const QString &monthPrice);
    void updateImageforItem(const QString &id, const Ref<BitmapData> &image);
    void updatePrices();
    void showSelection();
    void swapBitmap(bool toBitmap);

    double height() const override { return m_height; }

    const Signal<> initializedSignal, redrawSignal;
    const Signal<> moreButtonClickedSignal, closeButtonClickedSignal;
    const Signal<Item> itemClickedSignal, itemClickedPromoSignal;
    const Signal<Ref<FinanceOffer>> itemLegalsClickedSignal;

private:
    using Row = Ref<ExpandContainerListItem>;

    void addCloseButton();
    void addRow(const Item &item, bool withTechMention);
    Row rowOf(const QString &id) const;
    void validate();

    const int m_padding = toInt(byDensity(20));
    double m_width = 0, m_height = 0;
    QList<Row> m_rows;
    const Ref<AirConfiguratorText> m_title = make<AirConfiguratorText>(nullptr, true);
    Ref<IAirButtonText> m_more;
};

} // namespace air
