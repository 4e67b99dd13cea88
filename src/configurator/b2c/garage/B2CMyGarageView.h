#pragma once

#include "configurator/air/component/scroll/TileScroll.h"
#include "configurator/b2c/garage/B2CMyGarageItem.h"

namespace b2c {

// The saved cars, three in a row, and after them the place for a new one.
class B2CMyGarageView : public AirConfiguratorView {
public:
    B2CMyGarageView();
    static int itemSize(); // of a tile's side

    void updateDatas(const QList<GarageConfigVo> &cars);
    void deleteItem(int index);
    void setFull(bool full); // then there is no place for a new one
    const QList<Ref<B2CMyGarageItem>> &items() const { return m_items; } // in the garage's order

    const Signal<int> loadConfigSignal, deleteConfigSignal; // with the car's index
    const Signal<> newConfigSignal, selectSignal;

private:
    void layout();
    void select(Ref<B2CMyGarageItem> item);
    void reveal(const Ref<B2CMyGarageItem> &item);
    void swapTiles(bool toPictures);

    const Ref<TileScroll> m_grid;
    Ref<B2CMyGarageItemAdd> m_addTile;
    const Ref<AirConfiguratorText> m_title = make<AirConfiguratorText>();
    const Ref<AirConfiguratorText> m_emptyLabel = make<AirConfiguratorText>(nullptr, true);
    QList<Ref<B2CMyGarageItem>> m_items;
    Ref<B2CMyGarageItem> m_selected;
};

} // namespace b2c
